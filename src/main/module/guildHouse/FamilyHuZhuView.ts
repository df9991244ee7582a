/*
 * Lists the gifts shared in the guild and runs a countdown in each row. The view fetches the gifts
 * from the guild's house model and puts the claimable ones first; bigRGiftModel answers what a row
 * shows about shares, claims and end time. The view redraws on events, while each row has its own
 * one-second loop, because time running out is worked out here from the server's clock.
 */
import { DateUtil, fill, lanTxt, loopMgr, observer } from '#pub';
import { openPopup } from '#core/mainScreen/openModule';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { GUILD_JOINED } from '#module/guild/events';
import { familyAddFunctionModel } from '#module/guild/FamilyAddFunctionModel';
import { familyModel } from '#module/guild/FamilyModel';
import { bigRGiftModel, type HelpGift } from '#module/sharedGift/BigRGiftModel';
import { SHARED_GIFT_GONE, SHARED_GIFTS_CHANGED } from '#module/sharedGift/events';

/**
 * A gift the player has already taken fails this even while shares are left for others, so it
 * sorts with the used-up ones.
 */
const canClaim = (gift: HelpGift): boolean =>
  !bigRGiftModel.checkIsGet(gift) && bigRGiftModel.sharesLeft(gift) > 0;

/** Gifts that members share with the guild. */
export class FamilyHuZhuView extends View('FamilyHuZhuSkin') {
  override onOpen(): void {
    for (const event of [SHARED_GIFTS_CHANGED, SHARED_GIFT_GONE, GUILD_JOINED])
      observer.on(event, this.draw, this);
    this.draw();
  }

  /**
   * Filtering twice keeps the given order within both halves: if only the third of three gifts is
   * claimable, the list reads 3, 1, 2.
   */
  private draw(): void {
    const gifts = familyModel.house.getHelpGifts();
    this.list.setDataArr([...gifts.filter(canClaim), ...gifts.filter((gift) => !canClaim(gift))]);
    // Depends on all gifts, not on the claimable ones, so a list of nothing but claimed gifts
    // doesn't count as empty.
    this.lbl_noThing.visible = !gifts.length;
  }
}

export class FamilyHuZhuRender extends Row('FamilyHuZhuRenderSkin')<HelpGift> {
  override onToStage(): void {
    this.clk(this.openGift, this);
  }

  protected override dataChanged(): void {
    const { data: gift } = this;
    const { head, headFrame, familyOrder, name } = gift.info;
    const isClaimed = bigRGiftModel.checkIsGet(gift);
    this.faceView.setHeadInfo(head, headFrame);
    this.lblOrderName.textFlow = fill(lanTxt.k_2517, familyModel.postNameOf(familyOrder), name);
    this.lblGiftName.text = bigRGiftModel.rowOf(gift)?.name;
    this.lblGiftNum.text = bigRGiftModel.sharesLeft(gift);
    this.img_box.source = isClaimed ? null : 'main_btn_fllb_png';
    this.imgStatus.source = isClaimed ? 'bq_ylq04_png' : null;
    this.imgRed.visible = familyAddFunctionModel.getHuZhuRed(gift);
    // The loop must start before the direct call. If the gift is already over, showTime clears the
    // loop at once; the other way round it would be started after the clearing.
    loopMgr.loop(this.showTime, this, 1000);
    this.showTime();
  }

  private showTime(): void {
    // Rounding up keeps the last part of a second on show: 400 ms left gives 1, and 0 appears only
    // when the end is reached.
    const seconds = Math.ceil((bigRGiftModel.endOf(this.data) - svrTmModel.serverTime) / 1000);
    this.lblEndTime.text = seconds > 0 ? DateUtil.getTimeStrByFormat(seconds, DateUtil.HMS) : '0';
    if (seconds > 0) return;
    // From here on the row can't change by itself. The images set in dataChanged are overridden,
    // so an ended gift looks the same whether or not it was claimed.
    loopMgr.clear(this.showTime, this);
    this.img_box.source = null;
    this.imgStatus.source = 'xsrw_bq_ygq_png';
    this.imgRed.visible = false;
  }

  private openGift(): void {
    const { type, info } = this.data;
    openPopup('BigRGiftView', { params: [type, info.id, info.time] });
  }
}
