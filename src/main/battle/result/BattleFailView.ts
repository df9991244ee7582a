/*
 * Shows the result of a lost fight in a common frame, around a page that the play's record
 * chooses. `onOpen` gathers its arguments into one result, which the page gets for the layout, for
 * its data and, on closing, for `netSenderPost`. That last step waits in `end` and runs once,
 * however the screen is closed.
 */
import { type DisplayObject, Tween } from '#engine';
import { observer } from '#pub';
import type { BonusData } from '#protocol/item';
import { playOf } from '../play/playRecords.ts';
import { FailDefaultView } from './FailDefaultView.ts';
import { FailEffect } from './FailEffect.ts';
import { battlePoropModel } from '../stats/BattlePoropModel.ts';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { CLOSE_LOST } from '#core/events';
import { winFailModel } from './BattleWinFailModel.ts';
import { LOST_CLOSED } from '../events.ts';
import { spreadButtons } from './resultParts.ts';

const [FIRST, FADE] = [250, 80];

/** The screen of a lost fight: rewards, and what would make the hero stronger. The play's page can change all parts. */
export class BattleFailView extends View('BattleFailSkin') {
  override isSingle = false;
  override anima = 0;
  private readonly effect = new FailEffect(this);
  private end: (() => void) | null = null;

  override onOpen(
    clickFun?: (() => void) | null,
    data?: unknown,
    rewards?: readonly BonusData[] | null,
    endFun?: (() => void) | null,
    playsType?: number,
    isSkip?: boolean,
  ): void {
    // `||` rather than `??`, so a play of 0 also falls back to the current one.
    const play = playsType || userModel.playsType;
    const result = { clickFun, data, rewards: rewards ?? [], endFun, playsType: play, isSkip };
    const { subView, linkProp, grpContent } = this;
    linkProp.visible = battlePoropModel.checkShowPropBtn(play);
    if (linkProp.visible) battlePoropModel.resultShown();
    winFailModel.checkCloseMsgBox();
    this.effect.play();
    subView.btnExit.clk(() => this.close(), this);
    observer.on(CLOSE_LOST, () => this.close(), this);
    const page = new (playOf(play).failPage ?? FailDefaultView)();
    this.end = () => page.netSenderPost(result);
    // The page changes the frame before it is added and filled. The buttons are spread only after
    // that, when their visibility is settled.
    page.arrangeScreen(this, result);
    grpContent.addChild(page);
    page.setData(result);
    spreadButtons([linkProp, subView.btnExit]);
    this.enter();
  }

  /** The ground unfolds, then the rest appears. */
  private enter(): void {
    const { img_bg, subView, grpContent, linkProp } = this;
    const { grpTop, grp_Rwd, grp_Des, grpWay, grpLink, grpOenBtn } = subView;
    Tween.removeTweens(img_bg);
    // Set before the tween, as the ground would otherwise be seen at full size during the first
    // 100 ms.
    img_bg.alpha = img_bg.scaleY = 0;
    Tween.get<DisplayObject>(img_bg).wait(100).to({ alpha: 1, scaleY: 1 }, 320);
    const steps: DisplayObject[][] = [
      [grpTop, grp_Rwd, grp_Des],
      [grpWay],
      [grpLink, grpContent],
      [grpOenBtn, linkProp],
    ];
    // Each group starts when the one before has faded in: at 250, 330, 410 and 490 ms, so all is
    // visible after 570 ms. The ground is done at 420 ms.
    steps.forEach((parts, i) => {
      for (const part of parts) {
        Tween.removeTweens(part);
        part.alpha = 0;
        Tween.get(part)
          .wait(FIRST + FADE * i)
          .to({ alpha: 1 }, FADE);
      }
    });
  }

  override onClose(): void {
    // `end` may start the next play, which closes all popups and so would call this method again.
    const { end } = this;
    this.end = null;
    end?.();
  }
  override destroy(): void {
    this.effect.dispose();
    this.grpContent.removeChildren();
    observer.post(LOST_CLOSED);
  }
}
