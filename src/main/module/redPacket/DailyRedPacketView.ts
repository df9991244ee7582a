import { ActivityBasePanel } from '#common/activity/ActivityBasePanel';
import { View } from '#core/views/View';

/** Advertises the red packets in an activity hall. */
export class DailyRedPacketView extends View('DailyRedPacketSkin', ActivityBasePanel) {
  override onCreate(): void {
    this.imgBg.mask = this.spMask;
  }
}
