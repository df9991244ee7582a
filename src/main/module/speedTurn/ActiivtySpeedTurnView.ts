/*
 * Registers the hall of the speed turntable and its panel of packs, and answers questions about
 * turntable items for the item tips. All of this happens as a side effect of loading the module,
 * so it must be imported before the hall or those tips are used.
 */
import { Module } from '#core/jumps/modules';
import { fill, lanTxt } from '#pub';
import { ActivityChecker } from '#activity/ActivityChecker';
import { Hall } from '#activity/hall/Hall';
import { registerHall } from '#activity/hall/halls';
import type { DataActivity } from '#activity/records/DataActivity';
import { showTimeLine } from '#activity/timeLabel';
import { ActivityListPanel } from '#activity/parts/ActivityContentListView';
import { tipsOfType } from '#core/items/itemTips';
import { GridType } from '#core/items/GridModel';
import { answerTips } from '#common/tips/tipFacts';
import { View } from '#core/views/View';
import { SpeedTurnCtrl } from './SpeedTurnCtrl.ts';

/** The hall of the speed turntable. */
export class ActiivtySpeedTurnView extends Hall {}
registerHall(Module.speedTurn, ActiivtySpeedTurnView);

/** Packs for real money, with items for the board. */
export class ActivitySpeedTurnDirectPurchaseView extends View(
  'ActivitySpeedTurnDirectPurchaseSkin',
  ActivityListPanel,
) {
  protected override readonly keepsScroll = true;

  /**
   * The base class draws the packs; this adds the time line and the text above them.
   */
  protected override draw(activity: DataActivity): void {
    super.draw(activity);
    showTimeLine(this.lblLimitTime, activity);
    this.lbl_des.textFlow = fill(lanTxt.speedTurnPacks);
  }
}
ActivityChecker.addPanel('DirectBuyGift', ActivitySpeedTurnDirectPurchaseView, Module.speedTurn);

tipsOfType.add(GridType.special, 'ItemCardTipView');
// The answers are functions that read `SpeedTurnCtrl.ins` when asked, so they follow the current
// state of the board instead of that at load time.
answerTips({
  isTurntableItem: (id) => SpeedTurnCtrl.ins.temArr.includes(id),
  turntableRuns: () => !!SpeedTurnCtrl.ins.boardActivity,
  turntableCount: (id) => SpeedTurnCtrl.ins.getNumByItemId(id),
});
