import { Module } from '#core/jumps/modules';
import { loopMgr, netSender, observer, purchase } from '#pub';
import type { BayInfo, BayPersonal, BayShip, BayVoyage, BoatTask } from '#protocol/treasureBay';
import type { Msg } from '#protocol/wire';
import { SKILL_CHANGED } from '#common/events';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ABYSS_BOSS_CHANGED } from '#module/abyssBoss/events';
import { WORLD_BOSSES_CHANGED } from '#module/boss/events';
import { FORGE_CHANGED } from '#module/forge/events';
import { SECRET_CHANGED } from '#module/godbook/events';
import { GODDESS_ADDED, GODDESS_STAR } from '#module/goddess/events';
import { HOUSE_FURNISHED } from '#module/house/events';
import { PEERAGE_CHANGED } from '#module/nobility/events';
import {
  BAY_LOGS_ARRIVED,
  BAY_PERSONAL_CHANGED,
  BAY_PREY_CHANGED,
  BAY_RANKS_ARRIVED,
  BAY_RESERVATION_CHANGED,
  BAY_SHELL_FIRED,
  BAY_SHIPS_CHANGED,
  BAY_VIEW_CHANGED,
  BAY_VOYAGE_ARRIVED,
  BAY_VOYAGE_ENDED,
  BOAT_STEP_DONE,
  BOAT_TASK_CHANGED,
} from './events.ts';
import { pointRewards } from './rewards.ts';
import { BayItem, BayRed, type BoatTaskRow } from './tables.ts';

/** For each type of repair stage, the event after which its progress may have changed. */
const PROGRESS: Readonly<Record<number, number>> = {
  1: WORLD_BOSSES_CHANGED,
  2: GODDESS_ADDED,
  3: FORGE_CHANGED,
  4: ABYSS_BOSS_CHANGED,
  5: PEERAGE_CHANGED,
  6: SKILL_CHANGED,
  7: SECRET_CHANGED,
  8: BOAT_STEP_DONE,
  9: HOUSE_FURNISHED,
  10: GODDESS_STAR,
};
/** The server needs a moment to notice that a repair is done. */
const AFTER_REPAIR_MS = 1500;
const CLAIMED = 1;

/** The lasting buff for finishing a target of the repair. */
export interface BoatBuff {
  readonly buffId: number;
  /** The stage that earns the buff. */
  readonly stage: number;
  /** Whether the player has it. */
  act: boolean;
}

/** The bay where guilds send out their merchant ships, and the repair of the treasure ship. */
export class TreasureBayModel extends BaseModel {
  isOpen = false;
  viewInfo: BayInfo | null = null;
  personalInfo: BayPersonal | null = null;
  /** Today's ships of the player's guild. */
  ownShips: readonly BayShip[] = [];
  /** Ships of other guilds that the player can plunder. */
  preyShips: readonly BayShip[] = [];
  reservationShips: readonly BayShip[] = [];
  reservationCount = 0;
  /** The last voyage that has ended. */
  endInfo: BayVoyage | null = null;
  /** Whether the player still has to see the result of that voyage. */
  isEndNew = false;
  treasureTaskInfo: BoatTask | null = null;
  /** A red dot while the repair hasn't begun and the player hasn't looked at it. */
  private _treasureTaskTipsRed = false;
  /** Whether the player has looked at the repair since his login. */
  private isTaskSeen = false;
  private _taskBuffs: Record<number, BoatBuff> | undefined;
  /** The last frame in which a change led to a request for the task. */
  private askedIn = -1;

  constructor() {
    super();
    for (const id of [BayItem.plunder, BayItem.ownPoints])
      userModel.onCurrency(id, () => observer.post(BAY_PERSONAL_CHANGED));
  }

  override bindRedCheck(): void {
    redMgr.bindCheck(
      BayRed.bay,
      [BAY_VIEW_CHANGED, BAY_PERSONAL_CHANGED, CONDITIONS_CHANGED],
      () => ModuleOpenUtil.checkModuleOpenById(Module.treasureBay) && this.isCanGetRwd(),
    );
    redMgr.bindCheck(BayRed.boat, [BOAT_TASK_CHANGED, CONDITIONS_CHANGED], () =>
      this.checkTreasureBayTaskRed(),
    );
  }

  // ---- the bay ----

  get isSailing(): boolean {
    return !!this.viewInfo?.escort?.status;
  }
  hasClaimed(rewardId: number): boolean {
    return !!this.viewInfo?.grades?.some(({ gradeId, state }) => gradeId === rewardId && state === CLAIMED);
  }
  isCanGetRwd(): boolean {
    const points = itemModel.getCountById(BayItem.ownPoints);
    return (
      !!this.viewInfo && pointRewards().some(({ id, range }) => !this.hasClaimed(id) && points >= +range)
    );
  }
  reservationRequest(op: number, slot: number): void {
    purchase(8817).c_8836(op, slot);
  }

  n_8809({ info, isOpen }: Msg<8809>): void {
    this.viewInfo = info;
    this.isOpen = !!isOpen;
    observer.post(BAY_VIEW_CHANGED);
  }
  n_8811({ ships }: Msg<8811>): void {
    this.ownShips = ships ?? [];
    observer.post(BAY_SHIPS_CHANGED, this.ownShips);
  }
  n_8814({ ships }: Msg<8814>): void {
    this.preyShips = ships ?? [];
    observer.post(BAY_PREY_CHANGED, this.preyShips);
  }
  n_8815({ info }: Msg<8815>): void {
    this.personalInfo = info;
    observer.post(BAY_PERSONAL_CHANGED);
  }
  n_8817({ ships, count }: Msg<8817>): void {
    this.reservationShips = ships ?? [];
    this.reservationCount = count;
    observer.post(BAY_SHIPS_CHANGED, this.ownShips);
    observer.post(BAY_RESERVATION_CHANGED);
  }
  n_8818({ familyId }: Msg<8818>): void {
    observer.post(BAY_SHELL_FIRED, familyId);
  }
  n_8831({ voyage }: Msg<8831>): void {
    this.endInfo = voyage;
    this.isEndNew = true;
    observer.post(BAY_VOYAGE_ENDED);
  }
  n_8832({ voyage }: Msg<8832>): void {
    observer.post(BAY_VOYAGE_ARRIVED, voyage);
  }
  n_8846(logs: Msg<8846>): void {
    observer.post(BAY_LOGS_ARRIVED, logs);
  }
  n_8847(ranks: Msg<8847>): void {
    observer.post(BAY_RANKS_ARRIVED, ranks);
  }

  // ---- the repair of the treasure ship ----

  n_8844({ task }: Msg<8844>): void {
    this.treasureTaskInfo = task;
    this._treasureTaskTipsRed = !this.isTaskSeen && this.isTaskUntouched;
    this.updateTaskBuffs();
    this.infoChangeAddEvent();
    observer.post(BOAT_TASK_CHANGED);
  }

  /** The stage that is being worked on. */
  get taskRow(): BoatTaskRow | undefined {
    const { curTarget, curStage } = this.treasureTaskInfo ?? {};
    return config.boatTask.list.find(
      ({ target, stage }) => target === (curTarget || 1) && stage === (curStage || 1),
    );
  }
  checkIsCompelete(): boolean {
    return !!this.treasureTaskInfo?.allFinish;
  }
  get isRepaired(): boolean {
    const task = this.treasureTaskInfo;
    return !!task?.repairStart && svrTmModel.serverTime >= task.recordTime;
  }
  /** Whether the whole repair is still at its very beginning. */
  get isTaskUntouched(): boolean {
    const { curTarget = 0, curStage = 0, taskProgress, repairStart } = this.treasureTaskInfo ?? {};
    return curTarget < 2 && curStage < 2 && !taskProgress && !repairStart && !this.checkIsCompelete();
  }
  noteTaskSeen(): void {
    this.isTaskSeen = true;
    if (!this._treasureTaskTipsRed) return;
    this._treasureTaskTipsRed = false;
    observer.post(BOAT_TASK_CHANGED);
  }

  checkTreasureBayTaskRed(): boolean {
    const task = this.treasureTaskInfo;
    const row = this.taskRow;
    if (!ModuleOpenUtil.checkModuleOpenById(Module.boatRepair) || !row || !task || task.allFinish)
      return false;
    if (task.repairStart) return this.isRepaired;
    return this._treasureTaskTipsRed || task.taskProgress >= row.condition2;
  }

  initTaskBuffs(): void {
    this._taskBuffs ??= Object.fromEntries(
      config.boatTask.list.flatMap(({ target, stage, buffId }) =>
        buffId ? [[target, { buffId, stage, act: false }]] : [],
      ),
    );
  }
  updateTaskBuffs(): void {
    this.initTaskBuffs();
    for (const [target, buff] of Object.entries(this._taskBuffs!))
      buff.act = this.hasBuff(+target, buff.stage);
  }
  /** The buffs of the repair, by target. */
  getTaskBuffs(): Readonly<Record<number, BoatBuff>> {
    this.updateTaskBuffs();
    return this._taskBuffs!;
  }
  private hasBuff(target: number, stage: number): boolean {
    const task = this.treasureTaskInfo;
    if (!task) return false;
    const { allFinish, curTarget, curStage } = task;
    if (allFinish || curTarget > target) return true;
    return curTarget === target && (curStage > stage || (curStage === stage && this.isRepaired));
  }

  /** Requests the task again whenever its progress may have changed, and once the running repair is done. */
  infoChangeAddEvent(): void {
    this.removeEvents();
    const task = this.treasureTaskInfo;
    const row = this.taskRow;
    if (!task || !row || task.allFinish) return;
    const event = PROGRESS[row.type];
    if (task.taskProgress < row.condition2) {
      if (event) observer.on(event, this.taskMayMove, this);
      return;
    }
    const left = task.recordTime - svrTmModel.serverTime;
    if (left > 0) this.reqTaskInfo(true, left + AFTER_REPAIR_MS);
  }
  removeEvents(): void {
    for (const event of Object.values(PROGRESS)) observer.off(event, this.taskMayMove, this);
  }
  /** One request is enough for all changes of a frame. */
  private taskMayMove(): void {
    if (this.askedIn === loopMgr.curFrame) return;
    this.askedIn = loopMgr.curFrame;
    this.reqTaskInfo();
  }
  reqTaskInfo(isDelayed = false, delay = 0): void {
    if (isDelayed) loopMgr.once(this.askTask, this, delay);
    else this.askTask();
  }
  private askTask(): void {
    netSender.c_8841();
  }
}

export const treasureBayModel = new TreasureBayModel();
