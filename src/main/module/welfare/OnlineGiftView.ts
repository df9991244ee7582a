/*
 * Lists the gifts for time spent in the game, each with a claim button, a countdown or a mark that
 * it was claimed. The view fills the list on opening and at ONLINE_GIFT_CHANGED, and each row
 * works out its state from welfareModel.onlineGifts.
 */
import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { CDUtil, fill, lanTxt, observer, request } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { ONLINE_GIFT_CHANGED } from './events.ts';
import { type WelfareRow, welfType } from './tables.ts';
import { welfareModel } from './WelfareModel.ts';

/** Today's gifts for time in the game. */
export class OnlineGiftView extends View('OnlineGiftSkin') {
  override onOpen(): void {
    observer.on(ONLINE_GIFT_CHANGED, this.refresh, this);
    this.refresh();
  }
  private refresh(): void {
    this.list.setDataArr(welfareModel.getXmlDataByType(welfType.Online));
  }
}

export class OnlineGiftRender extends Row('OnlineGiftRenderSkin')<WelfareRow> {
  override onToStage(): void {
    this.btnGet.clk(this.claim, this);
    // Ends the countdown with the row, or it would go on for a label that is no longer shown.
    this.lblTime.once(Ev.REMOVED, () => CDUtil.ins.remove(this.lblTime), this);
  }

  protected override dataChanged(): void {
    const { data: row, btnGet, lblTime } = this;
    const { onlineGifts } = welfareModel;
    const isClaimed = onlineGifts.isClaimed(row.id);
    // A gift for 10 minutes, seen after 9.5 minutes, gives 30. At 0 the button takes the
    // countdown's place.
    const seconds = onlineGifts.secondsUntil(row);
    this.lblTitle.textFlow = fill(lanTxt.welfareOnline, row.condition);
    this.listRwd.setDataArr(row.reward);
    this.imgHas.visible = isClaimed;
    btnGet.visible = btnGet.showEffect = !isClaimed && !seconds;
    lblTime.visible = !isClaimed && seconds > 0;
    // Removed first in every case: a row drawn again must not count down twice, nor a claimed one
    // go on counting.
    CDUtil.ins.remove(lblTime);
    if (lblTime.visible) CDUtil.ins.addTxt(lblTime, seconds, this.dataChanged, this);
  }
  private claim(): void {
    if (ComUtil.hasRoomFor(this.data.reward)) request(4301).c_4302(this.data.id);
  }
}

linkModel.register(Module.onlineGift, { openView: OnlineGiftView, openType: 1 });
