import type { CostSource } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import type { PropPair } from '#module/goddess/goddessAsks';

type PropColumn = string | readonly PropPair[];

/** The numbers of a column such as "1,20,40". */
export const numbersIn = (column: string | number | undefined): number[] =>
  String(column ?? '')
    .split(',')
    .filter(Boolean)
    .map(Number);

/** Its id is the goddess's. */
export interface StoryRow extends Row {
  /** For each chapter the level that it takes, and its row of `goddessTxt`. */
  readonly level: string;
  readonly story: string;
  /** The rewards of the first chapters, one for each. */
  readonly reward?: readonly Pair[];
  readonly race: string;
  readonly born: string;
  readonly name: string;
  readonly motto: string;
}

export interface EntranceRow extends Row {
  readonly goddessId: number;
  readonly name: string;
  /** Her picture on the board, and her head for the main screen. */
  readonly icon: string;
  readonly head: string;
  /** Where she doesn't look as usual. */
  readonly skeletonRes?: string;
  readonly cost: CostSource;
  /** The chapters of her story that have to be unlocked: "0,1". */
  readonly storyCost?: string;
}

/** A level of a bond. */
export interface BondRow extends Row {
  /** The bond; its levels stand in the table's order. */
  readonly tag: number;
  /** What each of its goddesses must have. */
  readonly star: number;
  readonly goddessBondageId: string;
  readonly prop1: PropColumn;
  readonly name: string;
}

/** Its id is the level. */
export interface ContractRow extends Row {
  /** What it gives the hero, and what it gives every goddess. */
  readonly prop: PropColumn;
  readonly goddessProp: PropColumn;
  /** The power of all goddesses that it takes. */
  readonly goddessPower: number;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    goddessStory: StoryRow;
    goddessTxt: Row & { readonly desc: string };
    goddessEntrance: EntranceRow;
    goddessBondage: BondRow;
    goddessContract: ContractRow;
    /** Where a goddess stands on the scroll, by her id. */
    goddessHuiJuan: Row & { readonly x: number; readonly y: number };
  }
}
