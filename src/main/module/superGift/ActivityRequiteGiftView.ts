/*
 * Shows the current gift of the two lines, power and goddesses, as one item apiece, with labels
 * for goal and former price. A change of the activity leads to `setData`, which redraws; the
 * ticker uses `updateNow`, which refreshes progress and time. Both paths ask the activity for the
 * current row again, so the panel moves on to the next gift once one is claimed. Panel and hall
 * register themselves when the module loads, so importing it is enough to make them known.
 */
import { Module } from '#core/jumps/modules';
import type { ComponentProps, KindOf } from '#engine';
import { coloured, ColorUtil, fill, lanTxt, observer, StringUtil, TypeUtil } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityChecker } from '#activity/ActivityChecker';
import { activityModel } from '#activity/ActivityModel';
import { ActivityTicker, type IActivityTicker } from '#activity/ActivityTicker';
import { ActivityStateType } from '#activity/ActivityType';
import { Hall } from '#activity/hall/Hall';
import { registerHall } from '#activity/hall/halls';
import type { DataActivity } from '#activity/records/DataActivity';
import { OfferButtons } from '#activity/parts/OfferButtons';
import { ACTIVITY_CHANGED } from '#activity/events';
import { keepText } from '#common/controls/texts/keepText';
import { firstCost } from '#core/items/costs';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { type DataRequiteGift, type RequiteGiftNode, RequiteGiftType } from './RequiteGiftModel.ts';
import type { RequiteLine } from './tables.ts';

declare module '#engine' {
  interface Kinds {
    RequiteGiftItem: KindOf<RequiteGiftItem, ComponentProps>;
  }
}

const { Power, GoddessNum } = RequiteGiftType;
const { Can, Complete } = ActivityStateType;
/** The module in which the player raises his power or the number of goddesses. */
const MODULES: Readonly<Record<RequiteLine, number>> = { [Power]: Module.role, [GoddessNum]: Module.summon };

/** The present gift of a line, which the player buys or, without a price, claims. */
export class RequiteGiftItem extends View('RequiteGiftItemSkin') {
  private row: RequiteGiftNode | undefined;
  private readonly buttons = new OfferButtons(this);

  override onOpen(): void {
    this.buttons.listen(this);
    // The row is read at the moment of the tap, so one listener serves whatever row the item shows
    // later, and a tap without a row does nothing.
    this.btnBuy1.clk(() => this.row && linkModel.doLinkTo(MODULES[this.row.cfg.type]), this);
  }
  override destroy(): void {
    this.row = undefined;
  }

  setData(row: RequiteGiftNode | undefined): void {
    this.buttons.show(row);
    // Must be stored before `updateNode` runs at the end: that method calls back here when its row
    // differs from the stored one, and would do so without end.
    this.row = row;
    this.visible = !!row;
    if (!row) return;
    const { type, desc, cost, originalCost } = row.cfg;
    const [price, former] = [firstCost(cost), firstCost(originalCost)];
    this.imgBg0.visible = type === Power;
    this.imgBg1.visible = !this.imgBg0.visible;
    this.lblName.text = desc;
    this.listRwd.setDataArr(row.rewards);
    this.lblType.text = type === Power ? lanTxt.requiteOwnPower : lanTxt.requiteOwnGoddesses;
    // A gift without a price, or one no cheaper than before, shows no rebate, so the division
    // below has both amounts. A former 1000 against a price of 98 gives 1000 / 98 * 100 = 1020.4,
    // shown as 1020.
    this.grpRebate.visible = !!price && !!former && former.value > price.value;
    if (this.grpRebate.visible)
      this.lblRebate.textFlow = fill(lanTxt.requiteRebate, Math.floor((former!.value / price!.value) * 100));
    this.updateNode(row);
  }

  /** Updates time and progress. Runs every second. */
  updateNode(row: RequiteGiftNode | undefined): void {
    // After a claim the line's current row is another one, which needs the full redraw.
    if (row !== this.row) return this.setData(row);
    if (!row) return;
    const { state, currValue, targetValue } = row;
    this.lblValue.textFlow = coloured(
      TypeUtil.numberUtill(currValue),
      state === Can ? ColorUtil.GREEN_S : ColorUtil.RED_S,
    );
    this.lblInfo.textFlow = state
      ? ''
      : fill(lanTxt.requiteMissing, StringUtil.getDigitString(row.leftCount()));
    this.buttons.update();
    // With 600 of 1000 the group shows; at 1000 of 1000, or once the gift is claimed, it goes.
    this.grpBtnR.visible = state !== Complete && currValue < targetValue;
    this.grpTime.visible = state !== Complete;
    keepText(this.lblTime, () => row.parent.getLeastTimeStr());
  }
}

/** The gifts for the player's power and for the number of his goddesses. */
export class ActivityRequiteGiftView
  extends View('ActivityRequiteGiftSkin', ActivityBasePanel<DataRequiteGift>)
  implements IActivityTicker
{
  override onOpen(): void {
    const activity = this.activity ?? activityModel.findVisibleDataByType<DataRequiteGift>('requiteGift');
    observer.on(ACTIVITY_CHANGED, this.activityUpdate, this);
    this.setData(activity);
    // A finished activity has no progress left to refresh, so it gets no tick.
    if (activity && !activity.isComplete) ActivityTicker.ins.add(this);
  }
  override destroy(): void {
    ActivityTicker.ins.remove(this);
  }

  private activityUpdate(changed: DataActivity): void {
    if (changed.id === this.activity?.id) this.setData(changed as DataRequiteGift);
  }
  protected override draw(activity: DataRequiteGift): void {
    const [power, goddesses] = [activity.getCurrentNode(Power), activity.getCurrentNode(GoddessNum)];
    this.item0.setData(power);
    this.item1.setData(goddesses);
    this.updateView(0, power);
    this.updateView(1, goddesses);
  }
  updateNow(): void {
    const { activity } = this;
    if (!activity) return;
    const [power, goddesses] = [activity.getCurrentNode(Power), activity.getCurrentNode(GoddessNum)];
    this.item0.updateNode(power);
    this.item1.updateNode(goddesses);
    this.updateView(0, power);
    this.updateView(1, goddesses);
  }

  private updateView(line: 0 | 1, row: RequiteGiftNode | undefined): void {
    if (!row) return;
    const { param, originalCost } = row.cfg;
    this[`fntValue${line}`].text = String(param);
    // A line whose gifts are all claimed arrives here as its last row and so keeps its group. A
    // row without a goal hides it.
    this[`grp${line}`].visible = !row.isOpenPower && (row.state !== Complete || row.isLast);
    this[`fntPrice${line}`].text = String(firstCost(originalCost)?.value ?? '');
  }
}
ActivityChecker.addPanel('requiteGift', ActivityRequiteGiftView);

/** The hall in which these gifts are shown. */
export class RequiteGiftHallView extends Hall {}
registerHall(Module.requiteGift, RequiteGiftHallView);
