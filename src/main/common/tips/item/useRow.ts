import { lanTxt } from '#pub';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { LIGHT_NUMBER, type NumChooseView } from '#common/controls/NumChooseView';
import { tipFacts } from '../tipFacts.ts';
import { type TipRow, usableAtOnce } from './itemTexts.ts';

/**
 * Limits the chooser to `count`, to what the item allows at once, and to what can be used now. The last limit leaves at
 * least one: a life-tree item's button still leads to the tree, and others say why they can't be used.
 */
export function limitChoice(chooser: NumChooseView, row: TipRow, count: number): void {
  chooser.textColor = LIGHT_NUMBER;
  const usesLeft = Math.min(tipFacts.lifeUsesLeft(row.id) ?? Infinity, tipFacts.usesToLimit(row.id));
  chooser.maxVal = Math.min(usableAtOnce(row, count), Math.max(1, usesLeft));
}

/** Life-tree items are used on their own screen, which may allow one use from elsewhere. */
const goesElsewhere = ({ id }: TipRow): boolean =>
  tipFacts.lifeUsesLeft(id) !== undefined && !tipFacts.canUseLifeItem();

export function nameUse(button: ScaleButton, row: TipRow): void {
  button.label = goesElsewhere(row) ? lanTxt.k_876 : lanTxt.k_874;
}
