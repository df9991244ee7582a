import { ActivityStateType } from '../ActivityType.ts';
import type { ActivityNode } from '../records/ActivityNode.ts';
import { ActivityStateChecker, canIf, isClaimed } from './ActivityStateChecker.ts';

const { Can, Complete } = ActivityStateType;

/** Tiers of money recharged. */
export class RechargeStateChecker extends ActivityStateChecker {
  override execute(node: ActivityNode): void {
    const { rechargeNum } = node.parent;
    node.targetValue = node.cfg.diamondNumber ?? node.cfg.value ?? 0;
    if (node.activityType === 'ManyChargeTwo') node.currValue = rechargeNum;
    if (isClaimed(node)) node.state = Complete;
    else if (rechargeNum >= node.targetValue) node.state = Can;
  }
}

/** Tiers of days with a recharge. Tiers without `reachDay` count money instead. */
export class ContinueRechargeStateChecker extends ActivityStateChecker {
  override execute(node: ActivityNode): void {
    const { reachDay = 0, value = 0 } = node.cfg;
    node.targetValue = reachDay > 0 ? reachDay : value;
    node.currValue = reachDay > 0 ? node.parent.finishDay : node.parent.rechargeNum;
    // A tier that was reached can still be claimed after the player has missed a day and the count begins anew.
    const isReached = node.serverState === Can || node.currValue >= node.targetValue;
    node.state = isClaimed(node) ? Complete : canIf(isReached);
  }
}

/** Tiers of diamonds spent. */
export class ConsumeStateChecker extends ActivityStateChecker {
  override execute(node: ActivityNode): void {
    node.targetValue = (node.activityType === 'Cornucopia' ? node.cfg.consume : node.cfg.diamondNumber) ?? 0;
    node.state = !isClaimed(node) && node.parent.consumeNum >= node.targetValue ? Can : node.serverState;
  }
}

/** The server sends rewards for places by itself. Only the rewards for reached values are claimed. */
export class RankStateChecker extends ActivityStateChecker {
  override execute(node: ActivityNode): void {
    const { activityType, cfg, parent } = node;
    const bySpending = activityType === 'ConsumeRank' || activityType === 'mergerConsumeRank';
    if (isClaimed(node)) node.state = Complete;
    else if (bySpending && !cfg.score) node.state = canIf(parent.myRankValue >= Number(cfg.limit));
  }
}
