/*
 * Draws the shop window and sends its refresh request. The selected tab gives a shop type through
 * shopModel.tabType; with a type, rows and header are drawn from shopModel, and on the last tab,
 * which has none, a ShopBaseView page takes their place. SHOP_CHANGED redraws rows and header, the
 * other observed events the header alone. A tap on refresh redraws the header first and goes on
 * only if the price stayed the same. Loading the module also registers the window's links and the
 * search for a play shop that sells an item.
 */
import { Currency } from '#core/items/currencies';
import { Module } from '#core/jumps/modules';
import { CDUtil, fill, lanTxt, observer, purchase } from '#pub';
import { ActivityFunctionLabelView, ActivityFunctionType } from '#activity/parts/ActivityFunctionLabelView';
import { BackplaneView } from '#common/frame/BackplaneView';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { playShops } from '#common/tips/getWay/jumpForItem';
import { tipFacts } from '#common/tips/tipFacts';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CURRENCY_CHANGED, ITEMS_CHANGED } from '#core/events';
import { firstCost } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { config, type Pair } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { CARDS_CHANGED } from '#module/vip/events';
import { monthCardModel } from '#module/vip/MonthCardModel';
import { SHOP_CHANGED, SHOP_REFRESH_CHANGED } from './events.ts';
import { ownedText, isToken, pictureOf, showRefreshCost, showWaysTo } from './header.ts';
import { openShops, ShopBaseView } from './ShopBaseView.ts';
import { SHOP_RED, shopModel } from './ShopModel.ts';
import { PLAY_SHOPS, Shop, SUPREME_SHARE } from './tables.ts';

const Tab = { mystery: 0, score: 1, general: 2, plays: PLAY_SHOPS } as const;
const TITLES = [
  'module_title_35_2_png',
  'module_title_35_1_png',
  'module_title_35_png',
  'wfsd_title_wfsd_png',
];
const SCORE = 16;

const isOpen = (moduleId: number | undefined): boolean =>
  !!moduleId && ModuleOpenUtil.checkModuleOpenById(moduleId);

/**
 * One open play shop is enough to show the tab. The marriage shop counts only for a married
 * player, even if its module is open.
 */
const hasPlayShop = (): boolean =>
  shopModel.playTypes
    .map((type) => config.shopType.get(type)?.moduleId)
    .some((moduleId) => isOpen(moduleId) && (moduleId !== Module.marriage || tipFacts.isMarried()));

/** The shop window: mystery shop, score shop and general shop, and on the last tab the shops of the plays. */
export class ShopView extends View('ShopSkin') {
  override adapt = 4;
  private playShops: ShopBaseView | null = null;

  override onOpen(): void {
    const { tabBtn } = this;
    const { tab = Tab.mystery, childTab = 0 } = this.showOpt;
    const [mystery, plays] = [tabBtn.getTabBtn(Tab.mystery)!, tabBtn.getTabBtn(Tab.plays)!];
    shopModel.setInitRed(false);
    // Without childTab this becomes 0, which also clears the choice that an earlier opening left
    // in the shared model.
    shopModel.playTabIdx = childTab;
    mystery.visible = isOpen(shopModel.shopModuleId[Tab.mystery]);
    plays.visible = hasPlayShop();
    this.bindRedCtrl(SHOP_RED.mystery, mystery);
    this.bindRedCtrl(SHOP_RED.regard, plays);
    // A hidden mystery tab is replaced by the score shop; the other tabs are taken as asked for.
    tabBtn.init(null, null, tab === Tab.mystery && !mystery.visible ? Tab.score : tab);
    tabBtn.resetPositionByVisible();

    this.activityLabel.functionType = ActivityFunctionType.MysteryShop;
    this.activityLabel.on(ActivityFunctionLabelView.ActivityPanelUpdate, this.showHeader, this);
    tabBtn.on(TAB_CHANGED, this.tabChanged, this);
    observer.on(SHOP_CHANGED, this.showShop, this);
    for (const event of [CURRENCY_CHANGED, ITEMS_CHANGED, SHOP_REFRESH_CHANGED, CARDS_CHANGED])
      observer.on(event, this.showHeader, this);
    this.btnRefresh.clk(this.refresh, this);
    this.btnScore.clk(() => showWaysTo(SCORE), this);
    this.showTab('sd_txt_sd_png');
  }
  override destroy(): void {
    // The frame opens the window with the same options again when the player comes back to it.
    if (this.tabBtn.selectIndex === Tab.plays) this.showOpt.childTab = this.playShops?.shop?.id;
    this.playShops?.removeSelf();
    this.list.scrollToIndex(0, 0);
  }

  /** The shop of the selected tab; undefined on the last one. */
  private get type(): number | undefined {
    return shopModel.tabType[this.tabBtn.selectIndex];
  }

  private tabChanged(): void {
    this.showTab(TITLES[this.tabBtn.selectIndex]!);
  }
  private showTab(title: string): void {
    BackplaneView.ins().imgTitle1.source = title;
    this.playShops?.removeSelf();
    this.grpList.visible = this.tabBtn.selectIndex !== Tab.plays;
    if (this.grpList.visible) {
      this.showShop();
      // showShop also runs on SHOP_CHANGED, where a jump to the top would lose the player's place,
      // so the scrolling is done here.
      this.list.scrollToIndex(0, 0);
      return;
    }
    // showShop and showHeader return early on this tab and would leave both countdowns running,
    // and the one on lblDes ends with a request for rows.
    for (const label of [this.lblDes, this.lblFree]) CDUtil.ins.remove(label);
    const page = (this.playShops ??= new ShopBaseView());
    page.top = page.bottom = 0;
    this.stackView.addChild(page);
  }

  private showShop(): void {
    const { type, lblDes } = this;
    if (!type) return;
    this.imgBg.source = pictureOf(type);
    this.lblTitle.text = this.tabBtn.getTabBtn(this.tabBtn.selectIndex)!.label;
    this.list.setDataArr(shopModel.getShopDatas(type));
    this.btnRefresh.aim = shopModel.goodsOn(type);
    this.showHeader();
    if (shopModel.isRefreshed(type)) this.bindRedCtrl(SHOP_RED.refresh, this.btnRefresh, type);
    // With a next time of 0 there is nothing to count down to: the label is hidden, and a
    // countdown from an earlier drawing is taken off it below.
    lblDes.visible = type === Shop.mystery && shopModel.getNextTime(type) > 0;
    if (!lblDes.visible) return CDUtil.ins.remove(lblDes);
    countDownTo(lblDes, shopModel.getNextTime(type), lanTxt.k_146, () => {
      lblDes.text = '';
      shopModel.askForRows(type);
    });
  }

  // ---- header ----

  private showHeader(): void {
    const { type } = this;
    if (!type) return;
    this.lblVolume.visible = shopModel.isVolume && type === Shop.mystery;
    this.grpHead1.visible = shopModel.getShopStyle(type) === 1;
    this.grpHead0.visible = !this.grpHead1.visible;
    this.showPurse(type);
    this.showFreeRefresh(type);
    if (this.grpHead1.visible) this.showRefresh(type);
  }

  private showPurse(type: number): void {
    this.grpScore.visible = type === Shop.score;
    this.grpPurse.visible = type !== Shop.score;
    this.grpMoney.visible = type !== Shop.mystery;
    this.lblGold.text = ownedText(Currency.diamond);
    this.lblMoney.text = this.lblMoney1.text = ownedText(Currency.gold);
    this.imgScore.source = ResNameUtil.getItemIconById(config.shopType.get(type)?.money ?? SCORE);
    this.lblScore.text = ownedText(SCORE);
  }

  /**
   * One of three groups is visible: the activity's extra refresh goes before the free one, and the
   * cost appears when neither is there. The check for diamonds in refresh() has to follow the same
   * order.
   */
  private showRefresh(type: number): void {
    const { imgZun, grpActivity, grpFree } = this;
    showRefreshCost(this, this.refreshCost(type));
    imgZun.visible = imgZun.inLayout = this.isCheaper(type);
    grpActivity.visible = this.hasExtraRefresh(type);
    grpFree.visible = !grpActivity.visible && shopModel.isFreeReady(type);
    this.grpCost.visible = !grpActivity.visible && !grpFree.visible;
  }

  /**
   * No refreshes left hides the label, some left without a wait shows the count, such as 2/3, and
   * otherwise the wait counts down. Its end posts SHOP_REFRESH_CHANGED, which runs showHeader
   * again and so brings the count.
   */
  private showFreeRefresh(type: number): void {
    const { lblFree } = this;
    const { all, left, wait } = shopModel.freeRefreshes(type);
    CDUtil.ins.remove(lblFree);
    lblFree.visible = left > 0;
    if (left <= 0) return;
    if (wait <= 0) lblFree.textFlow = fill(lanTxt.k_306, left, all);
    else
      countDownTo(lblFree, svrTmModel.serverTime + wait, lanTxt.k_1695, () =>
        observer.post(SHOP_REFRESH_CHANGED),
      );
  }

  // ---- refresh ----

  private hasExtraRefresh(type: number): boolean {
    const { data } = this.activityLabel;
    return type === Shop.mystery && !!data?.visible && data.remainNum > 0;
  }
  /**
   * The first cost decides, so the list must have at least one entry. A refresh paid with a token
   * isn't lowered by the card.
   */
  private isCheaper(type: number): boolean {
    const [{ key }] = shopModel.getHandRefushCost(type);
    return type === Shop.mystery && key === Currency.diamond && monthCardModel.isSuperCard;
  }
  /**
   * For 20 diamonds the card gives 20 * 0.75 = 15; in other cases the value stays as it is.
   */
  private refreshCost(type: number): Pair {
    const [{ key, value }] = shopModel.getHandRefushCost(type);
    return { key, value: this.isCheaper(type) ? value * SUPREME_SHARE : value };
  }

  /** The price that the refresh button shows. */
  private get shownPrice(): readonly unknown[] {
    const { grpActivity, grpFree, imgCost, lblCost } = this;
    // Read from the controls and not worked out anew, so it is what the player sees even if the
    // model has moved on.
    return [grpActivity.visible, grpFree.visible, imgCost.source, lblCost.text];
  }

  private refresh(): void {
    const type = this.type!;
    // Has to be taken before showHeader overwrites the controls, or both prices would be equal and
    // a changed one would go unnoticed.
    const before = this.shownPrice;
    this.showHeader();
    // If the price has changed, for instance with the end of an activity, the player first sees the new one.
    if (this.shownPrice.some((part, i) => part !== before[i])) return;
    const cost = this.refreshCost(type);
    // Diamonds come last, after the activity, the free refresh and a held token. With 19 diamonds
    // against a cost of 20 the player gets the message and nothing is sent.
    const needsDiamonds = !this.hasExtraRefresh(type) && !shopModel.isFreeReady(type) && !isToken(cost);
    if (needsDiamonds && itemModel.getCountById(Currency.diamond) < cost.value) ui.showMsg(lanTxt.k_324);
    else purchase(3505).c_3504(type);
  }
}

linkModel.register(Module.shop, { openView: ShopView });
linkModel.register(Module.mysteryShop, { openView: ShopView, link: Tab.mystery });
linkModel.register(Module.scoreShop, { openView: ShopView, link: Tab.score });
linkModel.register(Module.itemShop, { openView: ShopView, link: Tab.general });
linkModel.register(Module.relicShop, { openView: ShopView, link: Tab.plays, childLink: Shop.relic });

// A false result means that no open shop of this module sells the item or that the link wasn't
// followed; the caller can then lead the player elsewhere.
playShops.open = (moduleId, itemId) => {
  // Looks at the goods of the row, not at its price: for "3202:1" the key is 3202.
  const sells = (shop: number): boolean =>
    config.shop.list.some(({ type, item }) => type === shop && firstCost(item)?.key === itemId);
  const seller = openShops().find((shop) => shop.moduleId === moduleId && sells(shop.id));
  return !!seller && linkModel.doLinkTo(Module.shop, false, [], Tab.plays, seller.id);
};
