import { Currency } from '#core/items/currencies';
import { costs, firstCost, type KVData } from '#core/items/costs';
import { userModel } from '#core/player/UserModel';
import { ComUtil } from '#core/util/ComUtil';
import { ActivityStateType, LimitShopRwdType } from '../ActivityType.ts';
import type { ActivityNode } from '../records/ActivityNode.ts';
import type { DataActivity } from '../records/DataActivity.ts';
import { ActivityStateChecker, canIf } from './ActivityStateChecker.ts';

const { Can, Complete } = ActivityStateType;

/** For kinds that only sell. Goods give no red dot once the play is over, because nothing is sold then. */
export const redWhileSelling = {
  check: ({ inActiveTime, activeNodeList }: DataActivity): boolean =>
    inActiveTime && activeNodeList.some(({ state }) => state === Can),
};

/** Whether the player can pay, without a message if he can't. */
export const checkMoney = (cost: KVData): boolean => ComUtil.checkItemIsEnough(cost, false);

const isSoldOut = ({ progress }: ActivityNode, limit = 0): boolean => limit > 0 && progress >= limit;

/** Goods with `cost` and `limit`. Goods for diamonds always count as affordable, because diamonds can be bought. */
export class CostLimitStateChecker extends ActivityStateChecker {
  override execute(node: ActivityNode): void {
    const limit = Number(node.cfg.limit) || 0;
    const price = costs(node.cfg.cost);
    const first = firstCost(price);
    const affordable = (first?.key === Currency.diamond && first.value > 0) || price.every(checkMoney);
    node.state = isSoldOut(node, limit) ? Complete : canIf(affordable && node.progress < limit);
  }
}

/** Goods with `cost`, `count` and `limitVip`. */
export class VipCostStateChecker extends ActivityStateChecker {
  override execute(node: ActivityNode): void {
    const { count, limitVip = 0, cost } = node.cfg;
    node.state = isSoldOut(node, count)
      ? Complete
      : canIf(userModel.vipLv >= limitVip && costs(cost).every(checkMoney));
  }
}

/** Groups of goods, each with a reward for buying all of them. */
export class LimitShopStateChecker extends ActivityStateChecker {
  override execute(node: ActivityNode): void {
    const { type, group } = node.cfg;
    if (this.isDone(node)) node.state = Complete;
    else if (type === LimitShopRwdType.GroupRwd) {
      const goods = node.parent.children.filter(({ cfg }) => cfg.group === group && cfg.type !== type);
      // Goods that follow the reward in the table have no new state yet.
      node.state = canIf(goods.every((row) => row.state === Complete || this.isDone(row)));
    }
  }
  private isDone(node: ActivityNode): boolean {
    return isSoldOut(node, node.activityType === 'InitialShop' ? 1 : node.cfg.count);
  }
}
