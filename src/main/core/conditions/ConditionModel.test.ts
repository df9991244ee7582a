/*
 * Loads a condition table and checks which keys the model warns about.
 */
import { expect, test, vi } from 'vitest';
import { setConfig } from '#core/tables/config';
import { conditionModel } from './ConditionModel.ts';
import { conditionValues } from './conditionValues.ts';

test('a listed condition without a registered value is reported once, and its value is 0', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  conditionValues.add('FDAY', () => 3);
  // TOWER is listed twice but warned about once, because the model collects the keys in a set.
  const keys = ['LEVEL', 'FDAY', 'GODBOOK', 'BUYBUFF', 'TOWER', 'TOWER', 'UNKNOWN'];
  setConfig({ tables: { openType: keys.map((key, i) => ({ id: i + 1, key, name: key })) as never } });
  // Cutting off the fixed message leaves the bare key to compare.
  const warned = warn.mock.calls.map(([text]) => String(text).replace('条件前端未进行计算判断', ''));
  warn.mockRestore();
  expect(warned.filter((key) => keys.includes(key))).toEqual(['TOWER', 'UNKNOWN']);
  expect(conditionModel.getConditionValue('TOWER')).toBe(0);
});
