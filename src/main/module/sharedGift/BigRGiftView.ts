/*
 * Shows one shared gift and sends the player's claim for it. The window keeps only the gift it
 * last drew: it finds it in the model by type, sender and time, and draws anew when the model
 * reports a change. A claim changes nothing on the screen by itself. The row class below draws the
 * players who have taken a share.
 */
import { fill, lanTxt, observer, request, TypeUtil } from '#pub';
import type { SharedGiftClaim } from '#protocol/sharedGift';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { fitText } from '#common/controls/texts/fitText';
import { gridModel } from '#core/items/GridModel';
import { userModel } from '#core/player/UserModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GUILD_LEFT } from '#module/guild/events';
import { bigRGiftModel, type HelpGift } from './BigRGiftModel.ts';
import { SHARED_GIFTS_CHANGED } from './events.ts';

const NAME_ROOM = 130;

/** One shared gift: who sent it and why, who has taken a share, and the button that takes one. */
export class BigRGiftView extends View('BigRGiftSkin') {
  private gift: HelpGift | undefined;

  override onOpen(type = 0, senderId = 0, time = 0): void {
    this.btnGet.clk(this.claim, this);
    // Looks the gift up anew each time, because the model replaces its entry when the server sends
    // news; a gift kept from the opening would go stale.
    const update = (): void => this.draw(bigRGiftModel.getGiftVo(type, senderId, time));
    observer.on(GUILD_LEFT, () => this.close(), this);
    observer.on(SHARED_GIFTS_CHANGED, update, this, true);
  }

  private draw(gift: HelpGift | undefined): void {
    const row = gift && bigRGiftModel.rowOf(gift);
    this.gift = gift;
    // Also met when the gift is withdrawn while the window is open.
    if (!gift || !row) {
      ui.showMsg(lanTxt.k_1205);
      return this.close();
    }
    const { type, info } = gift;
    this.faceView.setHeadInfo(info.head, info.headFrame);
    this.lbl_gift.text = row.name;
    this.lbl_des.textFlow = bigRGiftModel.getItemDes(type, info)!;
    this.lbl_left.textFlow = fill(lanTxt.sharedGiftLeft, bigRGiftModel.sharesLeft(gift), row.giftNum);
    this.list.setDataArr(info.rewardInfo ?? []);
    this.lbl_noThing.visible = !info.rewardInfo?.length;
    this.btnGet.label = bigRGiftModel.checkIsGet(gift) ? lanTxt.k_196 : lanTxt.k_197;
    this.btnGet.showEffect = bigRGiftModel.checkCanGet(type, info);
    // The end of the time brings no message from the server, so the countdown itself changes the
    // text and stops the effect. The button can still be tapped; `claim` then gives the reason.
    countDownTo(this.lbl_time, bigRGiftModel.endOf(gift), lanTxt.k_208, () => {
      this.lbl_time.text = lanTxt.sharedGiftOver;
      this.btnGet.showEffect = false;
    });
  }

  private claim(): void {
    const { gift } = this;
    // Checks again at the tap, this time with a message, since the time or the shares may have run
    // out after the last drawing.
    if (gift && bigRGiftModel.checkCanGet(gift.type, gift.info, true))
      request(11_601).c_11602(gift.type, gift.info.id, gift.info.time);
  }
}

/** A player who has taken a share, with its content. The player's own line is stamped. */
export class BigRGiftRender extends Row('BigRGiftRenderSkin')<SharedGiftClaim> {
  protected override dataChanged(): void {
    const { id, name, rewards } = this.data;
    fitText(this.lbl_name, name, NAME_ROOM, [20, 18, 16]);
    const places = [
      [this.imgIcon1, this.lbl_item1],
      [this.imgIcon2, this.lbl_item2],
    ] as const;
    // Goes through both places even with fewer rewards, so that a row used again for another
    // player keeps no old icon or count.
    places.forEach(([icon, count], i) => {
      const reward = rewards?.[i];
      icon.source = (reward && gridModel.getGridSourceById(reward.id)?.icon) ?? null;
      count.text = reward ? TypeUtil.numberUtill(reward.count) : '';
    });
    this.imgGeted.visible = id === userModel.playerid;
  }
}
