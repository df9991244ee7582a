/*
 * Shows a pack as a row and lets one button buy or collect it. dataChanged draws the rewards, the
 * button and the count from the node, and buyOrCollect reads the node's state again at the tap to
 * choose between a claim and a payment. The kind is registered on import, with setRmbGift as its
 * reader.
 */
import { coloured, ColorUtil, fill, lanTxt } from '#pub';
import { showRowState } from '#common/activity/ActivityBaseRender';
import { ActivityChecker } from '#common/activity/ActivityChecker';
import { ActivityStateType } from '#common/activity/ActivityType';
import { PaySource } from '#common/activity/ActivityUtils';
import type { ActivityNode } from '#common/activity/records/ActivityNode';
import { setRmbGift } from '#common/activity/server/contentReaders';
import { payForRow } from '#common/activityParts/PaidRender';
import { priceText } from '#core/pay/offers';
import { Row } from '#core/views/Row';

const { No, Can, Complete } = ActivityStateType;

/** A pack that is sold for money and then collected, or that is free. */
export class ActivitySpeedTurnDirectPurchaseRender extends Row(
  'ActivitySpeedTurnDirectPurchaseRenderSkin',
)<ActivityNode> {
  override onToStage(): void {
    this.btnGet.clk(this.buyOrCollect, this);
  }

  protected override dataChanged(): void {
    const node = this.data;
    if (!node?.cfg) return;
    const { state, cfg, progress } = node;
    // A missing or unreadable limit becomes 0, which the colour below treats as no limit.
    const limit = Number(cfg.limit) || 0;
    this.rewardList.setDataArr(node.rewards);
    showRowState(state, this.btnGet, this.imgGet);
    // The label is set after showRowState, so this text is the one that stays.
    if (!cfg.giftRecharge) this.btnGet.label = lanTxt.k_312;
    else if (state === No) this.btnGet.label = priceText(cfg.giftRecharge);
    // With a limit of 3, a progress of 2 is green and 3 is red. With a limit of 0 it stays green.
    const colour = limit > 0 && progress >= limit ? ColorUtil.RED : ColorUtil.GREEN;
    this.lblLimit.textFlow = fill(lanTxt.k_973, coloured(`${progress}/${limit}`, colour));
    this.lblLimit.visible = state !== Complete;
  }

  private buyOrCollect(): void {
    const node = this.data;
    // In the state Complete neither branch applies, so a tap does nothing.
    if (node?.state === Can) node.reqGetReward();
    else if (node?.state === No) payForRow(node, PaySource.giftShop);
  }
}

ActivityChecker.addKind('DirectBuyGift', { read: setRmbGift });
