import { observer } from '#pub';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityStateChecker, canIf, isClaimed } from '#activity/checkers/ActivityStateChecker';
import type { ActivityNode } from '#activity/records/ActivityNode';
import { DataActivity } from '#activity/records/DataActivity';
import type { NodeCfg } from '#activity/records/rows';
import { NEXT_DAY } from '#core/events';
import { HONOUR_TASKS_CHANGED } from './events.ts';

export interface HonourTaskCfg extends NodeCfg {
  /** The number of the task's group. Each group has a tab. */
  readonly reset?: number;
  /** The name of the task's group. */
  readonly resetName?: string;
  /** The description, with markup. */
  readonly des: string;
  /** How often the task has to be done. */
  readonly condition1?: number;
  /** The module in which the task is done; 0 for none. */
  readonly moduleID?: number;
  /** Only set for the last day's reward: it can be claimed from that day on. */
  readonly day?: number;
}
export type HonourTaskNode = ActivityNode<HonourTaskCfg, DataActivityHonourTask>;
export interface TaskEntry {
  readonly actNode: HonourTaskNode;
  readonly state: number;
}

/** Tasks that bring points for a festival's pass, in groups, and a reward for the last day. */
export class DataActivityHonourTask extends DataActivity<HonourTaskNode> {
  override updatePromotionInfo(): void {
    observer.post(HONOUR_TASKS_CHANGED);
  }

  /** The present day of the activity, counted from 0. */
  get day(): number {
    return this.dayNum - 1;
  }
  get topMaxDay(): HonourTaskNode | undefined {
    return this.children.find(({ cfg }) => cfg.day);
  }
  /** The first task of each group. */
  get getTaskBtn(): HonourTaskNode[] {
    const groups = new Map<number, HonourTaskNode>();
    for (const node of this.children)
      if (!node.cfg.day && !groups.has(groupOf(node))) groups.set(groupOf(node), node);
    return [...groups.values()];
  }
  /** The tasks of a group: first those that can be claimed, last those that are claimed. */
  getDataBySelect(reset: number): TaskEntry[] {
    return this.children
      .filter((node) => !node.cfg.day && groupOf(node) === reset)
      .sort((a, b) => a.rankIndex - b.rankIndex)
      .map((actNode) => ({ actNode, state: actNode.state }));
  }
}
export const groupOf = ({ cfg }: HonourTaskNode): number => cfg.reset ?? 0;

class HonourTaskChecker extends ActivityStateChecker<HonourTaskNode> {
  override execute(node: HonourTaskNode): void {
    const { day, condition1 = 0 } = node.cfg;
    const isDone = day ? node.dayNum >= day : node.progress >= condition1;
    node.state = isClaimed(node) ? ActivityStateType.Complete : canIf(isDone);
  }
}
ActivityChecker.addKind('HonourTask', {
  data: DataActivityHonourTask,
  checker: new HonourTaskChecker(),
  careEvts: [NEXT_DAY],
});
