import type { DisplayObject } from '#engine';
import type { ScaleButton } from '#common/controls/ScaleButton';

/** Posted by a row, up through its list: true for one more of it, false for one less. */
export const ONE_MORE = 716;

interface Steps extends DisplayObject {
  btnAdd: ScaleButton;
  btnSub: ScaleButton;
}

/** For as long as the row is on the stage. */
export function listenToSteps(row: Steps, mayAdd = (): boolean => true): void {
  row.btnAdd.clk(() => mayAdd() && row.post(ONE_MORE, true, true), row);
  row.btnSub.clk(() => row.post(ONE_MORE, false, true), row);
}
