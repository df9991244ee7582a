import { qufuLanTxt } from '../text/lanTxt.ts';
import { StringUtil } from '../text/StringUtil.ts';
import { ZoneDate } from './ZoneDate.ts';

const HOUR = 3600;
const DAY = 86_400;

const pad = (value: number): string => String(value).padStart(2, '0');
/** A fraction is cut off, and such a number gets no leading zero. */
const padSeconds = (value: number): string =>
  Number.isInteger(value) ? pad(value) : String(Math.floor(value));

const partsOf = (seconds: number): { days: number; hours: number; minutes: number; seconds: number } => ({
  days: Math.floor(seconds / DAY),
  hours: Math.floor((seconds % DAY) / HOUR),
  minutes: Math.floor((seconds % HOUR) / 60),
  seconds: seconds % 60,
});

/** Formats durations in seconds and dates in milliseconds. */
export class DateUtil {
  static readonly PerDay_S = DAY;
  static readonly PerDay_MS = DAY * 1000;
  /** A common object: set it and read it within the same function. */
  static readonly ShareDate = new ZoneDate();
  static readonly WEEK: readonly string[] = [...'日一二三四五六'].map((day) => `星期${day}`);

  // Templates for durations. They are compared as texts, so all must be different.
  static readonly HMS = '{0}:{1}:{2}';
  static readonly HMS_0 = '{0}小时{1}分{2}秒';
  static readonly MS = '{0}:{1}';
  static readonly MS_0 = '{0}分{1}秒';
  static readonly Second = '{0}';
  static readonly Second_0 = '{0}秒';
  static readonly Second_1 = '({0}秒)';
  static readonly DayH = '{0}天{1}小时';
  static readonly DayHM = '{0}天{1}小时{2}分';
  static readonly DayHMS = '{0}天 {1}:{2}:{3}';
  static readonly DayHMS_1 = '{0}天{1}小时{2}分{3}秒';

  // Templates for dates: month, day, hours, minutes, seconds
  static readonly font_1 = '{0}月{1}日 {2}:{3}';
  // Year, month, day, hours, minutes, seconds, and {6} for morning or afternoon
  static readonly font_3 = '{0}-{1}-{2} {3}:{4}';
  static readonly font_5 = '{0}年{1}月{2}日 {3}:{4}';
  static readonly font_7 = '{0}-{1}-{2} {3}:{4}:{5}';
  static readonly font_8 = '{0}:{1}:{2}';
  static readonly font_10 = '{1}月{2}日 {3}:{4}:{5}';
  static readonly font_11 = '{0}/{1}/{2} {6}{3}:{4}';

  /** All units, beginning with the largest that isn't zero: "1天05小时03分20秒". */
  static getTimeStr(duration: number): string {
    const lan = qufuLanTxt;
    if (!(duration > 0)) return lan.k_54;
    const { days, hours, minutes, seconds } = partsOf(duration);
    let text = days > 0 ? days + lan.k_47 : '';
    if (hours > 0) text += hours < 10 ? pad(hours) + lan.k_48 : hours + lan.k_49;
    if (minutes === 0 && seconds === 0) text += lan.k_53;
    else text += pad(minutes) + lan.k_50 + (seconds > 0 ? padSeconds(seconds) + lan.k_51 : lan.k_52);
    return text.includes(lan.k_55) ? text.slice(-6) : text;
  }

  /** Days, then hours, minutes and seconds, fewer of them the higher the type (0 to 3). */
  static getTypeTimeByStr(duration: number, type = 0): string {
    if (!(duration >= 0)) return '';
    const { days, hours, minutes, seconds } = partsOf(duration);
    let text = days + qufuLanTxt.k_47;
    if (type <= 2) text += pad(hours) + qufuLanTxt.k_48;
    if (type <= 1) text += pad(minutes) + qufuLanTxt.k_50;
    if (type <= 0) text += padSeconds(seconds) + qufuLanTxt.k_51;
    return text;
  }

  /** Whole days, or whole hours if it is less than a day, or the words for "less than an hour". */
  static getTypeTimeByStr2(duration: number, type = 0): string {
    if (!(duration >= 0)) return '';
    const { days, hours } = partsOf(duration);
    if (days > 0) return days + qufuLanTxt.k_47;
    if (type > 2) return '';
    return hours > 0 ? hours + qufuLanTxt.k_49 : qufuLanTxt.k_56;
  }

  /** Minutes and seconds of the hour, or with type 1 the seconds alone. */
  static getTypeTimeByStr3(duration: number, type = 0): string {
    if (!(duration >= 0)) return '';
    const { minutes, seconds } = partsOf(duration);
    return (
      (type <= 0 ? pad(minutes) + qufuLanTxt.k_50 : '') +
      (type <= 1 ? padSeconds(seconds) + qufuLanTxt.k_51 : '')
    );
  }

  /** The two largest units, as countdowns show them. `showMinute` keeps a zero minute before the seconds. */
  static getTmStr(duration: number, showMinute = false): string {
    if (!(Math.trunc(duration) >= 0)) return '';
    const { days, hours, minutes, seconds } = partsOf(Math.trunc(duration));
    const { k_47: day, k_48: hour, k_50: minute, k_51: second } = qufuLanTxt;
    if (days > 0) return days + day + hours + hour;
    if (hours > 0) return hours + hour + minutes + minute;
    if (minutes > 0 || showMinute) return minutes + minute + seconds + second;
    return seconds + second;
  }

  /** "100:05:09": days are counted as hours. */
  static getTimeStrHMS(duration: number): string {
    const whole = Math.max(0, Math.trunc(duration) || 0);
    const { minutes, seconds } = partsOf(whole);
    return `${pad(Math.floor(whole / HOUR))}:${pad(minutes)}:${pad(seconds)}`;
  }

  /** Formats a duration by one of the templates. With any other text the format depends on the length. */
  static getTimeStrByFormat(duration: number, template: string = DateUtil.HMS): string {
    const whole = Math.trunc(duration);
    if (!(whole >= 0)) return '';
    const { days, hours, minutes, seconds } = partsOf(whole);
    const fill = (text: string, ...values: unknown[]): string => StringUtil.substitute(text, values);
    switch (template) {
      case DateUtil.HMS:
      case DateUtil.HMS_0:
        return fill(template, Math.floor(whole / HOUR), pad(minutes), pad(seconds));
      case DateUtil.MS:
      case DateUtil.MS_0:
        return fill(template, Math.floor(whole / 60), pad(seconds));
      case DateUtil.Second:
      case DateUtil.Second_0:
      case DateUtil.Second_1:
        return fill(template, whole);
      case DateUtil.DayH:
      case DateUtil.DayHM:
      case DateUtil.DayHMS:
      case DateUtil.DayHMS_1:
        return fill(template, days, pad(hours), pad(minutes), pad(seconds));
    }
    if (days > 0) return fill(DateUtil.DayHMS_1, days, pad(hours), pad(minutes), pad(seconds));
    if (hours > 0) return fill(DateUtil.HMS, hours, pad(minutes), pad(seconds));
    return minutes > 0 ? fill(DateUtil.MS, minutes, pad(seconds)) : fill(DateUtil.Second_0, seconds);
  }

  /** Month, day and time of a moment; with type 1 hours, minutes and seconds alone. */
  static getTimeStrMDHM(time: number, template: string = DateUtil.font_1, type = 0): string {
    const { month, date, hours, minutes, seconds } = this.read(time);
    const clock = [pad(hours), pad(minutes), pad(seconds)];
    return StringUtil.substitute(template, type === 1 ? clock : [pad(month), pad(date), ...clock]);
  }

  /** Year, month, day and time of a moment. */
  static getTimeStrYMDHM(time: number, template: string = DateUtil.font_3): string {
    const { year, month, date, hours, minutes, seconds } = this.read(time);
    const rest = [pad(minutes), pad(seconds)];
    if (template !== DateUtil.font_11) {
      return StringUtil.substitute(template, [year, month, date, pad(hours), ...rest]);
    }
    const half = hours < 12 ? qufuLanTxt.k_128 : qufuLanTxt.k_129;
    return StringUtil.substitute(template, [year, month, date, hours % 12 || 12, ...rest, half]);
  }

  /** Fills {Y}, {M}, {D}, {W}, {H}, {MI} and {S}. */
  static getTimeStrByYMD(time: number, template: string): string {
    const { year, month, date, day, hours, minutes, seconds } = this.read(time);
    const tokens: Record<string, string | number> = {
      Y: year,
      M: month,
      D: date,
      W: DateUtil.WEEK[day]!,
      H: pad(hours),
      MI: pad(minutes),
      S: pad(seconds),
    };
    return template.replace(/\{(Y|M|D|W|H|MI|S)\}/g, (_, token: string) => String(tokens[token]));
  }

  /** Reads "2024-5-1 08:30:00", "5-1 08:30" or "5-1". What the text doesn't say is taken from `base`. */
  static getTimeByString(base: number, text: string): number {
    const date = DateUtil.ShareDate;
    date.setTime(base);
    const [days = '', clock, ...more] = text.split(' ');
    const [one, two, three] = days.split('-').map(Number);
    // Month and day are set together: on 31 January, a change of the month to February alone would lead into March.
    if (three !== undefined) date.setFullYear(one!, two! - 1, three);
    else if (two !== undefined) date.setMonth(one! - 1, two);
    if (clock && !more.length) {
      const [hours, minutes, seconds] = clock.split(':').map(Number);
      if (seconds !== undefined) date.setHours(hours!, minutes!, seconds);
      else if (minutes !== undefined) date.setHours(hours!, minutes);
    }
    return date.getTime();
  }

  static getStartTime(time: number): number {
    DateUtil.ShareDate.setTime(time);
    return DateUtil.ShareDate.setHours(0, 0, 0, 0);
  }

  /** The last millisecond of the day. */
  static getEndTime(time: number): number {
    DateUtil.ShareDate.setTime(time);
    return DateUtil.ShareDate.setHours(23, 59, 59, 999);
  }

  /** The number of midnights between two moments, in any order. */
  static passDay(one: number, two: number): number {
    return Math.abs(this.getStartTime(one) - this.getStartTime(two)) / DateUtil.PerDay_MS;
  }

  private static read(time: number) {
    const date = DateUtil.ShareDate;
    date.setTime(time);
    return {
      year: date.getFullYear(),
      month: date.getMonth() + 1,
      date: date.getDate(),
      day: date.getDay(),
      hours: date.getHours(),
      minutes: date.getMinutes(),
      seconds: date.getSeconds(),
    };
  }
}
