import type { GoddessInfo } from '#protocol/goddess';
import { BaseModel } from '#core/BaseModel';
import { skillFacts, type SkillRow } from '#common/tips/skill/skillFacts';
import { config } from '#core/tables/config';
import type { GoddessSkillRow } from './tables.ts';

/** What makes a skill of a goddess grow. */
export const SkillGrowth = { level: 1, star: 2 } as const;

/** A skill of a goddess as screens show it. */
export interface GodSkillInfo {
  godId: number;
  skillId: number;
  /** 0 while it is shut. */
  level: number;
  type: number;
  isGodActive: boolean;
  isSkillOpen: boolean;
  /** The picture in its corner, "" for none. */
  isExit: string;
  /** Shows the step from the level before. */
  isShowLvl?: boolean;
}

type Grown = Pick<GoddessInfo, 'level' | 'star'> | null | undefined;

const stepsOf = (skillLevel: string): number[] => skillLevel.split(',').map(Number);

/** The skills of goddesses: when each opens, and how far it has grown. */
export class GoddessUpModel extends BaseModel {
  getSkillCfg(skillId: number, level: number): SkillRow | undefined {
    return skillFacts.row(skillId, level);
  }

  getSkillStr(godId: number): readonly GoddessSkillRow[] {
    return config.goddessSkill?.getCfgListByProp('goddessId', godId) ?? [];
  }

  getSkillLvl(skillLevel: string, record: Grown, type: number): number {
    const reached = (type === SkillGrowth.star ? record?.star : record?.level) ?? -1;
    return stepsOf(skillLevel).filter((step) => step <= reached).length;
  }
  getSkillOpen(skillLevel: string, record: Grown, type: number): boolean {
    return this.getSkillLvl(skillLevel, record, type) > 0;
  }

  /** Where the skill reaches the level after `level`; 0 when there is none. */
  getNxtOpenLvl(godId: number, skillId: number, type: number, level: number): number {
    const row = this.getSkillStr(godId).find((one) => one.skillID === skillId && one.type === type);
    return (row && stepsOf(row.skillLevel)[level]) ?? 0;
  }
  getGodSkillAct(godId: number, skillId: number): number {
    const row = this.getSkillStr(godId).find((one) => one.skillID === skillId);
    return (row && stepsOf(row.skillLevel)[0]) ?? 0;
  }

  /** Without `asOwned` the skills are shown for what they are, whoever has the goddess. */
  getSkillInfos(godId: number, _mode = 2, record?: Grown, asOwned = true): GodSkillInfo[] {
    return this.getSkillStr(godId).map(({ skillID, skillLevel, type, subscriptIcon = '' }) => {
      const level = asOwned ? this.getSkillLvl(skillLevel, record, type) : 1;
      return {
        godId,
        skillId: skillID,
        level,
        type,
        isGodActive: !asOwned || !!record,
        isSkillOpen: level > 0,
        isExit: subscriptIcon,
      };
    });
  }
}

export const goddessUpModel = new GoddessUpModel();
