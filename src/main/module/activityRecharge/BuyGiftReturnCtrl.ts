/*
 * Supplies the return offers to show and starts their purchase. It keeps no list of its own but
 * filters the activity's nodes on each access, and the last line starts it when the module loads.
 */
import { lanTxt } from '#pub';
import { ActivityBaseCtrl } from '#activity/ActivityBaseCtrl';
import { activityModel } from '#activity/ActivityModel';
import { PaySource } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import { ui } from '#core/views/UIMgr';
import type { DataReturnDiamonds, ReturnDiamondsNode } from './ReturnDiamonds.ts';

export class BuyGiftReturnCtrl extends ActivityBaseCtrl {
  declare static readonly ins: BuyGiftReturnCtrl;

  /** The offers that can be bought or still return diamonds. */
  get offers(): ReturnDiamondsNode[] {
    const activity = activityModel.getDataByType<DataReturnDiamonds>('GoddessBuyGift');
    return activity?.children.filter(({ isShown }) => isShown) ?? [];
  }

  buy(offer: ReturnDiamondsNode): void {
    // isActive is also true for a bought offer, so without this check a second tap would go on to
    // the payment.
    if (offer.isBought) return;
    if (offer.isActive())
      ActivityUtils.callRechargePay(offer.cfg.giftRecharge, PaySource.directBuy, offer.subId, offer.endTime);
    else ui.showMsg(lanTxt.k_129);
  }
}

activityModel.startCtrl(BuyGiftReturnCtrl.ins);
