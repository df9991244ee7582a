/*
 * Puts spaces before a text so that it looks centred, right-aligned or indented. A shared label,
 * created on first use, is restyled for each alignment and measures both the text and one space.
 * Alignment comes first: a text with any `textAlign` gets no indent.
 */
import { Label } from '#engine';
import type { MarkupStyle } from './markupStyle.ts';

const DEFAULT_SIZE = 16;
const DEFAULT_WIDTH = 300;

let ruler: Label | undefined;

/** Adds the spaces that align or indent a marked-up text. */
export function alignText(text: string, style: MarkupStyle, label?: Label): string {
  const { textAlign, textIndent, run } = style;
  if (!textAlign) return textIndent && textIndent > 0 ? ' '.repeat(textIndent) + text : text;
  if (textAlign !== 'center' && textAlign !== 'right') return text;

  ruler ??= new Label();
  ruler.fontFamily = run.fontFamily ?? label?.fontFamily ?? Label.defaults.fontFamily;
  ruler.size = run.size ?? label?.size ?? DEFAULT_SIZE;
  ruler.bold = run.bold ?? label?.bold ?? false;
  ruler.italic = run.italic ?? label?.italic ?? false;
  const widthOf = (shown: string): number => {
    ruler!.showText(shown);
    return ruler!.textWidth;
  };
  const free = (label?.width || label?.measuredWidth || DEFAULT_WIDTH) - widthOf(text);
  if (free <= 0) return text;
  const spaces = free / widthOf(' ');
  // With 100 pixels free and spaces of 8, 12.5 spaces fit: centring takes 6, right alignment 13
  // less one.
  const count = textAlign === 'center' ? Math.round(spaces / 2) : Math.round(spaces) - 1;
  return ' '.repeat(Math.max(0, count)) + text;
}
