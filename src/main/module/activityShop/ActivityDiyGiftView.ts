/*
 * Shows the packs of an activity as rows and takes each pack from filling its slots to payment and
 * claim. A row derives its buttons from the pack's state and from how many slots are filled.
 * Tapping a slot that can change, or the choose button, opens the popup with the pack and the
 * slot's index. The slot cell is shared with that popup, which keeps unsaved choices in it.
 */
import { Ev, type ItemTap } from '#engine';
import { fill, lanTxt } from '#pub';
import { ActivityBaseRender, wearing } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType, PaySource } from '#activity/ActivityType';
import { ActivityListPanel } from '#activity/parts/ActivityContentListView';
import { payForRow } from '#activity/parts/PaidRender';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { priceText } from '#core/pay/offers';
import type { Pair } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { ActivityDiyChooseView } from './ActivityDiyChooseView.ts';
import type { DataDiyGift, DiyNode, DiySlot } from './DataDiyGift.ts';

const { No, Can, Complete } = ActivityStateType;

export class ActivityDiyItemRender extends Row('ActivityDiyItemRenderSkin')<DiySlot> {
  /** The index of the chosen reward in the slot's pool. */
  rewardIndex: number | undefined;

  /**
   * Copies the index out of the data, so a choice in the popup changes the cell alone and not the
   * slot's record.
   */
  protected override dataChanged(): void {
    const { reward, rewardIndex, canChange } = this.data;
    this.rewardIndex = rewardIndex;
    this.setReward(reward);
    this.imgRefresh.visible = canChange && !!reward;
  }
  /**
   * Draws a reward without touching `rewardIndex`; a caller that changes the choice sets the index
   * itself. Undefined shows the add picture.
   */
  setReward(reward: Pair | undefined): void {
    this.item.visible = !!reward;
    this.imgAdd.visible = !reward;
    this.item.setData(reward ?? null);
    this.item.lblName.visible = false;
  }
  showSelected(shown: boolean): void {
    this.imgSelected.visible = shown;
  }
}

/** A pack. The player first fills its slots, then buys it, and then claims it. */
export class ActivityDiyGiftRender extends wearing('ActivityDiyGiftRenderSkin', ActivityBaseRender<DiyNode>) {
  override onToStage(): void {
    this.listRwd.itemRenderer = ActivityDiyItemRender;
    this.btnDiy.clk(() => this.openChoose(0), this);
    this.btnGet.clk(this.getReward, this);
    this.listRwd.on(Ev.ITEM_TAP, this.itemClick, this);
  }

  protected override dataChanged(): void {
    const node = this.data;
    if (!node?.cfg) return;
    const { cfg, state, subId, currValue } = node;
    const { name, giftRecharge, times, rewardKv, pooList } = cfg;
    const activity = node.parent;
    this.lblTitle.textFlow = fill(name, priceText(giftRecharge));
    this.item.setData(rewardKv[0] ?? null);
    this.lblLimit.textFlow = fill(lanTxt.k_711, `${currValue}/${times}`);
    // A pack with a price is settled once it can be claimed, whereas a free pack (`giftRecharge`
    // 0) in the same state is settled only when complete.
    const isSettled = state === Complete || (state === Can && giftRecharge > 0);
    this.listRwd.setDataArr(activity.getDiyRewardInfoList(subId, !isSettled));

    // With 2 of 3 slots filled only the choose button shows. The next line reads this result, so
    // the order matters.
    this.btnDiy.visible = activity.getDiyList(subId).length !== pooList.length;
    this.btnGet.visible = !this.btnDiy.visible && state !== Complete;
    this.btnGet.label = state === Can ? lanTxt.k_197 : lanTxt.k_878;
    this.btnGet.showEffect = state === Can;
    this.imgHas.visible = state === Complete;
    this.lblLimit.visible = !this.imgHas.visible;
  }

  private openChoose(slot: number): void {
    ui.popup(ActivityDiyChooseView, { params: [this.data, slot] });
  }
  private itemClick({ data: { item: slot, itemIndex } }: { data: ItemTap<DiySlot> }): void {
    // A slot that can change opens the popup, even when filled. A fixed slot shows the tips of its
    // reward, and a fixed empty one does nothing.
    if (slot.canChange) this.openChoose(itemIndex);
    else if (slot.reward) linkModel.linkItemTips(gridModel.getGridVo(slot.reward)!);
  }
  private getReward(): void {
    // Follows the same state as the button's label: claim when it is Can, pay when it is No.
    if (this.data.state === Can) this.data.reqGetReward();
    else if (this.data.state === No) payForRow(this.data, PaySource.diyGift);
  }
}

export class ActivityDiyGiftView extends View('ActivityDiyGiftSkin', ActivityListPanel<DataDiyGift>) {
  protected override readonly keepsScroll = true;
}

ActivityChecker.addPanel('DiyGift', ActivityDiyGiftView);
