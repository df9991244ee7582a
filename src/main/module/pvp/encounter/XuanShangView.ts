/*
 * Draws the encounter page from `xsModel`: the cards of the players met, the points, the place and
 * two countdowns. Opening the page draws what the model already holds and then requests the data;
 * from then on `ENCOUNTERS_CHANGED` draws it again. Every draw checks the closed state first and,
 * if it holds, swaps the usual groups for a notice. The closing countdown ends by posting the same
 * event, so the end goes through that check too.
 */
import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { fill, lanTxt, netSender, observer, StringUtil } from '#pub';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { levelName } from '#core/conditions/ConditionModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { asks as sceneAsks } from '#scene/asks';
import { ENCOUNTERS_CHANGED } from '../events.ts';
import { PvpLogView } from '../PvpLogView.ts';
import { xsModel } from '../XsModel.ts';
import { XSRankView } from './XSRankView.ts';

/**
 * The least number of cards in the list, however few players have been met.
 */
const CARDS = 4;

/** Encounters: the players whom the hero has met, his points and his place. */
export class XuanShangView extends View('XuanShangSkin') {
  override onOpen(): void {
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [Module.encounter] }), this);
    this.btnlist.clk(() => ui.popup(XSRankView), this);
    this.btnLink.clk(() => ui.popup(PvpLogView, { params: [Play.encounter] }), this);
    this.checkDouble.on(Ev.CHANGE, () => netSender.c_3407(Number(this.checkDouble.selected)), this);
    this.checkSkip.setPlay(Play.encounter);
    observer.on(ENCOUNTERS_CHANGED, this.draw, this);
    this.drawHero();
    this.draw();
    // Comes after the observer is registered, so a change that follows from the request is drawn.
    xsModel.reqXSInfo();
  }

  private drawHero(): void {
    this.imgRole.showLook(ResNameUtil.getShowAvatarInfo(null, true));
    this.lblName.text = userModel.name;
    this.lblCombat.textFlow = fill(lanTxt.pvpPower, StringUtil.getDigitString(userModel.combat));
    // Without an answer from the scene the hero counts as peerage 0.
    const peerage = sceneAsks.heroPeerage() ?? 0;
    this.imgNobility.source = ResNameUtil.getNobilityIcon(peerage);
    this.lblNobility.text = levelName('chop', peerage);
  }

  private draw(): void {
    const { meetPlayers, pk, rank, settleTime, closeTime } = xsModel;
    const isClosed = xsModel.checkXuanShangeCloseState();
    this.showClosed(isClosed);
    // The texts and cards below keep their last contents while their groups are hidden.
    if (isClosed) return;
    // With two players met the list still has four rows, and rows 2 and 3 get `player: undefined`;
    // with six it has six.
    const length = Math.max(CARDS, meetPlayers.length);
    this.lstEnemy.setDataArr(Array.from({ length }, (_, i) => ({ player: meetPlayers[i] })));
    this.lblPk.textFlow = fill(lanTxt.pvpPk, pk);
    // A place of 0 can't be shown as a number, so the text `k_100` stands in for it.
    this.lblRank.textFlow = fill(lanTxt.pvpRank, rank || lanTxt.k_100);
    this.checkDouble.selected = xsModel.isDouble;
    countDownTo(this.lblLeftTm, settleTime, lanTxt.pvpSettles, () => (this.lblLeftTm.text = ''));
    this.boxCloseTm.visible = closeTime > 0;
    // An end of 0 means that none is set: the box is hidden above and no countdown is started.
    if (!closeTime) return;
    // The event also updates the red dots. It draws the view again, because the end may have been postponed.
    const ended = (): void => observer.post(ENCOUNTERS_CHANGED);
    countDownTo(this.lblCloseTm, closeTime, lanTxt.pvpCloses, ended);
  }

  private showClosed(isClosed: boolean): void {
    for (const group of [this.group_top, this.group_bg, this.group_bottom, this.boxDesc])
      group.visible = !isClosed;
    this.closedView.visible = isClosed;
  }
}

/** Replaces the encounters once they have ended for good. */
export class XuanShangKuaFuPreView extends View('XuanShangKuaFuPreSkin') {
  override onOpen(): void {
    this.btnLink.clk(() => linkModel.doLinkTo(Module.harbour), this);
  }
}
