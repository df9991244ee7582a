import { DateUtil, lanTxt, qufuLanTxt, textOf } from '#pub';
import { svrTmModel } from './SvrTmModel.ts';

/** Days and weeks of the server's calendar; moments in milliseconds. */
export class TimeUtil {
  /** The given clock time on the day of `time`. */
  static getTodayStartTm(time: number, hour = 0, minute = 0, second = 0, ms = 0): number {
    DateUtil.ShareDate.setTime(time);
    return DateUtil.ShareDate.setHours(hour, minute, second, ms);
  }

  /** The beginning of the week's Monday. */
  static getWeekStartTm(time: number): number {
    const date = DateUtil.ShareDate;
    date.setTime(time);
    date.setDate(date.getDate() + 1 - (date.getDay() || 7));
    return date.setHours(0, 0, 0, 0);
  }

  /** Whether the server's time is between the two, both included. */
  static checkTmIsOpen(start: number, end: number): boolean {
    const now = svrTmModel.serverTime;
    return start <= now && now <= end;
  }

  /** The name of a weekday, 1 for Monday to 7. */
  static getWeekDayStringByWeek(day: number): string {
    if (day === 7) return lanTxt.k_2735;
    return day >= 1 && day < 7 ? textOf(qufuLanTxt, 92 + day) : '';
  }
}
