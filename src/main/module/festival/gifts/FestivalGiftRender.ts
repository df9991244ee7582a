/*
 * Shows the packs of a festival as rows, with their rewards and price, and starts a purchase when
 * the button is tapped. `GiftRender` does the shared work, and the two exported classes give it a
 * skin and add one label each. Whether a pack is sold out is worked out from the node each time it
 * is asked, so the row's look and the tap handler follow the same rule.
 */
import type { DisplayObject, Img, Label, List } from '#engine';
import { fill, lanTxt } from '#pub';
import { ActivityBaseRender, wearing } from '#activity/ActivityBaseRender';
import type { ActivityNode } from '#activity/records/ActivityNode';
import type { NodeCfg } from '#activity/records/rows';
import { buyRow, showPrice } from '#activity/parts/goods';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { type CostSource, firstCost } from '#core/items/costs';
import { ui } from '#core/views/UIMgr';

/** A pack of a festival. Its `count` is how often it can be bought, 0 for any number. */
export interface FestivalGiftCfg extends NodeCfg {
  readonly price: CostSource;
  /** The rebate in percent. */
  readonly rebate?: number;
}
type GiftNode = ActivityNode<FestivalGiftCfg>;

/** Key of the player's choice not to be asked before these purchases. */
const ASK_KEY = 12;

class GiftRender extends ActivityBaseRender<GiftNode> {
  declare rewardList: List;
  declare btn: ScaleButton;
  declare grp_has: DisplayObject;
  declare imgCost: Img;
  declare lblCost: Label;
  declare imgHas: DisplayObject;

  override onToStage(): void {
    this.btn.clk(this.clickBuy, this);
  }
  private get isSoldOut(): boolean {
    // A count that is missing or isn't a number becomes 0, which means no limit.
    const limit = Number(this.data.cfg.count) || 0;
    // With count 3, progress 3 is sold out and 2 isn't. The first test is needed because with
    // count 0 any progress from 0 up would pass the second one.
    return limit > 0 && this.data.progress >= limit;
  }

  protected override dataChanged(): void {
    const node = this.data;
    if (!node?.cfg) return;
    this.rewardList.setDataArr(node.rewards);
    showPrice(this.imgCost, this.lblCost, node.cfg.price);
    this.imgHas.visible = this.isSoldOut;
    this.btn.visible = this.grp_has.visible = !this.imgHas.visible;
  }

  private clickBuy(): void {
    if (this.isSoldOut) return ui.showMsg(lanTxt.k_558);
    const { price } = this.data.cfg;
    // A price without a first cost is shown as 0 in the question.
    const question = fill(lanTxt.k_1922, firstCost(price)?.value ?? 0);
    void buyRow(this.data, price, { question, key: ASK_KEY });
  }
}

export class ActivityFestivalGiftRender extends wearing('ActivityFestivalGiftRenderSkin', GiftRender) {
  protected override dataChanged(): void {
    super.dataChanged();
    // The base method returns early without a config, but that doesn't stop this one, so it has to
    // check again.
    if (this.data?.cfg) this.lblRebate.text = `${this.data.cfg.rebate ?? 0}%`;
  }
}

/** A festival pack with a number. */
export class ActivityHalloweenGiftRender extends wearing('ActivityHalloweenGiftRenderSkin', GiftRender) {
  protected override dataChanged(): void {
    super.dataChanged();
    this.txtTab.text = String(this.itemIndex + 1);
  }
}
