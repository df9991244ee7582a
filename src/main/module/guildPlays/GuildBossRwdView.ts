/*
 * Shows what the boss with the treasure brings, on two pages under one popup. Both pages redraw
 * when the treasure info changes, and take counts and states from the shared boss model. The
 * treasure and the goals are claimed by the same request, whose first argument tells them apart.
 * The model is asked again at each tap, so an outdated button leads to a message and not to a
 * request.
 */
import { RewardState } from '#core/items/rewardState';
import { ColorUtil, fill, lanTxt, observer, request, StringUtil } from '#pub';
import { GodCallRatePreView } from '#common/rewards/GodCallRatePreView';
import { gridModel } from '#core/items/GridModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GUILD_TREASURE_CHANGED } from '#module/guild/events';
import { familyModel, type GuildBossGoalRow } from '#module/guild/FamilyModel';

/** The row with the treasure's chances, for the popup that lists them. */
const CHANCES = 1281;
/** What a request claims. */
const Claim = { goal: 1, treasure: 2 } as const;
/**
 * The width of the bar at a goal that has been reached.
 */
const BAR_WIDTH = 154;
const { boss } = familyModel;

/** The rewards of the boss with the treasure: one page for the guild's difficulty, one for the player's own damage. */
export class GuildBossRwdView extends View('GuildBossRwdSkin') {
  override onOpen(): void {
    this.bgView.title = lanTxt.guildTreasureTitle;
    // The order of the pages fixes their numbers: 0 is the treasure and 1 the goals. Callers pass
    // these numbers as `tab`.
    this.tabBtn.init([GuildBossTreasureView, GuildBossStandardView], this.boxView, this.showOpt.tab);
  }
}

/** The treasure, which each member may open once for each difficulty that the guild has beaten. */
export class GuildBossTreasureView extends View('GuildBossTreasureSkin') {
  override onOpen(): void {
    this.lblProbability.clk(() => ui.popup(GodCallRatePreView, { params: [CHANCES] }), this);
    this.btnOpen.clk(this.openTreasure, this);
    this.lstRwd.setDataArr(gridModel.getKnownGridVos(boss.getTreasureRwdCfg()?.rewardCtp));
    observer.on(GUILD_TREASURE_CHANGED, this.draw, this, true);
  }

  private draw(): void {
    const { familyLotteryCount = 0, lotteryCount = 0 } = boss.guildBossInfo ?? {};
    // The count of openings used can exceed the guild's count. With 1 and 4 the page shows 0, not
    // -3.
    const left = Math.max(0, familyLotteryCount - lotteryCount);
    // The model decides whether a treasure can be opened, here as in `openTreasure`, so the
    // button's look and its effect agree.
    const opens = boss.hasTreasureCount();
    this.btnOpen.showEffect = opens;
    this.btnOpen.label = opens ? StringUtil.substitute(lanTxt.k_2026, left) : lanTxt.k_2012;
    this.lblCount.textFlow = fill(lanTxt.k_2075, left, opens ? ColorUtil.GREEN_S : ColorUtil.RED_S);
  }
  private openTreasure(): void {
    // The last argument is the id of a goal, which a treasure doesn't have, so it is 0.
    if (boss.hasTreasureCount()) request(11_901).c_11903(Claim.treasure, 0);
    else ui.showMsg(lanTxt.k_2593);
  }
}

/** The goals for the player's own damage. */
export class GuildBossStandardView extends View('GuildBossStandardSkin') {
  override onOpen(): void {
    observer.on(GUILD_TREASURE_CHANGED, this.draw, this, true);
  }
  private draw(): void {
    // The table rows stay the same; the list is set again because its rows draw damage and claims
    // from the model.
    this.lstRank.setDataArr(config.guildBossGoal?.list);
  }
}

/**
 * One goal with its progress, its reward and a button. The button invites a claim when the goal is
 * ready, looks plain before that, and gives way to a picture once the reward is claimed.
 */
export class GuildBossStandardRender extends Row('GuildBossStandardRenderSkin')<GuildBossGoalRow> {
  override onToStage(): void {
    this.btnGet.clk(this.claim, this);
  }

  protected override dataChanged(): void {
    const { act, reward } = this.data;
    const state = boss.getRwdStateById(this.data);
    const hurt = boss.guildBossInfo?.hurt ?? 0;
    const colour = hurt >= act ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    const figures = [hurt, act].map((value) => StringUtil.getDigitString(value));
    this.btnGet.visible = state !== RewardState.claimed;
    this.btnGet.showEffect = state === RewardState.ready;
    this.btnGet.skinName = state === RewardState.ready ? 'Button3Skin' : 'Button4Skin';
    this.btnGet.label = state === RewardState.ready ? lanTxt.k_197 : lanTxt.k_198;
    this.imgGeted.visible = state === RewardState.claimed;
    this.lblValue.textFlow = fill(lanTxt.k_1620, colour, figures[0], ColorUtil.NORMAL_S, figures[1]);
    // The share is kept between 0 and 1, so damage beyond the goal doesn't widen the bar. A
    // quarter of the goal gives 154 * 0.25 = 38.5, cut to 38.
    this.imgValue.width = Math.floor(BAR_WIDTH * Math.min(1, Math.max(0, hurt / act)));
    // Progress below 1/154 of the goal is cut to a width of 0, and the bar is hidden.
    this.imgValue.visible = this.imgValue.width > 0;
    this.lstRwd.setDataArr(gridModel.getKnownGridVos(reward, false, false));
  }

  private claim(): void {
    // The button is hidden for a claimed goal, so the message is for goals not yet reached.
    if (boss.getRwdStateById(this.data) === RewardState.ready)
      request(11_901).c_11903(Claim.goal, this.data.id);
    else ui.showMsg(lanTxt.k_198);
  }
}
