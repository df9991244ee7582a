/*
 * Shows a recharge activity with a tab for each daily amount. Opening an activity fills the tabs
 * and selects one; draw refills them and hands over to drawTab, which also runs when the player
 * switches. A tab's last node is the great reward, drawn by setItemGroup, and the nodes before it
 * become the day rows. On the activity's last day, rows that aren't reached also tell how much is
 * missing.
 */
import { Ev } from '#engine';
import { coloured, ColorUtil, fill, lanTxt, markup, RechargeType } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { showRowState, wearing } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import { showTimeLine } from '#activity/timeLabel';
import { toRecharge } from '#activity/parts/toRecharge';
import { NEXT_DAY } from '#core/events';
import { BaseRender } from '#core/views/BaseRender';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import {
  DataLianChongRebate,
  type RebateNode,
  RebateStateChecker,
  type RebateType,
} from './DataLianChongRebate.ts';

const { No, Can, Complete } = ActivityStateType;
/** The gap between the tabs in the layout. */
const TAB_GAP = 10;

/**
 * Shared by the day rows and the great reward. An absent node brings the same message as one that
 * can't be claimed.
 */
function claim(node: RebateNode | undefined): void {
  if (node?.state === Can) node.reqGetReward();
  else ui.showMsg(lanTxt.k_198);
}

interface DayRow {
  readonly node: RebateNode;
  /** The index of the tab's first row that isn't reached. */
  readonly itemIndex: number;
}

/** The reward for a number of days. On the last day, the row shows how much the player must recharge to get it. */
export class ActivityLcRebateRender extends wearing('ActivityLcRebateRenderSkin', BaseRender<DayRow>) {
  override onToStage(): void {
    this.btn.clk(() => claim(this.data?.node), this);
  }

  protected override dataChanged(): void {
    const { node } = this.data;
    const activity = node.parent;
    showRowState(node.state, this.btn, this.imgHas);
    // Comes after showRowState, so that this label is the one that stays.
    if (activity.isLastDay) this.btn.label = lanTxt.k_2091;
    this.list.setDataArr(node.rewards);
    this.lblTitle.textFlow = markup(node.cfg.desc);
    this.lblMakeUp.visible = activity.isLastDay && node.state === No;
    if (this.lblMakeUp.visible) this.showMakeUp(activity.rechargeNum, node.cfg.value ?? 0);
  }
  private showMakeUp(rechargeNum: number, value: number): void {
    const unit = RechargeType.isDollar ? 1 : 100;
    const [paid, daily] = [rechargeNum / unit, value / unit];
    // Each row after the first unreached one costs one more daily amount. Say 7 is paid at 6 a
    // day: one amount is covered, so the first unreached row needs 2 * 6 = 12. The row after it
    // needs 1 + 1 + 1 = 3 amounts, a goal of 18 with 11 missing.
    const goal = daily * (Math.floor(paid / daily) + this.itemIndex - this.data.itemIndex + 1);
    // Rounds to two decimals, which drops the tiny errors of binary fractions.
    const missing = Math.round((goal - paid) * 100) / 100;
    this.lblMakeUp.textFlow = fill(RechargeType.isDollar ? lanTxt.k_2092 : lanTxt.k_2093, missing, goal);
  }
}

/** The tab of a daily amount. */
export class ActivityLcRebateTypeRender extends Row('ActivityLcRebateTypeRenderSkin')<RebateType> {
  protected override updateSelected(): void {
    this.btn.selected = this.selected;
  }
  protected override dataChanged(): void {
    this.btn.label = this.data.name;
    this.imgRed.visible = this.data.isRed;
  }
}

/** Tabs of daily amounts, each with rows for the days and a great reward for all of them. */
export class ActivityLianChongRebateView extends View(
  'ActivityLianChongRebateSkin',
  ActivityBasePanel<DataLianChongRebate>,
) {
  private great: RebateNode | undefined;

  override onCreate(): void {
    this.currencyView.setLabelFormat(0xffd266, 20);
  }
  override onOpen(): void {
    this.btnGet.clk(() => toRecharge(this.activity), this);
    this.btn.clk(() => claim(this.great), this);
    this.listBtn.on(Ev.CHANGE, this.drawTab, this);
  }

  protected override begin(activity: DataLianChongRebate): void {
    const tabs = activity.rebateTypeArr;
    // The tabs must be filled before one is selected and before setRenderWidth reaches for them
    // with rowAt.
    this.listBtn.setDataArr(tabs);
    this.listBtn.selectedIndex = activity.indexLc;
    this.setRenderWidth(activity.lenType);
  }
  private setRenderWidth(count: number): void {
    // Shares out the width without the gaps: for a width of 320 and 3 tabs, 320 / 3 - 10 / 3 * 2
    // gives 100, and three tabs with two gaps fill 320 again.
    const width = this.listBtn.width / count - (TAB_GAP / count) * (count - 1);
    for (let i = 0; i < count; i++) this.listBtn.rowAt(i)!.width = width;
  }

  protected override draw(activity: DataLianChongRebate): void {
    // Kept aside because the tabs are refilled below, and the player should stay on the chosen
    // one.
    const { selectedIndex } = this.listBtn;
    this.lblDes.textFlow = markup(activity.des);
    showTimeLine(this.lblTime, activity, false);
    this.currencyView.setRecharge(activity.rechargeNum / 100);
    this.listBtn.setDataArr(activity.rebateTypeArr);
    this.listBtn.selectedIndex = selectedIndex;
    this.drawTab();
  }
  private drawTab(): void {
    const { activity } = this;
    const tab = this.listBtn.selectedItem as RebateType | undefined;
    if (!activity || !tab) return;
    // With 7 nodes, the first 6 become rows and the seventh is the great reward. A tab needs at
    // least one node, as setItemGroup gets the last one unchecked.
    const rows = tab.nodes.slice(0, -1);
    this.setItemGroup(activity, tab.nodes.at(-1)!);
    const itemIndex = activity.itemIndex(rows);
    ActivityUtils.setListArr(
      this.list,
      rows.map((node) => ({ itemIndex, node })),
    );
  }

  private setItemGroup(activity: DataLianChongRebate, node: RebateNode): void {
    // The tap on btn claims this node, so it has to change along with the tab.
    this.great = node;
    const { desc, value = 0, reachDay = 0 } = node.cfg;
    // The text only counts the days before the great reward's own day.
    const otherDays = reachDay - 1;
    // Caps the progress at the days the text counts: for a reachDay of 7 and a progress of 7, it
    // shows 6 of 6.
    const days = Math.min(activity.currProgressValue(value), otherDays);
    this.listOne.setDataArr(node.rewards);
    this.lblTitle.textFlow = markup(desc);
    this.lblDay.textFlow = fill(
      activity.isLastDay ? lanTxt.k_2090 : lanTxt.k_2089,
      coloured(days, node.state === Can ? ColorUtil.GREEN_S : ColorUtil.RED_S),
      otherDays,
    );
    showRowState(node.state, this.btn, this.imgHas);
    this.lblDay.visible = node.state !== Complete;
  }
}

ActivityChecker.addKind('ContinueRebate', {
  data: DataLianChongRebate,
  checker: new RebateStateChecker(),
  careEvts: [NEXT_DAY],
  panel: ActivityLianChongRebateView,
});
