import type { Glyphs } from './Glyphs.ts';
import { type Pen, penOf, type RunStyle, textDefaults } from './style.ts';
import { charsOf } from './TextLayout.ts';

const jobs: { pen: Pen; chars: string[] }[] = [];

/**
 * Draws the commonest letters of a text ahead, in the time that the next frames leave: the first screens then open
 * without drawing them. A game's language table serves well, with the styles that most labels have.
 */
export function prepareLetters(text: string, styles: readonly RunStyle[], most = 500): void {
  const counts = new Map<string, number>();
  for (const char of charsOf(text)) if (char > ' ') counts.set(char, (counts.get(char) ?? 0) + 1);
  const common = [...counts].sort((a, b) => b[1] - a[1]).slice(0, most);
  const chars = common.map(([char]) => char).reverse();
  for (const style of styles) jobs.push({ pen: penOf(textDefaults, style), chars: chars.slice() });
}

/** For the text pipe, after a frame: draws until the frame's time is up. */
export function drawPrepared(glyphs: Glyphs): void {
  for (let job; (job = jobs[0]); jobs.shift()) {
    const { pen, chars } = job;
    const lists = [glyphs.list(pen, false), ...(pen.stroke ? [glyphs.list(pen, true)] : [])];
    for (let char; (char = chars[chars.length - 1]); chars.pop()) {
      for (const list of lists) if (!glyphs.place(list, char)) return;
    }
  }
}
