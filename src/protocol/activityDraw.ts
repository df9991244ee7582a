import type { int, text } from './wire.ts';

/** A player's draw. */
export interface TreasureLog {
  name: text;
  itemId: int;
  count: int;
}

declare module './wire.ts' {
  interface Answers {
    /** The rows that the player has drawn. */
    n_5881: { activityId: int; ids: int[] };
    /** The latest draws of all players. The last one comes first. */
    n_5883: { logs: TreasureLog[] | null };
    /** The rows that one summon or ten have brought, and the player's number of single and tenfold summons. */
    n_5830: { type: int; results: int[]; activityId: int; singleNum: int; tenNum: int };
  }
}
