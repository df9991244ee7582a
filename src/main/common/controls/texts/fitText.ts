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
  // Texts can come from other players, and measuring thousands of letters takes long. None is narrower than a pixel.
  const chars = [...text].slice(0, Math.max(2, room));
  label.text = chars.join('');
  for (const size of sizes) {
    label.size = size;
    if (label.measuredWidth <= room) return;
  }
  while (chars.length > 1 && label.measuredWidth > room) {
    chars.pop();
    label.text = chars.join('') + DOTS;
  }
}
