import { ColorRect, Ev, Img, isPlaceholder } from '#engine';
import { app } from '#pub';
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
    const [top, height] = [-BEYOND, map.mapHeight + 2 * BEYOND];
    const cover = (picture: ColorRect | GroundPicture, y = top): void => {
      Object.assign(picture, { x: -BEYOND, y, width: map.mapWidth + 2 * BEYOND, height });
      this.addChild(picture);
    };
    cover(new ColorRect(map.color));
    cover(new GroundPicture(map.overview));
    if (map.mapHeight >= app.stageHeight) return;
    // Tall screens also show what is above and below a low map: there the overview goes on, mirrored.
    for (const y of [top, top + 2 * height]) {
      const mirrored = new GroundPicture(map.overview);
      mirrored.scaleY = -1;
      cover(mirrored, y);
    }
  }
}
