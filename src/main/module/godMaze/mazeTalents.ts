import { fill, type Markup } from '#pub';
import { config } from '#core/tables/config';
import type { GodMazeTalent } from '#protocol/godMaze';
import type { PowerItem } from '#common/tips/skill/powers';
import type { MazeTalentRow } from './tables.ts';

/** Placeholders that a talent's text can have. */
const MAX_NUMBERS = 4;

/** The effect of a talent in words; `factor` multiplies its numbers. */
export function talentText({ des, ratio }: MazeTalentRow, factor = 1): Markup {
  const numbers = String(ratio ?? '')
    .split(',')
    .map((text) => Number(text) * factor);
  if (numbers.length > MAX_NUMBERS) return fill('');
  return fill(des, ...numbers.map((value) => (String(value).includes('.') ? value.toFixed(1) : value)));
}

/** The skills and buffs that talents bring, as the popup with new powers lists them. */
export const powersOfTalents = (talents: readonly GodMazeTalent[]): PowerItem[] =>
  talents.flatMap(({ talentId }): PowerItem[] => {
    const { skillId, buffId } = config.godnessMazeTalent.get(talentId) ?? {};
    if (skillId) return [{ buffId: skillId, isSkill: true }];
    return buffId ? [{ buffId, isSkill: false }] : [];
  });
