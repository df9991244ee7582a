import type { ActivityKey } from '#activity/ActivityType';
import { type RecordKey, recordKeys } from '#activity/promotions/recordKeys';
import type { ActivityRow, NodeCfg } from '#activity/records/rows';
import type { ConfigRows } from '#core/tables/config';
import { clock, DAY, HOUR, ZONE } from '../../world/clock.ts';
import { nearestDay } from '../../world/holidays.ts';
import { rowsOf } from '../../world/tables.ts';

/** An activity as the server knows it, whether the client's tables define it or a promotion. */
export interface Plan {
  readonly id: number;
  readonly activityType: ActivityKey;
  readonly moduleId: number;
  readonly activityName: string;
  /**
   * The server's day on which it begins; the host starts on the twelfth. A festival begins on a date instead, which is
   * written as for `nearestDay`.
   */
  readonly startDay: number | string;
  /** The number of days on which the activity is played. */
  readonly duration: number;
  /** The number of days after that on which rewards can still be claimed. */
  readonly rewardDuration?: number;
  /** What the players have done is forgotten each midnight. */
  readonly dailyReset?: number;
  readonly rows: readonly NodeCfg[];
  /** A promotion's record, and those of its tables by their keys. */
  readonly promotion?: { readonly record: Promotion; readonly tables: Tables };
}

/**
 * The record that describes a promotion. By default, its panel is that of its activity type, and its group is its own
 * id.
 */
export interface Promotion extends Omit<
  ActivityRow,
  'cfgName' | 'menuID' | 'mainIcon' | 'close' | 'startDay'
> {
  readonly startDay: Plan['startDay'];
  readonly uiType?: string;
  readonly activityGroup?: number;
}
type Tables = { readonly [K in RecordKey]?: readonly NodeCfg[] };

/**
 * `const plan = planner({ startDay: 10, duration: 7 })` returns a function that makes records of promotions with
 * these values in common. `icon` is the last part of the name of the tab's picture. Without a `sortId`, tabs are in
 * the order of their ids.
 */
export const planner =
  (shared: Pick<Promotion, 'startDay' | 'duration'> & Partial<Promotion>) =>
  (
    id: number,
    activityType: ActivityKey,
    moduleId: number,
    activityName: string,
    icon: string,
    desc: string,
    more: Partial<Promotion> = {},
  ): Promotion => ({
    id,
    activityType,
    moduleId,
    activityName,
    icon: `activity_btn_${icon}`,
    desc,
    sortId: id,
    ...shared,
    ...more,
  });

const promotions: Plan[] = [];
let ofTables: Plan[] | undefined;

/** Lets the server run a promotion. The first of its tables has its rows; ids are unique among all records of a key. */
export function addPromotion(record: Promotion, tables: Tables = {}): void {
  if (allPlans().some(({ id }) => id === record.id)) throw new Error(`There are two activities ${record.id}`);
  for (const [key, rows] of Object.entries(tables)) {
    const taken = new Set(
      promotions.flatMap(({ promotion }) => promotion!.tables[key as RecordKey] ?? []).map(({ id }) => id),
    );
    const twice = rows.find(({ id }) => taken.has(id));
    if (twice) throw new Error(`There are two records ${twice.id} of ${key}`);
  }
  promotions.push({ ...record, rows: Object.values(tables)[0] ?? [], promotion: { record, tables } });
}

export function allPlans(): Plan[] {
  ofTables ??= rowsOf('activity').map((row) => {
    const [table] = row.cfgName?.split(',') ?? [];
    const rows = table ? (rowsOf(table as keyof ConfigRows) as NodeCfg[]) : [];
    return { ...row, rows: rows.filter(({ activityId }) => activityId === row.id) };
  });
  return [...ofTables, ...promotions];
}

type Days = Pick<Plan, 'startDay' | 'duration' | 'rewardDuration'>;
export function timesOf({ startDay, duration, rewardDuration = 0 }: Days): {
  start: number;
  end: number;
  last: number;
} {
  const start = typeof startDay === 'string' ? nearestDay(startDay) : clock.openTime + (startDay - 1) * DAY;
  return { start, end: start + duration * DAY, last: start + (duration + rewardDuration) * DAY };
}

/** A moment as the server's records write it. */
export const dateText = (time: number): string =>
  new Date(time + ZONE * HOUR).toISOString().slice(0, 19).replace('T', ' ');

/** The records of these promotions, by their keys. */
export function recordsOf(plans: readonly Plan[]): Partial<Record<RecordKey, object[]>> {
  const records: Partial<Record<RecordKey, object[]>> = {};
  for (const plan of plans) {
    if (!plan.promotion) continue;
    const { record, tables } = plan.promotion;
    const { id, activityType, uiType = activityType, activityGroup = id, desc, dailyReset = 0 } = record;
    const { start, end, last } = timesOf(plan);
    (records.activityTimerOM ??= []).push({
      ...record,
      uiType,
      activityGroup,
      des: desc,
      activityReset: dailyReset,
      activityExcel: Object.keys(tables).join(','),
      activityStartTime: dateText(start),
      activityEndTime: dateText(end),
      activityRewardTime: dateText(last),
    });
    for (const [key, rows] of Object.entries(tables))
      (records[key as RecordKey] ??= []).push(...rows.map((row) => ({ ...row, activityGroup })));
  }
  return records;
}

/** The records as message 5801 has them. */
export const textsOf = (records: ReturnType<typeof recordsOf>): string[] =>
  recordKeys.map((key) => (records[key] ? JSON.stringify(records[key]) : ''));
