import type { Label } from '#engine';
import { HtmlUtil, StringUtil } from '#pub';
import { config } from '#core/tables/config';
import type { PropVo } from '#core/player/PropUtil';

/** Whether the attribute is a percentage. Its values are hundredths of a percent. */
export const isPercent = (key: string): boolean => config.propertytype?.getCfgByProp('key', key)?.type === 1;

/** "2.5%" or "30": how far the next value is from this one. */
export function gainText({ key, value, nextValue }: PropVo): string {
  if (!nextValue) return '';
  const gain = Math.abs(nextValue - value);
  return isPercent(key) ? `${Number((gain / 100).toFixed(2))}%` : String(gain);
}

/** Puts the attribute's sign before the value: "+" unless the row has another one. */
export const signed = ({ symbol = '+' }: PropVo, text: string): string => symbol + text;

/** Writes a text that may have markup, in a colour of its own or in the one that the layout gives. */
export function write(label: Label, text: string, colour?: number | string, usual?: number): void {
  label.textFlow = HtmlUtil.getHtmlStr(text);
  const wanted = colour ?? usual;
  if (wanted !== undefined) label.textColor = Number(String(wanted).replace('#', '0x'));
}

const EN_SPACE = '\u2002';
/** Spaces out names of two and three characters, so that they are as wide as names of four. */
export function nameText({ name }: PropVo): string {
  const text = StringUtil.getNameStr(name);
  return name?.length === 3 ? text.replaceAll(' ', EN_SPACE) : text;
}

/** Puts a label behind another one, but never further left than `from`. */
export function follow(label: Label, before: Label, gap: number, from = 0): void {
  label.x = Math.max(from, before.x + before.width + gap);
}
