import { lanTxt, RechargeType, StringUtil, TypeUtil } from '#pub';
import { tableOf } from '#core/tables/config';
import { OpenRankType } from './ActivityType.ts';

// How activities write money, levels and the values of ranks. Money comes in whole units.

/** Builds with cash prices count recharges in diamonds. */
export const convertRecharge = (amount: number): number =>
  RechargeType.isDollar ? Math.round(amount * 100) : Math.round(amount * 100) / 100;

const rechargeUnit = (): string => (RechargeType.isDollar ? lanTxt.k_773 : lanTxt.k_1104);

export const getRechargeStr = (amount: number): string => `${convertRecharge(amount)}${rechargeUnit()}`;

/** "30/98元" as markup, the first number or with `whole` both coloured by whether the target is reached. */
export const getRechargeProgressStr = (current: number, target: number, whole = false): string =>
  StringUtil.getLimitNumStr(convertRecharge(current), convertRecharge(target), whole) + rechargeUnit();

/** A value has the stage in its thousands: 2005 is "二阶5级". */
export function convertLvlStr(value: number | null | undefined, chinese = true, withLevel = true): string {
  const total = Math.max(0, value ?? 0);
  const [stage, level] = [Math.floor(total / 1000), total % 1000];
  if (!stage) return StringUtil.substitute(lanTxt.k_81, level);
  const written = chinese ? TypeUtil.number2ChinaNumber(stage) : stage;
  return StringUtil.substitute(level && withLevel ? lanTxt.k_346 : lanTxt.k_82, written, level);
}

/** The name of a rank of nobility. */
export const peerageName = (level: number): string | undefined =>
  tableOf('chop')?.getCfgByProp('level', level)?.['name'] as string | undefined;

/** A value of an open-server rank; `withUnit` adds the word that the activity has for its measure. */
export function getOpenRankValueStr(
  type: number,
  value: number,
  withUnit = false,
  activity?: object,
): string {
  if (type === OpenRankType.LEVEL) return convertLvlStr(value);
  if (type === OpenRankType.PEERAGE) return peerageName(value) ?? StringUtil.substitute(lanTxt.k_81, value);
  const unit = withUnit ? (activity as { typeName?: string } | undefined)?.typeName : '';
  return TypeUtil.numberUtill(value) + (unit ?? '');
}
