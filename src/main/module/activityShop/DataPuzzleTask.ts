import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType, PuzzleTaskType, RelationDecoType } from '#activity/ActivityType';
import type { ActivityNode } from '#activity/records/ActivityNode';
import { DataActivity } from '#activity/records/DataActivity';
import type { ActivityTimeTaskSvrCfg } from '#activity/promotions/ActivityTimeTaskSvrCfg';
import { setPuzzleTask } from '#activity/promotions/contentReaders';

export type TaskNode = ActivityNode<ActivityTimeTaskSvrCfg>;
const { No, Can, Complete } = ActivityStateType;

/** Alternative tasks with one reward, which the player gets for completing one of them. */
export class PuzzleTaskGroup {
  readonly tasks: TaskNode[] = [];

  constructor(
    readonly groupId: number,
    readonly decoType: number = RelationDecoType.OR,
  ) {}

  add(task: TaskNode): void {
    if (!this.tasks.includes(task)) this.tasks.push(task);
  }

  /** The row that represents the group: its recharge task, or else the first one. */
  get cfg(): ActivityTimeTaskSvrCfg | undefined {
    const recharge = this.tasks.find(({ cfg }) => cfg.type === PuzzleTaskType.Task_TotalRecharge);
    return (recharge ?? this.tasks[0])?.cfg;
  }
  get isNormal(): boolean {
    return this.tasks.every(({ cfg }) => cfg.isNormal);
  }
  get state(): number {
    if (this.decoType !== RelationDecoType.OR) return No;
    return [Complete, Can].find((state) => this.tasks.some((task) => task.state === state)) ?? No;
  }

  reqGetReward(): void {
    this.tasks.find(({ state }) => state === Can)?.reqGetReward();
  }
}

/** Tasks that cover a picture. Each claimed reward reveals a piece of it. */
export class DataPuzzleTask extends DataActivity<TaskNode> {
  private groups: PuzzleTaskGroup[] | undefined;

  get taskGroups(): readonly PuzzleTaskGroup[] {
    return (this.groups ??= this.makeGroups());
  }
  private makeGroups(): PuzzleTaskGroup[] {
    const groups = new Map<number, PuzzleTaskGroup>();
    for (const task of this.children) {
      // A task without a group forms its own.
      const id = task.cfg.group || this.childrenNum + task.subId;
      if (!groups.has(id)) groups.set(id, new PuzzleTaskGroup(id));
      groups.get(id)!.add(task);
    }
    return [...groups.values()].sort((a, b) => a.groupId - b.groupId);
  }
}

/** Checks groups, not tasks: once a group's reward is claimed, its other tasks bring nothing. */
const hasReward = ({ taskGroups }: DataPuzzleTask): boolean => taskGroups.some(({ state }) => state === Can);
ActivityChecker.addKind('PuzzleTask', {
  data: DataPuzzleTask,
  read: setPuzzleTask,
  red: { check: hasReward },
});
