/*
 * Shows the result of a lost fight. On opening, the caller's arguments become one result, which
 * goes both to the sub view for display and to a ResultEnd for later. The exit button and the
 * CLOSE_LOST event both close the view; onClose then runs the ResultEnd, and destroy ends the
 * effect and posts LOST_CLOSED.
 */
import { type DisplayObject, Tween } from '#engine';
import { observer } from '#pub';
import type { BonusData } from '#protocol/item';
import { battlePoropModel } from '#battle/stats/BattlePoropModel';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { CLOSE_LOST } from '#core/events';
import { winFailModel } from './BattleWinFailModel.ts';
import { LOSS_CLIPS, ResultEffect } from './ResultEffect.ts';
import { ResultEnd } from './ResultEnd.ts';
import { LOST_CLOSED } from './events.ts';

/** A fight was lost: what it has given all the same, and what would help. */
export class BattleFailView extends View('BattleFailSkin') {
  override isSingle = false;
  override anima = 0;
  private readonly effect = new ResultEffect(this.grpEffect);
  private end!: ResultEnd;

  override onOpen(
    clickFun?: (() => void) | null,
    data?: unknown,
    rewards?: readonly BonusData[] | null,
    endFun?: (() => void) | null,
    playsType?: number,
    isSkip?: boolean,
  ): void {
    // A play type of 0 also falls back to the present one, not just a missing one.
    const play = playsType || userModel.playsType;
    const result = { clickFun, data, rewards: rewards ?? [], endFun, playsType: play, isSkip };
    this.end = new ResultEnd(result);
    winFailModel.checkCloseMsgBox();
    this.subView.setData(result);
    this.linkProp.visible = battlePoropModel.checkShowPropBtn(play);
    // The exit button moves aside for the link button, or stands in the middle when alone.
    this.btnExit.horizontalCenter = this.linkProp.visible ? 110 : 0;
    this.btnExit.clk(() => this.close(), this);
    observer.on(CLOSE_LOST, () => this.close(), this);
    this.effect.play(LOSS_CLIPS);
    this.enter();
  }

  /** The ground unfolds, then the rest appears. */
  private enter(): void {
    const { img_bg, subView, grpButtons } = this;
    Tween.removeTweens(img_bg);
    img_bg.alpha = img_bg.scaleY = 0;
    Tween.get<DisplayObject>(img_bg).wait(100).to({ alpha: 1, scaleY: 1 }, 320);
    // The sub view starts to appear after 250 ms and the buttons after 410, while the ground is
    // done at 420.
    [subView, grpButtons].forEach((part: DisplayObject, i) => {
      Tween.removeTweens(part);
      part.alpha = 0;
      Tween.get(part)
        .wait(250 + 160 * i)
        .to({ alpha: 1 }, 80);
    });
  }

  override onClose(): void {
    super.onClose();
    this.end.run();
  }
  override destroy(): void {
    this.effect.dispose();
    observer.post(LOST_CLOSED);
  }
}
