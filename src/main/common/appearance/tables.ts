import { ColorUtil } from '#pub';
import { tableOf } from '#core/tables/config';
import { type CostSource, costs } from '#core/items/costs';
import type { PropSource } from '#core/player/PropUtil';
import type { Row } from '#core/tables/Table';

// What tips read of the tables of appearances. The tables belong to their features, which know the rest of the rows.

/** The steps of a wing or a fashion. */
export interface StarRow extends Row {
  readonly cost: CostSource;
  readonly prop: string;
  readonly param?: string;
  readonly star?: number;
  readonly wingId?: number;
  readonly fashionId?: number;
}
export interface ShownRow extends Row {
  readonly showRes: number | string;
  /** Fashions: 1 for the body, else for the weapon. */
  readonly type?: number;
}
export interface GoddessRow extends ShownRow {
  readonly prop: PropSource;
  readonly godType: number;
  readonly skeletonRes?: string;
}
export interface TitleRow extends ShownRow {
  readonly itemId: number;
  readonly prop?: PropSource;
  /** An effect in place of the picture. */
  readonly showEffect?: string;
  /** Set if other players see the title on the map, too. */
  readonly discern?: number;
  /** Above 0, the title expires. */
  readonly duration?: number;
}
export interface DressUpRow extends ShownRow {
  readonly itemId: number;
  readonly prop?: PropSource;
  /** 1 head, 2 frame of the head, 3 frame of chat messages. */
  readonly type: number;
  /** Above 0, the appearance expires. */
  readonly duration?: number;
}
export interface CardRow extends Row {
  readonly cardId: number;
  readonly name: string;
  readonly quality: number;
  /** The card's tab in the codex. */
  readonly group: number;
  readonly prop: string;
  readonly rate?: string;
}
export interface GraceRow extends Row {
  readonly cost: CostSource;
  readonly upProp: PropSource;
  /** Animation. */
  readonly res: string;
  readonly desc: string;
}
export interface PetRow extends Row {
  readonly itemId: number;
}

const rows = <R extends Row>(table: string): readonly R[] =>
  (tableOf(table)?.list ?? []) as unknown as readonly R[];
const rowOfItem = <R extends Row>(table: string, itemId: number): R | undefined =>
  tableOf(table)?.getCfgByProp('itemId', itemId) as R | undefined;

export const rowById = <R extends Row>(table: string, id: number | undefined): R | undefined =>
  tableOf(table)?.get(id) as R | undefined;

export const goddessOf = (itemId: number): GoddessRow | undefined =>
  rowById('goddess', rowById<Row & { goddessId: number }>('goddessMaterial', itemId)?.goddessId);
export const titleOf = (itemId: number): TitleRow | undefined => rowOfItem('title', itemId);
export const dressUpOf = (itemId: number): DressUpRow | undefined => rowOfItem('dressUp', itemId);
export const petOf = (itemId: number): PetRow | undefined => rowOfItem('pet', itemId);

/**
 * The step that costs this item; if there are several, the last one. For wings, only the steps before the first star
 * count.
 */
export const stepOf = (table: 'wingStar' | 'fashionStar', itemId: number): StarRow | undefined =>
  rows<StarRow>(table)
    .filter(({ cost, star = 0 }) => (table !== 'wingStar' || !star) && costs(cost)[0]?.key === itemId)
    .pop();

export const graceOf = (itemId: number): GraceRow | undefined =>
  rows<GraceRow>('holyGrace').find(({ cost }) => costs(cost).some(({ key }) => key === itemId));

/** Finds a card by its item: the last two or three digits of the item's id are the card's number. */
export function cardOf(itemId: number): CardRow | undefined {
  const long = itemId % 1000;
  return tableOf('card')?.getCfgByProp('cardId', long > 99 ? long : itemId % 100) as CardRow | undefined;
}

/** A card has the colour of the next higher quality, if there is one. */
export const cardColour = ({ quality }: CardRow): number =>
  ColorUtil.COLOR_NUM[quality < 6 ? quality + 1 : quality]!;
