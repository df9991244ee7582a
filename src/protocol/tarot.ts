import type { TarotInfo } from './goddess.ts';
import type { BonusData } from './item.ts';

// A card has no id of its own: messages name it by its row, its level and its experience.

declare module './wire.ts' {
  interface Requests {
    /** Puts a card of the bag into the slot that it fits. */
    c_1417(goddessId: int, id: int, level: int, exp: int): void;
    /** Feeds cards of the bag and items to the card in a slot. */
    c_1419(
      goddessId: int,
      pos: int,
      ids: int[],
      levels: int[],
      exps: int[],
      itemIds: int[],
      itemCounts: int[],
    ): void;
    /** Puts on several cards, one a slot. */
    c_1420(goddessId: int, ids: int[], levels: int[], exps: int[]): void;
    /** Takes the card in a slot off. */
    c_1425(goddessId: int, pos: int): void;
    /** Gives a goddess the card that another one wears in this slot. */
    c_1434(goddessId: int, pos: int, fromGoddessId: int): void;
    /** Fuses cards of the bag into one. */
    c_7806(ids: int[], levels: int[], exps: int[]): void;
  }

  interface Answers {
    /** All cards that a goddess wears. */
    n_1418: { configId: int; wearTarots: TarotInfo[] | null };
    /** All cards in the bag. */
    n_1421: { tarots: TarotInfo[] | null };
    /** The result of a fusion: the new card and further rewards. */
    n_7807: { tarot: TarotInfo | null; bonus: BonusData[] | null; success: byte };
  }
}
