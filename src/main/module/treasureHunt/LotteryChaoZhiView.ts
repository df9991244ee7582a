/*
 * Draws the current power gift of the 'requiteGift' activity: its price, former price, rewards,
 * progress and time left. Activity and row are looked up afresh on each draw, and the activity
 * events trigger a redraw, so the view keeps no copy that could go stale. The buttons are left to
 * `OfferButtons`, which gets the same row.
 */
import { fill, lanTxt, markup, observer, StringUtil } from '#pub';
import { activityModel } from '#activity/ActivityModel';
import { countDown } from '#activity/timeLabel';
import { OfferButtons } from '#activity/parts/OfferButtons';
import { ACTIVITY_CHANGED } from '#activity/events';
import { ACTIVITY_STATE_CHANGED } from '#core/events';
import { costs, firstCost } from '#core/items/costs';
import { View } from '#core/views/View';
import {
  type DataRequiteGift,
  type RequiteGiftNode,
  RequiteGiftType,
} from '#module/superGift/RequiteGiftModel';

/** Offers a gift at a low price once the player's power has reached a goal. */
export class LotteryChaoZhiView extends View('LotteryChaoZhiSkin') {
  private readonly buttons = new OfferButtons(this);

  override onOpen(): void {
    for (const event of [ACTIVITY_CHANGED, ACTIVITY_STATE_CHANGED]) observer.on(event, this.draw, this);
    this.buttons.listen(this);
    // The left button group takes the centre because the right one is hidden.
    this.grpBtnL.horizontalCenter = 0;
    this.grpBtnR.visible = false;
    this.lblzs.text = lanTxt.requiteTitle;
    this.draw();
  }

  private get activity(): DataRequiteGift | undefined {
    return activityModel.findVisibleDataByType<DataRequiteGift>('requiteGift');
  }
  private get row(): RequiteGiftNode | undefined {
    return this.activity?.getCurrentNode(RequiteGiftType.Power);
  }

  private draw(): void {
    const { row, activity } = this;
    this.grpRwd.visible = this.group_bottom.visible = !!row;
    this.lblInfo.textFlow = row
      ? fill(lanTxt.requiteInfo, StringUtil.getDigitString(row.targetValue))
      : lanTxt.k_204;
    this.buttons.show(row);
    // Without a row, the lines above have already hidden the reward groups, shown k_204 and told
    // the buttons. Nothing below would have data to draw.
    if (!row || !activity) return;
    const { originalCost, cost, reward, desc } = row.cfg;
    // Just the first entry of each cost is shown, and a missing one appears as 0.
    const [price, former] = [firstCost(cost), firstCost(originalCost)];
    this.fntValue1.text = former?.value ?? 0;
    this.fntPrice1.text = price?.value ?? 0;
    this.lblName.text = desc;
    this.lbl_hasGodNum.textFlow = fill(
      lanTxt.requitePower,
      markup(StringUtil.getLimitNumStr(row.currValue, row.targetValue)),
    );
    this.listRwd.setDataArr(costs(reward));
    this.lblRebate.text = '';
    countDown(this.lblTime, activity.getLeastTime());
  }
}
