import { Tween } from '#engine';
import { loopMgr } from '#pub';
import type { BonusData } from '#protocol/item';
import { FRAME, WinEffect } from './WinEffect.ts';
import { playOf } from '../play/playRecords.ts';
import { WinDefaultView } from './WinDefaultView.ts';
import type { WinSubView } from './WinSubView.ts';
import { battlePoropModel } from '../stats/BattlePoropModel.ts';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { winFailModel } from './BattleWinFailModel.ts';
import { spreadButtons } from './resultParts.ts';

const [FIRST, GAP, BELOW] = [370, 20, 32];

/** The screen of a won fight: the play's page, and the rewards. */
export class BattleWinView extends View('BattleWinSkin') {
  override isSingle = false;
  override anima = 0;
  private readonly effect = new WinEffect(this);
  private end: (() => void) | null = null;

  override onOpen(
    clickFun?: (() => void) | null,
    rewards?: readonly BonusData[] | null,
    playsType?: number,
    data?: unknown,
    isSkip?: boolean,
    endFun?: (() => void) | null,
  ): void {
    const play = playsType || userModel.playsType;
    const result = { clickFun, rewards: rewards ?? [], playsType: play, data, isSkip, endFun };
    const { grpContent, grpPageButtons, linkProp, btnGet } = this;
    winFailModel.checkCloseMsgBox();
    this.effect.play(result);
    // A tap on the clear margin of the title's art is a tap beside the panel.
    this.imgWin.pixelHit = true;
    linkProp.visible = battlePoropModel.checkShowPropBtn(play);
    if (linkProp.visible) battlePoropModel.resultShown();
    btnGet.visible = false;
    btnGet.clk(() => this.close(), this);
    const page = new (playOf(play).winPage ?? WinDefaultView)();
    this.end = () => {
      const { playsType: left } = userModel;
      page.closeExet(result);
      page.netSenderPost(result);
      winFailModel.flyBag(result.rewards, left);
    };
    for (const part of page.buttonParts) grpPageButtons.addChild(part);
    page.arrangeScreen(this, result);
    grpContent.addChild(page);
    page.setData(result);
    this.arrange(page);
    this.enter(page);
  }

  /** One below the other: what the play tells, the rewards, the buttons. */
  private arrange(page: WinSubView): void {
    const { listView, grpButtons, img_close, linkProp, btnGet } = this;
    const buttons = [linkProp, btnGet, ...page.buttons];
    let y = FIRST + (page.height && page.height + GAP);
    listView.y = y;
    if (listView.visible) y += listView.height + GAP;
    grpButtons.y = y;
    if (buttons.some(({ visible }) => visible)) y += grpButtons.height;
    img_close.height = y + BELOW - img_close.y;
    spreadButtons(buttons);
  }

  /** The title falls into its place, the panel unfolds, and the page lets the rest appear. */
  private enter(page: WinSubView): void {
    const { imgWin, img_close, grpContent, listView, btnGet, grpPageButtons, linkProp } = this;
    for (const part of [imgWin, grpContent, listView, listView.scroller, btnGet, grpPageButtons, linkProp])
      part.alpha = 0;
    imgWin.scale = 2.5;
    Tween.get(imgWin)
      .to({ alpha: 1, scale: 0.85 }, 3 * FRAME, 'sineIn')
      .to({ scale: 1 }, FRAME);
    img_close.alpha = 0.3;
    img_close.scaleY = 0;
    Tween.get(img_close)
      .wait(6 * FRAME)
      .to({ alpha: 1 }, FRAME, 'sineIn');
    Tween.get(img_close)
      .wait(6 * FRAME)
      .to({ scaleY: 1 }, 3 * FRAME, 'sineIn');
    const showRest = (): void => {
      linkProp.alpha = 1;
      page.playTween(this, FRAME);
    };
    loopMgr.once(showRest, this, 8 * FRAME);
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
    this.grpPageButtons.removeChildren();
  }
}
