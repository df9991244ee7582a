import type { Label } from '#engine';
import { ColorUtil, lanTxt, type Markup, coloured, fill } from '#pub';
import { type PropOptions, type PropSource, PropUtil, type PropVo } from '#core/player/PropUtil';

/** Shows a name in the colour of its quality. */
export function showName(label: Label, { name, quality }: { name: string; quality: number }): void {
  label.text = name;
  label.textColor = ColorUtil.COLOR_NUM[quality]!;
}

/** The attributes of the goddess herself, all named "goddess's attack" to tell them from those of the hero. */
export const herProps = (source: PropSource, options?: PropOptions): PropVo[] =>
  PropUtil.getPropVos(source, undefined, options).map((vo) => ({ ...vo, name: lanTxt.k_1010 }));

/** Attributes in one line of a text. */
export const inLine = (source: PropSource, options?: PropOptions): string =>
  PropUtil.getPropVos(source, undefined, options)
    .map(({ name, valueStr }) => `${name}+${valueStr}`)
    .join(' ');

/** The line that tells what `number` pieces of a set give; green if the goddess wears them, else grey. */
export const setLine = (number: number, gives: string, holds: boolean): Markup =>
  coloured(fill(lanTxt.gearSetLine, number, gives), holds ? ColorUtil.GREEN : ColorUtil.GRAY);

export const lines = (all: readonly Markup[]): Markup => fill(all.map((_, i) => `{${i}}`).join('\n'), ...all);
