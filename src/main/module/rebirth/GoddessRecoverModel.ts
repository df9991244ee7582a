import { observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { itemModel } from '#core/items/ItemModel';
import { config } from '#core/tables/config';
import { Shop } from '#module/shop/ShopModel';
import { ITEMS_RECYCLED } from './events.ts';

export interface Recyclable {
  readonly itemId: number;
  readonly count: number;
  readonly quality: number;
  /** The currency that one piece gives. */
  readonly value: number;
}

/** The recycling of goddess items. */
export class GoddessRecoverModel extends BaseModel {
  /** The currency for recycled items: that of the recovery shop. */
  get itemId(): number {
    return config.shopType.get(Shop.recovery)?.money ?? 0;
  }

  n_1635({ bonus }: Msg<1635>): void {
    observer.post(ITEMS_RECYCLED, bonus ?? []);
  }

  /** The items in the bag that can be recycled, the lowest quality first. */
  getRecyclables(): Recyclable[] {
    return (config.goddessRecover?.list ?? [])
      .map(({ id, value }) => ({
        itemId: id,
        value,
        count: itemModel.getCountById(id),
        quality: config.item.get(id)?.quality ?? 0,
      }))
      .filter(({ count }) => count > 0)
      .sort((a, b) => a.quality - b.quality);
  }
}

export const goddessRecoverModel = new GoddessRecoverModel();
