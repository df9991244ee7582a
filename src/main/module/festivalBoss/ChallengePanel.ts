/*
 * Shows the current festival boss and lets the player fight it, and keeps the damage ranking
 * beside it. Events from the model redraw single parts, while a change of the boss's index throws
 * the old ranking away and asks the server for a new one. The reply arrives later and is accepted
 * only if it still belongs to the boss on display. Both fight buttons pass through the same check
 * before a request is sent.
 */
import type { PartsOf } from '#engine';
import { CDUtil, coloured, ColorUtil, fill, lanTxt, netSender, observer, StringUtil } from '#pub';
import type { FestivalBossRank } from '#protocol/festivalBoss';
import type { Msg } from '#protocol/wire';
import { countDown } from '#activity/timeLabel';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { fitText } from '#common/controls/texts/fitText';
import { ITEMS_CHANGED } from '#core/events';
import { costs } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { uiAvatarMgr } from '#scene/figure/UIAvatarMgr';
import { ActivityFestivalBossBaseView } from './BossPanel.ts';
import { openBossCard } from './cards.ts';
import {
  FESTIVAL_BOSS_CHANGED,
  FESTIVAL_BOSS_HURT,
  FESTIVAL_COUNT_CHANGED,
  FESTIVAL_RANKS_ARRIVED,
} from './events.ts';
import { festivalBossModel } from './FestivalBossModel.ts';
import { ActivityFestivalRankShowView } from './rankPopup.ts';
import { type BossCfg, RewardFor } from './tables.ts';

/**
 * The width of the life bar when the boss has all its life.
 */
const BAR = 536;
const HIGHLIGHT = '#ffb739';
/** Rows of the ranking, folded and unfolded. */
const LINES = { few: 3, all: 10 };
/** Heights in the ranking: a row, the gap between rows, all other parts, and the least in total. */
const BOX = { row: 16, gap: 10, rest: 102, least: 170 };

/**
 * The interface merges with the class of the same name and gives it the types of the skin's parts,
 * so they need no declarations.
 */
export interface ChallengePanel extends PartsOf<'ActivityFestivalBossShowSkin'> {}
/** The current boss with its life, the damage ranking, and the buttons for fights. */
export class ChallengePanel extends ActivityFestivalBossBaseView {
  /** Undefined until the server has sent the ranking of this boss. */
  private ranks: readonly FestivalBossRank[] | undefined;
  private isUnfolded = false;
  /** The boss that is drawn, and whose ranking was asked for. */
  private shownIndex = 0;

  override onOpen(): void {
    this.btn1.clk(() => openBossCard(this.activity), this);
    this.btn2.clk(() => ui.popup(ExplainPlayView, { params: [this.activity?.moduleId ?? 0] }), this);
    this.btnGo.clk(() => this.canFight() && festivalBossModel.challenge(this.activityId), this);
    this.btnGo0.clk(() => this.canFight() && festivalBossModel.sweep(this.activityId), this);
    this.btnRank.clk(this.showRank, this);
    this.imgCost.clk(this.showTicket, this);
    this.imgArrow.clk(this.unfold, this);
    observer.on(ITEMS_CHANGED, this.showCost, this);
    observer.on(FESTIVAL_BOSS_CHANGED, this.showAll, this);
    observer.on(FESTIVAL_BOSS_HURT, this.bossHurt, this);
    observer.on(FESTIVAL_COUNT_CHANGED, this.showCount, this);
    observer.on(FESTIVAL_RANKS_ARRIVED, this.ranksArrived, this);
    // The fields are reset at each opening. With the shown index at 0, the first draw of a real
    // boss counts as a change and asks for its ranking.
    this.isUnfolded = false;
    this.shownIndex = 0;
    this.ranks = undefined;
    this.showRanks();
  }
  override destroy(): void {
    // The avatar is held by its manager under this box, so it is removed there when the panel
    // goes.
    uiAvatarMgr.rmv(this.boxMonster);
  }

  protected override draw(): void {
    countDown(this.lblTime, this.activity?.getLeastTime() ?? 0);
    this.showAll();
  }

  private get cfg(): BossCfg | undefined {
    return this.getCfgList('festivalBoss')[0];
  }

  // ---- the boss ----

  private showAll(): void {
    if (!this.activity) return;
    // Before the boss is known everything falls back to 0: no figure, an empty bar and no request
    // for ranks.
    const { bossId = 0, index = 0, blood = 0, maxBlood = 0 } = this.boss?.boss ?? {};
    const monster = config.monster.get(bossId);
    if (monster) uiAvatarMgr.show({ bodyResId: monster.res }, this.boxMonster, true, 0, monster.scale || 1);
    else uiAvatarMgr.rmv(this.boxMonster);
    this.txtIndex.text = index;
    // The share is kept between 0 and 1, and a maximum of 0 gives 0 instead of a division by zero.
    // With 250 of 1000 life the bar is 134 wide.
    const share = maxBlood > 0 ? Math.min(1, Math.max(0, blood / maxBlood)) : 0;
    this.progressBar.width = Math.round(BAR * share);
    this.txtPercent.textFlow = fill(
      '{0}{1}：{2}',
      monster?.name ?? '',
      lanTxt.k_2208,
      coloured(`${blood}/${maxBlood}`, HIGHLIGHT),
    );
    const drops = this.getCfgList('festivalBossReward').find(({ type }) => type === RewardFor.drop);
    const items = costs(drops?.item);
    // Keeps the first entry for each item: keys 5, 7, 5 are shown as 5, 7.
    this.lstRwd.setDataArr(items.filter(({ key }, i) => items.findIndex((one) => one.key === key) === i));
    this.showCost();
    this.showCount();
    this.txtDouble.visible = this.boss?.isOpenCard === 1;
    if (index !== this.shownIndex) {
      // The index must be stored before `askRanks`, which sends it, and before the next event,
      // which would otherwise ask again.
      this.shownIndex = index;
      this.ranks = undefined;
      this.txtMyHurt.text = 0;
      this.showRanks();
      this.askRanks();
    }
  }
  private bossHurt(): void {
    // The index is saved before `showAll` can change it, because the comparison below needs the
    // old value.
    const { shownIndex } = this;
    this.showAll();
    // For a new boss `showAll` has asked already.
    if (shownIndex === this.shownIndex) this.askRanks();
  }

  // ---- challenges ----

  private get hasTicket(): boolean {
    return itemModel.getCountById(this.cfg?.itemId ?? 0) > 0;
  }
  private showCost(): void {
    const { cfg, hasTicket } = this;
    if (!cfg) return;
    this.imgCost.source = ResNameUtil.getItemIconById(cfg.itemId);
    const colour = hasTicket ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    this.txtCost.textFlow = coloured(`${itemModel.getCountById(cfg.itemId)}/1`, colour);
    this.showButtons();
  }
  private showCount(): void {
    const { cfg, boss: { count = 0, isOpenCard, nextRecoverTime = 0 } = {} } = this;
    if (!cfg) return;
    const { maxNum, privilegeNum } = cfg;
    // The card's extra fights are shown apart: a maximum of 3 and a privileged one of 5 give
    // '3+2'.
    const total = isOpenCard === 1 ? `${maxNum}+${privilegeNum - maxNum}` : `${maxNum}`;
    this.txtCount.textFlow = fill(
      lanTxt.k_2211,
      count > 0 ? ColorUtil.GREEN_S : ColorUtil.RED_S,
      `${count}/${total}`,
    );
    const recovered = (): void => void (this.txtRcoverTime.text = '');
    // A countdown that still runs on this label is stopped first, or it would go on writing over
    // the new text, even after it was cleared.
    CDUtil.ins.remove(this.txtRcoverTime);
    if (nextRecoverTime > svrTmModel.serverTime)
      countDownTo(this.txtRcoverTime, nextRecoverTime, lanTxt.k_2212, recovered);
    else recovered();
    this.showButtons();
  }
  private showButtons(): void {
    // Updated from both the ticket and the count, since either one can change alone and both are
    // needed.
    const canFight = (this.boss?.count ?? 0) > 0 && this.hasTicket;
    this.btnGo.showEffect = this.btnGo0.showEffect = canFight;
  }
  /** Shows a message if the player can't fight. */
  private canFight(): boolean {
    const { activity, cfg } = this;
    if (!activity || !cfg) return false;
    // The checks run in this order and stop at the first failure, so the player gets one message:
    // time, then fights left, then the ticket.
    if (!activity.inActiveTime) ui.showMsg(lanTxt.k_384);
    else if ((this.boss?.count ?? 0) <= 0) ui.showMsg(lanTxt.festivalBossNoCount);
    else return ComUtil.checkItemIsEnough([{ key: cfg.itemId, value: 1 }]);
    return false;
  }
  private showTicket(): void {
    const { cfg } = this;
    if (cfg) linkModel.linkItemTips(gridModel.getGridVo(cfg.itemId));
  }

  // ---- the ranking ----

  private askRanks(): void {
    // Index 0 stands for no boss, so nothing is asked. Ten rows are requested even when folded,
    // which lets the list unfold without another request.
    if (this.shownIndex) netSender.c_5754(this.activityId, this.shownIndex, 1, LINES.all);
  }
  private ranksArrived({ activityId, index, ownHurt, rankInfo }: Msg<5755>): void {
    // A reply can arrive after the boss or the activity has changed, and is then dropped.
    if (activityId !== this.activityId || index !== this.boss?.boss?.index) return;
    // A reply without rows becomes an empty array, which differs from undefined: it means that
    // nobody has done damage yet.
    this.ranks = rankInfo ?? [];
    this.txtMyHurt.text = StringUtil.getDigitString(ownHurt);
    this.showRanks();
  }
  private unfold(): void {
    this.isUnfolded = !this.isUnfolded;
    this.showRanks();
  }
  private showRanks(): void {
    const rows = this.ranks?.slice(0, this.isUnfolded ? LINES.all : LINES.few) ?? [];
    this.hurtList.setDataArr(rows);
    // Stays hidden while the ranking is still on its way, and appears only for one that arrived
    // empty.
    this.lblNobody.visible = this.ranks?.length === 0;
    // Three rows need 48 + 20 + 102 = 170, which is just the least height, and ten need 352.
    // Without rows the sum is 92, so the minimum applies.
    const height = BOX.row * rows.length + BOX.gap * (rows.length - 1) + BOX.rest;
    this.rankGrp.height = Math.max(BOX.least, height);
    this.imgArrow.rotation = this.isUnfolded ? 0 : 180;
  }
  private showRank(): void {
    const { index = 0 } = this.boss?.boss ?? {};
    if (index) ui.popup(ActivityFestivalRankShowView, { params: [this.activityId, index] });
  }
}

const NAME = { room: 104, sizes: [16, 14, 12] };

/** A player in the damage ranking. */
export class ActivityFestivalThreeRender extends Row('ActivityFestivalThreeRenderSkin')<FestivalBossRank> {
  protected override dataChanged(): void {
    // The item index starts at 0, so the first player is shown as 1.
    fitText(this.txtIndex, `${this.itemIndex + 1}.${this.data.name}`, NAME.room, NAME.sizes);
    this.txtValue.text = StringUtil.getDigitString(this.data.rankValue);
  }
}
