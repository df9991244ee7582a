const HOUR_MS = 3_600_000;
const MINUTE_MS = 60_000;

/** A date in the game server's time zone, wherever the device is. */
export class ZoneDate {
  /** Hours east of UTC. Until the server has sent its zone, the device's zone is used. */
  private static zone?: number;

  /** Holds the local time as if it were UTC, so that the device's summer time doesn't matter. */
  private readonly clock = new Date(0);
  private shift = 0;

  static initServerZone(zone: number): void {
    this.zone = zone;
  }

  constructor(time = 0, isServerTime = true) {
    this.setTime(time, isServerTime);
  }

  /** With `isServerTime` false the calendar is the device's. */
  setTime(time: number, isServerTime = true): number {
    const { zone } = ZoneDate;
    this.shift =
      isServerTime && zone !== undefined ? zone * HOUR_MS : -new Date(time).getTimezoneOffset() * MINUTE_MS;
    this.clock.setTime(time + this.shift);
    return time;
  }

  getTime(): number {
    return this.clock.getTime() - this.shift;
  }

  // Like the setters of plain dates they return the new time, and accept values beyond the usual range.

  setFullYear(...parts: [year: number, month?: number, date?: number]): number {
    this.clock.setUTCFullYear(...(parts as [number, number, number]));
    return this.getTime();
  }

  setMonth(...parts: [month: number, date?: number]): number {
    this.clock.setUTCMonth(...(parts as [number, number]));
    return this.getTime();
  }

  setDate(date: number): number {
    this.clock.setUTCDate(date);
    return this.getTime();
  }

  setHours(...parts: [hours: number, minutes?: number, seconds?: number, ms?: number]): number {
    this.clock.setUTCHours(...(parts as [number, number, number, number]));
    return this.getTime();
  }

  setMinutes(...parts: [minutes: number, seconds?: number, ms?: number]): number {
    this.clock.setUTCMinutes(...(parts as [number, number, number]));
    return this.getTime();
  }

  setSeconds(...parts: [seconds: number, ms?: number]): number {
    this.clock.setUTCSeconds(...(parts as [number, number]));
    return this.getTime();
  }

  setMilliseconds(ms: number): number {
    this.clock.setUTCMilliseconds(ms);
    return this.getTime();
  }

  getFullYear(): number {
    return this.clock.getUTCFullYear();
  }

  getMonth(): number {
    return this.clock.getUTCMonth();
  }

  getDate(): number {
    return this.clock.getUTCDate();
  }

  /** 0 is Sunday. */
  getDay(): number {
    return this.clock.getUTCDay();
  }

  getHours(): number {
    return this.clock.getUTCHours();
  }

  getMinutes(): number {
    return this.clock.getUTCMinutes();
  }

  getSeconds(): number {
    return this.clock.getUTCSeconds();
  }

  getMilliseconds(): number {
    return this.clock.getUTCMilliseconds();
  }

  toLocaleString(): string {
    return this.clock.toLocaleString(undefined, { timeZone: 'UTC' });
  }
}
