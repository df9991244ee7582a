import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export const TaskGroup = { all: -1, growth: 1, plays: 2, guild: 3 } as const;

export interface DailyTaskRow extends Row {
  readonly index: number;
  /** A value of `TaskGroup`. */
  readonly type: number;
  /** The id of the module that the task opens. Some tables have it as a text, so `DailyTaskModel` converts it. */
  readonly moduleID: number;
  /** When the task is open: two weekdays and two clock times, as in "2:5,1200:1430". Either part may be missing. */
  readonly time: string;
  /** Completions that count in a day; 0 for no limit. */
  readonly number: number;
  /** Points for each completion. */
  readonly activeValue: number;
  readonly recommend?: number;
  readonly icon: string;
  readonly name: string;
  readonly desc: string;
  /** The reward for each completion. */
  readonly reward: readonly Pair[];
}
export interface DailyBoxRow extends Row {
  readonly need: number;
  readonly reward?: readonly Pair[];
}
export interface RetrieveRow extends Row {
  readonly moduleID: number;
  /** The first pair is the price of one retrieval. */
  readonly cost: readonly Pair[];
  readonly reward: readonly Pair[];
  readonly max: number;
}

export const calendarType = { TwelveTime: 1, NineTeenTime: 2, NineTeenHalfTime: 3, MoreTime: 4 } as const;
export interface CalendarRow extends Row {
  /** A value of `calendarType`: the play's slot in a day's column. */
  readonly type: number;
  /** Weekdays from 1 for Monday to 7, joined by commas. */
  readonly time: string;
  /** The id of the play's module. Some tables have it as a text, so readers convert it. */
  readonly param: number;
  readonly name: string;
  readonly sort: number;
  /** Only for type `MoreTime`: the play's hours as a text, and 1 for plays between servers. */
  readonly hours?: string;
  readonly cross?: number;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    dailyTask: DailyTaskRow;
    dailyBox: DailyBoxRow;
    retrieve: RetrieveRow;
    calendar: CalendarRow;
  }
}
