import { type DisplayObject, Img, Tween } from '#engine';
import { loopMgr } from '#pub';
import { ui } from '#core/views/UIMgr';

const Time = { flight: 200, swell: 80, rest: 100 } as const;
const SWELL = 1.1;

/** Lets pictures fly from a book into its small items. */
export class BookFlights {
  /** The picture of each small item, kept for its next flight. */
  private readonly images = new Map<DisplayObject, Img>();

  /** The pictures start at the place of `from` and have its size. */
  constructor(private readonly from: DisplayObject) {}

  fly(source: string, target: DisplayObject, landed: () => void): void {
    const { from, images } = this;
    const image = images.get(target) ?? Object.assign(new Img(), { touchEnabled: false });
    images.set(target, image);
    Tween.removeTweens(image);
    Object.assign(image, { source, width: from.width, height: from.height }, this.placeOn(from));
    ui.moduleLayer.addChild(image);
    Tween.get(image)
      .to(this.placeOn(target), Time.flight)
      .call(() => {
        image.removeSelf();
        Tween.get(target).to({ scale: SWELL }, Time.swell).set({ scale: 1 });
        loopMgr.once(landed, this, Time.swell + Time.rest, false);
      });
  }

  stop(): void {
    loopMgr.clearAll(this);
    for (const [target, image] of this.images) {
      Tween.removeTweens(image);
      Tween.removeTweens(target);
      image.removeSelf();
      target.scale = 1;
    }
  }

  /** The place of a picture, on the layer of the modules, that is centred on the part. */
  private placeOn(part: DisplayObject): { x: number; y: number } {
    const { width, height } = this.from;
    const { x, y } = part.localToGlobal((part.width - width) / 2, (part.height - height) / 2);
    const place = ui.moduleLayer.globalToLocal(x, y);
    return { x: place.x, y: place.y };
  }
}
