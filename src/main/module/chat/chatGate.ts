import { AppConfig, lanTxt } from '#pub';
import { conditionLines } from '#core/conditions/conditionTexts';
import { costs } from '#core/items/costs';
import { common, commonNum } from '#core/tables/config';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { userModel } from '#core/player/UserModel';

/** Rows of `common`. */
const Gate = { vip: 1301, level: 1302, cross: 205 } as const;

const canInput = (): boolean => !AppConfig.isMerkaPlt;

/** Whether the player may type. That takes a level or a VIP level; others can only say ready phrases. */
export const mayType = (): boolean =>
  canInput() && (userModel.totalLvl >= commonNum(Gate.level) || userModel.vipLv >= commonNum(Gate.vip));

/** "60级或VIP3" with the end of the sentence. */
const requirement = (end: string): string => commonNum(Gate.level) + lanTxt.k_864 + commonNum(Gate.vip) + end;
export const typingRefusal = (): string => (canInput() ? requirement(lanTxt.k_870) : lanTxt.k_2080);
export const typingHint = (): string => (canInput() ? requirement(lanTxt.k_865) : lanTxt.k_2080);

/** The conditions that the player doesn't meet for the cross-server channel; "" if he meets all. */
export function crossRefusal(): string {
  const conditions = costs(common(Gate.cross));
  if (ModuleOpenUtil.checkOpenByCondition(conditions)) return '';
  return conditionLines(conditions, lanTxt.k_2483).join(' ') + lanTxt.k_2484;
}
