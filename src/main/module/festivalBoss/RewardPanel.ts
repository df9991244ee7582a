/*
 * Shows the two kinds of damage reward in one list, whose row class and data change with the tab.
 * A change of tab empties the list and sends a request; the model turns the answer into an event,
 * and the handlers fill the list only while their own tab is selected. Rows read damage, claims
 * and the current boss from `festivalBossModel` when their data is set, so setting the list again
 * is what refreshes them. Subclasses supply the row classes.
 */
import { type DisplayObject, greyFilter, type List, type Scroller, type PartsOf } from '#engine';
import { coloured, fill, lanTxt, markup, netSender, observer, StringUtil } from '#pub';
import type { FestivalBossTop } from '#protocol/festivalBoss';
import { ActivityBaseRender } from '#activity/ActivityBaseRender';
import { activityModel } from '#activity/ActivityModel';
import { ActivityUtils } from '#activity/ActivityUtils';
import { FESTIVAL_DAMAGE_ARRIVED } from '#activity/events';
import { TAB_CHANGED, type TabBar } from '#common/controls/tabs/TabBar';
import { fitText } from '#common/controls/texts/fitText';
import { costs } from '#core/items/costs';
import { ui } from '#core/views/UIMgr';
import { ActivityFestivalBossBaseView } from './BossPanel.ts';
import { FESTIVAL_BOSS_CHANGED, FESTIVAL_TOPS_ARRIVED } from './events.ts';
import { festivalBossModel, isTarget } from './FestivalBossModel.ts';
import { ActivityFestivalRankShowView } from './rankPopup.ts';
import { type BossRewardCfg, FESTIVAL_BOSS, RewardFor } from './tables.ts';

const HIGHLIGHT = '#ffb739';
const Tab = { targets: 0, tops: 1 } as const;
/** The list has at least this many bosses, even if they haven't appeared yet. */
const LEAST_BOSSES = 6;
const MOST_BOSSES = 100;

export interface TargetRow {
  readonly activityId: number;
  readonly cfg: BossRewardCfg;
}
/**
 * `data` is undefined if the answer has no top player for the boss, and `cfg` if the table has no
 * row of the type `top`.
 */
export interface TopRow {
  readonly activityId: number;
  readonly index: number;
  readonly data: FestivalBossTop | undefined;
  readonly cfg: BossRewardCfg | undefined;
}

/**
 * Rewards for damage: one tab has targets for the player and for all players, the other one the top player of each
 * boss.
 */
export class RewardPanel extends ActivityFestivalBossBaseView {
  declare lst: List<TargetRow | TopRow>;
  declare scroll: Scroller;
  declare tabBtn: TabBar;
  /** The class of the rows of each tab. */
  protected readonly rows: readonly (new () => DisplayObject)[] = [];
  /**
   * The last answer, kept so that the rows can be drawn again without another request while the
   * boss stays the same.
   */
  private tops: readonly FestivalBossTop[] = [];
  /** The number of the boss at the last request. */
  private askedAt = 0;

  override onOpen(): void {
    this.tabBtn.init(null, null, Tab.targets);
    this.tabBtn.on(TAB_CHANGED, this.tabChanged, this);
    observer.on(FESTIVAL_DAMAGE_ARRIVED, this.showTargets, this);
    observer.on(FESTIVAL_BOSS_CHANGED, this.bossChanged, this);
    observer.on(FESTIVAL_TOPS_ARRIVED, this.topsArrived, this);
  }
  protected override begin(): void {
    // The first request is made here directly, so that it doesn't depend on an event from the tab
    // bar.
    this.tabChanged();
  }

  private tabChanged(): void {
    const { activityId } = this;
    if (!activityId) return;
    const tab = this.tabBtn.selectIndex;
    // The old rows go before the renderer changes, since the two tabs have data of different
    // shapes: a target row reads `cfg.score`, while the `cfg` of a top row can be undefined.
    this.lst.setDataArr([]);
    this.lst.itemRenderer = this.rows[tab]!;
    this.scroll.scrollV = 0;
    // The targets stay empty until FESTIVAL_DAMAGE_ARRIVED or FESTIVAL_BOSS_CHANGED calls
    // `showTargets`.
    if (tab === Tab.tops) this.askTops();
    else netSender.c_5756(activityId);
  }
  private askTops(): void {
    // Remembered before asking, so that `bossChanged` can tell whether the answer still fits the
    // current boss.
    this.askedAt = this.boss?.boss?.index ?? 0;
    netSender.c_5759(this.activityId, 1, MOST_BOSSES);
  }

  private showTargets(): void {
    if (this.tabBtn.selectIndex !== Tab.targets) return;
    const { activityId } = this;
    this.lst.setDataArr(
      this.getCfgList('festivalBossReward')
        .filter(isTarget)
        .map((cfg) => ({ activityId, cfg })),
    );
  }
  private bossChanged(): void {
    this.showTargets();
    if (this.tabBtn.selectIndex !== Tab.tops) return;
    // Moving from boss 3 to boss 4 makes the top player of boss 3 due for display, so the list is
    // requested again. For the same boss, drawing the known answer again is enough.
    if (this.boss?.boss?.index === this.askedAt) this.showTops();
    else this.askTops();
  }
  private topsArrived(tops: readonly FestivalBossTop[], activityId: number): void {
    if (activityId !== this.activityId) return;
    this.tops = tops;
    this.showTops();
  }
  private showTops(): void {
    // The answer can arrive after a switch to the targets. It is kept in `tops`, but its rows must
    // not reach the target renderer.
    if (this.tabBtn.selectIndex !== Tab.tops) return;
    const { activityId } = this;
    // A single table row gives the condition and the reward for all bosses.
    const cfg = this.getCfgList('festivalBossReward').find(({ type }) => type === RewardFor.top);
    // Sorts a copy, because `sort` works in place and the array belongs to the message.
    const tops = [...this.tops].sort((a, b) => a.index - b.index);
    // Players are matched to bosses by position after sorting, so the answer has to start at boss
    // 1 and have no gaps. Two top players give six rows, of which 3 to 6 have no `data`.
    const rows = Array.from({ length: Math.max(tops.length, LEAST_BOSSES) }, (_, i) => ({
      activityId,
      index: i + 1,
      data: tops[i],
      cfg,
    }));
    this.lst.setDataArr(rows);
  }
}

export interface TargetRender extends PartsOf<'ActivityFestivalTargetRenderSkin'> {}
/** A damage target of the player or of all players. */
export class TargetRender extends ActivityBaseRender<TargetRow> {
  override onToStage(): void {
    this.btnGo.clk(this.claim, this);
  }
  private claim(): void {
    const { activityId, cfg } = this.data;
    // The id of the table row identifies the claim; `getHasGetRwd` looks for the same id among the
    // claimed ones.
    activityModel.getActivityData(activityId)?.operate(cfg.id);
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { activityId, cfg } = this.data;
    const goal = Number(cfg.score);
    // `getHurt` picks the player's own or the server's damage by the type of the row. With a goal
    // of 1000 and a damage of 1200, an unclaimed row gets the claim label, the effect and a usable
    // button; at 800 it has the other label, no effect and is dimmed.
    const isReached = festivalBossModel.getHurt(activityId, cfg.type) >= goal;
    const isClaimed = festivalBossModel.getHasGetRwd(activityId, cfg.id);
    this.lstRwd.setDataArr(costs(cfg.item));
    this.txtCondition.textFlow = fill(cfg.desc, coloured(StringUtil.getDigitString(goal), HIGHLIGHT));
    this.imgHas.visible = isClaimed;
    this.btnGo.visible = !isClaimed;
    this.btnGo.label = isReached ? lanTxt.k_787 : lanTxt.k_198;
    this.btnGo.showEffect = isReached && !isClaimed;
    this.dim(!isReached);
  }
  /** Disables the button while the reward can't be claimed. */
  protected dim(isOff: boolean): void {
    this.btnGo.enabled = !isOff;
  }
}

/** Only greys the button, so that the server answers a tap. */
export class OpenTargetRender extends TargetRender {
  protected override dim(isOff: boolean): void {
    const { imgBg } = this.btnGo;
    // The filter is also cleared, since the row can be set again once its target is reached.
    if (imgBg) imgBg.filters = isOff ? [greyFilter()] : null;
  }
}

const NAME = { room: 190, sizes: [20, 18, 16] };

export interface TopRender extends PartsOf<'ActivityFestivalAllHurtRenderSkin'> {}
/** A boss of the series, and the player who has done the most damage to it. */
export class TopRender extends ActivityBaseRender<TopRow> {
  override onToStage(): void {
    this.btnGo.clk(this.goThere, this);
    this.txtLook.clk(this.showRanks, this);
  }
  private goThere(): void {
    const moduleId = activityModel.getActivityData(this.data.activityId)?.moduleId;
    if (moduleId) ActivityUtils.linkActivity(moduleId, FESTIVAL_BOSS, undefined, 0);
  }
  private showRanks(): void {
    const { activityId, index } = this.data;
    // Here the index is the number of one boss, unlike the 0 that stands for the whole activity.
    ui.popup(ActivityFestivalRankShowView, { params: [activityId, index] });
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { activityId, index, data, cfg } = this.data;
    // While the boss isn't known, the first one counts as the current one.
    const now = festivalBossModel.getFestivalBossInfoByActId(activityId)?.boss?.index ?? 1;
    // Only bosses that are already passed show a top player. If `now` is 3, rows 1 and 2 show
    // theirs, row 3 has the button, and row 4 shows the picture for a boss still to come. A player
    // sent for row 3 is ignored.
    const top = index < now ? data : undefined;
    this.txtCondition.textFlow = fill(cfg?.desc, coloured(index, HIGHLIGHT));
    this.txtLook.visible = this.grpHead.visible = this.grpInfo.visible = !!top;
    this.txtLook.textFlow = markup(lanTxt.k_56);
    this.lstRwd.setDataArr(top ? costs(cfg?.item) : []);
    this.btnGo.visible = index === now;
    this.imgNo.source = index < now ? null : index === now ? 'xrqf_txt_tzjxz_png' : 'xrqf_txt_tzwks_png';
    if (!top) return;
    this.grpHead.setHeadInfo(top.head, top.headFrame);
    fitText(this.lblName, top.name, NAME.room, NAME.sizes);
    this.lblHurt.textFlow = fill(lanTxt.k_2215, StringUtil.getDigitString(top.rankValue));
  }
}
