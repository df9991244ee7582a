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
  /** Of the slot that takes it, 1 to 5. */
  readonly type: number;
  readonly icon: string;
  readonly quality: number;
  readonly level: number;
  readonly describe?: string;
  readonly prop: string;
  /** How much it raises the other gems of its part, in ten-thousandths. */
  readonly addProp?: number;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    equipForge: EquipForgeRow;
    strengthenMaster: StrengthenMasterRow;
    gemStone: GemStoneRow;
  }
}
declare module '#module/goddess/tables' {
  interface OneTouchRow {
    /** What is still missing for it. */
    readonly desc?: string;
  }
}
