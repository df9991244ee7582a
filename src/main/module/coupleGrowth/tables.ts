import type { KVData } from '#core/items/costs';
import type { Row } from '#core/tables/Table';

/** A vow of a couple. */
export interface PledgeRow extends Row {
  readonly name: string;
  readonly quality: number;
  /** The item that activates the vow. */
  readonly itemId: number;
  readonly des: string;
  /** The vow's skills in the order in which they open, joined by commas. */
  readonly skill: string;
  /** After each step of this many levels of the vow, one of its skills rises. */
  readonly upLevel: number;
  /** An animation behind the vow. */
  readonly res?: string;
}
const SKILLS_PER_VOW = 4;

/**
 * The level of a vow's skill. Slots count from 1. The skills open one after the other, and then rise in the same order.
 */
export function vowSkillLevel(vow: PledgeRow | undefined, vowLevel: number, slot: number): number {
  const steps = vow?.upLevel ? Math.floor(vowLevel / vow.upLevel) : 0;
  return steps < slot ? 0 : Math.floor((steps - slot) / SKILLS_PER_VOW) + 1;
}

/** Attributes and cost of a vow, as formulas for a range of levels. */
export interface PledgeLevelRow extends Row {
  readonly pledgeId: number;
  readonly levels: readonly [first: number, last: number];
  readonly addParam: readonly KVData<string>[];
  readonly cost: readonly KVData<number>[];
}

declare module '#core/tables/config' {
  interface ConfigRows {
    marriagePledge: PledgeRow;
    marriagePledgeLevel: PledgeLevelRow;
  }
}

/** The row of `common` with the buff of a couple. */
export const COUPLE_BUFF = 147;
/** The text beside the animation of this buff: a row of `sysMSG`, followed by the description of a buff. */
export const SPLASH_TEXT = { message: 20_420, buff: 127 } as const;
