import type { byte, text } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Asks for a new name, which the player pays for; `kind` is 1. */
    c_1028(name: text, kind: byte): void;
    /** Keeps a flag of the player, or drops it. */
    c_1031(key: text, on: byte): void;
    /** Writes to the game's makers. Reasons are the places of the ticked boxes, joined by commas. */
    c_9201(kind: byte, reasons: text, message: text, playerName: text): void;
  }

  interface Answers {
    /** The player has another name. */
    n_1030: { name: text };
    /** All flags that are kept for him. */
    n_1032: { keys: text[] };
  }
}
