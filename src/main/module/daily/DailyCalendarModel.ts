import { Module } from '#core/jumps/modules';
import { DateUtil } from '#pub';
import type { CalendarActivity } from '#protocol/daily';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { harbourAsks } from '#module/harbour/harbourAsks';
import { limitPlayModel } from '#module/limitPlay/LimitPlayModel';
import { dailyAsks } from './dailyAsks.ts';
import { weekdayOf } from './openingTimes.ts';
import type { CalendarRow } from './tables.ts';

export const WEEK = 7;
const GUILD_WAR = { module: Module.guildWar, crossModule: Module.crossGuildWar, limitedPlay: 2 } as const;

/** Which plays take place on which weekday, from 1 for Monday to 7. */
export class DailyCalendarModel extends BaseModel {
  readonly dayTimes = 86_400_000;
  waitInfos: readonly CalendarActivity[] = [];
  expireInfos: readonly CalendarActivity[] = [];

  n_5806({ waitInfos }: Msg<5806>): void {
    this.waitInfos = waitInfos ?? [];
  }
  n_5807({ expireInfos }: Msg<5807>): void {
    this.expireInfos = expireInfos ?? [];
  }

  /** The guild war is another module while it is fought between servers. */
  moduleOf({ param }: CalendarRow): number {
    const module = Number(param);
    return module === GUILD_WAR.module && harbourAsks.isCrossWar() ? GUILD_WAR.crossModule : module;
  }

  /** The plays of a weekday by their slot. */
  getCalendarNewInfo(weekday: number): Partial<Record<number, CalendarRow[]>> {
    const slots: Partial<Record<number, CalendarRow[]>> = {};
    for (const row of config.calendar.list)
      if (this.checkFourTypeOpen(weekday, row)) (slots[row.type] ??= []).push(row);
    return slots;
  }
  checkFourTypeOpen(weekday: number, row: CalendarRow | undefined): boolean {
    if (!row || !ModuleOpenUtil.checkModuleOpenById(this.moduleOf(row))) return false;
    const days =
      Number(row.param) === GUILD_WAR.module ? this.getKingTimeDays() : row.time.split(',').map(Number);
    return days.includes(weekday);
  }

  /** The weekday of the next guild war, if it lies within a week. */
  getKingTimeDays(): number[] {
    const time = harbourAsks.isCrossWar()
      ? dailyAsks.crossWarTime()
      : (limitPlayModel.getLimitByType(GUILD_WAR.limitedPlay)?.time ?? -1);
    return time < 0 ? [] : this.getShowIdxByTime1(time);
  }
  /** The weekday of a time that lies today or on one of the next six days. */
  getShowIdxByTime1(time: number): number[] {
    const ahead = (this.getTimeToZero(time) - this.getTimeToZero(svrTmModel.serverTime)) / this.dayTimes;
    return ahead >= 0 && ahead < WEEK ? [weekdayOf(time)] : [];
  }
  getTimeToZero(time: number): number {
    return DateUtil.getStartTime(time);
  }
}

export const calendarModel = new DailyCalendarModel();
