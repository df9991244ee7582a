/*
 * Holds the points and purchase counts of the 'PointReward' activity and derives the state of its
 * rows from them. Server content enters through updatePromotionInfo, the nodes read it through
 * their parent, and the checker turns it into a state. A state is therefore only as fresh as the
 * last check after new content.
 */
import { observer } from '#pub';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityStateChecker, canIf } from '#activity/checkers/ActivityStateChecker';
import { ActivityNode } from '#activity/records/ActivityNode';
import { DataActivity } from '#activity/records/DataActivity';
import type { ActivityContent } from '#activity/records/rows';
import { REBATE_POINTS_CHANGED } from '#activity/events';
import { shownByPanel } from '#activity/rewardPopups';
import type { KVData } from '#core/items/costs';
import type { RebateCfg } from './tables.ts';

export interface RebateContent extends ActivityContent {
  readonly point?: number;
  /** How often each row was bought or claimed. */
  readonly buyInfo?: readonly KVData<number, number>[] | null;
}

const { No, Complete } = ActivityStateType;

export class DataIntegralRebateNode extends ActivityNode<RebateCfg, DataIntegralRebate> {
  get buyCount(): number {
    return this.parent.buyInfo.find(({ key }) => key === this.subId)?.value ?? 0;
  }
  /**
   * With a limit of 2 and one purchase this gives 1. A missing limit counts as 0.
   */
  get left(): number {
    return (Number(this.cfg.limit) || 0) - this.buyCount;
  }
  get isFree(): boolean {
    return !this.cfg.giftRecharge && !this.cfg.cost;
  }
  /**
   * The threshold is inclusive: 500 points reach 500, 499 don't. A row without a threshold passes.
   */
  get hasPoints(): boolean {
    return this.parent.point >= (Number(this.cfg.point) || 0);
  }
  /** Gifts for reaching a number of points stand on the bar. */
  get isMilestone(): boolean {
    return this.isFree && !!this.cfg.point;
  }
}

/** Packs that bring points, and gifts for reaching numbers of points. */
export class DataIntegralRebate extends DataActivity<DataIntegralRebateNode> {
  point = 0;
  buyInfo: readonly KVData<number, number>[] = [];
  /** True until the player has opened the panel. */
  private isNew = true;

  override get NodeClass(): typeof DataIntegralRebateNode {
    return DataIntegralRebateNode;
  }
  /**
   * Replaces the former values and doesn't merge: absent points become 0, and an absent list
   * becomes empty.
   */
  override updatePromotionInfo({ point = 0, buyInfo }: RebateContent): void {
    this.point = point;
    this.buyInfo = buyInfo ?? [];
  }

  set setRed(isRed: boolean) {
    // Only a real change is announced, so setting false twice posts one event.
    if (isRed === this.isNew) return;
    this.isNew = isRed;
    observer.post(REBATE_POINTS_CHANGED);
  }
  override get isRed(): boolean {
    return this.isNew || this.children.some(({ state }) => state === ActivityStateType.Can);
  }
}

class RebateStateChecker extends ActivityStateChecker<DataIntegralRebateNode> {
  override execute(node: DataIntegralRebateNode): void {
    if (!node.isActive()) node.state = No;
    else if (node.buyCount > 0) node.state = Complete;
    else node.state = canIf(node.cfg.point ? node.hasPoints : node.isFree);
  }
}
ActivityChecker.addKind('PointReward', {
  data: DataIntegralRebate,
  checker: new RebateStateChecker(),
  // Message 5855 brings the rewards of each purchase.
  gains: shownByPanel,
});
