import type { GridKey } from '#core/items/gridSource';
import { View } from '#core/views/View';

/** Lists all rewards of the progress track. */
export class SevenDayRewardView extends View('SevenDayRewardSkin') {
  override onOpen(items: readonly GridKey[] = []): void {
    this.list.setDataArr(items);
  }
  override destroy(): void {
    this.list.setDataArr([]);
  }
}
