import type { int, text } from './wire.ts';

/** What somebody on the server has drawn from the theme's treasure. */
export interface TreasureLog {
  name: text;
  itemId: int;
  count: int;
}

declare module './wire.ts' {
  interface Answers {
    /** What a draw from the theme's treasure has brought: ids of its rows. */
    n_5881: { activityId: int; ids: int[] };
    /** The latest draws of all players, the last one first. */
    n_5883: { logs: TreasureLog[] | null };
    /** What one summon or ten have brought, and how many of each kind the player has made. */
    n_5830: { type: int; results: int[]; activityId: int; singleNum: int; tenNum: int };
  }
}
