import { ActivityStateType } from '#activity/ActivityType';
import { getRechargeStr } from '#activity/amounts';
import { ActivityStateChecker, canIf, isClaimed } from '#activity/checkers/ActivityStateChecker';
import type { ActivityNode } from '#activity/records/ActivityNode';
import { DataActivity } from '#activity/records/DataActivity';
import type { ActivityContent, NodeCfg } from '#activity/records/rows';
import { svrTmModel } from '#core/time/SvrTmModel';
import { countDays } from './rebateDays.ts';

const { Can, Complete } = ActivityStateType;

/** One row for each number of days with a recharge. */
export type RebateNode = ActivityNode<NodeCfg, DataLianChongRebate>;

/** The rows of one daily amount. The last one is the great reward. */
export interface RebateType {
  readonly name: string;
  readonly nodes: readonly RebateNode[];
  readonly isRed: boolean;
}

/** Rewards for days on which the player recharges a daily amount. The table has the amounts in cents. */
export class DataLianChongRebate extends DataActivity<RebateNode> {
  private daily: readonly number[] = [];

  override updatePromotionInfo({
    daily,
  }: ActivityContent & { readonly daily?: readonly number[] | null }): void {
    this.daily = daily ?? [];
  }

  get rebateTypeArr(): RebateType[] {
    const values = new Set(this.children.map(({ cfg }) => cfg.value ?? 0));
    return Array.from(values, (value) => {
      const nodes = this.children.filter(({ cfg }) => (cfg.value ?? 0) === value);
      return {
        name: getRechargeStr(value / 100),
        nodes,
        isRed: nodes.some(({ state }) => state === Can),
      };
    });
  }
  get lenType(): number {
    return this.rebateTypeArr.length;
  }
  /** The index of a tab with a reward to claim, or else of the first one with unclaimed rewards. */
  get indexLc(): number {
    const tabs = this.rebateTypeArr;
    const red = tabs.findIndex(({ isRed }) => isRed);
    return red >= 0
      ? red
      : Math.max(
          0,
          tabs.findIndex(({ nodes }) => nodes.some(({ state }) => state !== Complete)),
        );
  }

  private get lastDayHasCome(): boolean {
    return svrTmModel.getEndTime() >= this.activeTime - 1;
  }
  get isLastDay(): boolean {
    return this.lastDayHasCome && this.getLeastTime() > 0;
  }
  currProgressValue(value: number): number {
    return countDays(this.daily, value, this.lastDayHasCome);
  }
  /** The index of the first row that isn't reached. */
  itemIndex(rows: readonly RebateNode[]): number {
    const days = this.currProgressValue(rows[0]?.cfg.value ?? 0);
    return rows.filter(({ cfg }) => (cfg.reachDay ?? 0) <= days).length;
  }
}

export class RebateStateChecker extends ActivityStateChecker<RebateNode> {
  override execute(node: RebateNode): void {
    const { value = 0, reachDay = 0 } = node.cfg;
    node.targetValue = reachDay;
    node.currValue = node.parent.currProgressValue(value);
    node.state = isClaimed(node) ? Complete : canIf(node.currValue >= reachDay);
  }
}
