import type { DisplayObject } from '#engine';
import type { ScaleButton } from '#common/controls/ScaleButton';

/** Event of a row that bubbles up to its list: true to add one, false to remove one. */
export const ONE_MORE = 716;

interface Steps extends DisplayObject {
  btnAdd: ScaleButton;
  btnSub: ScaleButton;
}

/** Makes the row's buttons post `ONE_MORE`. Call it in `onToStage`. */
export function listenToSteps(row: Steps, mayAdd = (): boolean => true): void {
  row.btnAdd.clk(() => mayAdd() && row.post(ONE_MORE, true, true), row);
  row.btnSub.clk(() => row.post(ONE_MORE, false, true), row);
}
