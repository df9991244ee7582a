import { lanTxt, observer, purchase } from '#pub';
import type { CrossGood } from '#protocol/crossLadder';
import { COUNT_CHOSEN } from '#common/events';
import { PurchaseView } from '#common/costs/PurchaseView';
import { itemModel } from '#core/items/ItemModel';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { crossShopModel, discounted } from './CrossShopModel.ts';
import { CROSS_GOODS_CHANGED } from './events.ts';

/** Kinds of the stepper. */
const [SINGLE, WITH_TENS] = [0, 1];

/** Asks how many pieces to buy. */
export class CrossShopGetWayView extends View('CrossShopGetWaySkin', PurchaseView) {
  private good!: CrossGood;
  private limit = 0;

  override onOpen(good: CrossGood): void {
    this.btnBuy.clk(this.buy, this);
    observer.on(COUNT_CHOSEN, () => this.choose(this.numChoose.curVal), this);
    observer.on(CROSS_GOODS_CHANGED, this.follow, this);
    this.setGood(good);
  }

  private setGood(good: CrossGood, count = 1): void {
    const { item = '', price: [price] = [], limit = 0 } = config.worldShop.get(good.goodId) ?? {};
    this.good = good;
    this.limit = limit;
    this.itemView.setData(item);
    if (!price) return;
    const unit = { key: price.key, value: discounted(price.value, good) };
    const held = Math.floor(itemModel.getCountById(unit.key) / unit.value);
    this.offer(unit, limit - good.buyCount, this.img_curreny, this.lbl_gold);
    const { numChoose } = this;
    numChoose.onNumChangeCheck = null;
    numChoose.type = limit ? SINGLE : WITH_TENS;
    numChoose.minVal = 1;
    numChoose.maxVal = Math.max(1, limit ? limit - good.buyCount : held);
    numChoose.curVal = count;
    numChoose.onNumChangeCheck = (value) => this.mayChoose(value);
  }

  /** The present state of the goods in the shop; `undefined` while the next period's are awaited. */
  private get current(): CrossGood | undefined {
    return crossShopModel.goodArr.find(({ goodId }) => goodId === this.good.goodId);
  }
  /**
   * Follows a purchase that has come through. With another discount it closes: the price that the player has read no
   * longer holds.
   */
  private follow(): void {
    const { current } = this;
    if (current?.discount === this.good.discount) this.setGood(current, this.count);
    else this.close();
  }

  private mayChoose(count: number): boolean {
    const { limit, good, numChoose } = this;
    if (count <= numChoose.minVal) return true;
    const isBeyond = limit ? count + good.buyCount > limit : count > numChoose.maxVal;
    if (isBeyond) ui.showMsg(limit ? lanTxt.k_164 : lanTxt.k_1165);
    return !isBeyond;
  }

  private buy(): void {
    const { limit, good, price, count } = this;
    if (!this.current) return;
    if (limit && good.buyCount >= limit) return ui.showMsg(lanTxt.k_176);
    // While an earlier purchase waits for its answer, this one isn't sent, and the popup stays open.
    if (!ComUtil.checkItemIsEnough(price.key, this.total) || purchase(9004).c_9003(good.goodId, count))
      this.close();
  }
}
