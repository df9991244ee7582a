import { lanTxt } from '#pub';
import { View } from '#core/views/View';
import { wedRoom } from '#module/house/WedRoomModel';

const GIFT = 12;

/** The partner has given a piece of furniture, or asks for one. */
export class WedGiftMainView extends View('WedGiftMainSkin') {
  /** 12 for a gift; any other for a request. */
  override onOpen(_about?: { readonly furnitureId: number }, type = GIFT): void {
    const isGift = type === GIFT;
    this.imgTitle.source = isGift ? 'sl_title_homesl_png' : 'sy_title_sy_png';
    this.lblDesc.textFlow = isGift ? lanTxt.k_1446 : lanTxt.k_1447;
    this.lblFocus.textFlow = isGift ? '' : lanTxt.k_1448;
    this.btnGo.clk(() => {
      this.close();
      wedRoom.showGiftPal(type);
    }, this);
  }
}
