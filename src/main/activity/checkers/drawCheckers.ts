import { type CostSource, firstCost } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import type { Pair } from '#core/tables/config';
import { type ActivityKey, ActivityStateType } from '../ActivityType.ts';
import type { ActivityNode } from '../records/ActivityNode.ts';
import type { NodeCfg } from '../records/rows.ts';
import type { ActivityDiamondsTurntableSvrCfg } from '../promotions/ActivityDiamondsTurntableSvrCfg.ts';
import { ActivityStateChecker, canIf, isClaimed } from './ActivityStateChecker.ts';
import { checkMoney } from './shopCheckers.ts';

const { Can, Complete } = ActivityStateType;
const WHEEL_POINTS = 24;
/** Wheels on which the player earns spins. `remainNum` is the number of spins left. */
const WITH_EARNED_SPINS: readonly ActivityKey[] = [
  'LuckyTurntableGroup',
  'ChargeLuckyTurn',
  'ChargeGoldTurn',
];

export interface PricedCfg extends NodeCfg {
  readonly costItemKv?: CostSource;
  readonly costItem?: CostSource;
}
/** The price of a spin on a lucky wheel. The column's name depends on the server. */
export function spinCost({ cfg }: ActivityNode): Pair | undefined {
  const { costItemKv, costItem, cost }: PricedCfg = cfg;
  return firstCost(costItemKv) ?? firstCost(costItem) ?? firstCost(cost);
}

/** The rows of a wheel are "ready to claim" while the player can spin. */
export class TurntableStateChecker extends ActivityStateChecker {
  override execute(node: ActivityNode): void {
    const { activityType, cfg, parent } = node;
    if (activityType === 'GoldTurntable') {
      const { costItemKv = [] } = cfg as Partial<ActivityDiamondsTurntableSvrCfg>;
      node.state = canIf(costItemKv.length > 0 && costItemKv.every(checkMoney));
    } else if (activityType === 'LuckyTurntable') {
      const cost = spinCost(node);
      const canSpin = !!cost && !isClaimed(node) && itemModel.getCountById(WHEEL_POINTS) >= cost.value;
      node.state = canSpin ? Can : node.serverState;
    } else if (WITH_EARNED_SPINS.includes(activityType)) {
      node.state = isClaimed(node) ? Complete : canIf(parent.remainNum > 0);
    }
  }
}

/** The part of a limited summon's record that the checker reads. */
interface Summon {
  readonly subRwdNodes?: readonly ActivityNode[];
  readonly duzVo?: { readonly todayNum?: number; readonly recList?: readonly number[] | null };
}

/** Rewards for today's number of summons. They are rows of a second table. */
export class SummonCountStateChecker extends ActivityStateChecker {
  override execute({ parent }: ActivityNode): void {
    const { subRwdNodes = [], duzVo } = parent as Summon;
    for (const row of subRwdNodes) {
      row.currValue = duzVo?.todayNum ?? 0;
      row.targetValue = row.cfg.count ?? 0;
      row.state = duzVo?.recList?.includes(row.subId) ? Complete : canIf(row.currValue >= row.targetValue);
    }
  }
}
