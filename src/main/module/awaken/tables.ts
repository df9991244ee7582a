import type { CostSource } from '#core/items/costs';
import type { Row } from '#core/tables/Table';

export interface AwakeSkillRow extends Row {
  readonly skillId: number;
  /** The job that it belongs to. */
  readonly vocation: number;
  /** The reincarnation stage whose tree has it, and its place there from 0 to 4. */
  readonly reinLv: number;
  readonly pos: number;
  /** Set for a skill that multiplies the attributes of a feature: which one. */
  readonly addiType?: number;
}

/** The `addiType` of the skills that multiply what the recycle level gives. */
export const RECYCLE_ADDITION = 5;

/** A growth skill at one star. */
export interface SkillTransferRow extends Row {
  readonly skillID: number;
  readonly starLevel: number;
  readonly name: string;
  readonly des: string;
  /** The total level of the character that opens the skill. */
  readonly level: number;
  /** The cost of reaching this star; at star 0 that of the activation. */
  readonly cost?: CostSource;
  /** What one unit of progress gives, how much progress makes a unit, and how much counts at most. */
  readonly prop: string;
  readonly param1: number;
  readonly param2: number;
  /** At star 0: the effect with the progress of a unit and its bonus; the progress with its cap. */
  readonly txt1?: string;
  readonly txt2?: string;
}

/** Its id is the level. */
export interface RecycleLevelRow extends Row {
  /** Experience from the level below to this one. */
  readonly recycle: number;
  /** All that the level gives, not what it adds. */
  readonly prop: string;
}

/** Its id is the item's. */
export interface RecycleItemRow extends Row {
  /** The amount of this pair is the experience of one piece. */
  readonly recycle: string;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    awakeSkill: AwakeSkillRow;
    skillTransfer: SkillTransferRow;
    recycleLevel: RecycleLevelRow;
    recycleItem: RecycleItemRow;
  }
}
declare module '#battle/skill/rows' {
  interface PassiveRow {
    /** By how much an awakening skill with an `addiType` raises its feature, in parts of 10000. */
    readonly addRate?: number;
  }
}
