import { CURRENCY_CHANGED, ITEMS_CHANGED } from '#core/events';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import type { ActivityNode } from '#activity/records/ActivityNode';
import { DataActivity } from '#activity/records/DataActivity';
import type { ActivityContent, NodeCfg } from '#activity/records/rows';
import type { CostSource } from '#core/items/costs';
import { commonNum } from '#core/tables/config';
import { DuzSummonCtrl } from './DuzSummonCtrl.ts';

/** Row of `common` with the daily limit of summons. */
const LIMIT = 7012;

export interface PoolCfg extends NodeCfg {
  readonly item: CostSource;
  /** The chance in thousandths. */
  readonly weight: number;
}
export type PoolNode = ActivityNode<PoolCfg>;

interface DuzState {
  readonly todayNum: number;
  /** The claimed rewards for today's summons. */
  readonly recList: readonly number[];
}

/** A summon with a daily limit, and with rewards for the number of today's summons. */
export class DataDUZSummon extends DataActivity<PoolNode> {
  duzVo: DuzState = { todayNum: 0, recList: [] };
  /** The player's choice, until the client closes. */
  skipsAnimation = false;
  private milestones: ActivityNode[] | undefined;

  override updatePromotionInfo({
    todayNum = 0,
    recList,
  }: ActivityContent & { readonly todayNum?: number; readonly recList?: readonly number[] | null }): void {
    this.duzVo = { todayNum, recList: recList ?? [] };
  }

  get subRwdNodes(): ActivityNode[] {
    return (this.milestones ??= this.getSubNodesByKey(this.subCfgList?.[0] ?? '') ?? []);
  }
  get limit(): number {
    return commonNum(LIMIT);
  }
  get leftToday(): number {
    return Math.max(0, this.limit - this.duzVo.todayNum);
  }
}

const isRed = ({ subRwdNodes, leftToday, inActiveTime }: DataDUZSummon): boolean =>
  subRwdNodes.some(({ state }) => state === ActivityStateType.Can) ||
  (inActiveTime && leftToday > 0 && DuzSummonCtrl.ins.redPoint());
ActivityChecker.addKind('DUZSummon', {
  data: DataDUZSummon,
  careEvts: [ITEMS_CHANGED, CURRENCY_CHANGED],
  red: { check: isRed },
});
