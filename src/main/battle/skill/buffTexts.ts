/*
 * Fills the placeholders of a buff's texts with its scaled attribute values. An unknown buff gives
 * two empty texts, and a factor of 0 counts as 1.
 */
import { StringUtil } from '#pub';
import { costs } from '#core/items/costs';
import { PropUtil } from '#core/player/PropUtil';
import { getBuffCFG } from './rows.ts';

/** The two texts of a buff, with its attributes multiplied by `times`. */
export function buffTexts(buffId: number, times = 1): { desc: string; desc1: string } {
  const row = getBuffCFG(buffId);
  const values = (): string[] =>
    costs(row?.attribute).flatMap(({ key, value }) =>
      PropUtil.getPropVos([{ key, value: value * (times || 1) }]).map(({ valueStr }) => valueStr),
    );
  // The values are worked out only for a text that contains {0}.
  const filled = (text: string): string =>
    text.includes('{0}') ? StringUtil.substitute(text, values()) : text;
  return { desc: filled(row?.desc ?? ''), desc1: filled(row?.desc1 ?? '') };
}
