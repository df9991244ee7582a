import { lanTxt, purchase } from '#pub';
import { ActivityChecker } from '#activity/ActivityChecker';
import { type ActivityKey, ActivityStateType } from '#activity/ActivityType';
import { ActivityStateChecker, canIf } from '#activity/checkers/ActivityStateChecker';
import { redWhileSelling } from '#activity/checkers/shopCheckers';
import type { ActivityNode } from '#activity/records/ActivityNode';
import { checkPlayed } from '#activity/parts/PaidRender';
import { type CostSource, firstCost } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import type { PackCfg } from './tables.ts';

// Packs that are free or cost items or money, each up to a limit. The two types of activities with such packs have
// different columns and requests.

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

/** The offer of a pack. A pack with an order id costs money, even if it also has a `cost`. */
export interface PackOffer {
  readonly title: string;
  /** 0 if the pack doesn't cost money. */
  readonly orderId: number;
  readonly cost: Pair | undefined;
  readonly rebate: number;
  readonly isFree: boolean;
}
export function offerOf(node: PackNode): PackOffer {
  const kind = kindOf(node);
  const orderId = Number(kind.orderId(node.cfg)) || 0;
  // "0" means no cost, too.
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

/** Requests a pack that is free or costs items, if the player has them. */
export function takePack(node: PackNode): void {
  const { cost } = offerOf(node);
  if (checkPlayed(node.parent) && (!cost || ComUtil.checkItemIsEnough(cost))) kindOf(node).take(node);
}

/** Only free packs are "ready to claim", so that only they have a red dot. */
class PackStateChecker extends ActivityStateChecker {
  override execute(node: ActivityNode): void {
    node.state = isSoldOut(node) ? ActivityStateType.Complete : canIf(offerOf(node).isFree);
  }
}
const kinds: readonly ActivityKey[] = ['GoldOrChargeGift', 'openServiceGift'];
ActivityChecker.addKind(kinds, { checker: new PackStateChecker(), red: redWhileSelling });
