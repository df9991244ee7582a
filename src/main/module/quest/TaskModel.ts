import { observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { conditionValues } from '#core/conditions/conditionValues';
import { LOGIN_TAKEN, MAIN_VIEW_READY, QUEST_CHANGED, STATE_AGAIN } from '#core/events';
import { answerMain, type QuestStep } from '#core/mainScreen/asks';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import type { PortGroupRow } from '#core/tables/rows';
import { loadPicturesOf } from '#core/views/loadPictures';
import { QUESTS_ENDED } from './events.ts';
import { NOVICE_TASKS, type TaskRow, TaskStatus } from './tables.ts';

export { NOVICE_TASKS, type TaskRow, TaskStatus, TaskType } from './tables.ts';

/** Leads the player through one task. */
export interface TaskStep extends QuestStep {
  awake(): void;
  sleep(): void;
  doTask(): void;
  /** After a lost connection: repeats a report that may not have reached the server. */
  reportAgain(): void;
}

/** Where the player is in the main quest. The server decides when a task is done and which one follows. */
export class TaskModel extends BaseModel {
  taskId = 0;
  progress = 0;
  status: number = TaskStatus.running;
  /** Server time from which the offers for newcomers count. */
  relicTime = 0;
  /**
   * State that a dialog and its line share: the player has tapped, the line is being typed, the dialog's present row.
   */
  isNpcClick = false;
  isEff = false;
  curNpcId = 0;
  /** Set by `questHooks`: the steps import many models that import this one. */
  makeStep: (row: TaskRow) => TaskStep | null = () => null;
  step: TaskStep | null = null;
  private isEnd = false;
  /** Steps need the map and the main screen. */
  private isReady = false;
  /** The player has tapped the tracker after one task and before the next: the next one starts at once. */
  private goesOn = false;

  constructor() {
    super();
    observer.on(LOGIN_TAKEN, ({ taskId }: { taskId: number }) => (this.taskId = taskId), this);
    observer.on(MAIN_VIEW_READY, this.start, this);
    observer.on(STATE_AGAIN, () => this.step?.reportAgain(), this);
  }

  private start(): void {
    if (this.isReady) return;
    this.isReady = true;
    this.changeStep();
    observer.post(QUEST_CHANGED);
  }

  n_1304({ taskId, progress, status, isEnd, groupId, relicTime }: Msg<1304>): void {
    const ends = !!isEnd && !this.isEnd;
    const isNew = ends || taskId !== this.taskId;
    const wasNewcomer = !this.checkNewEnd;
    Object.assign(this, { taskId, progress, status, relicTime, isEnd: !!isEnd });
    // The quest decides which novice map comes with the next load of the play.
    if (groupId && userModel.playsType === Play.novice) userModel.portGroupId = groupId;
    if (isNew && this.isReady) this.changeStep();
    observer.post(QUEST_CHANGED);
    if (ends) observer.post(QUESTS_ENDED);
    if (wasNewcomer && this.checkNewEnd && this.isReady) userModel.flushPltData();
  }

  private changeStep(): void {
    const { row, goesOn } = this;
    this.goesOn = false;
    this.step?.sleep();
    this.step = row && !this.isEnd ? this.makeStep(row) : null;
    this.step?.awake();
    if (goesOn) this.doTask();
    this.loadNextScreens();
  }

  /** The quest leads to the screens of this task and the next one: their first opening shall find their pictures. */
  private loadNextScreens(): void {
    const { row } = this;
    if (!row || this.isEnd) return;
    const next = config.task.getCfgByProp('index', row.index + 1);
    for (const task of [row, next]) {
      const view = task?.menuId && linkModel.getViewClass(task.menuId);
      if (view) loadPicturesOf(view);
    }
  }

  /**
   * Starts the present step, or the next one once a finished task is replaced. `from` is a step that isn't started
   * again.
   */
  doTask(from?: TaskStep): void {
    if (this.status === TaskStatus.done) this.goesOn = true;
    else if (this.step !== from) this.step?.doTask();
  }

  get row(): TaskRow | undefined {
    return config.task?.get(this.taskId);
  }
  taskIsEnd(): boolean {
    return this.isEnd;
  }
  /** Whether the player has finished all newcomer's tasks. */
  get checkNewEnd(): boolean {
    return this.taskId >= NOVICE_TASKS.before;
  }

  getTaskGroup({ taskMap }: TaskRow): PortGroupRow | undefined {
    return config.portGroup?.get(taskMap?.[0]?.key);
  }
  /** The map on which a task is done; 0 where that doesn't matter. */
  getTaskMapId(row: TaskRow): number {
    return this.getTaskGroup(row)?.mapId[0]?.key ?? row.taskMap?.[0]?.key ?? 0;
  }
}

export const taskModel = new TaskModel();

conditionValues.add('TASK', () => taskModel.taskId);
userModel.hostRecord.add('newComerEnd', () => taskModel.checkNewEnd);
answerMain({
  quest: () => taskModel.step,
  doQuest: () => taskModel.doTask(),
  questsEnded: () => taskModel.taskIsEnd(),
});
