import { Module } from '#core/jumps/modules';
import { DateUtil, lanTxt, loopMgr, observer } from '#pub';
import type { TeacherRelation, TeacherTaskState, TeacherWallEntry } from '#protocol/teacher';
import type { Msg } from '#protocol/wire';
import { msgModel } from '#common/notices/MsgModel';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED } from '#core/events';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { commonNum, config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { SECOND } from '#core/time/durations';
import { ui } from '#core/views/UIMgr';
import { dressupModel } from '#module/dress/DressupModel';
import { LITTLE_TIP_ADD, LITTLE_TIP_REMOVE } from '#module/main/events';
import {
  TEACHER_MASTER_CHANGED,
  TEACHER_PROGRESS_CHANGED,
  TEACHER_RECORDS_CHANGED,
  TEACHER_STATE_CHANGED,
  TEACHER_TASKS_CHANGED,
  TEACHER_WALL_CHANGED,
} from './events.ts';
import { TeacherConst, type TeacherTaskRow } from './tables.ts';

export const APPLICATION_TIP = 20;
export const TeacherRed = { all: 341, tasks: 346, pair: 347, wall: 348, relation: 349 } as const;
export const Side = { pupil: 1, master: 2 } as const;
export const Relation = { none: 0, hasMaster: 1, hasPupils: 2 } as const;
export const Status = { unreached: 0, claimed: 1, claimable: 2 } as const;

const secondsUntil = (time: number): number =>
  Math.max(0, Math.ceil((time - svrTmModel.serverTime) / SECOND));

/** The status of a milestone for one side of a pair, whose tasks are counted in `count`. */
export function statusOf({ recList }: TeacherRelation, count: number, id: number, need: number): number {
  if (recList.includes(id)) return Status.claimed;
  return count >= need ? Status.claimable : Status.unreached;
}
const pairStatus = (pair: TeacherRelation, id: number, need: number): number =>
  statusOf(pair, Math.min(pair.masterTaskNum, pair.pupilTaskNum), id, need);

/** The player's master or apprentices, their tasks, and the wall on which masters look for apprentices. */
export class TeacherModel extends BaseModel {
  stateKey = 0;
  state: number = Relation.none;
  prvState: number = Relation.none;
  master: TeacherRelation | null = null;
  pupils: readonly TeacherRelation[] = [];
  otherPupils: readonly TeacherRelation[] = [];
  masterInfos: readonly TeacherWallEntry[] = [];
  /** Seconds until a master may call for apprentices in the chat again. */
  chatReleaseCd = 0;
  /** Seconds until the wall may be refreshed again. */
  refushNum = 0;
  /** Whether the player hasn't opened the wall yet. */
  firstTeacherWallRed = true;
  /** Whether the player hasn't closed the wall yet. */
  firstWallRed = true;
  private tasks: readonly TeacherTaskState[] = [];
  /** When the player may begin a new relation, after one has ended. */
  private waitUntil = 0;
  private nextCallAt = 0;
  private nextRefreshAt = 0;
  /** Whether the player's own notice is on the wall. */
  private onWall = false;
  /** When the player may put a notice on the wall again. */
  private wallCdTime = 0;

  override bindRedCheck(): void {
    const changes = [CONDITIONS_CHANGED, TEACHER_STATE_CHANGED, TEACHER_MASTER_CHANGED];
    redMgr.bindCheck(TeacherRed.tasks, [...changes, TEACHER_TASKS_CHANGED], () => this.hasTaskToClaim());
    redMgr.bindCheck(
      TeacherRed.pair,
      [...changes, TEACHER_PROGRESS_CHANGED, TEACHER_RECORDS_CHANGED],
      (playerId?: number) => this.getMasterAllRateRed(playerId),
    );
    redMgr.bindCheck(TeacherRed.wall, [...changes, TEACHER_WALL_CHANGED], () => this.wallHasNews());
    redMgr.bindCheck(TeacherRed.relation, [TeacherRed.tasks, TeacherRed.pair]);
    redMgr.bindCheck(TeacherRed.all, [TeacherRed.relation, TeacherRed.wall]);
  }
  private get isOpen(): boolean {
    return ModuleOpenUtil.checkModuleOpenById(Module.teacher);
  }

  // ---- the pairs ----

  get hasMaster(): boolean {
    return this.stateKey === Side.pupil && !!this.master;
  }
  get isFull(): boolean {
    return this.pupils.length >= commonNum(TeacherConst.mostPupils);
  }

  /** For a master his apprentices; for an apprentice himself, and then the other apprentices of his master. */
  getPupilInfos(): readonly TeacherRelation[] {
    if (this.stateKey === Side.master) return this.pupils;
    if (!this.master || !this.hasMaster) return [];
    const { head, headFrame } = dressupModel;
    const headInfo = { head, headFrame, name: userModel.name, power: userModel.combat };
    return [{ ...this.master, playerId: userModel.playerid, headInfo, surface: null }, ...this.otherPupils];
  }
  private pairOf(id: number): TeacherRelation | undefined {
    return this.getPupilInfos().find(({ playerId }) => playerId === id);
  }
  /** Whether the player belongs to this pair. An apprentice also sees those of his master's other apprentices. */
  isOwnPair({ playerId }: { readonly playerId: number }): boolean {
    return this.state !== Relation.hasMaster || playerId === userModel.playerid;
  }
  checkStudentOver(playerId: number): boolean {
    return !!this.pairOf(playerId)?.over;
  }

  getMasterAllRateRed(playerId = 0): boolean {
    if (!this.isOpen || this.state === Relation.none) return false;
    if (playerId) return this.getMasterRateRed(playerId);
    if (this.state === Relation.hasPupils) return this.pupils.some((pair) => this.getRateRwdRed(pair));
    return this.getMasterRateRed(userModel.playerid);
  }
  getMasterRateRed(playerId: number): boolean {
    const pair = this.pairOf(playerId);
    return !!pair && this.getRateRwdRed(pair);
  }
  getRateRwdRed(pair: TeacherRelation): boolean {
    return config.teacherRateReward.list.some(
      ({ id, need }) => pairStatus(pair, id, need) === Status.claimable,
    );
  }
  getTeacherRwdStatus(id: number): number {
    const row = config.teacherRateReward.get(id);
    return row && this.master ? pairStatus(this.master, id, row.need) : Status.unreached;
  }

  /** Returns true while the player has to wait after the end of a relation, and shows a toast with the time. */
  getStudentAutoTime(side: number): boolean {
    const left = secondsUntil(this.waitUntil);
    if (!left) return false;
    const text = side === Side.master ? lanTxt.teacherMasterWaits : lanTxt.teacherPupilWaits;
    ui.showMsg(text, [DateUtil.getTmStr(left)]);
    return true;
  }

  n_10900({ stateKey, master, pupils, otherPupils, waitUntil }: Msg<10900>): void {
    const isOther = stateKey !== this.stateKey || master?.playerId !== this.master?.playerId;
    const before = this.pupils.length;
    this.stateKey = stateKey;
    this.master = master;
    this.waitUntil = waitUntil;
    this.pupils = pupils ?? [];
    this.otherPupils = otherPupils ?? [];
    const withPupils = stateKey === Side.master && this.pupils.length ? Relation.hasPupils : Relation.none;
    const state = this.hasMaster ? Relation.hasMaster : withPupils;
    const hasChanged = isOther || state !== this.state || before !== this.pupils.length;
    // A second apprentice changes nothing in `state`, but `prvState` must no longer say that the player is alone.
    if (hasChanged) [this.prvState, this.state] = [this.state, state];
    observer.post(hasChanged ? TEACHER_STATE_CHANGED : TEACHER_RECORDS_CHANGED);
    if (isOther) observer.post(TEACHER_MASTER_CHANGED);
  }
  n_10909({ relations }: Msg<10909>): void {
    const latest = (pair: TeacherRelation): TeacherRelation =>
      relations?.find(({ playerId }) => playerId === pair.playerId) ?? pair;
    this.master &&= latest(this.master);
    this.pupils = this.pupils.map(latest);
    this.otherPupils = this.otherPupils.map(latest);
    observer.post(TEACHER_PROGRESS_CHANGED);
  }
  n_10906({ applications }: Msg<10906>): void {
    observer.post(LITTLE_TIP_REMOVE, APPLICATION_TIP);
    for (const application of applications ?? []) observer.post(LITTLE_TIP_ADD, APPLICATION_TIP, application);
  }

  // ---- daily tasks ----

  getDailyTaskInfo(taskId: number): TeacherTaskState | undefined {
    return this.tasks.find(({ id }) => id === taskId);
  }
  taskStatus({ id, need }: TeacherTaskRow): number {
    const task = this.getDailyTaskInfo(id);
    if (task?.rec === 1) return Status.claimed;
    return task && task.num >= need ? Status.claimable : Status.unreached;
  }
  private hasTaskToClaim(): boolean {
    if (!this.isOpen || this.state === Relation.none) return false;
    return config.teacherTask.list.some((row) => this.taskStatus(row) === Status.claimable);
  }
  n_10902({ tasks }: Msg<10902>): void {
    this.tasks = tasks ?? [];
    observer.post(TEACHER_TASKS_CHANGED);
  }
  n_10905({ rewards }: Msg<10905>): void {
    msgModel.showModuleRwdTipsView(rewards);
  }

  // ---- the wall ----

  checkHasByWall(): boolean {
    return this.onWall;
  }
  getWallCdTime(): number {
    return this.wallCdTime > svrTmModel.serverTime ? this.wallCdTime : 0;
  }
  private wallHasNews(): boolean {
    if (!this.isOpen) return false;
    if (this.stateKey !== Side.master)
      return this.firstTeacherWallRed && !this.master && !!this.masterInfos.length;
    return this.firstWallRed && !this.isFull && !this.onWall && !this.getWallCdTime();
  }
  clearWallRed(flag: 'firstTeacherWallRed' | 'firstWallRed'): void {
    this[flag] = false;
    redMgr.resetRed(TeacherRed.wall);
  }
  n_10921({ masters, onWall, cdTime }: Msg<10921>): void {
    this.masterInfos = masters ?? [];
    this.onWall = !!onWall;
    this.wallCdTime = cdTime;
    observer.post(TEACHER_WALL_CHANGED);
  }

  // ---- cooldowns ----

  // Both follow the server's clock, because timers stop while the app sleeps.
  chatReacptNumChange(): void {
    this.nextCallAt = svrTmModel.serverTime + this.chatReleaseCd * SECOND;
    loopMgr.loop(this.countCall, this, SECOND);
  }
  refushNumChange(): void {
    this.nextRefreshAt = svrTmModel.serverTime + this.refushNum * SECOND;
    loopMgr.loop(this.countRefresh, this, SECOND);
  }
  private countCall(): void {
    this.chatReleaseCd = secondsUntil(this.nextCallAt);
    if (!this.chatReleaseCd) loopMgr.clear(this.countCall, this);
  }
  private countRefresh(): void {
    this.refushNum = secondsUntil(this.nextRefreshAt);
    if (!this.refushNum) loopMgr.clear(this.countRefresh, this);
  }
}

export const teacherModel = new TeacherModel();
