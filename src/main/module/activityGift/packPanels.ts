/*
 * Shows packs as tiles, sells them and puts the tiles into two activity panels. What a pack costs
 * is decided by `offerOf`, which both the tiles and the purchase popup ask, so neither has to know
 * the columns of the two kinds of packs. A panel hands its nodes to the list; a tile takes a free
 * pack at once and opens a popup for the others. The popup then either starts a payment or
 * requests the pack for items. The two looks share this logic and differ in their skins, the popup
 * they open and the number of rewards shown.
 */
import { type DisplayObject, Ev, type Label, type List } from '#engine';
import { DateUtil, fill, lanTxt, RechargeType } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { wearing } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import type { DataActivity } from '#activity/records/DataActivity';
import { showPrice } from '#activity/parts/goods';
import { payForRow } from '#activity/parts/PaidRender';
import { PackBuyView } from '#common/costs/PackBuyView';
import { showPack, showBoughtCount } from '#common/costs/packTile';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { costs } from '#core/items/costs';
import { priceText } from '#core/pay/offers';
import { rechargeModel } from '#core/pay/RechargeModel';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { isSoldOut, limitOf, offerOf, type PackNode, takePack } from './packs.ts';

// ---- the purchase ----

/** Shows a pack before the player buys it. */
export class KaiFuSuperBuyView extends PackBuyView {
  /**
   * Kept from the opening until the click, and dropped when the view is destroyed.
   */
  private pack: PackNode | undefined;

  /**
   * The button is wired before the pack is checked, so a popup without a pack still answers a
   * click with a message.
   */
  override onOpen(pack?: PackNode): void {
    this.btn_buy.clk(this.handleClkBuy, this);
    this.pack = pack;
    if (!pack) return;
    const { title, orderId, cost } = offerOf(pack);
    this.showPack({
      title,
      countLine: fill(lanTxt.k_973, fill(lanTxt.k_25, pack.progress, limitOf(pack))),
      rechargeId: orderId,
      reward: costs(pack.cfg.reward),
      cost,
    });
  }
  override destroy(): void {
    this.pack = undefined;
  }

  private handleClkBuy(): void {
    // Taken out before `close`, because destroying the view clears the field.
    const { pack } = this;
    this.close();
    if (!pack) return ui.showMsg(lanTxt.k_1385);
    // Checked again at the click, since the progress can have changed while the popup was open.
    if (isSoldOut(pack)) return ui.showMsg(lanTxt.k_1386);
    const { orderId } = offerOf(pack);
    // An order id of 0 means that the pack is free or costs items, and then `takePack` checks that
    // the player has them.
    if (orderId) payForRow(pack, orderId, orderId);
    else takePack(pack);
  }
}
export class ActivityGoldOrChargBuyView extends View('ActivityGoldOrChargBuySkin', KaiFuSuperBuyView) {}

// ---- tiles ----

/** A pack as a tile. Builds with prices in dollars have their own parts for the price. */
export class ActivityGoldOrChargeGiftRender extends Row('ActivityGoldOrChargeGiftRenderSkin')<PackNode> {
  /** The number of rewards that fit into the tile. */
  protected readonly mostRewards: number = Infinity;

  override onToStage(): void {
    for (const part of [this.imgBg, this.imgBuy]) part.clk(this.handleOpenBuyView, this);
  }

  protected override dataChanged(): void {
    const node = this.data;
    // A tile can be without data or without a config row, and the offer can't be worked out then.
    if (!node?.cfg) return;
    const { rebate } = offerOf(node);
    showPack(this, node.cfg.reward, rebate, this.mostRewards);
    this.showPrice();
    this.handleRefushHadGet();
  }
  /**
   * Of the two `grp_` parts and the two `costItem_` parts exactly one is visible, chosen by the
   * build and by whether the pack costs items. A pack for items in a dollar build shows
   * `costItem_hw`. A free pack has no `cost`, so it also shows the `grp_` part of its build.
   */
  private showPrice(): void {
    const { orderId, cost, isFree } = offerOf(this.data);
    const { isDollar } = RechargeType;
    const shown: [DisplayObject, boolean][] = [
      [this.grp_hw, isDollar && !cost],
      [this.txt_freeBuy, isFree],
      [this.bmp_moneyhw, !isFree],
      [this.costItem_hw, isDollar && !!cost],
      [this.grp_gn, !isDollar && !cost],
      [this.img_freeBuy, isFree],
      [this.group_moneyBuy, !isFree],
      [this.costItem_gn, !isDollar && !!cost],
    ];
    for (const [part, visible] of shown) part.visible = visible;
    // Picture 1 is for free packs, 2 for packs that cost items, 3 for packs that cost money.
    this.img_icon.source = `activity_lb_${isFree ? 1 : cost ? 2 : 3}_png`;
    showPrice(this.imgIcon, this.lblCount, cost);
    showPrice(this.imgIcon_hw, this.lblCount_hw, cost);
    const price = rechargeModel.getRechargeCfgByOrderId(orderId)?.price ?? 0;
    // The table holds the price in hundredths, so 600 is shown as 6.
    this.bmp_money.text = String(price / 100);
    this.bmp_moneyhw.textFlow = fill(lanTxt.k_126, priceText(orderId));
  }
  private handleRefushHadGet(): void {
    const node = this.data;
    showBoughtCount(this, node.progress, limitOf(node), offerOf(node).isFree && !isSoldOut(node));
  }

  private handleOpenBuyView(): void {
    const node = this.data;
    // Comes first, so that a free pack that is used up gets the message instead of another
    // request.
    if (isSoldOut(node)) ui.showMsg(lanTxt.k_1387);
    else if (offerOf(node).isFree) takePack(node);
    else this.openPurchase(node);
  }
  /**
   * Subclasses override this to open a popup with another skin.
   */
  protected openPurchase(node: PackNode): void {
    ui.popup(ActivityGoldOrChargBuyView, { params: [node] });
  }
}

export class KaiFuSuperValueGiftRender extends wearing(
  'KaiFuSuperValueGiftRenderSkin',
  ActivityGoldOrChargeGiftRender,
) {
  protected override readonly mostRewards = 3;

  /**
   * The base method returns early without a config row, but the code after it still runs, hence
   * the second check.
   */
  protected override dataChanged(): void {
    super.dataChanged();
    // Three rewards are smaller, so the list begins lower.
    if (this.data?.cfg) this.list_reward.y = costs(this.data.cfg.reward).length > 2 ? 155 : 148;
  }
  protected override openPurchase(node: PackNode): void {
    ui.popup(KaiFuSuperBuyView, { params: [node] });
  }
}

// ---- panels ----

/** Lists the packs as tiles, and counts down to the next day, when they can be bought again. */
class PackPanel extends ActivityBasePanel {
  /**
   * `declare` emits no field, so the parts that the skin supplies aren't overwritten with
   * undefined.
   */
  declare lblTm: Label;
  declare lstItem: List;

  protected override draw({ activeNodeList, startTime, dayNum }: DataActivity): void {
    this.lstItem.setDataArr(activeNodeList);
    const { lblTm } = this;
    // The end is counted in whole days from the start: with a `dayNum` of 3 it lies three days
    // after `startTime`. The text replaces the countdown when that runs out.
    countDownTo(lblTm, startTime + dayNum * DateUtil.PerDay_MS, '', () => (lblTm.text = lanTxt.k_1393));
  }
}

const BANNER = 'czli_banner';

export class ActivityGoldOrChargeGiftView extends View('ActivityGoldOrChargeGiftSkin', PackPanel) {
  override onOpen(): void {
    this.lbl_des.textFlow = lanTxt.k_1901;
    this.lbl_des.on(Ev.LINK, ComUtil.handleDoTextLink, this);
  }
  protected override draw(activity: DataActivity): void {
    super.draw(activity);
    const [first] = activity.activeNodeList as PackNode[];
    // An empty `res` falls back to the default just like a missing one, and so does a panel
    // without packs.
    const banner = `${first?.cfg.res || BANNER}_jpg`;
    this.img_banner.source = banner;
    // The background's name is derived from the banner's: `czli_banner_jpg` leads to
    // `czli_bg_jpg`. A `res` without the word "banner" would give both images the same picture.
    this.img_bg.source = banner.replace('banner', 'bg');
  }
}
export class KaiFuSuperValueGiftView extends View('KaiFuSuperValueGiftSkin', PackPanel) {}

// The keys are the activity types, and `packs.ts` chooses the columns and the request by the same
// strings.
ActivityChecker.addPanel('GoldOrChargeGift', ActivityGoldOrChargeGiftView);
ActivityChecker.addPanel('openServiceGift', KaiFuSuperValueGiftView);
