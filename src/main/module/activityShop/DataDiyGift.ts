import { ActivityChecker } from '#activity/ActivityChecker';
import type { ActivityNode } from '#activity/records/ActivityNode';
import { DataActivity } from '#activity/records/DataActivity';
import { ActivityBaseCfg } from '#activity/promotions/ActivityBaseCfg';
import { ActivitySvrDataManager } from '#activity/promotions/ActivitySvrDataManager';
import { setDiyGift } from '#activity/promotions/contentReaders';
import type { Pair } from '#core/tables/config';

/** A pack with a fixed reward, and slots for which the player chooses rewards. */
export class ActivityDiyGiftSvrCfg extends ActivityBaseCfg {
  static override readonly CfgKey = 'activityDiyGift';
  /** With {0} for the price. */
  readonly name: string = '';
  readonly giftRecharge: number = 0;
  readonly times: number = 0;
  declare readonly reward?: string;
  /** The rewards to choose from, for each slot: "1003:5,1006:2;1102:1,1103:1". */
  declare readonly pools?: string;
  private pooled?: Pair[][];

  get rewardKv(): Pair[] {
    return this.getKvArrByStr(this.reward);
  }
  get pooList(): Pair[][] {
    return (this.pooled ??= (this.pools ? this.pools.split(';') : []).map((pool) =>
      this.getKvArrByStr(pool),
    ));
  }
  getPoolByPos(slot: number): Pair[] {
    return this.pooList[slot] ?? [];
  }
}
export type DiyNode = ActivityNode<ActivityDiyGiftSvrCfg, DataDiyGift>;

/** A slot of a pack. */
export interface DiySlot {
  readonly reward: Pair | undefined;
  /** The index in the slot's pool. Undefined until the player has chosen. */
  readonly rewardIndex: number | undefined;
  readonly canChange: boolean;
}
/** The choices for a pack, in the same form as in `c_5851`. */
export interface DiyPicks {
  readonly id: number;
  readonly slots: readonly number[];
  readonly picks: readonly number[];
}

export class DataDiyGift extends DataActivity<DiyNode> {
  private saved: readonly DiyPicks[] = [];

  setPosInfo(info: readonly DiyPicks[] | null | undefined): void {
    this.saved = info ?? [];
  }

  getDiyRewardInfoList(subId: number, canChange = true): DiySlot[] {
    const { slots = [], picks = [] } = this.saved.find(({ id }) => id === subId) ?? {};
    const pools = this.getNode(subId)?.cfg.pooList ?? [];
    return pools.map((pool, slot) => {
      const rewardIndex = picks[slots.indexOf(slot)];
      return { reward: rewardIndex === undefined ? undefined : pool[rewardIndex], rewardIndex, canChange };
    });
  }
  getDiyList(subId: number): Pair[] {
    return this.getDiyRewardInfoList(subId).flatMap(({ reward }) => reward ?? []);
  }
}

ActivitySvrDataManager.registerTypeData(ActivityDiyGiftSvrCfg);
ActivityChecker.addKind('DiyGift', {
  data: DataDiyGift,
  read: setDiyGift,
  gains: ({ cfg, subId, parent }) => [...cfg.rewardKv, ...parent.getDiyList(subId)],
});
