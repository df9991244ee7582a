import { observer, request } from '#pub';
import type { UnlockTaskInfo } from '#protocol/unlock';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '../BaseModel.ts';
import { MODULE_CLAIMED, UNLOCK_TASK_PROGRESS, UNLOCK_TASKS_CHANGED } from '../events.ts';
import { itemModel } from '../items/ItemModel.ts';
import { linkModel } from '../jumps/LinkModel.ts';
import { config, type Pair } from '../tables/config.ts';
import type { MenuRow } from '../tables/rows.ts';
import type { Row } from '../tables/Table.ts';
import { ModuleOpenUtil } from './ModuleOpenUtil.ts';

/** A task that helps to unlock a module. */
export interface TaskFunctionRow extends Row {
  /** The module that it opens. */
  readonly module: number;
  /** 1: hand in `param` of the item `target`. The server counts all others. */
  readonly taskType: number;
  readonly target?: number;
  readonly param: number;
  readonly taskTitle?: string;
  readonly taskTxt: string;
  /** The module in which it is done. */
  readonly moduleID?: number;
  readonly reward?: readonly Pair[];
}
declare module '../tables/config.ts' {
  interface ConfigRows {
    taskFunction: TaskFunctionRow;
  }
}

export interface UnlockTask {
  /** 0 running, 1 done. */
  readonly status: number;
  readonly progress: number;
}

const HAND_IN = 1;

/** Modules that open only when their tasks are done and the player has claimed them. */
export class ModuleTaskModel extends BaseModel {
  private tasks = new Map<number, UnlockTask>();
  private opened: readonly number[] = [];

  n_4011({ tasks, opened }: Msg<4011>): void {
    const before = this.opened;
    const entry = ({ id, state, progress }: UnlockTaskInfo) => [id, { status: state, progress }] as const;
    this.tasks = new Map(tasks?.map(entry));
    this.opened = opened ?? [];
    observer.post(UNLOCK_TASKS_CHANGED);
    observer.post(UNLOCK_TASK_PROGRESS);
    if (String(before) !== String(this.opened)) observer.post(MODULE_CLAIMED);
  }

  // ---- modules ----

  moduleIsInOpenList(moduleId: number): boolean {
    return this.opened.includes(moduleId);
  }
  tasksOf(moduleId: number): readonly TaskFunctionRow[] {
    return config.taskFunction?.getCfgListByProp('module', moduleId) ?? [];
  }
  checkModuleTaskComplete(moduleId: number): boolean {
    return this.tasksOf(moduleId).every(({ id }) => this.taskIsComplete(id));
  }
  /** The first module whose tasks can be done now. */
  getTopShowCfg(): MenuRow | undefined {
    return config.menu?.list.find(
      ({ id, taskFunction }) =>
        taskFunction && !this.moduleIsInOpenList(id) && ModuleOpenUtil.checkModuleOpenById(id),
    );
  }
  /** Sends the claim. Returns false while the last one waits for its answer. */
  claimModule(moduleId: number): boolean {
    return request(4011).c_4013(moduleId);
  }

  // ---- tasks ----

  getTaskInfo(taskId: number): UnlockTask | undefined {
    return this.tasks.get(taskId);
  }
  taskIsComplete(taskId: number): boolean {
    return !!this.tasks.get(taskId)?.status;
  }
  /** The progress to show, at most the required amount. For items to hand in, it is the number that the player has. */
  progressOf({ id, taskType, target = 0, param }: TaskFunctionRow): number {
    if (this.taskIsComplete(id)) return param;
    const count = taskType === HAND_IN ? itemModel.getCountById(target) : this.tasks.get(id)?.progress;
    return Math.min(param, count ?? 0);
  }
  canHandIn(row: TaskFunctionRow): boolean {
    return row.taskType === HAND_IN && !this.taskIsComplete(row.id) && this.progressOf(row) >= row.param;
  }
  /** Handles a tap on a task's button: hands the items in, or opens the module where the task is done. */
  doTask(row: TaskFunctionRow): void {
    if (this.canHandIn(row)) request(4011).c_4012(row.id, row.param);
    else if (row.moduleID) linkModel.doLinkTo(row.moduleID);
  }
}

export const moduleTaskModel = new ModuleTaskModel();

ModuleOpenUtil.isClaimed = (moduleId) => moduleTaskModel.moduleIsInOpenList(moduleId);
