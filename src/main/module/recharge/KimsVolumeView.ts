import { observer } from '#pub';
import { RECHARGE_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import type { RechargeRow } from '#core/pay/RechargeModel';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { showPrice } from './showPrice.ts';

const CHOSEN = 2;

/** Asks the holder of a voucher how he pays. Closes with data for the voucher, without for money. */
export class KimsVolumeView extends View('KimsVolumeSkin') {
  override onOpen(goods: RechargeRow): void {
    const { itemView } = this;
    const voucher = config.rechargeVouchers.get(goods.id)?.itemId;
    itemView.setData(voucher);
    itemView.lblName.visible = false;
    this.lblName.text = itemView.lblName.text;
    this.lblCount.text = itemModel.getCountById(voucher ?? 0);
    showPrice(goods, this.fntMoney, this.lblMoney);
    this.btnVolume.clk(() => this.close(CHOSEN, true), this);
    this.btnRecharge.clk(() => this.close(CHOSEN), this);
    this.boxClose.clk(() => this.close(), this);
    // An earlier payment has arrived, or a new day has come: what was to be bought may be sold out.
    observer.on(RECHARGE_CHANGED, () => this.close(), this);
  }
}
