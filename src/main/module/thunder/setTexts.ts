import { ColorUtil, fill, lanTxt, type Markup, markup } from '#pub';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import { skillModel } from '#module/skill/SkillModel';
import { thunderModel } from './ThunderModel.ts';
import type { Props } from './ThunderSlot.ts';

/** How far a set is from the next level of its skill, or with `inactive` from the first one. */
export function setSkillLine(type: number, inactive: string): Markup {
  const name = thunderModel.getEffectName(type);
  const first = thunderModel.getSkillInfoByType(type);
  if (!first.isAct) return fill(inactive, name, ColorUtil.RED_S, first.actCount, first.sumCount);
  const level = thunderModel.getEffectSkillStarByType(type);
  const goal = skillModel.getSkillCfg(first.skillId, level + 1) ? level + 1 : level;
  const { needStar, actCount, sumCount } = thunderModel.getSkillInfoByType(type, goal);
  return fill(lanTxt.k_1978, name, needStar, actCount, sumCount);
}

/** What a set's skill does, at the level that it has unless another one is named. */
export function setSkillText(
  type: number,
  format: string = lanTxt.k_1826,
  level = thunderModel.getEffectSkillStarByType(type),
): Markup {
  const skillId = thunderModel.getSkillId({ type });
  return skillModel.getSkillCfg(skillId, level)
    ? fill(format, markup(skillModel.getSkillDesc(skillId, level)))
    : markup('');
}

export const greenRows = (props: Props): PropVo[] =>
  PropUtil.getPropVos(props, undefined, { formatValue: PropUtil.format_9 });
