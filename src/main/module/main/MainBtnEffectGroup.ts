import { type DisplayObject, Group } from '#engine';
import { MovieClip } from '#pub';
import { BUTTON } from './buttonPlaces.ts';

/** The middle of a button's icon, where its effect plays. */
export const MIDDLE = { x: BUTTON.width / 2, y: 36 };

/**
 * The looping effects of an area's buttons, in a layer over all of them. The layer lies in the area, so it slides and
 * hides with it.
 */
export class MainBtnEffectGroup extends Group {
  private readonly places = new Map<DisplayObject, Group>();

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
  }

  /** Plays an effect over a button. Returns a group in the same place, for parts that must show above the effect. */
  addBtnMc(button: DisplayObject, effUrl = 'main_btn1', scale = 1): Group {
    const place = this.places.get(button) ?? this.addChild(new Group());
    this.places.set(button, place);
    Object.assign(place, BUTTON, { x: button.x, y: button.y });
    MovieClip.addDisplayMc(place, { url: effUrl, scale, pos: MIDDLE }, true);
    return place;
  }

  removeBtnMc(button: DisplayObject): void {
    const place = this.places.get(button);
    if (!place) return;
    this.places.delete(button);
    MovieClip.addDisplayMc(place, null, false);
    place.removeSelf();
  }
}
