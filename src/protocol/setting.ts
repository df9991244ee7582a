export {};

declare module './wire.ts' {
  interface Requests {
    /** Changes the player's name, which costs an item. `kind` is always 1. */
    c_1028(name: text, kind: byte): void;
    /** Sets a flag that the server stores for the player, or removes it. */
    c_1031(key: text, on: byte): void;
    /** Sends a message to the support. `reasons` are the numbers of the ticked boxes from 0, joined by commas. */
    c_9201(kind: byte, reasons: text, message: text, playerName: text): void;
  }

  interface Answers {
    /** The player's new name. */
    n_1030: { name: text };
    /** All flags that are set for the player. */
    n_1032: { keys: text[] };
  }
}
