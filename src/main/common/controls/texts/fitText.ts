import type { Label } from '#engine';

const DOTS = '…';

/**
 * Writes a text of unknown length into a label with little room. It takes the first of the sizes at which the text
 * fits. If none does, the text is cut.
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
