import { Currency } from '#core/items/currencies';
import { lanTxt, observer, request } from '#pub';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { HOUSE_FURNISHED } from '#module/house/events';
import { type HomeRow, wedRoom } from '#module/house/WedRoomModel';
import { WEDDING } from '#module/marriage/events';
import { wedModel } from '#module/marriage/WedModel';
import { canGive } from './gifts.ts';
import { frameOf, showName, showPrice } from './pieceLook.ts';
import { WedRoomAlertView } from './WedRoomAlertView.ts';

/** The popup of a piece: the player can buy it, give it to his partner, or ask him for it. */
export class WedRoomShopBuyView extends View('WedRoomShopBuySkin') {
  private row!: HomeRow;

  override onOpen(row: HomeRow): void {
    this.row = row;
    const { cost, cost1 } = row;
    this.bgView.title = 'xwhy_txt_zgmsp_png';
    this.imgShow.source = `${row.showRes}_png`;
    this.imgShow.scale = row.scale ?? 1;
    this.imgBg.source = frameOf(row);
    showName(this.lblName, row);
    this.listProp.setDataArr(wedRoom.getDecorateProp(row.id));

    showPrice(this.imgCost0, this.lblCost0, cost);
    showPrice(this.imgCost1, this.lblCost1, cost1);
    this.grpPrice0.visible = this.grpPrice0.inLayout = cost.length > 0;
    this.grpPrice1.visible = this.grpPrice1.inLayout = cost1.length > 0;
    this.btnBuy0.label = cost[0]?.key === Currency.diamond ? lanTxt.k_1943 : lanTxt.k_875;
    this.btnBuy1.label = cost1[0]?.key === Currency.diamond ? lanTxt.k_1943 : lanTxt.k_875;
    this.btnBuy0.clk(() => this.buy(0), this);
    this.btnBuy1.clk(() => this.buy(1), this);

    this.grpGive.clk(this.give, this);
    this.grpAsk.clk(this.ask, this);
    observer.on(HOUSE_FURNISHED, this.furnished, this);
    observer.on(WEDDING, this.showGifts, this);
    this.showGifts();
  }

  private showGifts(): void {
    const { id, cost } = this.row;
    // A gift is paid with the first price.
    const isGift = !!wedModel.holdWedding && cost.length > 0;
    this.grpAsk.visible = isGift;
    this.grpGive.visible = isGift && !wedRoom.otherIds.includes(id);
  }
  /** The player or his partner may have got the piece while the popup was open. */
  private furnished(): void {
    if (wedRoom.hasFurniture(this.row.id)) this.close();
    else this.showGifts();
  }

  private buy(price: 0 | 1): void {
    const { id, cost, cost1 } = this.row;
    if (!ComUtil.checkItemIsEnough((price ? cost1 : cost)[0])) return;
    wedRoom.checkNewBuyIds(id);
    // The request isn't sent while another purchase is pending; then the popup stays open.
    if (request(9115).c_9114(price, id)) this.close();
  }
  private give(): void {
    if (!wedModel.target) return;
    if (!wedRoom.isOpen) return ui.showMsg(lanTxt.k_1981);
    if (canGive(this.row)) ui.popup(WedRoomAlertView, { params: [this.row] });
  }
  private ask(): void {
    const { id } = this.row;
    if (!wedModel.target) return;
    if (wedRoom.suoyaoIds.includes(id)) return ui.showMsg(lanTxt.k_1490);
    request(9187).c_9116(wedModel.target.playerId, id);
  }
}
