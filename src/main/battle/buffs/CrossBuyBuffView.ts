import { Ev } from '#engine';
import { lanTxt, markup } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { View } from '#core/views/View';
import { getBuffCfgs } from '../skill/rows.ts';
import type { BuffShop } from './BuffShop.ts';

/** What a buff does and costs, before it is bought. */
export class CrossBuyBuffView extends View('CrossBuyBuffSkin') {
  override onOpen(buffId: number, shop?: BuffShop): void {
    const [buff] = getBuffCfgs(buffId);
    const price = shop?.getBuffCost(buffId);
    this.lblName.text = buff?.name ?? '';
    this.lblDesc.textFlow = markup(buff?.desc ?? '');
    this.imgIcon.source = buff ? ResNameUtil.getSkilIcon(buff.icon ?? buffId) : null;
    this.imgIcon1.visible = this.imgIcon1.inLayout = !!price;
    this.txtInfo.text = price || lanTxt.k_1854;
    this.checkLogin.selected = !!shop?.buffLogin;
    if (!shop) return;
    this.checkLogin.on(Ev.CHANGE, () => (shop.buffLogin = this.checkLogin.selected), this);
    this.btnBuy.clk(() => {
      shop.buyBuff(buffId);
      this.close();
    }, this);
  }
}
