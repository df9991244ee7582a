import { loopMgr, MovieClip } from '#pub';
import { GiftBoxAlert } from '#activity/parts/GiftBoxAlert';
import { View } from '#core/views/View';
import type { WishPoolCfg } from './tables.ts';

/** The popup closes by itself after this time. */
export const SHOWN_MS = 3000;

/** A drawn reward comes out of its box. */
export class WishGetAlertView extends View('WishGetAlertSkin', GiftBoxAlert) {
  override onOpen(cfg?: WishPoolCfg): void {
    this.itemView.setData(cfg?.itemId);
    loopMgr.once(() => this.close(), this, SHOWN_MS);
    this.playTween();
  }
  override playTween7(): void {
    super.playTween7();
    MovieClip.addDisplayMc(this.groupGuang, { url: 'us_item_color5', loopCnt: 1 }, true);
    this.celebrate(this.groupGxhd, this.groupYanhua);
  }
}
