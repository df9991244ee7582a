import { escapeMarkup } from './escape.ts';
import { StringUtil } from './StringUtil.ts';

/** A text whose tags are markup, not text. `textFlow`, toasts, questions and `fill` accept it. */
export class Markup {
  constructor(readonly markup: string) {}

  toString(): string {
    return this.markup;
  }
}

/**
 * Puts the values into `{0}`, `{1}` ... of a text: `label.textFlow = fill(lanTxt.k_7905, player.name, count)`. Tags of
 * the text itself are markup. Tags in the values are shown as text, unless a value comes from `fill`, `coloured` or
 * `markup`.
 */
export function fill(text: string | null | undefined, ...values: unknown[]): Markup {
  const safe = values
    .flat()
    .map((value) => (value instanceof Markup ? value.markup : escapeMarkup(String(value))));
  return new Markup(StringUtil.substitute(text, safe));
}

/** A value in a colour, "#6eb84a" or a number. */
export const coloured = (value: string | number | Markup, colour: string | number): Markup =>
  fill('<font color="{0}">{1}</font>', colour, value);

/** Accepts the tags of a value as markup. Only for texts from tables, never for what a player typed. */
export const markup = (text: string | null | undefined): Markup => new Markup(text ?? '');
