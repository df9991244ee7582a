import { type Container, Shape } from '#engine';
import { ColorUtil, observer } from '#pub';
import { userModel } from '#core/player/UserModel';
import { HERO_MOVED } from '#scene/events';
import type { Spot } from '#scene/move/DirUtil';
import { map, myPlayer } from '#scene/world';

export const DotKind = { boss: 1, player: 2 } as const;
const INK = 0x22143a;
const RADIUS = { boss: 5, player: 3.5, edge: 1.5 };

/** A dot on a radar. */
export class RadarUnit extends Shape {
  onlyId = 0;
  kind = 0;

  static create(colour: number, onlyId: number, kind: number): RadarUnit {
    const radius = kind === DotKind.boss ? RADIUS.boss : RADIUS.player;
    const dot = Object.assign(new RadarUnit(), { onlyId, kind });
    const outer = radius + RADIUS.edge;
    return dot.fillEllipse(0, 0, outer, outer, INK).fillEllipse(0, 0, radius, radius, colour);
  }

  destroy(): void {
    this.clear().removeSelf();
  }
}

/**
 * A small plan of the current map, in a group of a display. Create it in `onOpen` with the display as its owner. At
 * first it has no dots.
 */
export class Radar {
  private readonly dots = new Map<number, RadarUnit>();

  constructor(
    private readonly layer: Container,
    private readonly owner: unknown,
  ) {
    for (const child of layer.children.slice()) if (child instanceof RadarUnit) child.destroy();
  }

  /** Where a point of the map lies on the radar. */
  placeOf({ x, y }: Spot): Spot {
    const { mapWidth: width = 1, mapHeight: height = 1 } = map.data.curMapVO ?? {};
    return { x: Math.floor((x * this.layer.width) / width), y: Math.floor((y * this.layer.height) / height) };
  }

  /** Sets a dot, in place of the one that had the id. */
  put(id: number, at: Spot, colour: number, kind: number = DotKind.boss): RadarUnit {
    this.remove(id);
    const dot = Object.assign(RadarUnit.create(colour, id, kind), this.placeOf(at));
    this.dots.set(id, dot);
    return this.layer.addChild(dot);
  }
  get(id: number): RadarUnit | undefined {
    return this.dots.get(id);
  }
  remove(id: number): void {
    this.dots.get(id)?.destroy();
    this.dots.delete(id);
  }
  /** Removes the dots of one kind, or all; the hero's stays. */
  clear(kind?: number): void {
    for (const [id, dot] of this.dots)
      if (id !== userModel.playerid && (kind ?? dot.kind) === dot.kind) this.remove(id);
  }

  /** Adds a green dot that follows the hero. */
  followHero(): void {
    this.put(userModel.playerid, myPlayer ?? { x: 0, y: 0 }, ColorUtil.GREEN, DotKind.player);
    observer.on(HERO_MOVED, this.heroMoved, this.owner);
  }
  private readonly heroMoved = (): void => {
    const dot = this.get(userModel.playerid);
    if (dot && myPlayer) Object.assign(dot, this.placeOf(myPlayer));
  };
}
