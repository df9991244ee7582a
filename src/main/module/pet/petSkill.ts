/*
 * Finds a pet's own skill in the tables and joins it with the level that `petModel` reports.
 */
import type { SkillRow } from '#common/tips/skill/skillFacts';
import { config } from '#core/tables/config';
import { petModel } from './PetModel.ts';

interface OwnSkill {
  readonly skillId: number;
  /** 0 until the pet's level activates the skill; `row` is then that of skill level 1. */
  readonly level: number;
  readonly row: SkillRow | undefined;
  readonly badge: string | undefined;
}

export function ownSkillOf(petId: number): OwnSkill {
  const { skillID = '', subscriptIcon: badge } = config.petSkill.getCfgByProp('petId', petId) ?? {};
  const skillId = Number(skillID.split(',')[0]);
  const level = petModel.getPetSkillLvl(petId);
  const [columns, values] = [
    ['skillId', 'skillLevel'],
    [skillId, level || 1],
  ] as const;
  // The passive table goes first; the other one is asked only if it has no row for this skill at
  // this level. If both lack it, `row` is undefined.
  const row = config.passiveskill.getCfgByProp(columns, values) ?? config.skill.getCfgByProp(columns, values);
  return { skillId, level, row, badge };
}
