import { costs, firstCost, type KVData } from '#core/items/costs';
import { ActivityStateType } from '../ActivityType.ts';
import type { ActivityNode } from '../records/ActivityNode.ts';
import { ActivityStateChecker, canIf, isClaimed } from './ActivityStateChecker.ts';
import { checkMoney } from './shopCheckers.ts';

const { No, Can, Complete } = ActivityStateType;
/** One of a row's two tracks was claimed, the other one can't be claimed yet. */
export const HALF_CLAIMED = -1;

/** Rows of type 0 are rewards for players who have bought the plan. The other row is the purchase itself. */
export class InvestStateChecker extends ActivityStateChecker {
  override execute(node: ActivityNode): void {
    const bought = node.parent.rechargeNum > 0;
    const condition = firstCost<KVData>(node.cfg.condition);
    if (isClaimed(node)) node.state = Complete;
    else if (node.cfg.type) node.state = bought ? Complete : No;
    else node.state = canIf(bought && (!condition || checkMoney(condition)));
  }
}

/** Rows with two tracks: the server's state of the paid one has the row's id, that of the free one the negated id. */
export class DualTrackInvestStateChecker extends ActivityStateChecker {
  override execute(node: ActivityNode): void {
    const { parent, subId, cfg } = node;
    const paid = parent.getServerState(subId) >= Complete;
    const free = parent.getServerState(-subId) >= Complete;
    if (paid && free) node.state = Complete;
    if ((paid && free) || cfg.type) return;
    const met = costs<KVData>(cfg.condition).every(checkMoney);
    if (!parent.rechargeNum) node.state = free ? HALF_CLAIMED : canIf(met);
    else if (paid) node.state = met ? Can : HALF_CLAIMED;
    else node.state = canIf(met);
  }
}
