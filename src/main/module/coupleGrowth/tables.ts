import type { KVData } from '#core/items/costs';
import type { Row } from '#core/tables/Table';

/** A vow that a couple keeps. */
export interface PledgeRow extends Row {
  readonly name: string;
  readonly quality: number;
  /** What activates it. */
  readonly itemId: number;
  readonly des: string;
  /** Its skills in the order in which they open, joined by commas. */
  readonly skill: string;
  /** Levels from one step of a skill to the next skill's. */
  readonly upLevel: number;
  /** An animation behind it. */
  readonly res?: string;
}
/** What a vow gives at some of its levels, and what each of them costs. */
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

/** The buff whose splash shows what a couple has from each other: its row in `common`. */
export const COUPLE_BUFF = 147;
/** Row of `sysMSG`, and the buff that tells the rest. */
export const SPLASH_TEXT = { message: 20_420, buff: 127 } as const;
