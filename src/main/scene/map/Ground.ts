import { ColorRect, Img } from '#engine';
import { BaseScene } from './BaseScene.ts';
import type { MapVO } from './MapVO.ts';

/** Pixels that are seen beyond the edges of the map while the scene shakes. */
const BEYOND = 20;

/** The pictures of a map's ground, over its colour. */
export class Ground extends BaseScene {
  /** Whether any picture is drawn already. */
  get isThere(): boolean {
    return this.children.some((part) => !(part instanceof ColorRect) && (part as Img).texture);
  }

  /** Begins with the map's colour, which is there at once, and the small blurred overview, there long before the rest. */
  begin(map: MapVO | null): void {
    this.removeChildren();
    if (!map) return;
    for (const whole of [new ColorRect(map.color), new Img(map.overview)]) {
      whole.x = whole.y = -BEYOND;
      whole.width = map.mapWidth + 2 * BEYOND;
      whole.height = map.mapHeight + 2 * BEYOND;
      this.addChild(whole);
    }
  }
}
