/*
 * Shows one side's anger as a clipped bar, a number and up to five fires. It keeps no anger of its
 * own: the change events and a new side both lead to updateAngry, which reads angerModel afresh
 * and lets showFire touch just the fires that differ. ANGER_FIRED is handled apart and plays one
 * burst.
 */
import { Play } from '#core/play/playTypes';
import { lanTxt, MovieClip, observer, StringUtil } from '#pub';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { GODDESSES_CHANGED } from '#scene/events';
import { ANGER_CHANGED, ANGER_FIRED, AngerSide, angerModel } from './AngerModel.ts';

const MARKS = [0.2, 0.4, 0.6, 0.8, 1];
const [WIDTH, HEIGHT] = [100, 30];

/** The anger of a side, with a fire for each fifth of it. */
export class AngryBarView extends View('AngryBarSkin') {
  override anima = 0;
  private side: number = AngerSide.own;
  private readonly fires: (MovieClip | null)[] = MARKS.map(() => null);

  get teamId(): number {
    return this.side;
  }
  /**
   * A side given as '2' must become a number, or neither the model's map nor the === in
   * angryTrigger would match it.
   */
  set teamId(side: number | string) {
    this.side = Number(side);
    this.updateAngry();
  }

  override onOpen(): void {
    for (const event of [GODDESSES_CHANGED, ANGER_CHANGED]) observer.on(event, this.updateAngry, this);
    observer.on(ANGER_FIRED, this.angryTrigger, this);
    this.boxGod.addChild(MovieClip.get(true).play('god_icn', 0));
    this.updateAngry();
  }

  updateAngry(): void {
    const anger = angerModel.getAnger(userModel.playsType === Play.goddessMatch ? AngerSide.own : this.side);
    const { maxAnger } = angerModel;
    // A side without anger has -1, which shows as 0 but disables the bar. With 590 of 1000 the
    // ratio is 0.59: the bar is 59 wide, and the fires at 0.2 and 0.4 burn.
    const shown = Math.max(0, anger);
    const ratio = maxAnger ? Math.min(1, shown / maxAnger) : 0;
    this.imgPro.scrollRect = { x: 0, y: 0, width: Math.round(ratio * WIDTH), height: HEIGHT };
    this.setEnabled(anger >= 0);
    this.txtValue.text = StringUtil.substitute(lanTxt.k_2688, `${shown}/${maxAnger}`);
    MARKS.forEach((mark, i) => this.showFire(i, ratio >= mark));
  }
  private showFire(index: number, on: boolean): void {
    const fire = this.fires[index];
    // A burning fire is left alone, so repeated updates neither restart it nor take a second clip.
    if (on === !!fire) return;
    fire?.recoverMc();
    this.fires[index] = on ? MovieClip.get(true) : null;
    const lit = this.fires[index];
    if (!lit) return;
    lit.x = MARKS[index]! * WIDTH;
    this.grp.addChild(lit.play('god_fire', 0));
  }

  private angryTrigger(side: number): void {
    if (side === this.side) MovieClip.get().playAndAdd('god_light', 1, null, this.boxTrigger);
  }

  override destroy(): void {
    this.fires.forEach((_, i) => this.showFire(i, false));
    for (const box of [this.boxGod, this.boxTrigger]) {
      for (const clip of box.children.slice()) if (clip instanceof MovieClip) clip.recoverMc();
    }
    super.destroy();
  }
}
