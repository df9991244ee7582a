import type { Label } from '#engine';
import { ColorUtil, lanTxt } from '#pub';

/** The colour of texts without a special meaning. */
export const PALE = 0xfce09d;

/** Shows whether a house has a flower, or a boss. `isOpen` is false while its garden or boss isn't unlocked. */
export function showHouseState(label: Label, isOpen: boolean, isThere: boolean): void {
  label.text = isOpen ? (isThere ? lanTxt.k_1999 : lanTxt.k_2000) : lanTxt.k_288;
  label.textColor = isOpen && isThere ? ColorUtil.GREEN : PALE;
}
