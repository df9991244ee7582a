/*
 * Draws the wish box panel, the cells of its lists and its two popups. The stage of the activity
 * decides which of two groups is visible: the pools while the player chooses, then the boxes with
 * the rewards of the bonus pool. The choice lives in the `selected` flags of the reward records,
 * so the counter and the confirm button both read it from there through WishboxCtrl. Confirming
 * sends the ids of the selected rows; a draw passes the checks of time, diamonds and cost before
 * it is sent. Loading the module also registers the panel.
 */
import { fill, lanTxt, markup, request, StringUtil } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityBaseRender, wearing } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { showTimeLine } from '#activity/timeLabel';
import { diamondsOf } from '#activity/parts/goods';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { DataWishPool, WishPool, WishProcess, WishReward } from './DataWishPool.ts';
import { WISH_DRAW, WishPoolStage } from './tables.ts';
import { isTicked, ITEM_CLICK } from './WishBoxPoolRender.ts';
import { WishboxCtrl } from './WishboxCtrl.ts';

/** The key under which the player can switch off the question before a draw for diamonds. */
const ASK_KEY = 3603;

/** A reward for a number of draws. */
export class WishBoxProcessRender extends wearing(
  'WishBoxProcessRenderSkin',
  ActivityBaseRender<WishProcess>,
) {
  override onToStage(): void {
    this.itemView.clk(this.tapped, this);
  }
  protected override dataChanged(): void {
    if (!this.data) return;
    const { node, myValue } = this.data;
    const { type, itemId } = node.cfg;
    // A cell has room for one item, so only the first of the list is shown, and null if there is
    // none.
    this.itemView.setData(gridModel.getGridVoList(itemId)?.[0] ?? null);
    this.itemView.lblName.visible = false;
    // The count stops at the goal: 12 draws for a reward at 9 show as 9/9, not 12/9.
    this.lbl_progress.textFlow = markup(StringUtil.getLimitNumStr(Math.min(myValue, type), type));
    this.red.visible = node.state === ActivityStateType.Can;
    this.imgHas.visible = node.state === ActivityStateType.Complete;
  }
  private tapped(): void {
    const { node } = this.data;
    // Only a reward that can be claimed sends a request; in every other state the tap shows the
    // item's tips. The 1 marks a claim for draws, as opposed to WISH_DRAW.
    if (node.state === ActivityStateType.Can) node.reqGetReward(0, 1);
    else linkModel.linkItemTips(this.itemView.info);
  }
}

/** A box with one of the chosen rewards. */
export class WishBoxRender extends wearing('WishBoxRenderSkin', ActivityBaseRender<WishReward>) {
  override onToStage(): void {
    this.clk(() => linkModel.linkItemTips(this.itemView.info), this);
  }
  protected override dataChanged(): void {
    if (!this.data) return;
    // The boxes hold only rewards of the bonus pool, for which the tick depends on `poolState`: 0
    // is still in the box, any other value is drawn and dims the item.
    const isWon = isTicked(this.data);
    this.imgBox.source = isWon ? 'xyc_icn_bxk_png' : 'xyc_icn_bx_png';
    this.itemView.setData(this.data.cfg.itemId);
    this.itemView.lblName.visible = false;
    this.itemView.alpha = isWon ? 0.5 : 1;
    this.imgSelected.visible = isWon;
  }
}

/** The rewards of a pool that are still in the box. */
export class WishBoxRemainRender extends wearing('WishBoxRemainRenderSkin', ActivityBaseRender<WishPool>) {
  protected override dataChanged(): void {
    if (!this.data) return;
    this.imgTit.source = WishboxCtrl.ins.geTitleImage(this.data.type) ?? null;
    // The inner list gets plain item ids, not the reward records.
    this.list.setDataArr(this.data.nodes.map(({ cfg }) => cfg.itemId));
  }
}
export class WishBoxRemainPanelView extends View('WishBoxRemainPanelSkin') {
  override onOpen(activity?: DataWishPool): void {
    // Builds new pool objects with filtered lists, so the activity's own pools keep all their
    // rewards. Without an activity the result is empty and the notice appears.
    const pools = (activity?.poolList ?? []).map(({ type, nodes }) => ({
      type,
      nodes: nodes.filter(({ inBonusPool, poolState }) => inBonusPool && !poolState),
    }));
    // A pool whose chosen rewards are all drawn would leave a title above nothing, so it is
    // dropped.
    const left = pools.filter(({ nodes }) => nodes.length);
    this.list.setDataArr(left);
    this.empty.visible = !left.length;
  }
}

export class WishBoxLogRender extends Row('WishBoxLogRenderSkin')<{
  readonly nth: number;
  readonly itemId: string;
}> {
  protected override dataChanged(): void {
    const { nth, itemId } = this.data;
    const item = gridModel.getGridVo(itemId);
    this.lblInfo.textFlow = fill(lanTxt.wishBoxLog, nth, item?.cfg.name ?? '', item?.count ?? 0);
  }
}
export class WishBoxGetLogPanelView extends View('WishBoxGetLogPanelSkin') {
  override onOpen(activity?: DataWishPool): void {
    const { logs = [], num = 0 } = activity ?? {};
    // The first log entry gets the highest number: with `num` 9, entry 0 is draw 9 and entry 8 is
    // draw 1. An id without a row is left out, but the others keep their numbers because `i`
    // counts the unfiltered logs.
    const lines = logs.flatMap((id, i) => {
      const itemId = activity?.getNode(id)?.cfg.itemId;
      return itemId ? { nth: num - i, itemId } : [];
    });
    this.logList.setDataArr(lines);
    this.empty.visible = !lines.length;
  }
}

/** The panel: first the pools to choose from, then the boxes with the chosen rewards. */
export class ActivityWishBoxView extends View('ActivityWishBoxSkin', ActivityBasePanel<DataWishPool>) {
  override onOpen(): void {
    // The event bubbles, so one listener on the list hears the cells of every pool.
    this.listPool.on(ITEM_CLICK, this.showCount, this);
    this.btnSure.clk(this.commit, this);
    this.btnDraw.clk(() => void this.prize(), this);
    this.btnRemain.clk(() => ui.popup(WishBoxRemainPanelView, { params: [this.activity!] }), this);
    this.btnLog.clk(() => ui.popup(WishBoxGetLogPanelView, { params: [this.activity!] }), this);
  }

  protected override draw(activity: DataWishPool): void {
    const isPrize = activity.stage === WishPoolStage.Prize;
    this.lblDes.textFlow = markup(activity.des);
    showTimeLine(this.lblTime, activity);
    this.listProcess.setDataArr(activity.processList);
    this.grpSelect.visible = !isPrize;
    this.grpPrize.visible = isPrize;
    // Only the list of the visible group is filled; the hidden one keeps its former rows.
    if (isPrize) this.listBox.setDataArr(activity.rewards.filter(({ inBonusPool }) => inBonusPool));
    else this.listPool.setDataArr(activity.poolList);
    const { costPrize } = WishboxCtrl.ins;
    this.imgCost.source = costPrize ? ResNameUtil.getItemIconById(costPrize.key) : null;
    this.lblCost.text = String(costPrize?.value ?? 0);
    this.showCount();
  }

  /**
   * Worked out from the flags at each access, in the order of the records and not of the taps.
   */
  private get picks(): number[] {
    return WishboxCtrl.ins.getSelectIndexList(this.activity?.rewards ?? []);
  }
  private showCount(): void {
    const progress = StringUtil.getLimitNumStr(this.picks.length, WishboxCtrl.ins.totalLimit);
    this.lblCount.textFlow = markup(lanTxt.k_2141 + progress);
  }

  /** Sends the choice. It has to be complete. */
  private commit(): void {
    const { activity, picks } = this;
    if (!activity) return;
    // With 9 to choose and 1 chosen, 8 are missing and the message says so. The request goes out
    // only when nothing is missing.
    const missing = WishboxCtrl.ins.totalLimit - picks.length;
    if (!activity.inActiveTime) ui.showMsg(lanTxt.k_1393);
    else if (missing > 0) ui.showMsg(lanTxt.wishBoxMissing, [missing]);
    else request(5802).c_5872(activity.id, picks);
  }
  private async prize(): Promise<void> {
    const { activity } = this;
    // Activity and cost are read once, before the wait for the answer, so the question, the check
    // and the draw all refer to the same ones.
    const { costPrize } = WishboxCtrl.ins;
    if (!activity) return;
    if (!activity.inActiveTime) return ui.showMsg(lanTxt.k_1393);
    // A cost without diamonds skips the question. If the player declines, nothing is sent.
    const diamonds = diamondsOf(costPrize);
    if (diamonds && !(await ui.ask(fill(lanTxt.wishBoxAsk, diamonds), ASK_KEY))) return;
    if (ComUtil.checkItemIsEnough(costPrize, true)) activity.operate(0, WISH_DRAW);
  }
}
ActivityChecker.addPanel('WishBox', ActivityWishBoxView);
