import { lanTxt } from '#pub';
import type { Pair } from '#core/tables/config';
import type { GoddessRow } from '#module/goddess/tables';
import { PuzzleTaskType } from '../ActivityType.ts';
import type { NodeCfg } from '../records/rows.ts';
import { TypeActivityReward } from '../records/TypeActivityReward.ts';
import { ActivityBaseCfg } from './ActivityBaseCfg.ts';

/** The smallest amount that can be recharged. */
const SMALLEST_RECHARGE = 6;

/** A task that any recharge fulfils. */
export const isAnyRecharge = ({ type, need = 0 }: NodeCfg): boolean =>
  type === PuzzleTaskType.Task_TotalRecharge && need <= SMALLEST_RECHARGE;

export const isNormalTask = ({ type }: NodeCfg): boolean =>
  type !== PuzzleTaskType.Task_All && type !== PuzzleTaskType.Task_LimitTime;

/** A puzzle task. */
export class ActivityTimeTaskSvrCfg extends ActivityBaseCfg {
  static override readonly CfgKey = 'activityTimeTask';
  readonly type: number = 0;
  readonly need: number = 0;
  readonly moduleId: number = 0;
  readonly desc: string = '';
  readonly group: number = 0;
  declare readonly reward?: string;
  private pairs?: Pair[];

  get rewardKv(): Pair[] {
    return (this.pairs ??= this.getKvArrByStr(this.reward));
  }
  /** The goddess whom the player gets for completing all tasks. */
  get goddessCfg(): GoddessRow | null {
    const [cell] = this.type === PuzzleTaskType.Task_All ? this.getGridVoList(this.reward) : [];
    return (cell && new TypeActivityReward((cell.replaceCfg ?? cell.cfg).id).getGoddessCfg()) ?? null;
  }
  /** The title of the task, with {0} for the progress. */
  get titleStr(): string {
    return isAnyRecharge(this) ? lanTxt.k_487 : this.desc;
  }
  get isNormal(): boolean {
    return isNormalTask(this);
  }
  get decoOR_id(): number {
    return this.group;
  }
}
