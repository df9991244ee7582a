import { Dispatcher, Img, Tween } from '#engine';
import { loopMgr } from '#pub';
import { map } from '#scene/world';

/** The arrows' places, along the road to the statue. */
const PLACES = [
  [3829, 1938],
  [4002, 1849],
  [4166, 1760],
  [4329, 1671],
  [4492, 1587],
  [4655, 1500],
] as const;
/** The anchor is the middle of the picture. */
const ARROW = { picture: 'familyPk_eff_2_png', rotation: -10, anchor: 200 };
const STEP_MS = 400;

/** A row of arrows on the ground that light up one after the other and show the way to the statue. */
export class SgzdMapArrow extends Dispatcher {
  private static _ins: SgzdMapArrow | null = null;
  private readonly arrows = PLACES.map(([x, y]) => {
    const { rotation } = ARROW;
    const arrow = Object.assign(new Img(), { x, y, rotation, alpha: 0, touchEnabled: false });
    arrow.setAnchor(ARROW.anchor, ARROW.anchor);
    return arrow;
  });
  private running = false;

  static get ins(): SgzdMapArrow {
    return (this._ins ??= new SgzdMapArrow());
  }

  play(): void {
    if (this.running) return;
    this.running = true;
    this.reset();
    this.run();
  }
  private run(): void {
    this.arrows.forEach((arrow, i) => {
      Tween.removeTweens(arrow);
      Tween.get(arrow)
        .wait(i * STEP_MS)
        .to({ alpha: 1 }, STEP_MS)
        .to({ alpha: 0 }, STEP_MS);
    });
    loopMgr.once(this.run, this, this.arrows.length * STEP_MS);
  }

  /** Makes all arrows dark; with `hide` it removes them. */
  reset(hide = false): void {
    loopMgr.clear(this.run, this);
    for (const arrow of this.arrows) {
      Tween.removeTweens(arrow);
      arrow.alpha = 0;
      arrow.source = hide ? null : ARROW.picture;
      if (hide) arrow.removeSelf();
      else map.scene.downEffScene.addChild(arrow);
    }
    if (hide) this.running = false;
  }
}
