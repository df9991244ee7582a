import { AppConfig, lanTxt } from '#pub';
import { ComUtil } from '#core/util/ComUtil';
import { common, commonNum } from '#core/tables/config';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { userModel } from '#core/player/UserModel';

/** Rows of the table of constants. */
const Gate = { vip: 1301, level: 1302, cross: 205 } as const;

const canInput = (): boolean => !AppConfig.isMerkaPlt;

/** Whether the player may type, and not only choose ready phrases: from a level on, or as a noble. */
export const mayType = (): boolean =>
  canInput() && (userModel.totalLvl >= commonNum(Gate.level) || userModel.vipLv >= commonNum(Gate.vip));

const needs = (end: string): string => commonNum(Gate.level) + lanTxt.k_864 + commonNum(Gate.vip) + end;
export const typingRefusal = (): string => (canInput() ? needs(lanTxt.k_870) : lanTxt.k_2080);
export const typingHint = (): string => (canInput() ? needs(lanTxt.k_865) : lanTxt.k_2080);

/** What the player lacks to talk across servers; "" when nothing. */
export function crossRefusal(): string {
  const conditions = ComUtil.costs(common(Gate.cross));
  if (ModuleOpenUtil.checkOpenByCondition(conditions)) return '';
  return ComUtil.getConditionDesArray(conditions, lanTxt.k_2483).join(' ') + lanTxt.k_2484;
}
