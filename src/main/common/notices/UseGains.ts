import { loopMgr, observer } from '#pub';
import { CURRENCY_CHANGED, ITEM_USED, ITEMS_CHANGED } from '#core/events';
import { costs, type KVData } from '#core/items/costs';
import { Currency } from '#core/items/currencies';
import { itemModel } from '#core/items/ItemModel';
import { config } from '#core/tables/config';
import { tipFacts } from '../tips/tipFacts.ts';

/** The rewards may arrive before or after the used item is taken away, so they are compared a little later. */
const COMPARE_DELAY = 100;
/** Stands in place of an item's id. The value is then the piece of furniture, of which a house has one at most. */
const FURNITURE = 'FURNITURE';

interface Before {
  readonly reward: KVData;
  readonly count: number;
}

/** Works out what a used item has given, by comparing what the player has before and after. */
export class UseGains {
  private used = 0;
  private owned = 0;
  private before: readonly Before[] = [];
  /** All experience gained since the login. The player's own count begins anew at each level. */
  private experience = 0;

  constructor(private readonly show: (gains: readonly KVData[]) => void) {
    observer.on(ITEM_USED, this.itemUsed, this);
    observer.on(ITEMS_CHANGED, this.itemsChanged, this);
    observer.on(CURRENCY_CHANGED, this.currencyChanged, this);
  }

  private currencyChanged(id: number, change: number): void {
    if (id === Currency.exp && change > 0) this.experience += change;
  }

  private countOf({ key, value }: KVData): number {
    if (key === Currency.exp) return this.experience;
    if (key === FURNITURE) return Number(tipFacts.hasFurniture(Number(value)));
    return itemModel.getCountById(Number(key));
  }

  private itemUsed(id: number): void {
    const use = config.useItem?.get(config.item.get(id)?.useType);
    const rewards = [use?.getParam, use?.getParam2].flatMap((pairs) => costs<KVData>(pairs));
    const kinds = new Map(rewards.map((reward) => [reward.key === FURNITURE ? reward : reward.key, reward]));
    this.used = id;
    this.owned = itemModel.getCountById(id);
    this.before = [...kinds.values()].map((reward) => ({ reward, count: this.countOf(reward) }));
  }

  private itemsChanged(): void {
    if (!this.used || itemModel.getCountById(this.used) >= this.owned) return;
    this.used = 0;
    loopMgr.once(this.showGains, this, COMPARE_DELAY);
  }

  private showGains(): void {
    const gains = this.before.map(({ reward, count }) => ({ reward, gain: this.countOf(reward) - count }));
    this.show(
      gains
        .filter(({ gain }) => gain > 0)
        .map(({ reward, gain }) => (reward.key === FURNITURE ? reward : { key: reward.key, value: gain })),
    );
  }
}
