import type { ItemDataInfo } from './item.ts';
import type { byte, int } from './wire.ts';

/** An active card; it begins without a star. */
export interface ActiveCard {
  id: int;
  star: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Kind 1 activates a card, 2 raises it by a star. */
    c_7202(kind: byte, cardId: int): void;
    /** Reaches this level of a fetter: kind 1 activates the first, 2 rises to a later one. */
    c_7203(fetterRowId: int, kind: byte): void;
    /** Synthesizes cards. */
    c_7204(itemId: int, count: int): void;
  }

  interface Answers {
    /** All active cards, and the rows of the levels that the fetters have. */
    n_7200: { actIds: ActiveCard[] | null; fetterIds: int[] };
    /** All card items and chips that the player holds. */
    n_7205: { items: ItemDataInfo[] | null };
  }
}
