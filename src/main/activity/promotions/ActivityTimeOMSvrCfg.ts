import { DateUtil } from '#pub';
import { svrTmModel } from '#core/time/SvrTmModel';
import type { ActivityKey } from '../ActivityType.ts';
import { ActivityBaseCfg } from './ActivityBaseCfg.ts';

/** A date as the server writes it; what it leaves out is today's. 0 for none. */
export function timeOfText(text: string | undefined): number {
  if (!text || text === '0') return 0;
  const second = Math.floor(svrTmModel.serverTime / 1000) * 1000;
  // A time of day alone has an empty date before it.
  return DateUtil.getTimeByString(second, text.includes('-') ? text : ` ${text}`);
}

/** The definition of a promotion. */
export class ActivityTimeOMSvrCfg extends ActivityBaseCfg {
  static override readonly CfgKey = 'activityTimerOM';
  declare readonly activityType: ActivityKey;
  /** The key of its panel. */
  declare readonly uiType?: string;
  /** The key of its rows, then those of its further tables, joined by commas. */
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
  /** An activity whose panel shows this one's state, too. */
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
