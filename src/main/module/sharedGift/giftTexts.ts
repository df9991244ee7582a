/*
 * Builds the two texts of a shared gift: the announcement for the views and the line with a link
 * for the chat.
 */
import { coloured, ColorUtil, fill, HtmlUtil, type Markup, markup } from '#pub';
import type { SharedGift } from '#protocol/sharedGift';
import { stageOf } from '#core/player/levelText';
import { config } from '#core/tables/config';
import { GiftType, type SpecialGiftRow } from './tables.ts';

export const GIFT_LINK = 'bigrgift';

/**
 * A missing row gives an empty text, and a row without a quality takes the colour of quality 1.
 */
const inQuality = (row: { readonly name: string; readonly quality?: number } | undefined): Markup | string =>
  row ? coloured(row.name, ColorUtil.COLOR_NUM[row.quality ?? 1]!) : '';

/** What the announcement of each type says after the sender's name. */
const subjects: Readonly<Record<number, (gift: SharedGift, row: SpecialGiftRow) => readonly unknown[]>> = {
  [GiftType.amount]: ({ param1 }) => [param1],
  [GiftType.goddess]: ({ param1 }) => [inQuality(config.goddess?.get(param1))],
  [GiftType.rareGoddess]: ({ param1 }) => [inQuality(config.goddess?.get(param1))],
  [GiftType.item]: ({ param1 }) => [inQuality(config.item.get(param1))],
  [GiftType.stage]: ({ level }, { name }) => [stageOf(level), name],
  [GiftType.sub]: (_, { name }) => [name],
};

export function announcement(row: SpecialGiftRow, gift: SharedGift): Markup {
  // A type that is not in the table gets two empty values, so its description is still filled.
  const [first = '', second = ''] = subjects[row.type]?.(gift, row) ?? [];
  return fill(row.des, gift.name, first, second);
}

/** A link to the gift, and a box that is grey once the player can't claim it. */
export function chatLine(
  row: SpecialGiftRow,
  { id, time, name, level }: SharedGift,
  canGet: boolean,
): string {
  // Type, id and time are what the model needs to find the gift, as in `event:bigrgift,1,42,1000`.
  const target = `event:${[GIFT_LINK, row.type, id, time].join(',')}`;
  const box = `#${canGet ? 'main_btn_fllb1_png' : 'main_btn_fllb_png'}[width:30;height:30]#`;
  // The name is escaped by hand because it is joined into markup directly. Below, `fill` escapes
  // the sender's name, and `markup` lets the finished link through as it is.
  const link = `<font color='#6eb84a'><u><a href='${target}'>${HtmlUtil.escape(row.name)}</a></u></font>${box}`;
  if (row.type === GiftType.stage) return fill(row.des, name, stageOf(level), markup(link)).markup;
  return row.type === GiftType.sub ? fill(row.des, name, markup(link)).markup : link;
}
