import { allPlans } from '#host/server/activity/plans';
import type { Deed } from '#host/world/tasks';
import { type Row, rowsIn, tables } from './tables.ts';

/** Columns with the deed that a task counts, or with the module to which it leads the player. */
const DEED = /^(moduleid|menuid|link|deed)$/i;
const GOAL = /^(need|number|param\d?|condition\d)$/;
const isText = (value: unknown): value is string =>
  typeof value === 'string' && /\p{Script=Han}/u.test(value);
const isGoal = ([name, value]: [string, unknown]): boolean => GOAL.test(name) && Number(value) > 0;

export interface Task {
  readonly table: string;
  readonly text: string;
  readonly deed: Deed;
}

function tasksIn(table: string, rows: readonly Row[]): Task[] {
  return rows.flatMap((row) => {
    const columns = Object.entries(row);
    const text = columns
      .flatMap(([, value]) => (isText(value) ? [value.replace(/<[^>]+>/g, '')] : []))
      .join();
    const deeds = columns
      .filter(([name, value]) => DEED.test(name) && value)
      .flatMap(([, value]) =>
        Array.isArray(value) ? (value as { key: number }[]).map(({ key }) => key) : value,
      );
    if (!text || !columns.some(isGoal)) return [];
    return deeds.map((deed) => ({ table, text, deed: Number(deed) || String(deed) }));
  });
}

/** All rows, also those of activities, that have a text, a number to reach, and a module or a deed. */
export function allTasks(): Task[] {
  const ofPlans = allPlans().flatMap(({ promotion }) => Object.entries(promotion?.tables ?? {}));
  return [
    ...[...tables].flatMap((table) => (table === 'comment' ? [] : tasksIn(table, rowsIn(table)))),
    ...ofPlans.flatMap(([table, rows]) => tasksIn(table, rows as readonly Row[])),
  ];
}
