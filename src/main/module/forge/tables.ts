import type { Row } from '#core/tables/Table';

/** What a level of one part costs and gives. The values are formulas of the level. */
export interface EquipForgeRow extends Row {
  /** 1 for strengthening, 2 for the injection of souls. */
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
  /** The total of forged levels that this level of the master requires. */
  readonly level: number;
  readonly cost: string;
  readonly prop: string;
}

export interface GemStoneRow extends Row {
  readonly name: string;
  /** The slot that the gem fits, 1 to 5. Without a type, amplifiers fit slot 5, and other gems fit slots 1 to 4. */
  readonly type?: number;
  readonly icon: string;
  readonly quality: number;
  readonly level: number;
  readonly describe?: string;
  readonly prop: string;
  /** By how much the gem raises the other gems of its part, in parts of 10,000. */
  readonly addProp?: number;
}

/** A node of the master of souls. */
export interface SoulNodeRow extends Row {
  readonly chapter: number;
  /** The total level of souls that activates the node. */
  readonly level: number;
  /** The node's attribute, or several from which the player chooses one. */
  readonly prop: string;
  /** How the names of the chapter's pictures begin. */
  readonly bgImage: string;
}

/** A level of the blessing has one row for the engraving of each part, and one for the level itself. */
export interface BlessingRow extends Row {
  /** The engraved part; 0 in the row of the level itself. */
  readonly equipPart: number;
  readonly level: number;
  readonly prop: string;
  readonly cost: string;
  /** What the level adds to the attributes of the equipment, in parts of 10,000. */
  readonly addEquipProp?: number;
  /** The skill that the blessing gives at this level. */
  readonly skillId?: number;
  /** The skill's level. */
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
    /** The text that tells what unlocks raising everything with one tap. */
    readonly desc?: string;
  }
}
