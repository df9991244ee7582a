import type { int, long } from './wire.ts';

// The weekly league of the goddesses, with bets on its matches. `day` is the weekday, `group` the round.

declare module './wire.ts' {
  interface Requests {
    c_12505(): void;
    /** The pairings of a round. */
    c_12507(day: int, group: int): void;
    /** A bet on one player of a pairing: stake 1, 2 or 3. */
    c_12509(day: int, groupId: int, betPlayerId: long, betType: int): void;
    c_12510(day: int, groupId: int): void;
    /** A player's teams. */
    c_12512(playerId: long): void;
    /** A fight to watch again: match `count` of the round. */
    c_12514(playerId: long, day: int, group: int, count: int): void;
    /** The final ranking. */
    c_12516(): void;
    /** How much of each shop row was bought. */
    c_12518(): void;
    /** Buys from the league's shop. */
    c_12520(id: int, count: int): void;
  }
}
