import type { Label } from '#engine';

const DOTS = '…';

/**
 * Writes a text of unknown length into a label with little room: in the first of the sizes at which it fits, and cut
 * where even the last one is too large.
 */
export function fitText(
  label: Label,
  text: string,
  room: number,
  sizes: readonly number[] = [20, 18, 16, 14],
): void {
  label.text = text;
  for (const size of sizes) {
    label.size = size;
    if (label.measuredWidth <= room) return;
  }
  const chars = [...text];
  while (chars.length > 1 && label.measuredWidth > room) {
    chars.pop();
    label.text = chars.join('') + DOTS;
  }
}
