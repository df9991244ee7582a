import { ColorRect, Ev, Img, isPlaceholder } from '#engine';
import { BaseScene } from './BaseScene.ts';
import type { MapVO } from './MapVO.ts';

/** Pixels that are seen beyond the edges of the map while the scene shakes. */
const BEYOND = 20;

/** A picture of the ground. Until it is loaded, the layer below it is visible. */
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

  /**
   * Shows the map's colour at once, and then the small blurred overview, which is loaded long before the other
   * pictures.
   */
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
