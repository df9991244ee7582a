/*
 * Sells gift boxes for money through two views: one shows the selected box with its rewards, the
 * other lists all boxes at once. Both start from the first activity in the show list of the same
 * module. In the first view the selection lives only in the index of `listBtn`, and the drawing
 * code and the button handler both read the box through it. A change of the selection redraws the
 * box alone, while a change of the activity goes through `setData`. A box that isn't paid for goes
 * to payment, and a paid one to a reward request.
 */
import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { lanTxt, markup, observer, StringUtil } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { showRowState, wearing } from '#activity/ActivityBaseRender';
import { activityModel } from '#activity/ActivityModel';
import { ActivityStateType, PaySource } from '#activity/ActivityType';
import type { ActivityNode } from '#activity/records/ActivityNode';
import type { DataActivity } from '#activity/records/DataActivity';
import { showTimeLine } from '#activity/timeLabel';
import { PaidRender, payForRow } from '#activity/parts/PaidRender';
import { ACTIVITY_CHANGED, ACTIVITY_LISTS_CHANGED } from '#activity/events';
import { BackplaneView } from '#common/frame/BackplaneView';
import { NEXT_DAY } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { priceText } from '#core/pay/offers';
import { rechargeModel } from '#core/pay/RechargeModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { DirectGiftCfg } from './tables.ts';

type DirectGiftNode = ActivityNode<DirectGiftCfg>;

const { No, Can, Complete } = ActivityStateType;
const runningGifts = (): DataActivity | undefined => activityModel.getShowList(Module.directGifts)[0];
/**
 * The price in cents. A box without an order id, or with one that the recharge table doesn't know,
 * counts as 0, and `showBox` then hides the rebate.
 */
const centsOf = ({ cfg }: DirectGiftNode): number =>
  rechargeModel.getRechargeCfgByOrderId(cfg.giftRecharge ?? 0)?.price ?? 0;

// ---- one box at a time ----

export class ActivityDirectBuyRender extends Row('ActivityDirectBuyRenderSkin')<DirectGiftNode> {
  protected override updateSelected(): void {
    this.imgSelect.visible = this.selected;
  }
  protected override dataChanged(): void {
    const { state, cfg } = this.data;
    this.updateSelected();
    // The picture follows the position in the list, so reordering the rows also changes which box
    // has which picture.
    this.imgBox.source = `zglb_xicn_${this.itemIndex}_png`;
    this.lblName.text = cfg.name ?? '';
    this.imgTip.visible = state === Can;
    this.imgHas.visible = state === Complete;
  }
}

/** Sells gift boxes for money. Shows the selected box with its rewards. */
export class ActivityDirectBuyView extends View('ActivityDirectBuySkin', ActivityBasePanel) {
  override moduleId = Module.directGifts;
  override adapt = 4;

  override onOpen(): void {
    this.dressFrame();
    this.btnGet.clk(this.getHandler, this);
    this.btnAll.clk(() => ui.popup(ActivityDirectGiftView), this);
    const activity = runningGifts();
    // Leaves before `selectId` is set and before the listeners for changes are added, as these
    // need the activity's id.
    if (!activity) {
      console.error(`没有找到正在开启的直购礼包活动！moduleId>>${Module.directGifts}`);
      ui.showMsg(lanTxt.k_204);
      return this.close();
    }
    activityModel.selectId = activity.id;
    // Looks the activity up by its id at each change instead of keeping the record from the
    // opening.
    activityModel.on(
      ACTIVITY_LISTS_CHANGED,
      () => this.setData(activityModel.getActivityData(activity.id)),
      this,
    );
    observer.on(NEXT_DAY, () => this.close(), this);
    // The event comes for other modules' buttons too, so the id is compared before the view
    // closes.
    observer.on(BUTTON_REMOVE, (moduleId: number) => moduleId === this.moduleId && this.close(), this);
    this.listBtn.on(Ev.CHANGE, () => this.showBox(), this);
    // Without an activity, `setData` begins anew and selects a box, also when the open view is opened again.
    this.activity = undefined;
    this.setData(activity);
  }
  override onClose(): void {
    activityModel.selectId = 0;
  }
  private dressFrame(): void {
    const { backPlane } = this;
    if (!(backPlane instanceof BackplaneView)) return;
    backPlane.imgBg1.source = 'zglb_bg_diku_png';
    backPlane.imgTitle1.source = 'module_title_130_png';
  }

  /**
   * Undefined while no activity is set or the index fits no box, such as -1. `showBox` and
   * `getHandler` rely on that to do nothing.
   */
  private get box(): DirectGiftNode | undefined {
    return this.activity?.children[this.listBtn.selectedIndex];
  }

  /** Selects the first box that isn't claimed. */
  protected override begin({ children }: DataActivity): void {
    this.listBtn.setDataArr(children);
    // Relies on `Complete` being higher than the two other states. With the states 2, 2, 0 the
    // third box is selected. If all are claimed, `findIndex` gives -1 and the first box is taken.
    const open = children.findIndex(({ state }) => state < Complete);
    this.listBtn.selectedIndex = Math.max(0, open);
  }
  protected override draw(activity: DataActivity): void {
    // Read before the list gets its new data and written back afterwards, so that a redraw keeps
    // the box that the player has chosen.
    const { selectedIndex } = this.listBtn;
    this.listBtn.setDataArr(activity.children);
    this.listBtn.selectedIndex = selectedIndex;
    showTimeLine(this.lblTime, activity);
    this.showBox();
  }
  private showBox(): void {
    const { box } = this;
    if (!box) return;
    const { state, cfg, rewards } = box;
    const { gifValue = 0, giftRecharge = 0 } = cfg;
    this.imgShowBox.source = `zglb_icn_${this.listBtn.selectedIndex}_png`;
    this.lblPrice.text = String(gifValue);
    this.listRwd.setDataArr(rewards);
    showRowState(state, this.btnGet, this.grpHas);
    // A claimed box matches neither branch and leaves the label as it was.
    if (state === No) this.btnGet.label = StringUtil.substitute(lanTxt.k_1998, priceText(giftRecharge));
    else if (state === Can) this.btnGet.label = lanTxt.k_555;
    const cents = centsOf(box);
    this.grpRebate.visible = cents > 0;
    // One diamond counts as one cent, so 1000 diamonds for 200 cents show 500%. The check also
    // prevents a division by zero.
    if (cents) this.lblRebate.text = `${Math.floor((gifValue / cents) * 100)}%`;
  }

  /**
   * Pays or claims depending on the state. A claimed box or an empty selection does nothing.
   */
  private getHandler(): void {
    const { box } = this;
    if (box?.state === Can) box.reqGetReward();
    else if (box?.state === No) {
      if (!box.cfg.giftRecharge) console.error('直购活动没有配置充值id');
      else if (payForRow(box, PaySource.directBuy)) this.close();
    }
  }
}

// ---- all of them ----

/** A gift box with its price and the VIP experience for buying it. */
export class ActivityDirectGiftRender extends wearing('ActivityDirectGiftRenderSkin', PaidRender) {
  /**
   * Each cent of the price brings one point, so a price of 600 cents shows +600.
   */
  protected override setCustomInfo(node: ActivityNode): void {
    this.fntVip.text = `+${centsOf(node)}`;
  }
  protected override timedOut(): void {
    ui.closeByName('ActivityDirectGiftView');
  }
}

/** Lists all gift boxes. */
export class ActivityDirectGiftView extends View('ActivityDirectGiftSkin') {
  /**
   * The popup of the other view passes no activity, so the default looks up the running one. If
   * there is none, no change can match the undefined id, and the view keeps its empty list and the
   * message.
   */
  override onOpen(activity = runningGifts()): void {
    this.showGifts(activity);
    observer.on(
      ACTIVITY_CHANGED,
      (changed: DataActivity) => changed.id === activity?.id && this.showGifts(changed),
      this,
    );
  }
  private showGifts(activity: DataActivity | undefined): void {
    this.list.setDataArr(activity?.children ?? []);
    if (activity) showTimeLine(this.lblTime, activity);
    else this.lblTime.text = lanTxt.k_204;
    this.lbl_des.textFlow = markup(activity?.des);
  }
}

linkModel.register(Module.directGifts, { openView: ActivityDirectBuyView });
