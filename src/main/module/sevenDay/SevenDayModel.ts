import { netSender, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { DataTable } from '#common/activity/records/DataTable';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { LEVEL_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { BUTTONS_CHANGED, buttonTraits } from '#core/mainScreen/buttons';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { SEVEN_GOALS_CHANGED, SEVEN_SHOP_CHANGED, SEVEN_SHOP_SEEN } from './events.ts';
import { GroupSevenDayGoal, type SevenDayEvent, TypeSevenDayGoal, TypeSevenDayShop } from './records.ts';
import type { SevenRewardRow } from './tables.ts';

export const SEVEN_DAYS = 124;
const RED = 133;
const DAYS = 7;

/** The seven-day goals of a new player. */
export class SevenDayModel extends BaseModel implements SevenDayEvent {
  /** 1 to 7; less while the event doesn't run. */
  day = 0;
  endTime = 0;
  totalOnlineMinutes = 0;
  /** How far the progress track is filled. */
  finishNum = 0;
  /** The player has seen the opening show. */
  isOpened = true;
  private rewardedIds: readonly number[] = [];
  private groups: readonly GroupSevenDayGoal[] | null = null;
  private readonly goals = new DataTable<TypeSevenDayGoal>('SevenDayGoal');
  private readonly shops = new DataTable<TypeSevenDayShop>('SevenDayShop');

  override bindRedCheck(): void {
    const triggers = [SEVEN_GOALS_CHANGED, SEVEN_SHOP_CHANGED, SEVEN_SHOP_SEEN, LEVEL_CHANGED];
    redMgr.bindCheck(RED, triggers, this.checkRed, this);
  }
  /** Goods that the player has seen don't call him again. */
  private checkRed(): boolean {
    if (!this.isRunning || !ModuleOpenUtil.checkModuleOpenById(SEVEN_DAYS)) return false;
    const today = this.taskGroup[this.day - 1];
    return (
      this.taskGroup.some((group) => group.getTaskRed()) ||
      this.getSevenGoalsRwdCfgs().some((row) => this.getProgressState(row) === 1) ||
      (!!today && !today.loginHandle && today.getShopRed())
    );
  }

  get isRunning(): boolean {
    return this.day > 0 && svrTmModel.serverTime < this.endTime;
  }

  // ---- records ----

  /** The days in their order. */
  get taskGroup(): readonly GroupSevenDayGoal[] {
    if (this.groups) return this.groups;
    const groups = Array.from({ length: DAYS }, (_, i) => new GroupSevenDayGoal(i + 1, this));
    for (const row of config.sevenGoals?.list ?? []) {
      const goal = new TypeSevenDayGoal(row, this);
      this.goals.insert(row.id, goal);
      groups[row.days - 1]?.add(goal);
    }
    for (const row of config.sevenGoalsShop?.list ?? [])
      this.shops.insert(row.id, new TypeSevenDayShop(row, this));
    return (this.groups = groups);
  }
  get shopTable(): DataTable<TypeSevenDayShop> {
    return this.taskGroup && this.shops;
  }

  getSevenGoalsRwdCfgs(): readonly SevenRewardRow[] {
    return config.sevenGoalsRwd?.list ?? [];
  }
  /** 0 not reached, 1 to claim, 2 claimed. */
  getProgressState({ id, num }: SevenRewardRow): 0 | 1 | 2 {
    if (this.rewardedIds.includes(id)) return 2;
    return this.finishNum >= num ? 1 : 0;
  }

  // ---- messages ----

  requestSvrInfo(): void {
    netSender.c_5100();
  }

  n_5101({ day, endTime, isOpened, totalOnlineMinutes, finishNum, rewardedIds }: Msg<5101>): void {
    const today = day === this.day ? undefined : this.taskGroup[day - 1];
    if (today) today.loginHandle = false;
    Object.assign(this, { day, endTime, totalOnlineMinutes, finishNum, rewardedIds, isOpened: !!isOpened });
    observer.post(SEVEN_GOALS_CHANGED);
    observer.post(BUTTONS_CHANGED);
  }
  n_5103({ goals }: Msg<5103>): void {
    const { taskGroup } = this;
    for (const info of goals ?? []) if (taskGroup) this.goals.find(info.id)?.setServerInfo(info);
    observer.post(SEVEN_GOALS_CHANGED);
  }
  n_5109({ shops }: Msg<5109>): void {
    for (const info of shops ?? []) this.shopTable.find(info.id)?.setServerInfo(info);
    observer.post(SEVEN_SHOP_CHANGED);
  }
}

export const sevenDayModel = new SevenDayModel();
linkModel.linkChecks.add(SEVEN_DAYS, () => sevenDayModel.isRunning);
buttonTraits.add(SEVEN_DAYS, { shows: () => sevenDayModel.isRunning });
