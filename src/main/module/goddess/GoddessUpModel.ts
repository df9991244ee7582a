/*
 * Computes the levels of a goddess's skills from the rows of a config table. Each row lists,
 * separated by commas, the levels or stars at which its skill rises, and the skill's level is the
 * number of these steps that the goddess's record has reached. `getSkillInfos` applies this to the
 * rows of one goddess, while other methods read a single step out of the same list. The class adds
 * no state, so the results depend on the record that the caller passes.
 */
import type { GoddessInfo } from '#protocol/goddess';
import { BaseModel } from '#core/BaseModel';
import { type GodSkillInfo, SkillGrowth } from '#common/goddess/godSkillCell';
import { skillFacts, type SkillRow } from '#common/tips/skill/skillFacts';
import { config } from '#core/tables/config';
import type { GoddessSkillRow } from './tables.ts';

export { type GodSkillInfo, SkillGrowth };

type Grown = Pick<GoddessInfo, 'level' | 'star'> | null | undefined;

const stepsOf = (skillLevel: string): number[] => skillLevel.split(',').map(Number);

/** The skills of goddesses: what opens each skill, and its level. */
export class GoddessUpModel extends BaseModel {
  getSkillCfg(skillId: number, level: number): SkillRow | undefined {
    return skillFacts.row(skillId, level);
  }

  getSkillStr(godId: number): readonly GoddessSkillRow[] {
    return config.goddessSkill?.getCfgListByProp('goddessId', godId) ?? [];
  }

  getSkillLvl(skillLevel: string, record: Grown, type: number): number {
    // A missing record counts as -1, which doesn't reach even a step of 0. With the steps
    // "1,10,30" and level 19, two steps are reached, so the skill has level 2.
    const reached = (type === SkillGrowth.star ? record?.star : record?.level) ?? -1;
    return stepsOf(skillLevel).filter((step) => step <= reached).length;
  }
  getSkillOpen(skillLevel: string, record: Grown, type: number): boolean {
    return this.getSkillLvl(skillLevel, record, type) > 0;
  }

  /** The goddess's level or star at which the skill rises above `level`; 0 at the skill's top level. */
  getNxtOpenLvl(godId: number, skillId: number, type: number, level: number): number {
    // The steps are indexed from 0, so index `level` holds the step to `level + 1`: with
    // "1,10,30", level 1 gives 10. This agrees with `getSkillLvl` only while the steps ascend.
    const row = this.getSkillStr(godId).find((one) => one.skillID === skillId && one.type === type);
    return (row && stepsOf(row.skillLevel)[level]) ?? 0;
  }
  getGodSkillAct(godId: number, skillId: number): number {
    // The growth type isn't compared here, so the first row with the skill decides.
    const row = this.getSkillStr(godId).find((one) => one.skillID === skillId);
    return (row && stepsOf(row.skillLevel)[0]) ?? 0;
  }

  /** The skills of a goddess. `record` is missing if the player doesn't have her. */
  getSkillInfos(godId: number, _mode = 2, record?: Grown, openFirst = true): GodSkillInfo[] {
    const infos = this.getSkillStr(godId).map(({ skillID, skillLevel, type, subscriptIcon }) => {
      const isExit = subscriptIcon ? `${subscriptIcon}_png` : '';
      const level = this.getSkillLvl(skillLevel, record, type);
      return { godId, skillId: skillID, level, type, isGodActive: !!record, isSkillOpen: level > 0, isExit };
    });
    // The sort is stable, so open and closed skills each keep the order of the table; `map` made a
    // new array, so the table's list stays untouched.
    return openFirst ? infos.sort((a, b) => Number(b.isSkillOpen) - Number(a.isSkillOpen)) : infos;
  }
}

export const goddessUpModel = new GoddessUpModel();
