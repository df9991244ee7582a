/*
 * Shows the open play shops as tabs over one shared set of controls: a goods list, a header with
 * currencies or a refresh cost, and two countdown labels. Choosing a tab stores its shop, and the
 * drawing methods then read goods, costs and times for it from shopModel, so no stock is kept
 * here. A change of goods redraws the whole shop, while a change of items or currency redraws just
 * the header.
 */
import { AppConfig, CDUtil, lanTxt, observer, purchase } from '#pub';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { conditionValue } from '#core/conditions/conditionValues';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CURRENCY_CHANGED, ITEMS_CHANGED } from '#core/events';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { ROW_SELECTED } from '#core/views/BaseRender';
import { View } from '#core/views/View';
import { REGARD_CHANGED } from '#module/marriage/events';
import { SHOP_CHANGED } from './events.ts';
import { ownedText, pictureOf, showRefreshCost, showWaysTo } from './header.ts';
import { SHOP_RED, shopModel } from './ShopModel.ts';
import { regardGift } from './ShopRender.ts';
import { Shop, type ShopTypeRow } from './tables.ts';

/** The shops in the order of their tabs, with the keys of their names. */
const SHOPS = [
  [Shop.relic, 'k_2242'],
  [Shop.guild, 'k_2244'],
  [Shop.bounty, 'k_2245'],
  [Shop.arena, 'k_2246'],
  [Shop.regard, 'k_2281'],
] as const;

interface PlayShop extends ShopTypeRow {
  readonly name: string;
}

/**
 * Shops without a table row or with a closed module drop out, and the rest keep the order of
 * SHOPS. The guild shop also needs a nonzero FLEVEL and is left out while AppConfig.shenhe is set.
 */
export const openShops = (): PlayShop[] =>
  SHOPS.flatMap(([type, name]) => {
    const row = config.shopType.get(type);
    if (!row || !ModuleOpenUtil.checkBeforeTask(row.moduleId)) return [];
    if (type === Shop.guild && (!conditionValue('FLEVEL') || AppConfig.shenhe)) return [];
    return { ...row, name: lanTxt[name] };
  });

/** The shops of the plays, on the last tab of the shop window. */
export class ShopBaseView extends View('ShopBaseSkin') {
  private shops: readonly PlayShop[] = [];
  shop!: PlayShop;

  override onOpen(): void {
    const { listTab } = this;
    const shops = (this.shops = openShops());
    this.grpShop.visible = shops.length > 0;
    this.lblEmpty.visible = !shops.length;
    // Without an open shop `shop` stays unset, so the handlers below, which read it, must not be
    // registered.
    if (!shops.length) return;
    // A shop set in playTabIdx wins over the regard shop with its red dot. If the requested shop
    // isn't open, the first tab is taken.
    const requested = shopModel.playTabIdx || (redMgr.getKeyState(SHOP_RED.regard) ? Shop.regard : 0);
    const first = shops.find(({ id }) => id === requested) ?? shops[0]!;
    listTab.setDataArr(shops.map(({ name }) => name));
    listTab.selectedIndex = shops.indexOf(first);
    listTab.on(ROW_SELECTED, this.tabChanged, this);
    for (const event of [SHOP_CHANGED, REGARD_CHANGED]) observer.on(event, this.showShop, this);
    for (const event of [ITEMS_CHANGED, CURRENCY_CHANGED]) observer.on(event, this.showHeader, this);
    this.btnScore.clk(() => showWaysTo(this.shop.money), this);
    this.btnLink.clk(() => linkModel.doLinkTo(this.shop.menu, true), this);
    this.btnRefresh.clk(this.refresh, this);
    this.select(first);
  }

  private tabChanged({ data }: { data: unknown }): void {
    // The row carries just the name, so two shops must not share one. Choosing the current tab
    // again changes nothing.
    const shop = this.shops.find(({ name }) => name === data);
    if (shop && shop !== this.shop) this.select(shop);
  }
  /**
   * Sets `shop` first, because showShop reads it. The scroll to the top belongs here and not in
   * showShop, which also runs after each purchase, when the player should keep his place.
   */
  private select(shop: PlayShop): void {
    this.shop = shop;
    this.imgBg.source = pictureOf(shop.id);
    this.lblTitle.text = shop.name;
    this.btnLink.visible = !!linkModel.getEntry(shop.menu);
    this.showShop();
    this.list.scrollToIndex(0, 0);
  }

  private showShop(): void {
    const type = this.shop.id;
    this.list.setDataArr([...(type === Shop.regard ? [regardGift()] : []), ...shopModel.getShopDatas(type)]);
    this.btnRefresh.aim = shopModel.goodsOn(type);
    this.showHeader();
    this.showFreeWait(type);
    this.showCountdown(type);
  }

  private showHeader(): void {
    const { id: type, money } = this.shop;
    this.grpHead1.visible = type === Shop.bounty;
    this.grpScore.visible = type !== Shop.bounty;
    this.imgScore.source = this.imgMoney.source = ResNameUtil.getItemIconById(money);
    this.lblScore.text = this.lblMoney.text = ownedText(money);
    this.grpRefresh.visible = shopModel.isRefreshed(type);
    // The cost changes from an item to diamonds once the last such item is used, so this has to
    // run on ITEMS_CHANGED too.
    showRefreshCost(this, shopModel.getHandRefushCost(type)[0]);
  }

  private showCountdown(type: number): void {
    const { lblDes } = this;
    const nextTime = shopModel.getBaseNextTime(type);
    lblDes.visible = shopModel.isRefreshed(type) && nextTime > 0;
    // The tabs share this label, so a countdown of the previous shop must be taken off it.
    if (!lblDes.visible) return CDUtil.ins.remove(lblDes);
    const isDaily = type === Shop.relic || type === Shop.bounty;
    countDownTo(lblDes, nextTime, lanTxt.k_146 + (isDaily ? lanTxt.k_2674 : ''), () => {
      lblDes.text = '';
      lblDes.visible = false;
      // askForRows drops a repeat within 10 seconds of the last request for the same shop. The
      // bounty shop just hides its label.
      if (type !== Shop.bounty) shopModel.askForRows(type);
    });
  }

  private showFreeWait(type: number): void {
    const { lblFree } = this;
    // `wait` is in milliseconds: with a freeCD of 600 and a stored time 200 seconds ago it is
    // 400,000, and the label counts down to that much after the present server time. At 0 or less
    // the label is hidden.
    const { left, wait } = shopModel.freeRefreshes(type);
    lblFree.visible = left > 0 && wait > 0;
    if (!lblFree.visible) return CDUtil.ins.remove(lblFree);
    countDownTo(lblFree, svrTmModel.serverTime + wait, lanTxt.k_1629, () => (lblFree.visible = false));
  }

  private refresh(): void {
    const type = this.shop.id;
    if (type === Shop.bounty && !ComUtil.checkItemIsEnough(shopModel.getHandRefushCost(type))) return;
    purchase(3505).c_3504(type);
  }
}
