import { callPlt, lanTxt, StringUtil, TypeUtil } from '#pub';

/** Channels that write all numbers in digits. */
const DIGITS_ONLY: readonly unknown[] = [11, 23];

/** The stage in a level value: 3050 is stage 3, level 50. */
export const stageOf = (value: number | string): number => Math.floor(Number(value) / 1000) || 0;

/** "3阶50级"; with a mode only the stage, or the level of a player without one. */
export function getLvstring(value: number | string | null | undefined, mode = 0, chinese = true): string {
  if (value === null || value === undefined || value === '') return '';
  const stage = stageOf(value);
  const level = Number(value) % 1000;
  if (stage <= 0) return StringUtil.substitute(lanTxt.k_81, level);
  if (!mode) return StringUtil.substitute(lanTxt.k_346, stage, level);
  const written = chinese && !DIGITS_ONLY.includes(callPlt('pid'));
  return StringUtil.substitute(lanTxt.k_82, written ? TypeUtil.number2ChinaNumber(stage) : stage);
}
