import { Module } from '#core/jumps/modules';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';

/** Advertises the red packets in an activity hall. A tap opens their page. */
export class DailyRedPacketView extends View('DailyRedPacketSkin', ActivityBasePanel) {
  override onCreate(): void {
    this.imgBg.mask = this.spMask;
  }
  override onOpen(): void {
    this.clk(() => linkModel.doLinkTo(Module.redPacket), this);
  }
}
