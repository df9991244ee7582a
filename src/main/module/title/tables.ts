import type { Condition } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export interface TitleRow extends Row {
  readonly name: string;
  /** The page that lists the title, 1 to 3. */
  readonly page: number;
  readonly sortId: number;
  /** Only titles with this are listed. */
  readonly display?: number;
  /** Set for a title that is only listed for players who have it or its item. */
  readonly mark?: number;
  /** The conditions from which on the title is listed. */
  readonly openParam?: readonly Condition[];
  /** 1 for a title that the player activates by paying `cost`. */
  readonly active?: number;
  readonly cost?: readonly Pair[];
  /** How long the title lasts, in seconds; missing for one that doesn't end. */
  readonly duration?: number;
  readonly prop: string;
  readonly desc: string;
  /** The name of the picture, without "_png". */
  readonly showRes: string;
  /** The animation that replaces the picture. */
  readonly showEffect?: string;
  /** 1 for a badge on the title's row and on its item. */
  readonly tag?: number;
  /** The item that activates the title. */
  readonly itemId?: number;
  /** Set for a title that other players see on the map, too. */
  readonly discern?: number;
  /** The title is lent: a hero who wears none shows it until he has met these conditions. */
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
/** The titles of the guild war. Once the war across servers is over, its titles are listed instead. */
export const WAR_TITLES: readonly number[] = [30007, 30008];
export const CROSS_WAR_TITLES: readonly number[] = [30043, 30044];
