import { lanTxt, purchase } from '#pub';
import { ActivityChecker } from '#activity/ActivityChecker';
import { type ActivityKey, ActivityStateType } from '#activity/ActivityType';
import { ActivityStateChecker, canIf } from '#activity/checkers/ActivityStateChecker';
import type { ActivityNode } from '#activity/records/ActivityNode';
import { checkPlayed } from '#activity/parts/PaidRender';
import { type CostSource, firstCost } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import type { PackCfg } from './tables.ts';

// Packs that are free, cost an item or cost money, each so many times. Two kinds of activities have them; they differ in
// their columns and in the request that takes one.

export type PackNode = ActivityNode<PackCfg>;

interface PackKind {
  title(cfg: PackCfg): string;
  cost(cfg: PackCfg): CostSource;
  orderId(cfg: PackCfg): number | undefined;
  rebate(cfg: PackCfg): number | undefined;
  take(node: PackNode): void;
}
const sale: PackKind = {
  title: ({ name = '' }) => name,
  cost: ({ cost }) => cost,
  orderId: ({ giftRecharge }) => giftRecharge,
  rebate: ({ gifValue }) => gifValue,
  take: (node) => node.reqGetReward(node.activityId, node.subId),
};
const opening: PackKind = {
  title: () => lanTxt.k_2486,
  cost: ({ price }) => price,
  orderId: ({ rechargeId }) => rechargeId,
  rebate: ({ rebateShow }) => rebateShow,
  take: ({ activityId, subId, parent }) => void purchase(...parent.answers).c_4202(activityId, subId, 0),
};
const kindOf = ({ activityType }: PackNode): PackKind =>
  activityType === 'openServiceGift' ? opening : sale;

/** What a pack is and costs. One that has an order costs money, whatever else it names. */
export interface PackOffer {
  readonly title: string;
  /** 0 without an order. */
  readonly orderId: number;
  readonly cost: Pair | undefined;
  readonly rebate: number;
  readonly isFree: boolean;
}
export function offerOf(node: PackNode): PackOffer {
  const kind = kindOf(node);
  const orderId = Number(kind.orderId(node.cfg)) || 0;
  // "0" stands for no cost, too.
  const price = firstCost(kind.cost(node.cfg));
  const cost = !orderId && price?.key ? price : undefined;
  return {
    title: kind.title(node.cfg),
    rebate: kind.rebate(node.cfg) ?? 0,
    orderId,
    cost,
    isFree: !orderId && !cost,
  };
}
export const limitOf = ({ cfg }: PackNode): number => Number(cfg.limit) || 0;
export const isSoldOut = (node: PackNode): boolean => limitOf(node) <= node.progress;

/** Takes a pack that doesn't cost money, unless the player is short of what it costs. */
export function takePack(node: PackNode): void {
  const { cost } = offerOf(node);
  if (checkPlayed(node) && (!cost || ComUtil.checkItemIsEnough(cost))) kindOf(node).take(node);
}

/** A free pack waits to be taken. */
class PackStateChecker extends ActivityStateChecker {
  override execute(node: ActivityNode): void {
    node.state = isSoldOut(node) ? ActivityStateType.Complete : canIf(offerOf(node).isFree);
  }
}
const kinds: readonly ActivityKey[] = ['GoldOrChargeGift', 'openServiceGift'];
ActivityChecker.addKind(kinds, { checker: new PackStateChecker() });
