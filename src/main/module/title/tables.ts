import type { Condition } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export interface TitleRow extends Row {
  readonly name: string;
  /** 1 to 3. */
  readonly page: number;
  readonly sortId: number;
  /** Without it the title is never listed. */
  readonly display?: number;
  /** Until the player has it, it is listed only while he holds its item. */
  readonly mark?: number;
  /** It is listed once these are met. */
  readonly openParam?: readonly Condition[];
  /** 1 where its cost activates it. */
  readonly active?: number;
  readonly cost?: readonly Pair[];
  /** Seconds; without them it lasts. */
  readonly duration?: number;
  readonly prop: string;
  readonly desc: string;
  /** Without "_png". */
  readonly showRes: string;
  /** An animation in place of the picture. */
  readonly showEffect?: string;
  /** 1 for a badge on its row and its item. */
  readonly tag?: number;
  /** The item that carries it. */
  readonly itemId?: number;
  /** Set where others see it on the map, too. */
  readonly discern?: number;
  /** A hero who wears no title shows this one, until he has met these. */
  readonly lentUntil?: readonly Condition[];
}

declare module '#core/tables/config' {
  interface ConfigRows {
    title: TitleRow;
  }
}

export const TitleRed = { all: 57, pages: [58, 59, 61], one: 60 } as const;
/** What the player can do with a title. */
export const TitleOp = { none: 0, activate: 1, wear: 2, takeOff: 3 } as const;
/** The guild war's titles; those of the war across servers take their place once that is over. */
export const WAR_TITLES: readonly number[] = [30007, 30008];
export const CROSS_WAR_TITLES: readonly number[] = [30043, 30044];
