import type { BossDamage } from './boss.ts';
import type { int, long, text } from './wire.ts';

/** A rare item that a player has won from a boss who attacked the city. */
export interface CityDrop {
  time: long;
  name: text;
  /** The boss's row of `cityBoss`. */
  bossId: int;
  itemId: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for the day's attacks. */
    c_4362(): void;
    /** Asks for the damage to the boss that stands in the city. */
    c_4364(): void;
    /** Asks for the rare drops. */
    c_4366(): void;
    /** Has the soldier at the dragon restore the hero's life. */
    c_4402(): void;
  }

  interface Answers {
    /** A boss attacks the city; `bossId` is a unit. */
    n_4360: { bossId: long; hurt: long };
    /** The player's own damage to the boss that attacks the city. */
    n_4361: { hurt: long };
    /**
     * The attacks of the day. `bossId` is the row of the boss that stands in the city, 0 for none. `time` is when that
     * boss leaves, or when the next one can come.
     */
    n_4363: { killed: int; worldKills: int; bossId: int; time: long };
    n_4365: { ranks: BossDamage[] | null };
    n_4367: { drops: CityDrop[] | null };

    /** The dragon's hate, and the end of the fury that it gives. */
    n_4401: { hateValue: int; hateBuffTime: long };
    /** The soldier has sold something. */
    n_4403: { type: byte };
    n_4404: { infos: BossDamage[] | null };
    /** The player's own damage to the dragon. */
    n_4405: { hurt: long };
    /** A player has brought the dragon's hit points down to `rate` percent. */
    n_4407: { name: text; rate: int };
    n_4409: { playerId: long };
    /** The dragon stands in the city; `bossId` and `owner` are units. */
    n_4410: { hurt: long; owner: long; bossId: long; infos: BossDamage[] | null };
  }
}
