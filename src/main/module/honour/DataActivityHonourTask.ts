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
  /** Its group, which a tab shows, and what that is called. */
  readonly reset?: number;
  readonly resetName?: string;
  /** With markup. */
  readonly des: string;
  /** How much of it has to be done. */
  readonly condition1?: number;
  /** The module that leads to it; 0 for none. */
  readonly moduleID?: number;
  /** Only of the reward for the last day: from that day on it can be had. */
  readonly day?: number;
}
export type HonourTaskNode = ActivityNode<HonourTaskCfg>;
export interface TaskEntry {
  readonly actNode: HonourTaskNode;
  readonly state: number;
}

/** The tasks that raise a festival's pass, in groups, and a reward for the last day. */
export class DataActivityHonourTask extends DataActivity<HonourTaskNode> {
  override updatePromotionInfo(): void {
    observer.post(HONOUR_TASKS_CHANGED);
  }

  /** The days that have passed since the first one. */
  get day(): number {
    return this.dayNum - 1;
  }
  get topMaxDay(): HonourTaskNode | undefined {
    return this.children.find(({ cfg }) => cfg.day);
  }
  /** For each group one of its tasks. */
  get getTaskBtn(): HonourTaskNode[] {
    const groups = new Map<number, HonourTaskNode>();
    for (const node of this.children)
      if (!node.cfg.day && !groups.has(groupOf(node))) groups.set(groupOf(node), node);
    return [...groups.values()];
  }
  /** The tasks of a group: what can be claimed first, what is done last. */
  getDataBySelect(reset: number): TaskEntry[] {
    return this.children
      .filter((node) => !node.cfg.day && groupOf(node) === reset)
      .sort((a, b) => a.rankIndex - b.rankIndex)
      .map((actNode) => ({ actNode, state: actNode.state }));
  }
}
export const groupOf = ({ cfg }: HonourTaskNode): number => cfg.reset ?? 0;

class HonourTaskChecker extends ActivityStateChecker {
  override execute(node: ActivityNode): void {
    const { day, condition1 = 0 } = (node as HonourTaskNode).cfg;
    const isDone = day ? node.dayNum >= day : node.progress >= condition1;
    node.state = isClaimed(node) ? ActivityStateType.Complete : canIf(isDone);
  }
}
ActivityChecker.addKind('HonourTask', {
  data: DataActivityHonourTask,
  checker: new HonourTaskChecker(),
  careEvts: [NEXT_DAY],
});
