import type { HouseTask } from '#protocol/houseTasks';
import type { Msg } from '#protocol/wire';
import { observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { redMgr } from '#core/red/RedMgr';
import { common, config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { wedDinnerModel } from '#module/banquet/WedDinnerModel';
import { goddessAsks } from '#module/goddess/goddessAsks';
import type { GoddessRow } from '#module/goddess/GoddessModel';
import { KEEPER_RAISED } from '#module/house/events';
import { marriageTeQuanModel } from '#module/house/MarriageTeQuanModel';
import { HouseRed } from '#module/house/WedRoomModel';
import { HOUSE_TASKS_CHANGED, HOUSE_TASKS_RENEWED, TASK_PLACES_CHANGED } from './events.ts';
import { showGains } from './showGains.ts';
import { type HomeTaskRow, RENEWAL_COST } from './tables.ts';

export const TaskStatus = { open: 1, running: 2, finished: 3 } as const;
const SHORTER_TASKS = 1;
const HOUR = 3600;

/** A place of a task: the requirements, and the chosen goddess. */
export interface TaskPlace {
  /** The lowest allowed quality. */
  readonly quality: number;
  /** The required type of goddess; 0 for any. */
  readonly godType: number;
  readonly selectVo: GoddessRow | null;
}

const numbersIn = (text: string): number[] => text.split(',').map(Number);
export const needsOf = ({ quality, type }: HomeTaskRow): readonly [qualities: number[], types: number[]] => [
  numbersIn(quality),
  numbersIn(type),
];
export const fits = (
  { quality, godType: own }: GoddessRow,
  place: Pick<TaskPlace, 'quality' | 'godType'>,
): boolean => quality >= place.quality && (!place.godType || own === place.godType);

/** The tasks of the house. Each keeps some goddesses away for hours. */
export class WedTaskModel extends BaseModel {
  tasks: readonly HouseTask[] = [];
  takeTaskCount = 0;
  private limit = 0;
  /** The chosen goddess for each place of the open task. */
  selectGods: (GoddessRow | null)[] = [];

  override bindRedCheck(): void {
    const events = [HOUSE_TASKS_CHANGED, HOUSE_TASKS_RENEWED, KEEPER_RAISED];
    redMgr.bindCheck(HouseRed.tasks, events, () => this.tasks.some((task) => this.isFinished(task)));
  }

  // ---- the tasks ----

  getBaseTakeCount(): number {
    return this.limit;
  }
  getNoAcceptTaskNum(): number {
    return this.tasks.filter(({ status }) => status === TaskStatus.open).length;
  }
  /** The price for replacing one task, as "1209:50". */
  getRefrushCost(): string {
    return common(RENEWAL_COST);
  }
  isFinished({ status, endTime }: HouseTask): boolean {
    return (
      status === TaskStatus.finished || (status === TaskStatus.running && svrTmModel.serverTime >= endTime)
    );
  }
  /** The duration in seconds. Housekeepers and the level of the house shorten it. */
  durationOf({ time }: HomeTaskRow): number {
    const bonus = Math.max(0, wedDinnerModel.getTotalExp(SHORTER_TASKS));
    return time * HOUR - bonus - Math.max(0, marriageTeQuanModel.getTeQuanCdTime());
  }

  // ---- goddesses on their way ----

  private get running(): readonly HouseTask[] {
    return this.tasks.filter(({ status }) => status === TaskStatus.running);
  }
  get hasTravelGodIds(): number[] {
    return this.running.flatMap(({ gods }) => gods);
  }
  /** Whether a goddess is on a task or a journey. */
  isAway(godId: number): boolean {
    return this.hasTravelGodIds.includes(godId) || goddessAsks.journeyEnd(godId) > 0;
  }
  getGodEndTime(godId: number): number {
    const task = this.running.find(({ gods }) => gods.includes(godId));
    return task?.endTime ?? goddessAsks.journeyEnd(godId);
  }

  // ---- the choice for a task ----

  getSelectGods(qualities: readonly number[], types: readonly number[]): TaskPlace[] {
    return qualities.map((quality, i) => ({
      quality,
      godType: types[i] || 0,
      selectVo: this.selectGods[i] ?? null,
    }));
  }
  /** Fills all places anew: those with the highest requirements first, and each with the weakest goddess who fits. */
  setOneKey(roster: readonly GoddessRow[], qualities: readonly number[], types: readonly number[]): void {
    const free = roster.filter(({ id }) => !this.isAway(id)).sort((a, b) => a.quality - b.quality);
    const places = this.getSelectGods(qualities, types);
    const order = [...places.keys()].sort((a, b) => {
      const [one, two] = [places[a]!, places[b]!];
      return Number(!one.godType) - Number(!two.godType) || two.quality - one.quality;
    });
    this.selectGods = places.map(() => null);
    for (const at of order) {
      const found = free.findIndex((god) => fits(god, places[at]!));
      if (found >= 0) this.selectGods[at] = free.splice(found, 1)[0]!;
    }
    observer.post(TASK_PLACES_CHANGED);
  }

  // ---- messages ----

  n_9127({ tasks, accepted, limit }: Msg<9127>): void {
    this.tasks = tasks ?? [];
    this.takeTaskCount = accepted;
    this.limit = limit;
    observer.post(HOUSE_TASKS_CHANGED);
  }
  n_9129({ task, accepted }: Msg<9129>): void {
    this.takeTaskCount = accepted;
    if (task) this.tasks = this.tasks.map((old) => (old.taskId === task.taskId ? task : old));
    observer.post(HOUSE_TASKS_CHANGED);
  }
  n_9131({ tasks, rewards }: Msg<9131>): void {
    this.tasks = tasks ?? [];
    showGains(rewards);
    observer.post(HOUSE_TASKS_CHANGED);
  }
  n_9133({ tasks }: Msg<9133>): void {
    this.tasks = tasks ?? [];
    observer.post(HOUSE_TASKS_RENEWED);
  }
}

export const wedTaskModel = new WedTaskModel();
/** The row of a task; `undefined` if the tables don't have it any more. */
export const rowOf = ({ taskId }: HouseTask): HomeTaskRow | undefined => config.marriageHomeTask.get(taskId);
