/*
 * Lets the player choose how many of one item to split and shows what comes out. The owned count
 * limits the chooser, and both the chooser's event and a changed bag lead to `showCounts`. The
 * request goes out from `resolve`.
 */
import { observer, purchase } from '#pub';
import { COUNT_CHOSEN } from '#common/events';
import { ITEMS_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { config, type Pair } from '#core/tables/config';
import { View } from '#core/views/View';

/** Recycles whole cards of a goddess into her shards. */
export class GodItemResolveView extends View('GodItemResolveSkin') {
  private owned = 0;
  private split: Pair | undefined;

  override onOpen(itemId = 0, owned = 0): void {
    const row = config.goddessMaterial.get(itemId);
    // Just the first pair of the split is used, for the preview as well as for the amounts.
    this.split = row?.goddessSplit?.[0];
    this.item_material.setData(row && { key: itemId, value: owned });
    this.item_target.setData(this.split);
    this.lbl_material.text = row && config.item.get(itemId)?.name;
    this.lbl_target.text = config.item.get(this.split?.key)?.name;
    if (!row) {
      console.log('当前道具不是女神道具，请确认打开方式是否正确');
      return;
    }
    observer.on(COUNT_CHOSEN, this.showCounts, this);
    const count = (): number => itemModel.getCountById(itemId);
    // The count is read anew at each change: at 0 the view closes, otherwise the chooser gets its
    // new limit.
    observer.on(ITEMS_CHANGED, () => (count() ? this.ownedChanged(count()) : this.close()), this);
    this.btn_resolve.clk(() => this.resolve(row.id), this);
    this.ownedChanged(owned);
  }

  private ownedChanged(owned: number): void {
    this.owned = owned;
    // The limit stays at 1 or more, even when `owned` is 0.
    this.numChoose.maxVal = Math.max(owned, 1);
    this.showCounts();
  }

  private showCounts(): void {
    const { item_material, item_target, split } = this;
    const chosen = this.numChoose.curVal;
    item_material.boxCount.visible = true;
    item_material.lblCount.text = `${chosen}/${this.owned}`;
    // With 3 chosen and a split value of 10, the target shows 30.
    if (split) item_target.setData({ key: split.key, value: chosen * split.value });
    item_material.lblName.visible = item_target.lblName.visible = false;
  }

  /**
   * The view stays open if the call returns something falsy.
   */
  private resolve(id: number): void {
    // The request has no answer of its own: the changed bag (1112) shows that it is done.
    if (purchase(1112).c_1437(JSON.stringify({ id, count: this.numChoose.curVal }))) this.close();
  }
}
