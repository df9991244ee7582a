import type { CardRow as ShownCard } from '#common/appearance/tables';
import type { KVData } from '#core/items/costs';
import type { GridCfg } from '#core/items/GridModel';
import type { Row } from '#core/tables/Table';

export interface CardRow extends ShownCard {
  /** Its highest one. */
  readonly star: number;
  /** The cost of a step, with formulas of `CARD_LV`; its own card item comes first. */
  readonly cost?: string | readonly KVData<number>[];
}

/** A level of a fetter. */
export interface FetterRow extends Row {
  readonly group: number;
  readonly fetterId: number;
  /** From 1 on. */
  readonly fetterLv: number;
  readonly name: string;
  /** The ids of its cards, and the star that each must have. */
  readonly needCard: string;
  readonly star: number;
  readonly prop: string;
}

/** A card item, or the chip that it is made of. */
export interface CardChipRow extends GridCfg {
  readonly access?: string;
}

/** The chip of a card item has an id so much higher. */
export const CHIP_OFFSET = 1000;

export const cardIdsOf = ({ needCard }: FetterRow): number[] => String(needCard).split(',').map(Number);

declare module '#core/tables/config' {
  interface ConfigRows {
    card: CardRow;
    cardFetter: FetterRow;
    cardChip: CardChipRow;
  }
}
