import { getTimer } from '#engine';
import { DateUtil, loopMgr, netSender, observer, ZoneDate } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '../BaseModel.ts';
import { APP_ACTIVE, CLOCK_TICK, NEXT_DAY, NEXT_HOUR, STATE_AGAIN } from '../events.ts';

const HOUR_MS = 3_600_000;
/** Without a tick for this long the device has slept, or its clock was changed. */
const GAP_MS = 10_000;
/** How long a new hour waits for the server's time after that. */
const DOUBT_MS = 10_000;

/** The server's clock and calendar. Times are milliseconds; the first day of anything is day 1. */
export class SvrTmModel extends BaseModel {
  /** Hours east of UTC. */
  serverZone = 0;
  serverOpenTime = 0;
  /** When the operator's first server opened; 0 while that isn't known. */
  operatorStart = 0;
  /** How often the server was merged. */
  mergeCount = 0;
  /** When the player's role was made. */
  createTime = 0;
  /** How far the server's clock is ahead of the client's. */
  private ahead = 0;
  /** The last hour that was seen, counted from 1970 in the server's zone. */
  private hour = 0;
  private tickedAt = 0;
  /** Until this time the server's answer decides which hour it is. */
  private doubtEnds = 0;
  /** When the new day was announced last. */
  private dayPostedAt = -Infinity;

  /** Advances with the frames. */
  get serverTime(): number {
    return getTimer() + this.ahead;
  }
  set serverTime(time: number) {
    this.ahead = time - getTimer();
  }

  n_1015({ time, zone, openTime, operatorTime, mergeCount, createTime }: Msg<1015>): void {
    this.serverTime = time;
    this.serverZone = zone;
    ZoneDate.initServerZone(zone);
    this.serverOpenTime = openTime;
    this.operatorStart = operatorTime;
    this.mergeCount = mergeCount;
    this.createTime = createTime;
    this.doubtEnds = 0;
    if (this.hour) return;
    this.hour = this.hourNow();
    this.tickedAt = getTimer();
    loopMgr.loop(this.tick, this, 1000);
    observer.on(APP_ACTIVE, this.askTime, this);
    observer.on(STATE_AGAIN, this.announceAgain, this);
  }

  private hourNow(): number {
    return Math.floor(this.serverTime / HOUR_MS) + this.serverZone;
  }

  /**
   * How long a device has slept is only known from its calendar, which the player may have changed meanwhile. A wrong
   * new day would reset what he has done today.
   */
  private askTime(): void {
    this.tickedAt = getTimer();
    this.doubtEnds = this.tickedAt + DOUBT_MS;
    netSender.c_1016();
  }

  private tick(): void {
    if (getTimer() - this.tickedAt > GAP_MS) this.askTime();
    this.tickedAt = getTimer();
    observer.post(CLOCK_TICK);
    if (this.tickedAt < this.doubtEnds) return;
    const last = this.hour;
    const now = this.hourNow();
    // A clock that was put back doesn't bring the hour a second time.
    if (now <= last) return;
    this.hour = now;
    if (Math.floor(now / 24) > Math.floor(last / 24)) this.announceDay();
    observer.post(NEXT_HOUR);
  }
  private announceDay(): void {
    this.dayPostedAt = getTimer();
    observer.post(NEXT_DAY);
  }
  /** A phone that has slept over midnight wakes with a dead connection: what was asked for the new day is lost. */
  private announceAgain(lostSince = 0): void {
    if (this.dayPostedAt >= lostSince) this.announceDay();
  }

  /**
   * The number of the current day, counted from the day of `time`, which is 1. Returns 0 if `time` is 0 or in the
   * future.
   */
  passDay(time: number): number {
    const now = this.serverTime;
    return time && time <= now ? DateUtil.passDay(time, now) + 1 : 0;
  }
  /** The number of days since the server opened, from 1 on. */
  getPassDay(): number {
    return this.passDay(this.serverOpenTime);
  }
  /** The number of days since the player created his role, from 1 on. */
  getCrtDay(): number {
    return this.passDay(this.createTime);
  }
  getOperatorDay(): number {
    return this.passDay(this.operatorStart);
  }

  /** The last millisecond of the present day. */
  getEndTime(): number {
    return DateUtil.getEndTime(this.serverTime);
  }
}

export const svrTmModel = new SvrTmModel();
