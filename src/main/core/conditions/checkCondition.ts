import { DateUtil } from '#pub';
import type { ConditionKey } from './ConditionType.ts';
import { conditionValue } from './conditionValues.ts';
import { tableOf } from '../tables/config.ts';
import { MathUtil } from '../util/MathUtil.ts';
import { svrTmModel } from '../time/SvrTmModel.ts';

/** The result of checking a condition: what the player has and what he needs, in the same unit. */
export interface Checked {
  /** The condition that was checked; for LEVEL it is REIN if the job stage in the level is what is missing. */
  key: ConditionKey;
  met: boolean;
  have: number;
  need: number;
  /** What is missing; 0 when the condition is met. */
  short: number;
  /** The item, god book or rune quality that the condition names. */
  sub: number;
}

/** Conditions whose value names a thing and how many of it: "1025_3". */
const named: readonly unknown[] = ['ITEM', 'GODBOOK', 'RUNE'] satisfies ConditionKey[];
export const isNamed = (key: unknown): boolean => named.includes(key);
const TOP_LEVEL = 999;

const questIndex = (id: number): number => Number(tableOf('task')?.get(id)?.['index']) || 0;

/** Reads "1025_3" as item 1025 and the number 3. Without a number it is 1. */
export function readNamed(key: unknown, value: number | string): { sub: number; need: number | string } {
  if (!isNamed(key)) return { sub: 0, need: value };
  const [sub, need = '1'] = String(value).split('_');
  return { sub: Number(sub), need };
}

function compare(key: ConditionKey, have: number, need: number, sub = 0): Checked {
  const short = Math.max(0, need - have);
  return { key, met: short === 0, have, need, short, sub };
}

/** Checks one condition, with the value as tables hold it. With `subId` the value is only the amount of that thing. */
export function checkCondition(key: ConditionKey, value: number | string, subId = 0): Checked {
  const { sub, need: wanted } = subId ? { sub: subId, need: value } : readNamed(key, value);
  const need = MathUtil.getFormulaValue(wanted);
  const have = conditionValue(key, sub);
  switch (key) {
    case 'LEVEL': {
      // A level above 999 has the job stage in front, which has to be reached first.
      const stage = need > TOP_LEVEL ? checkCondition('REIN', Math.floor(need / 1000)) : undefined;
      return stage && !stage.met ? stage : compare(key, have, need);
    }
    case 'TASK':
      // Met once the present quest lies beyond the named one.
      return compare(key, questIndex(have), questIndex(need) + 1);
    case 'TOWER':
      return compare(key, have, need + 1);
    case 'OPERATOR':
      return compare(key, have, String(value).split('_').includes(String(have)) ? have : have + 1);
    case 'OPERATORDAY':
      return compare(key, have, svrTmModel.operatorStart ? need : 0);
    case 'RELICID':
      return compare(key, conditionValue(key, need), 1, need);
    case 'DATE': {
      const { serverTime } = svrTmModel;
      const day = typeof wanted === 'string' ? DateUtil.getTimeByString(serverTime, wanted) : wanted;
      return compare(key, have, DateUtil.getStartTime(day));
    }
    case 'MAXROLEDAY':
    case 'MAXDAY': {
      // `need` is the last day on which the condition holds.
      const late = Math.max(0, have - need);
      return { key, met: late === 0, have, need, short: late, sub };
    }
    default:
      return compare(key, have, need, sub);
  }
}
