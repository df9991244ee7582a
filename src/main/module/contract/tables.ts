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

/** The row's id is the goddess. */
export interface StoryRow extends Row {
  /** For each chapter, the goddess's level that unlocks it. */
  readonly level: string;
  /** For each chapter, the row of `goddessTxt` with its text. */
  readonly story: string;
  /** For each of the first chapters, its reward. */
  readonly reward?: readonly Pair[];
  readonly race: string;
  readonly born: string;
  readonly name: string;
  readonly motto: string;
}

export interface EntranceRow extends Row {
  readonly goddessId: number;
  readonly name: string;
  /** The picture on the board. */
  readonly icon: string;
  /** The goddess's head for the main screen. */
  readonly head: string;
  /** The figure, if it isn't the goddess's usual one. */
  readonly skeletonRes?: string;
  readonly cost: CostSource;
  /** The chapters of the goddess's story that must be unlocked, such as "0,1". */
  readonly storyCost?: string;
}

/** A level of a bond. */
export interface BondRow extends Row {
  /** The number of the bond. Its levels follow each other in the table. */
  readonly tag: number;
  /** The star that each goddess of the bond needs. */
  readonly star: number;
  readonly goddessBondageId: string;
  readonly prop1: PropColumn;
  readonly name: string;
}

/** The row's id is the level of the contract. */
export interface ContractRow extends Row {
  /** The attributes for the hero. */
  readonly prop: PropColumn;
  /** The attributes for every goddess. */
  readonly goddessProp: PropColumn;
  /** The power of all goddesses together that the level needs. */
  readonly goddessPower: number;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    goddessStory: StoryRow;
    goddessTxt: Row & { readonly desc: string };
    goddessEntrance: EntranceRow;
    goddessBondage: BondRow;
    goddessContract: ContractRow;
    /** The places of the goddesses on the scroll. The row's id is the goddess. */
    goddessHuiJuan: Row & { readonly x: number; readonly y: number };
  }
}
