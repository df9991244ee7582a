import type { DisplayObject, Label } from '#engine';
import { lanTxt } from '#pub';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Component } from '#core/views/Component';
import { monthCardGiftModel } from './MonthCardGiftModel.ts';

/**
 * Base of the two pages of the month card's offer. Both show the remaining time, and a button that closes the offer.
 */
export class GiftPage extends Component {
  protected showFrame(btnClose: DisplayObject, lblTime: Label): void {
    const endTime = svrTmModel.serverTime + monthCardGiftModel.getLeftTm();
    countDownTo(lblTime, endTime, lanTxt.k_2615, () => (lblTime.text = lanTxt.k_1393));
    btnClose.clk(this.closeOffer, this);
  }

  private closeOffer(): void {
    const frame = this.parent?.parent;
    (this.backPlane || !(frame instanceof Component) ? this : frame).close();
  }
}
