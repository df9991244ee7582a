import type { CostSource } from '#core/items/costs';
import type { Row } from '#core/tables/Table';

export interface AwakeSkillRow extends Row {
  readonly skillId: number;
  /** The job that the skill belongs to. */
  readonly vocation: number;
  /** The job stage whose tree has the skill. */
  readonly reinLv: number;
  /** The skill's place in the tree, from 0 to 4. */
  readonly pos: number;
  /** The feature whose attributes the skill multiplies, if it does. */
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
  /** The hero's total level that opens the skill. */
  readonly level: number;
  /** The cost of this star; at star 0 the cost of the activation. */
  readonly cost?: CostSource;
  /** The attributes for every `param1` points of progress. */
  readonly prop: string;
  readonly param1: number;
  /** The most progress that counts. */
  readonly param2: number;
  /** Only at star 0: the text of the effect, with `param1` and the attributes. */
  readonly txt1?: string;
  /** Only at star 0: the text of the progress and its limit. */
  readonly txt2?: string;
}

/** The row's id is the recycle level. */
export interface RecycleLevelRow extends Row {
  /** The experience from the level below to this one. */
  readonly recycle: number;
  /** The attributes of this level, which include those of the levels below. */
  readonly prop: string;
}

/** The row's id is the item. */
export interface RecycleItemRow extends Row {
  /** A pair whose value is the experience of one piece. */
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
    /** By how much an awakening skill with an `addiType` raises that feature, in parts of 10,000. */
    readonly addRate?: number;
  }
}
