import { ColorRect, Ev, Img, isPlaceholder } from '#engine';
import { BaseScene } from './BaseScene.ts';
import type { MapVO } from './MapVO.ts';

/** Pixels that are seen beyond the edges of the map while the scene shakes. */
const BEYOND = 20;

/** A picture of the ground. As long as it can't be had, what lies below it is seen. */
export class GroundPicture extends Img {
  constructor(name: string) {
    super();
    this.on(Ev.COMPLETE, this.arrived, this);
    this.source = name;
  }
  private arrived(): void {
    this.visible = !isPlaceholder(this.texture!);
  }
}

/** The pictures of a map's ground, over its colour. */
export class Ground extends BaseScene {
  /** Whether any picture is drawn already. */
  get isThere(): boolean {
    return this.children.some((part) => part instanceof GroundPicture && part.visible && part.texture);
  }

  /** Begins with the map's colour, which is there at once, and the small blurred overview, there long before the rest. */
  begin(map: MapVO | null): void {
    this.removeChildren();
    if (!map) return;
    for (const whole of [new ColorRect(map.color), new GroundPicture(map.overview)]) {
      whole.x = whole.y = -BEYOND;
      whole.width = map.mapWidth + 2 * BEYOND;
      whole.height = map.mapHeight + 2 * BEYOND;
      this.addChild(whole);
    }
  }
}
