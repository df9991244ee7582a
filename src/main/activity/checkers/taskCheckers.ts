/*
 * Sets the states of tasks, either from the player's guild and the server's state or from counts
 * kept on the rows. Both checkers write the target and current values first and then derive the
 * state from them. For a puzzle task that any recharge fulfils, `taskProgress` must be filled
 * before the check, since a missing count is taken as 0.
 */
import { DateUtil } from '#pub';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ActivityKingFightTaskType, ActivityStateType, PuzzleTaskType } from '../ActivityType.ts';
import { activityAsks } from '../asks.ts';
import type { ActivityNode } from '../records/ActivityNode.ts';
import { isAnyRecharge, isNormalTask } from '../promotions/ActivityTimeTaskSvrCfg.ts';
import { ActivityStateChecker, canIf, isClaimed } from './ActivityStateChecker.ts';

const { No, Can, Complete } = ActivityStateType;

/** The tasks before a guild war. */
export class KingFightTaskStateChecker extends ActivityStateChecker {
  override execute(node: ActivityNode): void {
    const { GuildLevel, GuildMemberNum, JoinWar, DayLogin } = ActivityKingFightTaskType;
    const { type = 0, number = 0 } = node.cfg;
    const guild = activityAsks.guild();
    // Joining the war has no count here, so any server state except `No` counts as the full
    // `number`. Without a guild, or for a type not listed, the value falls back to 0.
    const reached: Record<number, number | undefined> = {
      [GuildLevel]: guild?.level,
      [GuildMemberNum]: guild?.memberCount,
      [JoinWar]: node.serverState === No ? 0 : number,
    };
    node.targetValue = number;
    node.currValue = reached[type] ?? 0;
    node.state = isClaimed(node) ? Complete : canIf(type === DayLogin || node.currValue >= number);
  }
}

/** The server's count for each task. `currValue` can differ: for a task that any recharge fulfils it is 0 or 1. */
export const taskProgress = new WeakMap<ActivityNode, number>();

/**
 * Other rows are judged by `isClaimed`, which reads the server's state, so the order in which rows
 * are checked doesn't matter.
 */
export class PuzzleTaskStateChecker extends ActivityStateChecker {
  override execute(node: ActivityNode): void {
    const { type, need = 0 } = node.cfg;
    node.state = node.serverState;
    node.targetValue = need;
    if (isAnyRecharge(node.cfg)) {
      node.targetValue = 1;
      // With `need` 6, a count of 5 shows as 0 of 1 and a count of 6 as 1 of 1.
      node.currValue = Number((taskProgress.get(node) ?? 0) >= need);
    }
    // These rows keep the server's state set above.
    if (isClaimed(node) || type === PuzzleTaskType.Task_All) return;
    if (type !== PuzzleTaskType.Task_LimitTime) node.state = canIf(node.currValue >= node.targetValue);
    else if (this.inTime(node, need) && this.groupsAreDone(node)) node.state = Can;
  }

  private inTime({ parent }: ActivityNode, days: number): boolean {
    // The end is exclusive: with 1 day, the last valid moment is a millisecond before 24 hours
    // have passed.
    return svrTmModel.serverTime < parent.startTime + days * DateUtil.PerDay_MS;
  }
  /** One claimed task is enough for each group. Tasks without a group must all be claimed. */
  private groupsAreDone({ parent }: ActivityNode): boolean {
    const tasks = parent.children.filter(({ cfg }) => isNormalTask(cfg));
    const done = new Set(tasks.filter(isClaimed).map(({ cfg }) => cfg.group));
    return tasks.every((task) => isClaimed(task) || (!!task.cfg.group && done.has(task.cfg.group)));
  }
}
