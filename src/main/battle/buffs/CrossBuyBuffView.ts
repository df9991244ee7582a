import { Ev } from '#engine';
import { lanTxt, markup } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { View } from '#core/views/View';
import { getBuffCfgs } from '../skill/rows.ts';
import type { BuffShop } from './BuffShop.ts';

/** What a buff does and costs, before it is bought. */
export class CrossBuyBuffView extends View('CrossBuyBuffSkin') {
  private price = 0;

  override onOpen(buffId: number, shop?: BuffShop): void {
    const [buff] = getBuffCfgs(buffId);
    this.lblName.text = buff?.name ?? '';
    this.lblDesc.textFlow = markup(buff?.desc ?? '');
    this.imgIcon.source = buff ? ResNameUtil.getSkilIcon(buff.icon ?? buffId) : null;
    this.showPrice(shop?.getBuffCost(buffId));
    this.checkLogin.selected = !!shop?.buffLogin;
    if (!shop) return;
    this.checkLogin.on(Ev.CHANGE, () => (shop.buffLogin = this.checkLogin.selected), this);
    this.btnBuy.clk(() => {
      const price = shop.getBuffCost(buffId);
      // An earlier purchase may have been the last free one: the player sees the new price before he pays it.
      if (price !== this.price) return this.showPrice(price);
      shop.buyBuff(buffId);
      this.close();
    }, this);
  }
  private showPrice(price = 0): void {
    this.price = price;
    this.imgIcon1.visible = this.imgIcon1.inLayout = !!price;
    this.txtInfo.text = price || lanTxt.k_1854;
  }
}
