/*
 * Evaluates formula texts directly with `FormulaEmitter`, and by number through `formula` and
 * `MathUtil`, comparing both the values and the errors reported. Console errors go to the
 * `reports` mock, which is emptied before each test. The message texts are filled in first,
 * because the tests compare their wording.
 */
import { fillTexts, lanTxt } from '#pub';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { texts } from '#host/content/formula';
import { setConfig } from './config.ts';
import { Formula, formula } from './Formula.ts';
import { FormulaEmitter } from './FormulaEmitter.ts';
import { MathUtil } from '../util/MathUtil.ts';

const reports = vi.fn();
beforeAll(() => {
  fillTexts(lanTxt, texts);
  setConfig({ tables: { formula: [{ id: 7, expression: 'PET_LEVEL * 2' }] as never } });
});
beforeEach(() => {
  reports.mockClear();
  vi.spyOn(console, 'error').mockImplementation(reports);
});
afterEach(() => vi.restoreAllMocks());

test.each([
  ['1 + 2 * 3 - 4 / 2', 5],
  ['10 - 3 - 2', 5],
  ['2 * -(LV + 1)', -8],
  ['Math.floor(LV / 2) + max(1, LV, 2)', 4],
  ['pow(LV, 2) + .5', 9.5],
  ['1e3 + 1.5E2', 1150],
  ['LV / 0', Infinity],
])('%s', (expression, value) => {
  expect(new FormulaEmitter().eval(expression, { LV: 3 })).toBe(value);
  expect(reports).not.toHaveBeenCalled();
});

// An unknown variable counts as 0, so the first text still gives 3, while an unknown function or
// symbol makes the whole result 0. Names that objects inherit, such as `toString`, must count as
// unknown too.
test.each([
  ['LV + OTHER', 3, '没有找到对应的变量OTHER'],
  ['2 % 3', 0, '无法识别的符号%'],
  ['(1 + 2', 0, '无法识别的符号'],
  ['1 +', 0, '无法识别的符号'],
  ['constructor(1)', 0, '没有找到对应的函数constructor'],
  ['eval(1)', 0, '没有找到对应的函数eval'],
  ['toString + 1', 1, '没有找到对应的变量toString'],
])('%s gives %s and one report', (expression, value, report) => {
  const emitter = new FormulaEmitter();
  for (let i = 0; i < 3; i++) expect(emitter.eval(expression, { LV: 3 })).toBe(value);
  expect(reports).toHaveBeenCalledOnce();
  expect(reports.mock.calls[0]![0]).toContain(`公式生成错误：${report}`);
});

test('tables name formulas by number, and the shared inputs serve when none are given', () => {
  Formula.TempFormulaParams.PET_LEVEL = 4;
  // `$7` comes without inputs and takes the shared level 4, so 4 * 2 = 8; the level 5 passed to
  // `run` goes before it and gives 10.
  expect([MathUtil.getFormulaValue('$7'), formula.run(7, { PET_LEVEL: 5 })]).toEqual([8, 10]);
  expect(['12', 12, '', undefined].map((value) => MathUtil.getFormulaValue(value))).toEqual([12, 12, 0, 0]);
  for (let i = 0; i < 2; i++) expect(formula.run(99)).toBe(0);
  expect(reports).toHaveBeenCalledOnce();
});
