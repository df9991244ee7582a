import { DateUtil } from '#pub';
import { svrTmModel } from '#core/time/SvrTmModel';
import type { ActivityKey } from '../ActivityType.ts';
import { ActivityBaseCfg } from './ActivityBaseCfg.ts';

/** Reads a date of the server. A text without a date means today. 0 for an empty text. */
export function timeOfText(text: string | undefined): number {
  if (!text || text === '0') return 0;
  const second = Math.floor(svrTmModel.serverTime / 1000) * 1000;
  // `getTimeByString` splits at the space between date and time.
  return DateUtil.getTimeByString(second, text.includes('-') ? text : ` ${text}`);
}

/** The definition of a promotion. */
export class ActivityTimeOMSvrCfg extends ActivityBaseCfg {
  static override readonly CfgKey = 'activityTimerOM';
  declare readonly activityType: ActivityKey;
  /** The key of its panel. */
  declare readonly uiType?: string;
  /** The keys of its tables, joined by commas. The first one has the reward rows. */
  declare readonly activityExcel?: string;
  declare readonly activityName: string;
  declare readonly des?: string;
  declare readonly btnName?: string;
  declare readonly icon?: string;
  declare readonly enterIcon?: string;
  declare readonly mainTitle?: string;
  declare readonly activityStartTime?: string;
  declare readonly activityEndTime?: string;
  declare readonly activityRewardTime?: string;
  readonly moduleId: number = 0;
  /** An activity whose panel also shows this one's state. */
  readonly relationId: number = 0;
  readonly sortId: number = 0;
  readonly activityReset: number = 0;
  readonly version: number = 0;
  readonly serverOften: number = 0;
  private readonly times = { start: 0, active: 0, end: 0 };

  get startTime(): number {
    return (this.times.start ||= timeOfText(this.activityStartTime));
  }
  get activeTime(): number {
    return (this.times.active ||= timeOfText(this.activityEndTime));
  }
  get endTime(): number {
    return (this.times.end ||= timeOfText(this.activityRewardTime || this.activityEndTime));
  }
}
