/*
 * Runs the arena screen, from the search for an opponent to the start of the fight. findOpponent
 * sends the request; the answer arrives as LADDER_MATCHED and is kept in match while MatchGroup
 * slides the candidates through. When they have passed, introduce shows the versus popup and then
 * starts the fight. Clearing match breaks this chain, which is how closing the screen stops a
 * fight from starting. The rest of the screen is redrawn from ladderModel on LADDER_CHANGED.
 */
import { Currency } from '#core/items/currencies';
import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { fill, isWaiting, lanTxt, loopMgr, netSender, observer, purchase, request } from '#pub';
import type { Msg } from '#protocol/wire';
import { ActivityFunctionType } from '#activity/parts/ActivityFunctionLabelView';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { commonNum, config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { mayDuel } from '../mayDuel.ts';
import { LADDER_CHANGED, LADDER_MATCHED } from '../events.ts';
import { ladderModel } from '../LadderModel.ts';
import { PvpLogView } from '../PvpLogView.ts';
import { PvpConst } from '../tables.ts';
import { divisionText } from '#battle/result/division';
import { showDivision } from './division.ts';
import { LadderRewardView } from './LadderRewardView.ts';
import { LadderVSAniView } from './LadderVSAniView.ts';
import { MatchGroup } from './MatchGroup.ts';

/** If the server hasn't answered by then, the player can look for an opponent again. */
const NO_ANSWER_MS = 3100;

/** The arena: the player and the place of his next opponent. */
export class LadderView extends View('LadderSkin') {
  private opponentSide!: MatchGroup;
  /** The opponent who was found, until the fight begins. */
  private match: Msg<3303> | null = null;

  override onCreate(): void {
    // This has to exist before onOpen, because reset uses it there.
    this.opponentSide = new MatchGroup(this, () => void this.introduce());
  }

  override onOpen(): void {
    this.btnMatch.clk(this.findOpponent, this);
    this.btnJia.clk(() => void this.buyFight(), this);
    this.btnZk.clk(() => linkModel.doLinkTo(Module.monthCard, true), this);
    this.btnLog.clk(() => ui.popup(PvpLogView, { params: [Play.arena] }), this);
    this.btnReward.clk(() => ui.popup(LadderRewardView), this);
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [Module.arena] }), this);
    // The choice goes to the server as 1 or 0. draw sets the box from ladderModel.isDouble, so the
    // next redraw shows the server's state, whatever was tapped.
    this.checkDouble.on(Ev.CHANGE, () => netSender.c_3308(Number(this.checkDouble.selected)), this);
    this.checkSkip.setPlay(Play.arena);
    this.activityLabel.functionType = ActivityFunctionType.PK;
    observer.on(LADDER_CHANGED, this.draw, this);
    observer.on(LADDER_MATCHED, this.matched, this);
    this.myRole.showLook(ResNameUtil.getShowAvatarInfo(null, true));
    this.reset();
    this.draw();
  }
  override destroy(): void {
    this.reset();
  }

  private reset(): void {
    this.match = null;
    this.opponentSide.destroy();
    this.showButton();
  }
  /** The button is disabled from the tap until the fight. */
  private showButton(): void {
    // Nothing watches these two conditions, so this method has to be called again whenever one of
    // them changes.
    this.btnMatch.setEnabled(!this.match && !isWaiting('c_3302'));
  }

  private draw(): void {
    const { myInfo, count, buysLeft, resetTime } = ladderModel;
    const {
      myDw: emblem,
      imgMyDw: title,
      imgMyJie: stage,
      lstMyStar1: starRow,
      lstMyStar2: starCount,
    } = this;
    if (myInfo) showDivision({ emblem, title, stage, starRow, starCount, count: this.txtMyStarNum }, myInfo);
    this.txtCount.textFlow = fill(lanTxt.pvpFightsLeft, count);
    this.txtWinCount.textFlow = fill(lanTxt.pvpWins, myInfo?.winCount ?? 0);
    this.txtRemain.textFlow = fill(lanTxt.pvpBuysLeft, buysLeft);
    this.checkDouble.selected = ladderModel.isDouble;
    this.imgRewardRed.visible = ladderModel.hasReward;
    this.txtClosed.visible = ladderModel.checkLadderCloseState();
    // A closed arena shows its notice in place of the button and the countdown.
    this.btnMatch.visible = this.txtTime.visible = !this.txtClosed.visible;
    this.showButton();
    countDownTo(this.txtTime, resetTime, lanTxt.pvpFightsBack, () => (this.txtTime.text = ''));
  }

  private findOpponent(): void {
    if (this.match || !mayDuel()) return;
    // With no fights left, the same button offers to buy one instead of searching.
    if (ladderModel.count <= 0) return void this.buyFight();
    request(3303).c_3302();
    this.showButton();
    // If no answer comes, no event redraws the button, so this timer does. If a match has arrived
    // by then, showButton finds it and keeps the button disabled.
    loopMgr.once(this.showButton, this, NO_ANSWER_MS);
  }

  private matched(match: Msg<3303>): void {
    // The reset has to come first: it stops the slides of an earlier match, but it also sets match
    // to null and would wipe out the new one if it ran after the next line.
    this.reset();
    this.match = match;
    this.showButton();
    this.opponentSide.matching(match.candidates ?? []);
  }

  private async introduce(): Promise<void> {
    // This copy is compared with the field after the popup. The field may by then be null or hold
    // a newer match, and in both cases this call must not start a fight.
    const { match } = this;
    if (!match) return;
    const { enemy, combat, candidates } = match;
    const textOf = (place?: { dan: number; stage: number }): string =>
      place ? divisionText(config.ladder.get(place.dan), place.stage) : '';
    const leftData = { info1: textOf(ladderModel.myInfo), info2: userModel.name };
    // The last candidate is the opponent, so his division stands on the right. With an empty or
    // absent list the text is empty.
    const rightData = {
      info1: textOf(candidates?.at(-1)),
      info2: enemy?.name ?? '',
      combat,
      playerInfo: { playerInfo: enemy },
    };
    await ui
      .popup(LadderVSAniView, { params: [{ leftData, rightData }], closeOnClick: false, hideCloseImg: true })
      .waitClose();
    // The player may have closed the arena meanwhile.
    if (this.match !== match) return;
    // This clears the match and the opponent's side before the fight, so the arena is ready for
    // another search afterwards.
    this.reset();
    ladderModel.startFight();
  }

  private async buyFight(): Promise<void> {
    // Both refusals come before the question, so the player isn't asked to pay for a fight he
    // can't buy.
    if (ladderModel.checkLadderCloseState()) return void ui.showMsg(lanTxt.pvpArenaClosed);
    if (ladderModel.buysLeft <= 0) return void ui.showMsg(lanTxt.pvpNoBuys);
    const price = commonNum(PvpConst.fightPrice);
    // The diamonds are checked only once the player has agreed. Nothing is counted up here: count
    // and buysLeft change when the server sends them in n_3301.
    if ((await ui.ask(fill(lanTxt.pvpBuyFight, price))) && ComUtil.checkItemIsEnough(Currency.diamond, price))
      purchase(3301).c_3307();
  }
}
