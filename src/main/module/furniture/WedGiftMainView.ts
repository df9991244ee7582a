import { lanTxt } from '#pub';
import { View } from '#core/views/View';
import { GIFT_TIP, wedRoom } from '#module/house/WedRoomModel';

/** Tells the player that his partner has given a piece of furniture or asks for one. */
export class WedGiftMainView extends View('WedGiftMainSkin') {
  /** `type` is `GIFT_TIP` or `REQUEST_NOTICE`. */
  override onOpen(_about?: { readonly furnitureId: number }, type = GIFT_TIP): void {
    const isGift = type === GIFT_TIP;
    this.imgTitle.source = isGift ? 'sl_title_homesl_png' : 'sy_title_sy_png';
    this.lblDesc.textFlow = isGift ? lanTxt.k_1446 : lanTxt.k_1447;
    this.lblFocus.textFlow = isGift ? '' : lanTxt.k_1448;
    this.btnGo.clk(() => {
      this.close();
      wedRoom.showGiftPal(type);
    }, this);
  }
}
