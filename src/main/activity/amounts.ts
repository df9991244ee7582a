import { lanTxt, RechargeType, StringUtil, TypeUtil } from '#pub';
import { tableOf } from '#core/tables/config';
import { OpenRankType } from './ActivityType.ts';

// Texts for money, levels and values of rankings. Money comes in whole units, not in cents.

/** Builds with prices in dollars show recharges in diamonds. */
export const convertRecharge = (amount: number): number =>
  RechargeType.isDollar ? Math.round(amount * 100) : Math.round(amount * 100) / 100;

const rechargeUnit = (): string => (RechargeType.isDollar ? lanTxt.k_773 : lanTxt.k_1104);

export const getRechargeStr = (amount: number): string => `${convertRecharge(amount)}${rechargeUnit()}`;

/** "30/98元" as markup. The colour shows whether the target is reached: of the first number, or of both with `whole`. */
export const getRechargeProgressStr = (current: number, target: number, whole = false): string =>
  StringUtil.getLimitNumStr(convertRecharge(current), convertRecharge(target), whole) + rechargeUnit();

/** The thousands of the value are the stage: 2005 is "二阶5级". */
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

/** The value of an open-server ranking. `withUnit` adds the activity's unit. */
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
