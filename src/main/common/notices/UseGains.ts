import { loopMgr, observer } from '#pub';
import { ITEM_USED, ITEMS_CHANGED } from '#core/events';
import { costs, type KVData } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { config } from '#core/tables/config';

/** The rewards may arrive before or after the used item is taken away, so they are compared a little later. */
const COMPARE_DELAY = 100;

/** Works out what a used item has given, by comparing the player's items before and after. */
export class UseGains {
  private used = 0;
  private owned = 0;
  private before: readonly KVData<number, number>[] = [];

  constructor(private readonly show: (gains: readonly KVData<number, number>[]) => void) {
    observer.on(ITEM_USED, this.itemUsed, this);
    observer.on(ITEMS_CHANGED, this.itemsChanged, this);
  }

  private itemUsed(id: number): void {
    const use = config.useItem?.get(config.item.get(id)?.useType);
    const keys = [use?.getParam, use?.getParam2].flatMap((pairs) => costs(pairs).map(({ key }) => key));
    const kept = [...new Set(keys)].filter((key) => config.item.get(key));
    this.used = id;
    this.owned = itemModel.getCountById(id);
    this.before = kept.map((key) => ({ key, value: itemModel.getCountById(key) }));
  }

  private itemsChanged(): void {
    if (!this.used || itemModel.getCountById(this.used) >= this.owned) return;
    this.used = 0;
    loopMgr.once(this.showGains, this, COMPARE_DELAY);
  }

  private showGains(): void {
    const gains = this.before.map(({ key, value }) => ({ key, value: itemModel.getCountById(key) - value }));
    this.show(gains.filter(({ value }) => value > 0));
  }
}
