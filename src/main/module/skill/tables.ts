import type { Row } from '#core/tables/Table';

/** Skills that the hero can learn: base skills, or those that a job gives at one stage. */
export interface SkillTreeRow extends Row {
  readonly name?: string;
  /** The job; missing for base skills. */
  readonly skillType?: number;
  readonly mainSkill?: number;
  /** The ids of the skills, such as "3001,3002". */
  readonly skillId: string;
  /** The emblem of a job's stage. */
  readonly icon?: string;
  /** The job stage from which on the job gives these skills and the attributes `prop`. */
  readonly zslevel?: number;
  readonly prop?: string;
  /** The hero's total level that the skills need. */
  readonly level?: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    skilltree: SkillTreeRow;
  }
}
declare module '#battle/skill/rows' {
  interface PassiveRow {
    /** The base skill whose place this awakening skill takes. */
    readonly replaceSkill?: number;
  }
}

export const SkillKind = { base: 0, job: 1, awakening: 2, clone: 22 } as const;

/** A skill that the hero has or can learn. Its level changes in place. */
export interface HeroSkill {
  readonly id: number;
  /** 0 until it is learnt. */
  level: number;
  readonly maxLvl: number;
  readonly skillType: number;
  /** The job that the skill belongs to, 0 for base skills. */
  readonly transType: number;
  /** The job stage at which the job gives the skill. */
  readonly zsLvl: number;
  readonly roleTotalLvl: number;
  readonly isTransCore: number;
  /** The emblem of the job stage. */
  readonly icon: string;
  readonly priority: number;
}

/** The skills that a job gives at one stage. */
export interface SkillStage {
  readonly zsLvl: number;
  readonly skills: readonly HeroSkill[];
}
