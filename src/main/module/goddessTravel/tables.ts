import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A secret realm that a goddess can explore. */
export interface GoddessTravelRow extends Row {
  readonly name: string;
  /** The exploration level and the power that a goddess needs to go there. */
  readonly level: number;
  readonly power: number;
  readonly cost: readonly Pair[];
  /** How long a journey takes a goddess of the first exploration level. */
  readonly hours: number;
  /** The coins and experience that every journey brings. */
  readonly money: readonly Pair[];
  /** Other things that every journey brings. */
  readonly reward: readonly Pair[];
  readonly points: number;
  /** Extra rewards, and the percentage of journeys that bring one of them. */
  readonly rare: readonly Pair[];
  readonly chance: number;
  /** Where the realm's picture stands on the map. */
  readonly x: number;
  readonly y: number;
}

/** What an exploration level adds, in percent. */
export interface TravelBonus {
  readonly money: number;
  readonly reward: number;
  readonly rare: number;
  readonly time: number;
}
/** An exploration level, which is the row's id. */
export interface GoddessTravelLevelRow extends Row, TravelBonus {
  /** The hours of travel that a goddess needs for this level. */
  readonly hours: number;
  /** The power that a goddess needs for this level. */
  readonly power: number;
  readonly titlePicture: string;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    goddessTravel: GoddessTravelRow;
    goddessTravelLevel: GoddessTravelLevelRow;
  }
}

export const REALM_POINTS = 89;
