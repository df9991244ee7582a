/*
 * The panel of a wheel with a common pool, and the row for its daily rewards. The data class
 * supplies the rows of the first group, whose first row also sets the price and is named in each
 * draw. DrawPanel runs the drawing and WheelPanel the pointer; this class adds the pool, the slots
 * that pay a share of it, and an announcement before the result when a draw wins such a prize.
 */
import { Currency } from '#core/items/currencies';
import { fill, lanTxt } from '#pub';
import { ActivityChecker } from '#activity/ActivityChecker';
import { WholeLotteryRedChecker } from '#activity/checkers/WholeLotteryRedChecker';
import type { ActivityNode } from '#activity/records/ActivityNode';
import { costs } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { ScoreTurnItemRender, type Slot } from './cells.ts';
import { WholeRangeCtrl } from './controllers.ts';
import { DataGroupWholeRange } from './DataGroupWholeRange.ts';
import { type DrawCost, DrawPanel } from './DrawPanel.ts';
import type { Draw } from './draws.ts';
import { ActivityWholePrizeView } from './popups.ts';
import { WheelOp } from './wheelIds.ts';

/**
 * Indexed by the state of a node, so the order must follow the numbers of the states. A state
 * outside the list is shown as locked.
 */
const MARKS = ['locked', 'ready', 'claimed'] as const;
/** A slot without a row. */
const EMPTY: Slot = { item: null };

/** The wheel of the whole server. Each draw adds diamonds to a common pool, and some slots pay a share of the pool. */
export class ActivityWholeLotteryView extends View(
  'ActivityWholeLotterySkin',
  DrawPanel<DataGroupWholeRange>,
) {
  protected override freeLeft({ freeNum }: DataGroupWholeRange): number {
    // The allowance comes from the controller, while the used draws come from the activity. With 3
    // allowed and 4 used, the result is 0 and not -1.
    return Math.max(0, WholeRangeCtrl.ins.freeCount - freeNum);
  }
  /** The first row has the price of a draw: tickets, then diamonds. */
  protected override costOf({ activeNodeList: [first] }: DataGroupWholeRange, count: number): DrawCost {
    // Scales both prices by the number of draws: 1 ticket or 50 diamonds become 10 or 500 for ten.
    // If the config has only one price, `diamonds` is undefined and DrawPanel insists on tickets.
    const [tickets, diamonds] = costs<Pair>(first?.cfg.cost).map(({ key, value }) => ({
      key,
      value: value * count,
    }));
    return { tickets, diamonds };
  }
  protected override rowOf({ activeNodeList: [first] }: DataGroupWholeRange): number {
    return first?.subId ?? 0;
  }

  protected override show(activity: DataGroupWholeRange): void {
    super.show(activity);
    this.fntPool.text = String(activity.remainNum);
    this.todayView.textFlow = fill(lanTxt.activityWheelToday, activity.todayNum);
    const slots: Slot[] = [];
    // Reading `activeNodeList` builds the groups on first use, and that step gives each row its
    // `posIndex`.
    for (const { posIndex, cfg, rewards } of activity.activeNodeList)
      slots[posIndex] = cfg.share
        ? { item: Currency.diamond, name: `${fill(lanTxt.activityWheelShare, cfg.share)}` }
        : { item: rewards[0] };
    // Positions without a row are gaps in the array. Array.from turns them into empty cells, so
    // each slot keeps its index and therefore its angle.
    this.fillWheel(
      Array.from(slots, (slot) => slot ?? EMPTY),
      ScoreTurnItemRender,
    );
    this.listRwd.setDataArr(activity.subRwdNodes);
  }

  protected override showResult(draw: Draw): void {
    const { prize } = draw;
    if (!prize) return super.showResult(draw);
    const announcement = ui.popup(ActivityWholePrizeView, { params: [prize.rank, prize.diamonds] });
    // The usual result waits until the announcement is closed, so the two don't overlap. If the
    // panel has been destroyed by then, DrawPanel shows the plain rewards without the offer to
    // draw again.
    void announcement.waitClose().then(() => super.showResult(draw));
  }
}

/** A reward for the number of today's draws. */
export class WholeRewardRender extends Row('WholeRewardRenderSkin')<ActivityNode> {
  protected override dataChanged(): void {
    const { data: node } = this;
    // The target and the state are set by `updatePromotionInfo` in the data class, which compares
    // today's draws with the row's count.
    this.lblCount.textFlow = fill(lanTxt.k_547, node.targetValue);
    const claim = (): void => void node.reqGetReward(WheelOp.claim);
    this.cell.data = { item: node.rewards[0], mark: MARKS[node.state] ?? 'locked', claim };
    this.cell.itemView.lblName.visible = false;
  }
}

// The operation tested in `gains` must be the one that WholeRewardRender sends, because only then
// is the row's reward reported.
ActivityChecker.addKind('WholeLottery', {
  data: DataGroupWholeRange,
  // The panel itself shows the rewards of draws.
  gains: ({ cfg }, op) => (op === WheelOp.claim ? cfg.reward : undefined),
  read: (activity, content) => WholeRangeCtrl.ins.read(activity, content),
  red: new WholeLotteryRedChecker(WholeRangeCtrl.ins),
  panel: ActivityWholeLotteryView,
});
