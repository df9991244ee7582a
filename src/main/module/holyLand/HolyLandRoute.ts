import type { ComponentProps, Group, KindOf, PartsOf } from '#engine';
import { Component } from '#core/views/Component';
import type { ShowOpt } from '#core/views/ShowOpt';
import { View } from '#core/views/View';

declare module '#engine' {
  interface Kinds {
    HolyLandRouteEffView: KindOf<HolyLandRouteEffView, ComponentProps>;
  }
}

export const ROUTE_SKINS = ['HolyLandRoute0Skin', 'HolyLandRoute1Skin', 'HolyLandRoute2Skin'] as const;
const DIM = 0.3;

/** A piece of the road. */
export class HolyLandRouteEffView extends View('HolyLandRouteEffSkin') {
  /** Lays the piece from one point to another. */
  lay(from: readonly [x: number, y: number], to: readonly [x: number, y: number]): void {
    const [dx, dy] = [to[0] - from[0], to[1] - from[1]];
    this.anchorY = this.height / 2;
    [this.x, this.y] = from;
    this.width = Math.hypot(dx, dy);
    this.rotation = (Math.atan2(dy, dx) * 180) / Math.PI;
  }
  /** The player has come as far as this piece. */
  set isLit(on: boolean) {
    this.light.alpha = on ? 1 : DIM;
  }
}

export interface HolyLandRoute extends PartsOf<'HolyLandRoute0Skin'> {}
/** Places for six lands, and the road between them. */
export class HolyLandRoute extends Component {
  override anima = 0;
  readonly anchors: readonly Group[];
  readonly roads: readonly HolyLandRouteEffView[];
  private readonly heights: readonly number[];

  constructor({ skin }: ShowOpt) {
    super();
    this.skinName = skin ?? ROUTE_SKINS[0];
    this.anchors = [this.item0, this.item1, this.item2, this.item3, this.item4, this.item5];
    this.roads = [this.route0, this.route1, this.route2, this.route3, this.route4, this.route5];
    this.heights = this.anchors.map(({ y }) => y);
  }

  /** The lands come closer to each other where there is less room, but stay as large as they are. */
  fit(height: number): void {
    const { anchors, heights, grpRoute } = this;
    const lowest = Math.max(...heights);
    const share = (height - anchors[0]!.height) / lowest;
    this.height = grpRoute.height = height;
    grpRoute.verticalCenter = 0;
    anchors.forEach((anchor, i) => (anchor.y = Math.round(heights[i]! * share)));
    const middles = anchors.map(({ x, y, width, height: h }) => [x + width / 2, y + h / 2] as const);
    // The first piece comes up from below.
    const ways = [[middles[0]![0], height] as const, ...middles];
    this.roads.forEach((road, i) => road.lay(ways[i]!, ways[i + 1]!));
  }
}
