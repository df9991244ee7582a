import { lanTxt, StringUtil, textOf, ZoneDate } from '#pub';
import { svrTmModel } from '#core/time/SvrTmModel';
import { TimeUtil } from '#core/time/TimeUtil';

const MONDAY_TEXT = 731;

/** 1 for Monday to 7, on the server's calendar. */
export const weekdayOf = (time: number): number => new ZoneDate(time).getDay() || 7;
/** The name of a weekday from 1 for Monday. For Sunday, both 0 and 7 work. */
export const weekdayName = (day: number): string => textOf(lanTxt, MONDAY_TEXT + ((day + 6) % 7));

/** "930" as "09:30". */
export const getJieQuDes = (token: string): string => token.padStart(4, '0').replace(/(..)$/, ':$1');

function partsOf(rule: string): { days: number[]; hours: string[] } {
  const [days = [], hours = []] = rule.split(',').map((part) => part.split(':').filter(Boolean));
  return { days: days.map(Number), hours: hours.map(getJieQuDes) };
}

function todayAt(clockTime: string): number {
  const [hour, minute] = clockTime.split(':').map(Number);
  return TimeUtil.getTodayStartTm(svrTmModel.serverTime, hour, minute);
}

/** An opening rule in words. */
export function getLimitTime(rule: string): string {
  const { days, hours } = partsOf(rule);
  return StringUtil.substitute(lanTxt.k_104, days.map(weekdayName).join('、') + hours.join('-'));
}

/** "" while the task is open by its rule, else the opening times in words. */
export function checkTimes(rule: string): string {
  const { days, hours } = partsOf(rule);
  const [start, end] = hours.map(todayAt);
  const isDay = !days.length || days.includes(weekdayOf(svrTmModel.serverTime) % 7);
  const isHour = start === undefined || TimeUtil.checkTmIsOpen(start, end ?? Infinity);
  return isDay && isHour ? '' : getLimitTime(rule);
}
