import { getTimer } from '#engine';
import { observer } from '#pub';
import type { BonusData } from '#protocol/item';
import { STATE_AGAIN } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { View } from '#core/views/View';
import { callAgain, showFoot, showPoolCost } from './resultParts.ts';

/** The result of the common pool, as a plain list. */
export class GodCallSureView extends View('GodCallSureSkin') {
  override onOpen(pool = 0, count: 1 | 10 = 1, bonus: readonly BonusData[] = [], score = 0): void {
    const { list_items } = this;
    list_items.setDataArr(
      bonus.flatMap(({ id, count: value }) => gridModel.getGridVo({ key: id, value: value || 1 }) ?? []),
    );
    showFoot(this, count, score);
    showPoolCost(this.costView, pool, count);
    this.btn_sure.clk(() => this.close(), this);
    // Each result is to be seen before the next summons replaces it.
    this.btn_call.aim = getTimer();
    this.btn_call.clk(() => callAgain(pool, count, () => list_items.setDataArr([])), this);
    // The next result was lost with the connection.
    observer.on(STATE_AGAIN, () => list_items.itemCount || this.close(), this);
  }
}
