import type { CardRow as ShownCard } from '#common/appearance/tables';
import type { KVData } from '#core/items/costs';
import type { GridCfg } from '#core/items/GridModel';
import type { Row } from '#core/tables/Table';

export interface CardRow extends ShownCard {
  /** The top star. */
  readonly star: number;
  /** The cost of a star, with formulas of `CARD_LV`. The first pair is the card's own item. */
  readonly cost?: string | readonly KVData<number>[];
}

/** A level of a fetter. */
export interface FetterRow extends Row {
  readonly group: number;
  readonly fetterId: number;
  /** The level, from 1 on. */
  readonly fetterLv: number;
  readonly name: string;
  /** The ids of the cards, joined by commas. */
  readonly needCard: string;
  /** The star that each of these cards needs. */
  readonly star: number;
  readonly prop: string;
}

/** A card item, or the chip that it is made of. */
export interface CardChipRow extends GridCfg {
  readonly access?: string;
}

/** The id of a card's chip is higher than that of its item by this number. */
export const CHIP_OFFSET = 1000;

export const cardIdsOf = ({ needCard }: FetterRow): number[] => String(needCard).split(',').map(Number);

declare module '#core/tables/config' {
  interface ConfigRows {
    card: CardRow;
    cardFetter: FetterRow;
    cardChip: CardChipRow;
  }
}
