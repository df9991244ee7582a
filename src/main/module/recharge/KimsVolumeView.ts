import { observer } from '#pub';
import { RECHARGE_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import type { RechargeRow } from '#core/pay/RechargeModel';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { showPrice } from './showPrice.ts';

/** The popup's result when the player has selected how to pay. */
const SELECTED = 2;

/**
 * Asks a player who owns a voucher how to pay. It closes with `true` as data for the voucher, without data for money.
 */
export class KimsVolumeView extends View('KimsVolumeSkin') {
  override onOpen(goods: RechargeRow): void {
    const { itemView } = this;
    const voucher = config.rechargeVouchers.get(goods.id)?.itemId;
    itemView.setData(voucher);
    itemView.lblName.visible = false;
    this.lblName.text = itemView.lblName.text;
    this.lblCount.text = itemModel.getCountById(voucher ?? 0);
    showPrice(goods, this.fntMoney, this.lblMoney);
    this.btnVolume.clk(() => this.close(SELECTED, true), this);
    this.btnRecharge.clk(() => this.close(SELECTED), this);
    this.boxClose.clk(() => this.close(), this);
    // After a new day or the arrival of an earlier payment, the goods may be sold out.
    observer.on(RECHARGE_CHANGED, () => this.close(), this);
  }
}
