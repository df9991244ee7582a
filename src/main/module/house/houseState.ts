import type { Label } from '#engine';
import { ColorUtil, lanTxt } from '#pub';

/** For words that nothing depends on. */
export const PALE = 0xfce09d;

/** Writes whether the garden of a house has a flower, or its boss is there. `isOpen` is false before either is unlocked. */
export function showHouseState(label: Label, isOpen: boolean, isThere: boolean): void {
  label.text = isOpen ? (isThere ? lanTxt.k_1999 : lanTxt.k_2000) : lanTxt.k_288;
  label.textColor = isOpen && isThere ? ColorUtil.GREEN : PALE;
}
