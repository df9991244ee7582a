/*
 * Holds the state of the sprint and decides when its button stands on the main screen. The state
 * is asked for when the map is ready and on each new day, and arrives in `n_11621`, which stores
 * it before `announce` posts the events. A module that unlocks later makes `checkUnlock` announce
 * the stored state again.
 */
import { Module } from '#core/jumps/modules';
import { netSender, observer } from '#pub';
import type { SprintInfo } from '#protocol/guide';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, MAP_READY, NEXT_DAY } from '#core/events';
import { BUTTON_ADD, BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { redMgr } from '#core/red/RedMgr';
import { commonNum } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { SPRINT_CHANGED } from '../events.ts';

/** The constants that hold the two goals. */
export const SprintGoal = { stages: 2056, days: 2057 } as const;
const RED = 396;

/** A reward for reaching one of two goals in time. */
export class SprintActivityModel extends BaseModel {
  /**
   * Stays `undefined` until the first message with content; the getters then give false.
   */
  vo: SprintInfo | undefined;
  /** Whether the module was unlocked at the last `announce`: the main screen ignores buttons of locked ones. */
  private wasOpen = false;

  constructor() {
    super();
    observer.once(MAP_READY, this.ask, this);
    observer.on(NEXT_DAY, this.ask, this);
    observer.on(CONDITIONS_CHANGED, this.checkUnlock, this);
  }
  override bindRedCheck(): void {
    redMgr.bindCheck(RED, [SPRINT_CHANGED], this.checkRed, this);
  }

  n_11621({ vo }: Msg<11621>): void {
    // A message without content leaves the last known state in place.
    if (!vo) return;
    this.vo = vo;
    this.announce(vo);
  }

  get isClaimed(): boolean {
    return this.vo?.takeState === 1;
  }
  get isMet(): boolean {
    const { vo } = this;
    // One goal is enough: stages or days.
    return !!vo && (vo.value2 >= commonNum(SprintGoal.stages) || vo.value >= commonNum(SprintGoal.days));
  }
  checkRed(): boolean {
    return ModuleOpenUtil.checkModuleOpenById(Module.sprintGoals) && !this.isClaimed && this.isMet;
  }

  private ask(): void {
    netSender.c_11620();
  }
  private checkUnlock(): void {
    // `announce` sets `wasOpen`, so further condition changes after the unlock don't announce
    // again.
    if (this.vo && !this.wasOpen && ModuleOpenUtil.checkModuleOpenById(Module.sprintGoals))
      this.announce(this.vo);
  }
  private announce({ endTime }: SprintInfo): void {
    // Milliseconds become whole seconds, rounded down: 2500 ms left give 2 and add the button, 900
    // ms give 0 and remove it. An `endTime` of 0 gives -1, which removes it too.
    const seconds = endTime > 0 ? Math.floor((endTime - svrTmModel.serverTime) / 1000) : -1;
    // Stored before the events go out, so a listener that leads back to `checkUnlock` finds the
    // new value.
    this.wasOpen = ModuleOpenUtil.checkModuleOpenById(Module.sprintGoals);
    observer.post(seconds > 0 && !this.isClaimed ? BUTTON_ADD : BUTTON_REMOVE, Module.sprintGoals);
    observer.post(SPRINT_CHANGED);
  }
}

export const sprintActModel = new SprintActivityModel();
