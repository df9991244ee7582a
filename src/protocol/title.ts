import type { int, long, text } from './wire.ts';

export interface TitleInfo {
  id: int;
  /** The server time at which the player got the title. A timed title ends its `duration` later. */
  getTime: long;
}
/** The title for the first place of a ranking has gone to another player. */
export interface RankTitleInfo {
  titleId: int;
  /** 0 if the player has won the title, 1 if he has lost it. */
  type: int;
  /** The name of the player who has the title now. */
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
    /** A title was just activated. */
    n_1650: { titleId: int };
    n_1651: { rankTitle: RankTitleInfo | null };
  }
}
