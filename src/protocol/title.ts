import type { int, long, text } from './wire.ts';

export interface TitleInfo {
  id: int;
  /** When the player got it; a timed one ends its duration later. */
  getTime: long;
}
/** A title that goes with the first place of a ranking has changed hands. */
export interface RankTitleInfo {
  titleId: int;
  /** 0 the player has won it, 1 he has lost it. */
  type: int;
  /** Who holds it now. */
  nowFirstName: text;
}

declare module './wire.ts' {
  interface Requests {
    /** Activates a title with its cost. */
    c_1602(titleId: int): void;
    /** Wears a title. */
    c_1604(titleId: int): void;
    /** Takes the worn title off. */
    c_1606(): void;
  }
  interface Answers {
    /** All titles that the player has. */
    n_1648: { titles: TitleInfo[] | null };
    /** The worn title, 0 for none. */
    n_1649: { titleId: int };
    /** This one was activated just now. */
    n_1650: { titleId: int };
    n_1651: { rankTitle: RankTitleInfo | null };
  }
}
