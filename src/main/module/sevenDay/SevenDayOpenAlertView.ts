/*
 * Fills the stage with an animation in which the goddess grows into view and speaks while light
 * effects slide in behind her. A tap on the mask ends it and sends the view to the goddess in the
 * event's window. The tweens and clips are started on single parts, so destroy has to stop them
 * part by part.
 */
import { type Group, Tween } from '#engine';
import { app, MovieClip } from '#pub';
import { GodFigure } from '#common/goddess/GodFigure';
import { flyInto } from '#core/effect/flyInto';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';

/** The goddess who presents the event. */
export const HOSTESS = 8;
const GROW = 200;
const FROM = -100;
const [OUTSIDE, MIDDLE] = [640, 320];

/** The opening animation of the event. At a tap it flies to the goddess in the event's window. */
export class SevenDayOpenAlertView extends View('SevenDayOpenAlertSkin') {
  override anima = 0;
  private figure!: GodFigure;

  override onCreate(): void {
    this.figure = new GodFigure(this.grpFigure);
  }
  override onOpen(): void {
    this.width = app.stageWidth;
    this.height = app.stageHeight;
    this.grpMask.visible = true;
    this.grpMask.clk(this.leave, this);
    const row = config.goddess?.get(HOSTESS);
    if (row) {
      this.figure.showLook(row);
      this.figure.speak(row, false);
    }
    // The tween starts from the values it finds, so these must be set first: the scale then runs
    // from 0 to 1 and the horizontal offset from -100 to 0.
    Object.assign(this, { scale: 0, horizontalCenter: FROM, verticalCenter: 0 });
    Tween.get<SevenDayOpenAlertView>(this).to({ scale: 1, horizontalCenter: 0 }, GROW);
    this.playGround();
  }

  /** The first light effects slide in and fade into the second ones. */
  private playGround(): void {
    const { grpbg1, grpbg2, first1, first2, second1, second2, img_jgjl } = this;
    const clips: readonly (readonly [Group, string])[] = [
      [first1, 'role_zsbg1_1'],
      [second1, 'role_zsbg1_2'],
      [first2, 'role_zsbg2_1'],
      [second2, 'role_zsbg2_2'],
    ];
    for (const [group, url] of clips) MovieClip.addDisplayMc(group, { url, loopCnt: 0, scale: 2 }, true);
    first1.alpha = first2.alpha = 1;
    second1.alpha = second2.alpha = img_jgjl.alpha = 0;
    for (const ground of [grpbg1, grpbg2]) {
      Object.assign(ground, { x: OUTSIDE, alpha: 0 });
      Tween.get(ground).to({ x: MIDDLE, alpha: 1 }, 200);
    }
    // The slide above takes 200, so the effects rest for 100 before the exchange starts at 300. At
    // 400 the first ones are gone and the second ones fully visible.
    for (const part of [first1, first2]) Tween.get(part).wait(300).to({ alpha: 0 }, 100);
    for (const part of [second1, second2, img_jgjl]) Tween.get(part).wait(300).to({ alpha: 1 }, 100);
  }

  private leave(): void {
    // Hidden first, so that a second tap can't start another flight. onOpen shows the mask again.
    this.grpMask.visible = false;
    const path = 'zev.SevenDayGoalMainView:grpGoddess';
    flyInto(this, { path, flight: 300, into: ({ width }) => width / 3 });
  }
  /**
   * Mirrors playGround: a part that gets a tween or a clip there needs its entry here too, or it
   * would go on running after the view is gone.
   */
  override destroy(): void {
    const { grpbg1, grpbg2, first1, first2, second1, second2, img_jgjl } = this;
    for (const part of [grpbg1, grpbg2, first1, first2, second1, second2, img_jgjl]) Tween.removeTweens(part);
    for (const group of [first1, first2, second1, second2]) MovieClip.addDisplayMc(group, null, false);
    this.figure.close();
  }
}
