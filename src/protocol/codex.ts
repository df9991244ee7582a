import type { ItemDataInfo } from './item.ts';
import type { int } from './wire.ts';

/** An active card. `star` is 0 after the activation. */
export interface ActiveCard {
  id: int;
  star: int;
}

declare module './wire.ts' {
  interface Requests {
    /** `kind` 1 activates a card, 2 raises it by a star. */
    c_7202(kind: byte, cardId: int): void;
    /** Raises a fetter to the level of this row: `kind` 1 activates level 1, 2 raises to a higher level. */
    c_7203(fetterRowId: int, kind: byte): void;
    /** Makes card items of chips. */
    c_7204(itemId: int, count: int): void;
  }

  interface Answers {
    /** All active cards, and the rows of the fetters' present levels. */
    n_7200: { actIds: ActiveCard[] | null; fetterIds: int[] };
    /** All card items and chips that the player holds. */
    n_7205: { items: ItemDataInfo[] | null };
  }
}
