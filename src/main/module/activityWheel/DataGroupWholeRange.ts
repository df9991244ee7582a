import { ActivityStateType } from '#activity/ActivityType';
import { canIf } from '#activity/checkers/ActivityStateChecker';
import { ActivityNode } from '#activity/records/ActivityNode';
import type { ActivityContent, NodeCfg } from '#activity/records/rows';
import { GroupedWheel, type WheelGroup } from './GroupedWheel.ts';

export interface WholeRangeCfg extends NodeCfg {
  readonly rewardGroup?: number;
  readonly posIndex?: number;
  /** For slots without a reward: the percentage of the common pool that they pay, and the rank of that prize. */
  readonly share?: number;
  readonly rank?: number;
}
export interface WholeRangeContent extends ActivityContent {
  readonly num?: number;
  readonly todayNum?: number;
  readonly freeNum?: number;
  readonly freeCount?: number;
}

export class DataGroupWholeRangeNode extends ActivityNode<WholeRangeCfg> {
  get group(): number {
    return this.cfg.rewardGroup ?? 0;
  }
}

/** The wheel of the whole server. `remainNum` is the number of diamonds in the common pool. */
export class DataGroupWholeRange extends GroupedWheel<DataGroupWholeRangeNode> {
  todayNum = 0;
  /** The number of free draws that the player has used. */
  freeNum = 0;

  override get NodeClass(): typeof DataGroupWholeRangeNode {
    return DataGroupWholeRangeNode;
  }
  override updatePromotionInfo({ num = 0, todayNum = 0, freeNum = 0 }: WholeRangeContent): void {
    Object.assign(this, { remainNum: num, todayNum, freeNum });
    for (const row of this.subRwdNodes) {
      const isClaimed = this.getServerState(row.subId) === ActivityStateType.Complete;
      row.currValue = todayNum;
      row.targetValue = row.cfg.count ?? 0;
      row.state = isClaimed ? ActivityStateType.Complete : canIf(todayNum >= row.targetValue);
    }
  }

  protected override placeOf({ cfg }: DataGroupWholeRangeNode): number {
    return cfg.posIndex ?? 0;
  }
  get currentGroup(): WheelGroup<DataGroupWholeRangeNode> | undefined {
    return this.groupWith(({ state }) => state === ActivityStateType.Can);
  }
  /** Only the first group is on the wheel. */
  override get activeNodeList(): DataGroupWholeRangeNode[] {
    return this.groupWith(({ group }) => group === 1)?.nodes ?? [];
  }
  posCfgById(id: number): WholeRangeCfg | undefined {
    return this.getNode(id)?.cfg;
  }
}
