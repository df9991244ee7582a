/*
 * Lists the store's goods above which the VIP progress is drawn, and starts a payment when a row
 * is tapped. The goods are read once when the view is created; opening it sets up the parts for
 * certain channels and then draws. Changes of the VIP level or of the purchases draw again, and
 * each row asks the first-purchase model whether its bonus is doubled.
 */
import { Module } from '#core/jumps/modules';
import { callPlt, lanTxt, observer } from '#pub';
import { showVipProgress } from '#common/costs/vipProgress';
import { RECHARGE_CHANGED, VIP_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { rechargeModel, type RechargeRow } from '#core/pay/RechargeModel';
import { userModel } from '#core/player/UserModel';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { vipModel } from '#module/vip/VipModel';
import { firstRechargeModel } from './FirstRechargeModel.ts';
import { showPrice } from './showPrice.ts';

/** Channels for which the store shows extra parts. */
const Pid = { korea: 11, gameHall: 17 } as const;

/** The store, which sells diamonds for money. */
export class RechargeView extends View('RechargeSkin') {
  override adapt = 4;
  private goods: readonly RechargeRow[] = [];

  override onCreate(): void {
    this.goods = rechargeModel.getNormalGoods();
    // Both must hold: the Korean channel and a platform that reports the repair entry as
    // available.
    this.lbl_buyRepair.visible = callPlt('pid') === Pid.korea && !!callPlt('getShowPayPurchaseFix');
    this.lbl_buyRepair.textFlow = lanTxt.k_244;
  }
  override animaShow(): void {
    super.animaShow(false);
  }

  override onOpen(): void {
    this.showChannel();
    for (const event of [VIP_CHANGED, RECHARGE_CHANGED]) observer.on(event, this.draw, this);
    this.draw();
  }

  private showChannel(): void {
    const { lbl_qq, lbl_qq1, btnBluezuan } = this;
    const inHall = callPlt('pid') === Pid.gameHall;
    lbl_qq.visible = lbl_qq1.visible = btnBluezuan.visible = inHall;
    lbl_qq1.source = inHall ? 'vip_icn_lzgz_png' : null;
    if (inHall) btnBluezuan.icon = userModel.blueInfo.level > 0 ? 'dttq_icn_qq_4_png' : 'dttq_icn_qq_1_png';
    btnBluezuan.clk(() => callPlt('openLanzhuan'), this);
    this.lbl_buyRepair.clk(() => callPlt('toPayPurchaseFix'), this);
    callPlt('setPltCurrency', this.grpPlt, this.txtPlt);
  }

  private draw(): void {
    showVipProgress(this, vipModel.progress);
    // The array is the same each time, but setting it again makes the rows reread `isDoubled`,
    // which a payment changes.
    this.rechargeList.setDataArr(this.goods);
  }
}

export class RechargeItemRender extends Row('RechargeItemRenderSkin')<RechargeRow> {
  override onToStage(): void {
    // `data` is read at the tap, so the row sells the goods that it shows at that moment.
    this.clk(() => void rechargeModel.rechargeEnter(this.data), this);
  }

  protected override dataChanged(): void {
    const { gold = 0, give = 0, icon = 1 } = this.data;
    const isDoubled = firstRechargeModel.isDoubled(this.data);
    // The first purchase doubles the diamonds, later ones add `give`. Goods with 3000 gold and 60
    // give show a bonus of 3000 at first, so 6000 in total, and 60 afterwards.
    const bonus = isDoubled ? gold : give;
    this.imgZs.source = `czsc_z${icon}_png`;
    this.txtGet.text = gold;
    this.txtSong.text = bonus;
    this.grpSong.visible = bonus > 0;
    this.imgDouble.visible = isDoubled;
    showPrice(this.data, this.txtRmb, this.txtPrice);
  }
}

linkModel.register(Module.recharge, { openView: RechargeView });
