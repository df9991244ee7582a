/*
 * Draws the packs of the festival shops and lets the player pay for them and collect them. The
 * state of the node drives both the look of the button and what a tap does, so the two must agree.
 * Subclasses change the wording for free packs or the limit line and leave the buying to the base
 * class.
 */
import type { DisplayObject, Label, List } from '#engine';
import { coloured, ColorUtil, fill, lanTxt, type Markup } from '#pub';
import { showRowState, wearing } from '#activity/ActivityBaseRender';
import { ActivityStateType, PaySource } from '#activity/ActivityType';
import type { ActivityNode } from '#activity/records/ActivityNode';
import { payForRow } from '#activity/parts/PaidRender';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { priceText } from '#core/pay/offers';
import { BaseRender } from '#core/views/BaseRender';

const { No, Can, Complete } = ActivityStateType;

/** A pack that the player pays for and then collects, or a free one. */
class PackRender extends BaseRender<ActivityNode> {
  /**
   * Skins name their reward list in one of two ways, so both are optional and the one that exists
   * is filled.
   */
  declare rewardList?: List;
  declare lstRwd?: List;
  declare btnGet: ScaleButton;
  declare imgGet: DisplayObject;
  declare lblLimit: Label;

  override onToStage(): void {
    this.btnGet.clk(this.buyOrCollect, this);
  }

  protected override dataChanged(): void {
    const node = this.data;
    if (!node?.cfg) return;
    const { state, cfg, progress } = node;
    (this.rewardList ?? this.lstRwd)?.setDataArr(node.rewards);
    // This must come before the labels below, which replace its general text with a price or the
    // wording for free packs. A paid pack that is ready to collect keeps the text set here.
    showRowState(state, this.btnGet, this.imgGet);
    if (!cfg.giftRecharge) this.showFree(state);
    else if (state === No) this.btnGet.label = priceText(cfg.giftRecharge);
    this.lblLimit.textFlow = this.limitLine(progress, Number(cfg.limit) || 0);
  }
  protected showFree(_state: number): void {
    this.btnGet.label = lanTxt.k_1103;
    this.btnGet.showEffect = false;
  }
  protected limitLine(had: number, limit: number): Markup {
    // 5/5 is red and 4/5 green. A limit of 0 stays green whatever the count.
    const colour = limit > 0 && had >= limit ? ColorUtil.RED : ColorUtil.GREEN;
    return fill(lanTxt.k_973, coloured(`${had}/${limit}`, colour));
  }

  /**
   * Other states, such as a completed pack, fall through both branches, so a tap then does
   * nothing.
   */
  private buyOrCollect(): void {
    const node = this.data;
    if (node?.state === Can) node.reqGetReward();
    else if (node?.state === No) payForRow(node, PaySource.giftShop);
  }
}

export class ActivitySpeedTurnDirectPurchaseRender extends wearing(
  'ActivitySpeedTurnDirectPurchaseRenderSkin',
  PackRender,
) {
  protected override dataChanged(): void {
    super.dataChanged();
    // Set after the base has drawn, and in both directions, so the line comes back when the row
    // gets an unfinished pack.
    this.lblLimit.visible = this.data?.state !== Complete;
  }
  /**
   * Unlike the base version, this leaves the button's effect as the row state has set it.
   */
  protected override showFree(): void {
    this.btnGet.label = lanTxt.k_312;
  }
}
export class BusinessGiftShopRender extends wearing('BusinessGiftShopRenderSkin', PackRender) {}

/** A pack that shows its limit without a colour. */
class PlainPackRender extends PackRender {
  protected override limitLine(had: number, limit: number): Markup {
    // The inner fill makes the count, such as 0/5, and the outer one puts it into the sentence.
    return fill(lanTxt.k_2789, fill(lanTxt.k_4, had, limit));
  }
}
export class ActivityNationalDayShopRender extends wearing(
  'ActivityNationalDayShopRenderSkin',
  PlainPackRender,
) {}
export class ActivityChristmasStraightBuyRender extends wearing(
  'ActivityChristmasStraightBuyRenderSkin',
  PlainPackRender,
) {}
export class ActivitySpringFestivalStraightBuyRender extends wearing(
  'ActivitySpringFestivalStraightBuyRenderSkin',
  PlainPackRender,
) {}
