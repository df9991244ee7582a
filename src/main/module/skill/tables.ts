import type { Row } from '#core/tables/Table';

/** Skills that the hero can learn: those that everybody has, or those that a job gives at one stage. */
export interface SkillTreeRow extends Row {
  readonly name?: string;
  /** The job; nothing for skills that everybody has. */
  readonly skillType?: number;
  readonly mainSkill?: number;
  /** Ids: "3001,3002". */
  readonly skillId: string;
  /** The emblem of a job's stage. */
  readonly icon?: string;
  /** Reincarnation stage from which the job gives them, and `prop` besides. */
  readonly zslevel?: number;
  readonly prop?: string;
  /** Total level of the character. */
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
  /** The job that it belongs to, 0 for all. */
  readonly transType: number;
  /** Reincarnation stage at which the job gives it. */
  readonly zsLvl: number;
  readonly roleTotalLvl: number;
  readonly isTransCore: number;
  /** The emblem of that stage. */
  readonly icon: string;
  readonly priority: number;
}

/** What a job gives at one stage. */
export interface SkillStage {
  readonly zsLvl: number;
  readonly skills: readonly HeroSkill[];
}
