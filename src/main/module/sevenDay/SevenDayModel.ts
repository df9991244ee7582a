import { RewardState } from '#core/items/rewardState';
import { Module } from '#core/jumps/modules';
import { getTimer } from '#engine';
import { loopMgr, netSender, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { DataTable } from '#activity/records/DataTable';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { LEVEL_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { BUTTONS_CHANGED, buttonTraits } from '#core/mainScreen/buttons';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { MINUTE } from '#core/time/durations';
import { SEVEN_GOALS_CHANGED, SEVEN_SHOP_CHANGED, SEVEN_SHOP_SEEN } from './events.ts';
import { GroupSevenDayGoal, type SevenDayEvent, TypeSevenDayGoal, TypeSevenDayShop } from './records.ts';
import type { SevenRewardRow } from './tables.ts';

const RED = 133;
const DAYS = 7;

/** The seven-day goals of a new player. */
export class SevenDayModel extends BaseModel implements SevenDayEvent {
  /** The present day of the event, 1 to 7. Less than 1 while the event doesn't run. */
  day = 0;
  endTime = 0;
  totalOnlineMinutes = 0;
  /** When the last of these minutes ended. */
  private minuteEndedAt = 0;
  /** The number of finished goals, which fills the progress track. */
  finishNum = 0;
  /** Whether the player has seen the opening animation. */
  isOpened = true;
  private rewardedIds: readonly number[] = [];
  private made: ReturnType<SevenDayModel['makeRecords']> | null = null;

  override bindRedCheck(): void {
    const triggers = [SEVEN_GOALS_CHANGED, SEVEN_SHOP_CHANGED, SEVEN_SHOP_SEEN, LEVEL_CHANGED];
    redMgr.bindCheck(RED, triggers, this.checkRed, this);
  }
  /** Goods that the player has seen cause no red dot. */
  private checkRed(): boolean {
    if (!this.isRunning || !ModuleOpenUtil.checkModuleOpenById(Module.sevenDay)) return false;
    const today = this.taskGroup[this.day - 1];
    return (
      this.taskGroup.some((group) => group.getTaskRed()) ||
      this.getSevenGoalsRwdCfgs().some((row) => this.getProgressState(row) === RewardState.ready) ||
      (!!today && !today.loginHandle && today.getShopRed())
    );
  }

  get isRunning(): boolean {
    return this.day > 0 && svrTmModel.serverTime < this.endTime;
  }

  // ---- records ----

  /** The records of the event, created from the tables on first use. */
  private get records() {
    return (this.made ??= this.makeRecords());
  }
  private makeRecords() {
    const groups = Array.from({ length: DAYS }, (_, i) => new GroupSevenDayGoal(i + 1, this));
    const goals = new DataTable<TypeSevenDayGoal>('SevenDayGoal');
    const shops = new DataTable<TypeSevenDayShop>('SevenDayShop');
    for (const row of config.sevenGoals?.list ?? []) {
      const goal = new TypeSevenDayGoal(row, this);
      goals.insert(row.id, goal);
      groups[row.days - 1]?.add(goal);
    }
    for (const row of config.sevenGoalsShop?.list ?? [])
      shops.insert(row.id, new TypeSevenDayShop(row, this));
    return { groups, goals, shops };
  }
  /** The days in their order. */
  get taskGroup(): readonly GroupSevenDayGoal[] {
    return this.records.groups;
  }
  get shopTable(): DataTable<TypeSevenDayShop> {
    return this.records.shops;
  }

  getSevenGoalsRwdCfgs(): readonly SevenRewardRow[] {
    return config.sevenGoalsRwd?.list ?? [];
  }
  /** One of `RewardState`. */
  getProgressState({ id, num }: SevenRewardRow): number {
    if (this.rewardedIds.includes(id)) return RewardState.claimed;
    return this.finishNum >= num ? RewardState.ready : RewardState.unmet;
  }

  // ---- messages ----

  requestSvrInfo(): void {
    netSender.c_5100();
  }

  n_5101({ day, endTime, isOpened, totalOnlineMinutes, finishNum, rewardedIds }: Msg<5101>): void {
    const today = day === this.day ? undefined : this.taskGroup[day - 1];
    if (today) today.loginHandle = false;
    Object.assign(this, { day, endTime, totalOnlineMinutes, finishNum, rewardedIds, isOpened: !!isOpened });
    this.minuteEndedAt = getTimer();
    if (day > 0) loopMgr.loop(this.minutePassed, this, MINUTE);
    else loopMgr.clear(this.minutePassed, this);
    observer.post(SEVEN_GOALS_CHANGED);
    observer.post(BUTTONS_CHANGED);
  }
  /**
   * The server doesn't tell when a goal for time in the game is reached. Timers stand still in the background, so one
   * call can stand for many minutes.
   */
  private minutePassed(): void {
    const minutes = Math.round((getTimer() - this.minuteEndedAt) / MINUTE);
    this.totalOnlineMinutes += minutes;
    this.minuteEndedAt += minutes * MINUTE;
    observer.post(SEVEN_GOALS_CHANGED);
  }
  n_5103({ goals }: Msg<5103>): void {
    for (const info of goals ?? []) this.records.goals.find(info.id)?.setServerInfo(info);
    observer.post(SEVEN_GOALS_CHANGED);
  }
  n_5109({ shops }: Msg<5109>): void {
    for (const info of shops ?? []) this.shopTable.find(info.id)?.setServerInfo(info);
    observer.post(SEVEN_SHOP_CHANGED);
  }
}

export const sevenDayModel = new SevenDayModel();
linkModel.linkChecks.add(Module.sevenDay, () => sevenDayModel.isRunning);
buttonTraits.add(Module.sevenDay, { shows: () => sevenDayModel.isRunning });
