import type { Row } from '#core/tables/Table';

/** What a level of one part costs and gives. The values are formulas of the level. */
export interface EquipForgeRow extends Row {
  /** 1 strengthens, 2 injects souls. */
  readonly type: number;
  readonly equipPart: number;
  readonly cost: string;
  readonly prop: string;
}

/** A level of a master. */
export interface StrengthenMasterRow extends Row {
  readonly type: number;
  /** The master's level, from 1 on. */
  readonly score: number;
  /** The total that it takes. */
  readonly level: number;
  readonly cost: string;
  readonly prop: string;
}

export interface GemStoneRow extends Row {
  readonly name: string;
  /** The number of the slot that takes it, 1 to 5. */
  readonly type: number;
  readonly icon: string;
  readonly quality: number;
  readonly level: number;
  readonly describe?: string;
  readonly prop: string;
  /** How much it raises the other gems of its part, in parts of 10,000. */
  readonly addProp?: number;
}

/** A node of the master of souls. */
export interface SoulNodeRow extends Row {
  readonly chapter: number;
  /** The total level of souls that it takes. */
  readonly level: number;
  /** One attribute, or several to choose from. */
  readonly prop: string;
  /** How the names of the chapter's pictures begin. */
  readonly bgImage: string;
}

/** A part's engraving at one level of the blessing, or that level itself. */
export interface BlessingRow extends Row {
  /** 0 for the level itself. */
  readonly equipPart: number;
  readonly level: number;
  readonly prop: string;
  readonly cost: string;
  /** What the level adds to the attributes of the equipment, in parts of 10,000. */
  readonly addEquipProp?: number;
  /** The skill, and its level from this one on. */
  readonly skillId?: number;
  readonly skillLv?: number;
}

/** The refining of the part with this number. The values are formulas of its stage. */
export interface RefineRow extends Row {
  readonly highestProp: string;
  /** The cost of one roll. */
  readonly cost: string;
  /** The cost of the step to the next stage. */
  readonly cost1: string;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    equipForge: EquipForgeRow;
    strengthenMaster: StrengthenMasterRow;
    gemStone: GemStoneRow;
    equipSmelt: SoulNodeRow;
    equipBlessing: BlessingRow;
    equipRefine: RefineRow;
  }
}
declare module '#module/goddess/tables' {
  interface OneTouchRow {
    /** What is still missing for it. */
    readonly desc?: string;
  }
}
