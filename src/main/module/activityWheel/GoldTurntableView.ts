/*
 * A wheel for betting diamonds, used by two kinds of activity: in one the spins are earned, in the
 * other an item or diamonds pay for them. The selected row of the stake list drives everything, as
 * its config gives the multipliers on the wheel, the item price and the id sent with a spin.
 * Opening the panel also requests the log, which arrives separately through the controller's
 * event.
 */
import { Ev } from '#engine';
import { fill, lanTxt, netSender } from '#pub';
import type { Msg } from '#protocol/wire';
import { ActivityChecker } from '#activity/ActivityChecker';
import type { ActivityNode } from '#activity/records/ActivityNode';
import type { DataActivity } from '#activity/records/DataActivity';
import type { ActivityDiamondsTurntableSvrCfg } from '#activity/promotions/ActivityDiamondsTurntableSvrCfg';
import { shownByPanel } from '#activity/rewardPopups';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { GoldTurnItemRender } from './cells.ts';
import { TurnTableCtrl, WHEEL_LOG } from './controllers.ts';
import { readDraw } from './draws.ts';
import { ActivityTurnHintView } from './popups.ts';

import { GoldStake, WheelOp } from './wheelIds.ts';
import { WheelPanel } from './WheelPanel.ts';

const recordOf = ({ cfg }: ActivityNode): ActivityDiamondsTurntableSvrCfg =>
  cfg as unknown as ActivityDiamondsTurntableSvrCfg;

/** A number of diamonds that the player can bet. */
export class GoldStakeRender extends Row('GoldStakeRenderSkin')<ActivityNode> {
  protected override updateSelected(): void {
    this.imgSelect.visible = this.selected;
  }
  protected override dataChanged(): void {
    this.lblNum.text = String(recordOf(this.data).costDiamondsNum);
  }
}

/** A wheel that multiplies the diamonds that the player bets. An item or an earned spin can replace the bet. */
export class ActivityGoldTurntableView extends View('ActivityGoldTurntableSkin', WheelPanel) {
  override onOpen(): void {
    super.onOpen();
    TurnTableCtrl.ins.on(WHEEL_LOG, this.showLog, this);
    // Each bet has its own multipliers and price, so a new selection needs a redraw. Calling
    // `draw` and not `show` leaves the wheel alone while the pointer is turning; `arrive` then
    // shows the new selection.
    this.listStake.on(Ev.CHANGE, () => this.activity && this.draw(this.activity), this);
    this.btnTurn.clk(() => void this.tryTurn(), this);
  }
  protected override begin(activity: DataActivity): void {
    super.begin(activity);
    this.listStake.setDataArr(activity.children);
    // Without a selected row there is no stake: the wheel would have no slots and `tryTurn` would
    // return at once.
    this.listStake.selectedIndex = 0;
    // Clears the entries of the activity shown before, until `showLog` receives new ones.
    this.listLog.setDataArr([]);
    netSender.c_5805(activity.id, 0, WheelOp.log, 0);
  }
  private showLog(message: Msg<5850>): void {
    this.listLog.setDataArr(TurnTableCtrl.ins.getDiamondsTurnLogs(message));
  }

  private get stake(): ActivityDiamondsTurntableSvrCfg | undefined {
    const node = this.listStake.selectedItem as ActivityNode | undefined;
    return node && recordOf(node);
  }
  private get isEarned(): boolean {
    return this.activity?.activityType === 'ChargeGoldTurn';
  }
  private get hasItem(): boolean {
    const { costItemKv = [] } = this.stake ?? {};
    // The length check makes a bet without an item price count as having no item, whatever the
    // check of an empty list would give.
    return costItemKv.length > 0 && ComUtil.checkItemIsEnough(costItemKv, false);
  }

  protected override show(activity: DataActivity): void {
    const { stake, isEarned } = this;
    this.desView.setData(activity);
    const slots: number[] = [];
    // Rates are stored by position, which can leave gaps. Array.from visits the gaps and turns
    // them into 0: rates 2 and 5 at positions 0 and 2 give 2, 0, 5. Dropping the gap would shift
    // later slots and change the angles, since the pointer divides the circle by the number of
    // cells.
    for (const { posIndex, rate } of stake?.weightArr ?? []) slots[posIndex] = rate;
    this.fillWheel(
      Array.from(slots, (rate) => rate ?? 0),
      GoldTurnItemRender,
    );
    this.lblSpins.visible = isEarned;
    this.lblSpins.textFlow = fill(lanTxt.activityWheelSpinsLeft, activity.remainNum);
    this.costItem.visible = !isEarned && !!stake?.costItemKv.length;
    if (!isEarned && stake) this.costItem.setData(stake.costItemKv);
    this.btnTurn.showEffect = isEarned ? activity.remainNum > 0 : this.hasItem;
  }

  private async tryTurn(): Promise<void> {
    // The stake is taken before the popup opens, so the bet that is sent is the one the player
    // confirmed, even if the selection changes meanwhile.
    const { activity, stake, isEarned } = this;
    if (!activity || !stake || !this.mayDraw()) return;
    // Earned spins never fall back to an item or diamonds. Otherwise an item is used first and
    // without a question, and only a bet of diamonds has to be confirmed.
    if (isEarned) {
      if (activity.remainNum > 0) this.spin(stake.id, GoldStake.earned);
      else ui.showMsg(lanTxt.activityWheelNoSpins);
    } else if (this.hasItem) this.spin(stake.id, GoldStake.item);
    else if (
      stake.hasDiamonds(true) &&
      (await ui.popup(ActivityTurnHintView, { params: [stake.costDiamondsNum] }).isConfirmed())
    )
      this.spin(stake.id, GoldStake.diamonds);
  }
}

ActivityChecker.addKind(['GoldTurntable', 'ChargeGoldTurn'], {
  read: readDraw,
  gains: shownByPanel,
  panel: ActivityGoldTurntableView,
});
