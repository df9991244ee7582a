import { lanTxt } from '#pub';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityStateChecker, canIf } from '#activity/checkers/ActivityStateChecker';
import { ActivityNode } from '#activity/records/ActivityNode';
import { DataActivity } from '#activity/records/DataActivity';
import type { ActivityContent } from '#activity/records/rows';
import { firstCost } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { type WishCfg, WishOp } from './tables.ts';

export class DataHolidayWishNode extends ActivityNode<WishCfg, DataHolidayWish> {
  /** Claims the item as the free one of its wish. The server checks that it is the first. */
  pick(): boolean {
    return this.reqGetReward(WishOp.pick);
  }
  buy(): boolean {
    return this.reqGetReward(WishOp.buy);
  }
}
export type Wish = readonly DataHolidayWishNode[];

interface WishContent extends ActivityContent {
  /** Recharged during the activity, in cents. */
  readonly rmb?: number;
  /** The rows whose items were claimed or bought. */
  readonly rec?: readonly number[] | null;
}

const isTaken = ({ state }: DataHolidayWishNode): boolean => state === ActivityStateType.Complete;
const itemOf = ({ cfg }: DataHolidayWishNode): number => firstCost(cfg.itemKVData)?.key ?? 0;

/** Recharging grants wishes: one item of each is free, and the others can be bought then. */
export class DataHolidayWish extends DataActivity<DataHolidayWishNode> {
  private readonly rowStates = new Map<number, number>();
  private wishes: Wish[] | undefined;

  override get NodeClass(): typeof DataHolidayWishNode {
    return DataHolidayWishNode;
  }
  /** In this activity `rechargeNum` is in cents. Without `rec`, the states of the rows stay as they are. */
  override updatePromotionInfo({ rmb = 0, rec }: WishContent): void {
    this.rechargeNum = rmb;
    if (!rec) return;
    for (const { subId, cfg } of this.children) {
      const state = rec.includes(subId) ? ActivityStateType.Complete : canIf(rmb >= Number(cfg.rechargeId));
      this.rowStates.set(subId, state);
    }
  }
  stateOf({ subId }: ActivityNode): number {
    return this.rowStates.get(subId) ?? ActivityStateType.No;
  }

  /** The wishes, in the order of their first rows. */
  get dataList(): readonly Wish[] {
    if (this.wishes) return this.wishes;
    const byTier = new Map<number, DataHolidayWishNode[]>();
    for (const node of this.activeNodeList) {
      const tier = Number(node.cfg.rechargeId);
      byTier.set(tier, [...(byTier.get(tier) ?? []), node]);
    }
    return (this.wishes = [...byTier.values()]);
  }
  /** The price of an item after the free one was picked. The first row of a wish has it for all. */
  priceOf(node: DataHolidayWishNode): Pair | undefined {
    const wish = this.dataList.find((rows) => rows.includes(node));
    return firstCost(wish?.[0]?.cfg.priceKVData) ?? firstCost(node.cfg.priceKVData);
  }
}

/** Stages of a wish: too little recharged; an item can be picked; the others can be bought; nothing is left. */
export const WishStage = { short: 0, ready: 1, sale: 2, over: 3 } as const;

export interface WishLook {
  readonly stage: number;
  /** The row whose item the wish shows. */
  readonly shown: DataHolidayWishNode | undefined;
  /** The last row whose item the player doesn't have yet. */
  readonly open: DataHolidayWishNode | undefined;
}
export function lookOfWish(wish: Wish): WishLook {
  const open = wish.findLast((node) => !isTaken(node));
  const smallest = wish.reduce<DataHolidayWishNode | undefined>(
    (least, node) => (least && itemOf(least) <= itemOf(node) ? least : node),
    undefined,
  );
  if (!open) return { stage: WishStage.over, shown: smallest, open };
  if (wish.some(isTaken)) return { stage: WishStage.sale, shown: open, open };
  const isReady = wish.some(({ state }) => state === ActivityStateType.Can);
  return { stage: isReady ? WishStage.ready : WishStage.short, shown: smallest, open };
}

/** Opens the popup of a tapped wish. Its items can be looked at before one can be picked. */
export function openWish(wish: Wish): void {
  const { stage, open } = lookOfWish(wish);
  if (stage === WishStage.over) ui.showMsg(lanTxt.k_544);
  else if (stage === WishStage.sale) openNamed('HolidayWishBuyView', { params: [open] });
  else openNamed('HolidayWishSelectView', { params: [wish] });
}

class WishChecker extends ActivityStateChecker<DataHolidayWishNode> {
  override execute(node: DataHolidayWishNode): void {
    node.state = node.parent.stateOf(node);
  }
}
ActivityChecker.addKind('HolidayWish', {
  data: DataHolidayWish,
  gains: ({ cfg }: DataHolidayWishNode) => cfg.itemKVData,
  checker: new WishChecker(),
  red: {
    check: ({ dataList }: DataHolidayWish) =>
      dataList.some((wish) => lookOfWish(wish).stage === WishStage.ready),
  },
});
