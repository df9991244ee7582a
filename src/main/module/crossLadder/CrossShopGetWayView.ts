import { lanTxt, observer, request } from '#pub';
import type { CrossGood } from '#protocol/crossLadder';
import { COUNT_CHOSEN } from '#common/events';
import { PurchaseView } from '#common/shop/PurchaseView';
import { itemModel } from '#core/items/ItemModel';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { discounted } from './CrossShopModel.ts';

/** Kinds of the stepper. */
const [SINGLE, WITH_TENS] = [0, 1];

/** Buys some pieces of a good. */
export class CrossShopGetWayView extends View('CrossShopGetWaySkin', PurchaseView) {
  private good!: CrossGood;
  private limit = 0;

  override onOpen(good: CrossGood): void {
    const { item = '', price: [price] = [], limit = 0 } = config.worldShop.get(good.goodId) ?? {};
    this.good = good;
    this.limit = limit;
    this.itemView.setData(item);
    this.btnBuy.clk(this.buy, this);
    if (!price) return;
    const unit = { key: price.key, value: discounted(price.value, good) };
    const held = Math.floor(itemModel.getCountById(unit.key) / unit.value);
    this.offer(unit, limit - good.buyCount, this.img_curreny, this.lbl_gold);
    const { numChoose } = this;
    numChoose.onNumChangeCheck = null;
    numChoose.type = limit ? SINGLE : WITH_TENS;
    numChoose.minVal = 1;
    numChoose.maxVal = Math.max(1, limit ? limit - good.buyCount : held);
    numChoose.curVal = 1;
    numChoose.onNumChangeCheck = (count) => this.mayChoose(count);
    observer.on(COUNT_CHOSEN, () => this.choose(numChoose.curVal), this);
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
    if (limit && good.buyCount >= limit) return ui.showMsg(lanTxt.k_176);
    if (ComUtil.checkItemIsEnough(price.key, this.total)) request(9004).c_9003(good.goodId, count);
    this.close();
  }
}
