import type { byte, int, short } from './wire.ts';

export interface LearnedScripture {
  index: byte;
  itemId: int;
  level: short;
}

declare module './wire.ts' {
  interface Requests {
    /** Learns a book into an empty slot, or raises the book that is there. */
    c_1706(index: byte, itemId: int): void;
    /** Removes the book of a slot. */
    c_1707(index: byte): void;
    /** Makes a new book of three. */
    c_1708(itemIds: int[]): void;
  }
  interface Answers {
    /** All slots that hold a book. */
    n_1743: { slots: LearnedScripture[] | null };
    /** The book that composing has given. */
    n_1744: { itemId: int };
  }
}
