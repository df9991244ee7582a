/*
 * Lists the recommended gifts until their common end time, then keeps asking for the next ones.
 * Each new recommendation redraws the list and restarts the countdown; when that runs out, a
 * delayed request fetches another, whose arrival starts the cycle again. The tile opens the shared
 * purchase popup with the kind for recommended gifts.
 */
import { Ev } from '#engine';
import { lanTxt, loopMgr, observer } from '#pub';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BundleTile } from './BundleTile.ts';
import { BuyKind, DayWeekBuyView } from './DayWeekBuyView.ts';
import { dayWeekGiftModel } from './DayWeekGiftModel.ts';
import { RECOMMENDATION_CHANGED } from './events.ts';
import type { BundleRow } from './tables.ts';

const ASK_AGAIN_MS = 5000;
/** The three pictures that recommended gifts use begin at this number. */
const FIRST_PICTURE = 4;
const PICTURE_COUNT = 3;

/** The gifts that the server recommends at present. */
export class NewProductGiftView extends View('NewProductGiftSkin') {
  override onOpen(): void {
    this.lblDesc.textFlow = lanTxt.k_1901;
    this.lblDesc.on(Ev.LINK, ComUtil.handleDoTextLink, this);
    observer.on(RECOMMENDATION_CHANGED, this.showGifts, this, true);
  }

  private showGifts(): void {
    const info = dayWeekGiftModel.getRecommendGiftInfo();
    if (!info) return;
    // An id without a row becomes an empty array, which `flatMap` drops, so the list holds no
    // gaps.
    this.lstRwd.setDataArr(info.ids.flatMap((id) => config.rechargeRecommend.get(id) ?? []));
    countDownTo(this.lblTm, info.endTime, lanTxt.k_1601, () => {
      this.lblTm.text = lanTxt.k_2343;
      loopMgr.once(this.askAgain, this, ASK_AGAIN_MS);
    });
  }
  private askAgain(): void {
    dayWeekGiftModel.requestRecommendGiftInfo();
  }
}

export class NewProductGiftRender extends BundleTile<BundleRow> {
  protected get row(): BundleRow {
    return this.data;
  }
  protected get boughtCount(): number {
    return dayWeekGiftModel.getRecommendGiftBuyCount(this.data.id);
  }
  protected get picture(): number {
    // The id picks the picture, so a gift looks the same at any position: 65903 % 3 is 2, which
    // gives picture 6.
    return FIRST_PICTURE + (this.data.id % PICTURE_COUNT);
  }
  protected get isRed(): boolean {
    return false;
  }
  protected buyOrClaim(): void {
    ui.popup(DayWeekBuyView, { params: [BuyKind.recommended, this.data] });
  }
}
