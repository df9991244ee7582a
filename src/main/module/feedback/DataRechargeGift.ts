/*
 * Keeps the recharge sums of an activity and derives each tier's progress and state from them. The
 * data class takes the sums from the server's content, and the checker reads them through
 * node.parent, so the sums must be updated before the nodes are checked.
 */
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityStateChecker, canIf, isClaimed } from '#activity/checkers/ActivityStateChecker';
import type { ActivityNode } from '#activity/records/ActivityNode';
import { DataActivity } from '#activity/records/DataActivity';
import type { ActivityContent, NodeCfg } from '#activity/records/rows';
import { Period } from './tables.ts';

export type RechargeNode = ActivityNode<NodeCfg, DataRechargeGift>;

interface Sums {
  readonly todayRmb?: number;
  readonly allRmb?: number;
}

/** Rewards for recharges on each day, and during the whole activity. */
export class DataRechargeGift extends DataActivity<RechargeNode> {
  todayRmb = 0;
  allRmb = 0;

  /**
   * A sum that is absent from the content becomes 0; the former value is not kept.
   */
  override updatePromotionInfo({ todayRmb = 0, allRmb = 0 }: ActivityContent & Sums): void {
    Object.assign(this, { todayRmb, allRmb });
  }
}

class RechargeGiftChecker extends ActivityStateChecker<RechargeNode> {
  override execute(node: RechargeNode): void {
    const { todayRmb, allRmb } = node.parent;
    node.currValue = node.cfg.type === Period.day ? todayRmb : allRmb;
    node.targetValue = Number(node.cfg.value ?? 0);
    // A claim comes before the comparison, so a claimed tier stays complete whatever the sum is.
    // Reaching the target exactly is enough.
    node.state = isClaimed(node) ? ActivityStateType.Complete : canIf(node.currValue >= node.targetValue);
  }
}

ActivityChecker.addKind('RechargeGift', { data: DataRechargeGift, checker: new RechargeGiftChecker() });
