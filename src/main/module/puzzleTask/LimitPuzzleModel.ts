import { Module } from '#core/jumps/modules';
import { coloured, ColorUtil, fill, type Markup, observer } from '#pub';
import type { PuzzleInfo } from '#protocol/puzzleTask';
import type { Msg } from '#protocol/wire';
import { convertLvlStr } from '#activity/amounts';
import { ActivityStateType } from '#activity/ActivityType';
import { CLIENT_TABS_CHANGED } from '#activity/events';
import { showActivityRewards } from '#activity/rewardPopups';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { costs, type CostSource } from '#core/items/costs';
import { config, type Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { svrTmModel } from '#core/time/SvrTmModel';

/** A task. The tasks of a group are alternatives with one reward. */
export interface LimitPuzzleRow extends Row {
  /** The client's own activity whose tab lists the task. */
  readonly activityId: number;
  readonly group: number;
  readonly type: number;
  readonly need: number;
  /** With {0} for the progress. */
  readonly desc: string;
  readonly moduleId?: number;
  readonly reward: CostSource;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    limitPuzzleTask: LimitPuzzleRow;
  }
}

/** Tasks whose progress is money or a level. */
export const LimitPuzzleTaskType = { Task_TotalRecharge: 12, Task_RoleFight: 13 } as const;

/** The limited tasks or their progress have changed. Posted on the model, not on the bus. */
export const PUZZLES_CHANGED = 'puzzleTask.changed';

/** Limited tasks, on up to three tabs of the activity hall. */
export class LimitPuzzleModel extends BaseModel {
  private puzzles: readonly PuzzleInfo[] = [];

  n_11500({ puzzles }: Msg<11500>): void {
    const before = this.puzzles;
    this.puzzles = puzzles ?? [];
    this.showClaimed(before);
    this.post(PUZZLES_CHANGED);
    observer.post(CLIENT_TABS_CHANGED);
  }

  /** Shows the rewards of groups that were ready before and are claimed now. */
  private showClaimed(before: readonly PuzzleInfo[]): void {
    const { Can, Complete } = ActivityStateType;
    const wasReady = (id: number, group: number): boolean =>
      !!before
        .find((info) => info.id === id)
        ?.groups?.some((one) => one.group === group && one.state === Can);
    const rows = config.limitPuzzleTask?.list ?? [];
    const claimed = this.puzzles.flatMap(({ id, groups }) =>
      (groups ?? [])
        .filter(({ group, state }) => state === Complete && wasReady(id, group))
        .flatMap(({ group }) => rows.find((row) => row.activityId === id && row.group === group) ?? []),
    );
    showActivityRewards(claimed.flatMap(({ reward }) => costs<Pair>(reward)));
  }

  private infoOf(activityId: number): PuzzleInfo | undefined {
    return this.puzzles.find(({ id }) => id === activityId);
  }
  funOpen(activityId: number): { readonly isOpen: boolean; readonly endTime: number } | undefined {
    const info = this.infoOf(activityId);
    if (!info) return undefined;
    const { endTime } = info;
    return {
      endTime,
      isOpen: svrTmModel.serverTime < endTime && ModuleOpenUtil.checkModuleOpenById(Module.limitedPuzzle),
    };
  }

  getGroupValue(type: number, activityId: number): number {
    return this.infoOf(activityId)?.progress?.find((entry) => entry.type === type)?.value ?? 0;
  }
  getGroupStats(group: number, activityId: number): number {
    const { No } = ActivityStateType;
    return this.infoOf(activityId)?.groups?.find((entry) => entry.group === group)?.state ?? No;
  }
  /** The level and the level to reach, coloured by whether it is reached. */
  getLvlStr(value: number, need: number, whole = false): Markup {
    const [level, goal] = [convertLvlStr(value), convertLvlStr(need)];
    const colour = value >= need ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    return whole ? coloured(`${level}/${goal}`, colour) : fill('{0}/{1}', coloured(level, colour), goal);
  }

  /** The tasks of a tab, grouped and in the order of their groups. */
  groupsOf(activityId: number): (readonly LimitPuzzleRow[])[] {
    const rows = config.limitPuzzleTask?.list.filter((row) => row.activityId === activityId) ?? [];
    const groups = [...new Set(rows.map(({ group }) => group))].sort((a, b) => a - b);
    return groups.map((group) => rows.filter((row) => row.group === group));
  }
  isRed(activityId: number): boolean {
    const { Can } = ActivityStateType;
    return !!this.infoOf(activityId)?.groups?.some(({ state }) => state === Can);
  }
}

export const limitPuzzleModel = new LimitPuzzleModel();
