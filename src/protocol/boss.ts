import type { int, long } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Shows an emoji over the hero. */
    c_2417(emojiId: int): void;
  }

  interface Answers {
    /** The emoji over a player; 0 removes it. */
    n_2418: { playerId: long; id: int };
  }
}
