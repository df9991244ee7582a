import { loopMgr, MovieClip } from '#pub';
import { GiftBoxAlert } from '#common/activityParts/GiftBoxAlert';
import { View } from '#core/views/View';
import type { WishPoolCfg } from './tables.ts';

/** When a tap closes it. */
const CLOSES_AFTER = 3000;

/** A prize comes out of its box. */
export class WishGetAlertView extends View('WishGetAlertSkin', GiftBoxAlert) {
  override onOpen(cfg?: WishPoolCfg): void {
    this.itemView.setData(cfg?.itemId);
    this.imgbg_close.visible = false;
    loopMgr.once(() => (this.imgbg_close.visible = true), this, CLOSES_AFTER);
    this.playTween();
  }
  override playTween7(): void {
    super.playTween7();
    MovieClip.addDisplayMc(this.groupGuang, { url: 'us_item_color5', loopCnt: 1 }, true);
    this.celebrate(this.groupGxhd, this.groupYanhua);
  }
}
