import { type List, Tween } from '#engine';
import type { PropVo } from '#core/player/PropUtil';
import type { Prop2Render } from './Prop2Render.ts';

const SWELL = 1.4;
const SETTLE_MS = 350;

/** Fills a list of `Prop2Render` rows; with `animate` the values that have changed swell for a moment. */
export function showRisen(list: List, rows: readonly PropVo[], animate: boolean): void {
  const before = [...(list.dataProvider?.source ?? [])] as PropVo[];
  list.setDataArr(rows);
  if (!animate) return;
  rows.forEach(({ value }, i) => {
    const row = list.rowAt(i) as Prop2Render | undefined;
    if (!row || value === before[i]?.value) return;
    for (const label of [row.lblCurProp, row.lblOneProp]) {
      Tween.removeTweens(label);
      label.scale = SWELL;
      Tween.get(label).to({ scale: 1 }, SETTLE_MS, 'quadOut');
    }
  });
}
