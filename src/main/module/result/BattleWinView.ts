/*
 * Shows the popup for a won fight. `onOpen` packs its arguments into one result, which the play's
 * own page, the reward list and the `ResultEnd` all read. The parts are first stacked by height
 * and then faded in one after another. The button and the countdown do nothing but close the view.
 * Closing ends the play and may show the rewards once more.
 */
import { type DisplayObject, Tween } from '#engine';
import { CDUtil, lanTxt, observer } from '#pub';
import type { BonusData } from '#protocol/item';
import { battlePoropModel } from '#battle/stats/BattlePoropModel';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { type ResultVo, winFailModel } from './BattleWinFailModel.ts';
import { ResultEffect, WIN_CLIPS } from './ResultEffect.ts';
import { ResultEnd } from './ResultEnd.ts';

/** The statistics are open, and closed again. */
const [PAUSE, RESUME] = [738, 739];
const SECONDS = 7;
/**
 * Milliseconds; the entrance is timed in multiples of it.
 */
const FRAME = 85;
const [FIRST, GAP, BELOW] = [370, 20, 32];

/** A fight was won: what it has given, and what has changed by it. */
export class BattleWinView extends View('BattleWinSkin') {
  override isSingle = false;
  override anima = 0;
  private readonly effect = new ResultEffect(this.grpEffect);
  private result!: ResultVo;
  private end!: ResultEnd;

  /**
   * The view is opened by name, so the order of these parameters has to match the array that
   * `showResult` builds for a victory.
   */
  override onOpen(
    clickFun?: (() => void) | null,
    rewards?: readonly BonusData[] | null,
    playsType?: number,
    data?: unknown,
    isSkip?: boolean,
    endFun?: (() => void) | null,
  ): void {
    // A play type of 0 counts as missing too, and the player's current play takes its place.
    const play = playsType || userModel.playsType;
    this.result = { clickFun, rewards: rewards ?? [], playsType: play, data, isSkip, endFun };
    // Created on opening, because it notes the play that the player is in at this moment and
    // compares it on closing.
    this.end = new ResultEnd(this.result);
    winFailModel.checkCloseMsgBox();
    this.fill();
    this.effect.play(WIN_CLIPS);
    this.enter();
    const { labelDisplay } = this.btnGet;
    this.btnGet.clk(() => this.close(), this);
    CDUtil.ins.addTxt(labelDisplay, SECONDS, () => this.close(), this, lanTxt.k_261);
    observer.on(PAUSE, () => labelDisplay && CDUtil.ins.suspend(labelDisplay), this);
    observer.on(RESUME, () => labelDisplay && CDUtil.ins.resume(labelDisplay), this);
  }

  /** One below the other: what the play tells, the rewards, the buttons. */
  private fill(): void {
    const { grpContent, listView, grpButtons, img_close, linkProp, btnGet, result } = this;
    let y = FIRST;
    const Page = winFailModel.winPages.get(result.playsType);
    grpContent.removeChildren();
    if (Page) {
      const page = new Page();
      grpContent.addChild(page);
      // Filled before its height is read, as a page may size itself by the result. With a height
      // of 200 the next part starts at 370 + 200 + 20 = 590, without a page at 370.
      page.setData(result);
      grpContent.y = y;
      y += page.height + GAP;
    }
    listView.visible = result.rewards.length > 0;
    if (listView.visible) {
      listView.setData(result.rewards);
      listView.y = y;
      y += listView.height + GAP;
    }
    grpButtons.y = y;
    // The height is counted from the image's own top, so that it ends 32 below the buttons
    // wherever they have come to lie.
    img_close.height = y + grpButtons.height + BELOW - img_close.y;
    linkProp.visible = battlePoropModel.checkShowPropBtn(result.playsType);
    btnGet.horizontalCenter = linkProp.visible ? 110 : 0;
  }

  /** The title falls into its place, then the rest appears. */
  private enter(): void {
    const { imgWin, img_close, grpContent, listView, grpButtons } = this;
    Tween.removeTweens(imgWin);
    imgWin.alpha = 0;
    imgWin.scale = 2.5;
    // Shrinks past its size in 255 ms and settles at full size in another 85.
    Tween.get(imgWin)
      .to({ alpha: 1, scale: 0.85 }, 3 * FRAME, 'sineIn')
      .to({ scale: 1 }, FRAME);
    // The parts start at 255, 340, 425 and 510 ms, each fading in for 170, so the last is there
    // after 680 ms.
    [img_close, grpContent, listView, grpButtons].forEach((part: DisplayObject, i) => {
      Tween.removeTweens(part);
      part.alpha = 0;
      Tween.get(part)
        .wait((3 + i) * FRAME)
        .to({ alpha: 1 }, 2 * FRAME);
    });
  }

  override onClose(): void {
    super.onClose();
    this.end.run();
    // Opens nothing without rewards, or if the current play isn't among the configured ones.
    winFailModel.flyBag(this.result.rewards);
  }
  override destroy(): void {
    this.effect.dispose();
    this.grpContent.removeChildren();
    if (this.btnGet.labelDisplay) CDUtil.ins.remove(this.btnGet.labelDisplay);
  }
}
