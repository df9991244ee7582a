/*
 * Shows an activity in which packs bring points, and points unlock gifts along a bar. The view
 * splits the activity's active nodes by `isMilestone`: milestones become marks on the bar, all
 * others become rows in the list of packs. Gifts and free packs are claimed directly with
 * `reqGetReward`, while paid packs go through `payForRow` or `buyRow`. The rows read their state
 * from the node each time they get data, so a redraw of the view brings everything up to date.
 */
import { Currency } from '#core/items/currencies';
import { DateUtil, fill, lanTxt, markup } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { showTimeLine } from '#activity/timeLabel';
import { buyRow } from '#activity/parts/goods';
import { payForRow } from '#activity/parts/PaidRender';
import { AverageProgressBar, type Milestone } from '#common/controls/bars/AverageProgressBar';
import { costs } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { priceText } from '#core/pay/offers';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { DataIntegralRebate, DataIntegralRebateNode } from './DataIntegralRebate.ts';

/**
 * The key under which a pack's points are drawn as if they were an item.
 */
const POINTS = 6168;
/** The `op` of requests that buy or claim a pack. */
const TAKE = 2;
const { Can, Complete } = ActivityStateType;

/** A pack that is free or costs diamonds or money, with the points that it brings. */
export class ActivityIntegralRebateRender extends Row(
  'ActivityIntegralRebateRenderSkin',
)<DataIntegralRebateNode> {
  protected override dataChanged(): void {
    this.btnBuy.clk(this.clkBuyIntegralRebate, this);
    const { cfg, left, isFree } = this.data;
    this.lstRwd.setDataArr(gridModel.getGridVoList(costs(cfg.giftReward), false, false));
    this.itemView.setData({ key: POINTS, value: cfg.pointReward ?? 0 });
    this.itemView.lblName.visible = false;

    const { btnBuy, imgGet } = this;
    btnBuy.showEffect = isFree;
    // A price in money wins over one in diamonds. The icon is cleared for the other cases, since a
    // row may have shown a diamond pack before.
    btnBuy.icon = !isFree && !cfg.giftRecharge ? ResNameUtil.getItemIconById(Currency.diamond) : '';
    if (isFree) btnBuy.label = lanTxt.k_195;
    else btnBuy.label = cfg.giftRecharge ? priceText(Number(cfg.giftRecharge)) : String(cfg.cost);
    imgGet.source = isFree ? 'bq_ylq_02_png' : 'bq_ysk_01_png';
    imgGet.visible = left <= 0;
    // The button and the limit give way to the picture of a finished pack as soon as nothing is
    // left, so the two never show together.
    btnBuy.visible = this.lblLimit.visible = left > 0;
    this.lblLimit.textFlow = isFree ? '' : fill(lanTxt.k_1193, left);
  }

  /**
   * Tests the price in the same order as the label, money before diamonds before free. The two
   * must stay in step, or a tap would do something other than what the button says.
   */
  private clkBuyIntegralRebate(): void {
    const node = this.data;
    const { giftRecharge, cost } = node.cfg;
    if (giftRecharge) {
      // Packs for money also need enough points. Without them the player is told the number
      // required and no payment starts.
      if (node.hasPoints) payForRow(node, Number(giftRecharge), Number(giftRecharge));
      else ui.showMsg(lanTxt.giftNeedsPoints, node.cfg.point);
    } else if (cost) {
      const price = { key: Currency.diamond, value: cost };
      void buyRow(node, price, { question: fill(lanTxt.k_1922, cost), op: TAKE });
    } else node.reqGetReward(TAKE);
  }
}

interface RebateMark extends Milestone {
  readonly node: DataIntegralRebateNode;
}
/** A gift on the bar, for reaching a number of points. */
export class ActivityIntegraItemRender extends Row('ActivityIntegraItemRenderSkin')<RebateMark> {
  override onToStage(): void {
    this.clk(this.claimOrDescribe, this);
  }

  protected override dataChanged(): void {
    const { num, node } = this.data;
    // Only the first item of the gift fits on the mark. A gift without items clears the view.
    this.itemView.setData(costs(node.cfg.giftReward)[0] ?? null);
    this.itemView.lblName.visible = false;
    this.lblNum.text = String(num);
    this.imgHas.visible = node.state === Complete;
    this.imgTip.visible = node.state === Can;
  }
  private claimOrDescribe(): void {
    const { node } = this.data;
    // A mark that is claimed or not yet reached just shows its item's tips.
    if (node.state === Can) node.reqGetReward(TAKE);
    else this.itemView.showTips();
  }
}

export class ActivityIntegralRebateView extends View(
  'ActivityIntegralRebateSkin',
  ActivityBasePanel<DataIntegralRebate>,
) {
  private bar!: AverageProgressBar<RebateMark>;

  override onCreate(): void {
    this.bar = new AverageProgressBar(this, ActivityIntegraItemRender);
  }
  protected override begin(activity: DataIntegralRebate): void {
    activity.setRed = false;
  }

  protected override draw(activity: DataIntegralRebate): void {
    const { activeNodeList, point, startTime, activeTime, des } = activity;
    // The end is exclusive, so one unit is taken off: an activity that ends at midnight as the 8th
    // begins is shown as lasting to the 7th.
    const days = [startTime, activeTime - 1].map((time) => DateUtil.getTimeStrByYMD(time, lanTxt.k_2883));
    this.lblTm0.text = days.join(' - ');
    showTimeLine(this.lblTm1, activity);
    this.lblDesc.textFlow = markup(des);
    this.lblCeng.text = String(point);
    const marks = activeNodeList.filter(({ isMilestone }) => isMilestone);
    // The bar gets its marks in rising order of points, whatever the order of the nodes.
    this.bar.drawProgress(
      marks.map((node) => ({ node, num: Number(node.cfg.point) })).sort((a, b) => a.num - b.num),
      point,
    );
    // Sold-out packs come last.
    const packs = activeNodeList.filter(({ isMilestone }) => !isMilestone);
    // The comparison gives 0, 1 or -1 and the sort is stable, so packs keep their order within
    // each half. `filter` has made a new array, so the activity's own list isn't reordered.
    this.lstRwd.setDataArr(packs.sort((a, b) => Number(a.left <= 0) - Number(b.left <= 0)));
  }
}

ActivityChecker.addPanel('PointReward', ActivityIntegralRebateView);
