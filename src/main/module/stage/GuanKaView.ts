/*
 * The main page of the stages: it shows the current boss, its rewards and the leaders, and starts
 * the fight. Progress events go through `showProgress`, which redraws the boss only when the stage
 * number has changed and refreshes the kill count and button each time. The leaders come from
 * `chapterModel`, first as stored and then again once the request made at opening is answered.
 */
import { Module } from '#core/jumps/modules';
import { fill, lanTxt, netSender, observer, StringUtil } from '#pub';
import { PLAY_CHANGED, QUEST_CHANGED, STAGE_PROGRESS } from '#core/events';
import { costs } from '#core/items/costs';
import { linkModel } from '#core/jumps/LinkModel';
import { openStronger } from '#core/mainScreen/openModule';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { chapterModel, STAGE_RANKS_ARRIVED } from './ChapterModel.ts';
import { STAGE_RED } from './events.ts';
import { ChapterView } from './ChapterView.ts';
import { GkRankView } from './GkRankView.ts';
import { portModel } from './PortModel.ts';
import { canChallenge, challenge } from './stageHooks.ts';

const LEADERS = 10;

/** The stage that is being played, and the way to its boss. */
export class GuanKaView extends View('GuanKaSkin') {
  /** The stage whose boss is on the screen. A kill changes the progress, but not the boss. */
  private shown = 0;

  override onOpen(): void {
    this.btnChallenge.clk(this.challenge, this);
    this.btnChapter.clk(() => ui.popup(ChapterView), this);
    this.btnRank.clk(() => ui.popup(GkRankView), this);
    this.btnQiang.clk(openStronger, this);
    this.bindRedCtrl(STAGE_RED.chapter, this.btnChapter);
    // All three feed the same lines: kills set the counter, the kind of play sets the button, and
    // the text shown after the last kill comes from `canTaskPassNext`.
    for (const event of [STAGE_PROGRESS, PLAY_CHANGED, QUEST_CHANGED])
      observer.on(event, this.showProgress, this);
    observer.on(STAGE_RANKS_ARRIVED, this.showRanks, this);
    // Forgets the boss of an earlier opening, so that `showProgress` draws the stage again. It
    // therefore has to be reset before that call.
    this.shown = 0;
    this.showProgress();
    this.showRanks();
    netSender.c_1215();
  }

  private showStage(stage: number): void {
    this.shown = stage;
    const { now } = portModel.getChapter(stage);
    const boss = portModel.getPortBoss(stage);
    this.imgMap.source = now ? `${now.mapShow}_jpg` : null;
    this.txtTitle.text = `${now?.name ?? ''} ${StringUtil.substitute(lanTxt.k_2520, stage)}`;
    this.txtMonsterName.text = boss?.name ?? '';
    if (boss) this.figure.showLook({ bodyResId: boss.res });
    this.txtExp.text = portModel.hourlyText(stage);
    // The text for the following stage, next to the present one, lets the player compare the two.
    this.txtNextExp.text = portModel.hourlyText(stage + 1);
    this.rewardList.setDataArr(costs(config.portChapter?.get(portModel.getChapterId())?.reward));
  }

  private showProgress(): void {
    if (this.shown !== portModel.curWavePass) this.showStage(portModel.curWavePass);
    const { progress, total } = portModel.kills;
    const { playsType } = userModel;
    const isFighting = playsType === Play.stageBoss;
    this.btnChallenge.enabled = !isFighting;
    const { stageFighting, stageChallenge, stageReturn } = lanTxt;
    // During the boss fight the button is disabled and says so. Among the ordinary stages it
    // offers the challenge, and from any other play it leads back to them.
    this.btnChallenge.label = isFighting
      ? stageFighting
      : playsType === Play.stage
        ? stageChallenge
        : stageReturn;
    this.txtCount.textFlow =
      progress < total ? fill(lanTxt.stageKillsLeft, total - progress) : portModel.canTaskPassNext().desc;
  }

  private showRanks(): void {
    const { ranks } = chapterModel;
    // Before the first answer this passes `undefined`, and the text for an empty ranking stays
    // hidden as well.
    this.rankList.setDataArr(ranks?.slice(0, LEADERS));
    this.txtNoRank.visible = ranks?.length === 0;
  }

  private challenge(): void {
    const { playsType } = userModel;
    if (playsType === Play.stage) {
      // The windows close only if the fight can start. `challenge` is called either way, so a
      // refused attempt leaves this page open.
      if (canChallenge()) ui.closeAllModule();
      challenge();
      return;
    }
    ui.closeAllModule();
    // The newcomer's quest leads to the stages by itself.
    if (playsType !== Play.novice) netSender.c_1051(Play.stage);
  }
}

linkModel.register(Module.stage, { openView: GuanKaView });
