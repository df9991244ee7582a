/*
 * Runs the shop in which cards are exchanged for items or for access to the next tab. The panel
 * lists a tab's rows and the cards in hand; both are drawn again on `CARD_SHOP_CHANGED`, as are
 * the lock and red mark of each tab. A row checks whether an exchange is possible and sends a
 * single one directly, or opens the popup to choose a number. Prices, counts, unlocked tabs and
 * requests all come from `SpeedTurnCtrl`, so the views hold no shop state of their own.
 */
import { Ev } from '#engine';
import { coloured, ColorUtil, fill, lanTxt, observer } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityChecker } from '#activity/ActivityChecker';
import { shownByPanel } from '#activity/rewardPopups';
import { showTimeLine } from '#activity/timeLabel';
import { CARD_SHOP_CHANGED } from '#activity/events';
import { firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { LAYER, ui } from '#core/views/UIMgr';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { DataSpeedTurnCardShop } from './DataSpeedShops.ts';
import { type PriceCard, SpeedTurnCtrl } from './SpeedTurnCtrl.ts';
import type { CardShopCfg } from './tables.ts';

const BUTTON = { chosen: 'dhsd_btn_yq01_png', plain: 'dhsd_btn_yq02_png' };

const iconOf = (id: number): string => ResNameUtil.getItemIconByIcon(gridModel.getIdCfg(id)?.icon);
const describe = (id: number): void => linkModel.linkItemTips(gridModel.getGridVo(id), false, LAYER.tip);

/** The card that a row gives, or whose tab it opens; 0 if the row gives an item. */
function cardOf({ item, unlockItem }: CardShopCfg): number {
  const id = firstCost(item)?.key ?? 0;
  // A row without an item opens a tab and skips this test. A row with an item counts as a card
  // only if the item is one of the `drugCardArr`.
  if (item && !SpeedTurnCtrl.ins.drugCardArr.includes(id)) return 0;
  // `unlockItem` goes first, because a row that opens a tab has no item and so its `id` is 0.
  return unlockItem || id;
}

/** The tab of a card. */
export class ActivityCardBtnRender extends Row('ActivityCardBtnRenderSkin')<{ readonly tab: number }> {
  override onToStage(): void {
    // The lock and the red mark depend on the shop's state, not on the row's data, so the list
    // would not redraw them by itself.
    observer.on(CARD_SHOP_CHANGED, this.dataChanged, this);
  }
  protected override updateSelected(): void {
    this.dataChanged();
  }
  protected override dataChanged(): void {
    // The selection or the event can get here before the row has data.
    if (!this.data) return;
    const { tab } = this.data;
    const { ins } = SpeedTurnCtrl;
    this.imgBg.source = this.selected ? BUTTON.chosen : BUTTON.plain;
    // Tabs count from 1, but the pictures are one ahead and the array starts at 0: tab 2 uses
    // `card3_png` and `drugCardArr[1]`.
    this.imgCardBg.source = `card${tab + 1}_png`;
    this.imgIcon.source = iconOf(ins.drugCardArr[tab - 1] ?? 0);
    this.imgLock.visible = !ins.unlockShop.includes(tab);
    this.imgRed.visible = ins.speedTurnShopRed(tab);
  }
}

/** One card in the price of a row. */
export class ActivityCardItemRender extends Row('ActivityCardItemRenderSkin')<{
  readonly itemId: number;
  readonly index: number;
}> {
  override onToStage(): void {
    this.grpTap.clk(() => describe(this.data.itemId), this);
  }
  protected override dataChanged(): void {
    this.imgBg.source = SpeedTurnCtrl.ins.cardPlate(this.data.itemId);
    this.imgIcon.source = iconOf(this.data.itemId);
  }
}

/** A card with the number that the player has of it. */
export class AcardItemRender extends Row('AcardItemRenderSkin')<PriceCard> {
  override onToStage(): void {
    this.clk(() => describe(this.data.itemId), this);
  }
  protected override dataChanged(): void {
    const { itemId } = this.data;
    this.imgBg.source = SpeedTurnCtrl.ins.cardPlate(itemId);
    this.imgIcon.source = iconOf(itemId);
    this.lblCount.text = SpeedTurnCtrl.ins.getNumByItemId(itemId);
  }
}

/** Shows the card or item that a row gives. */
function showGoods(
  parts: Pick<ActivitySpeedExShopView, 'item' | 'itemCard' | 'imgBg' | 'imgIcon'>,
  row: CardShopCfg,
): void {
  // The row and the popup have the same four parts in their skins, so both use this function.
  // Exactly one of `item` and `itemCard` is visible.
  const card = cardOf(row);
  parts.item.visible = !card;
  parts.itemCard.visible = !!card;
  if (card) {
    parts.imgBg.source = SpeedTurnCtrl.ins.cardPlate(card);
    parts.imgIcon.source = iconOf(card);
  } else parts.item.setData(row.item);
}

/** A row of the card shop: cards for an item, or for the tab of the next card. */
export class ActivityCardExchangeShopRender extends Row('ActivityCardExchangeShopRenderSkin')<CardShopCfg> {
  override onToStage(): void {
    this.btnExchange.clk(this.exchange, this);
    this.itemCard.clk(() => describe(cardOf(this.data)), this);
  }

  protected override dataChanged(): void {
    const row = this.data;
    const { remaining } = this;
    showGoods(this, row);
    // A row with an item keeps its button when it is used up, and the tap then explains why. A row
    // that opens a tab can be done for good, and shows `imgHas` instead.
    const isOpen = !!row.item || remaining !== 0;
    this.lblLimit.visible = this.btnExchange.visible = isOpen;
    this.imgHas.visible = !isOpen;
    this.btnExchange.label = row.item ? lanTxt.k_875 : lanTxt.k_2316;
    this.listPrice.setDataArr(
      row.price.split(',').flatMap((pair) => {
        // A price is a list of `id:count` pairs, and each single card gets its own cell:
        // `101:2,102:1` gives two cells for 101 and one for 102.
        const [itemId = 0, count = 0] = pair.split(':').map(Number);
        return Array.from({ length: count }, (_, index) => ({ itemId, index }));
      }),
    );
    this.lblLimit.textFlow = fill(lanTxt.k_2214, remaining);
    this.btnExchange.showEffect = SpeedTurnCtrl.ins.getShopCfgRed(row);
  }
  private get remaining(): number {
    // What is left of the limit after the exchanges already made: a limit of 5 with 2 made leaves
    // 3.
    return this.data.limit - SpeedTurnCtrl.ins.getShopByItemId(this.data.id);
  }

  private exchange(): void {
    const row = this.data;
    const { ins } = SpeedTurnCtrl;
    const affordable = ins.storeExchangeCount(row);
    // The first reason that applies is the one shown: a locked tab, then a used-up limit, then
    // missing cards. The popup opens only if there is a real choice. With 3 remaining but cards
    // for 1, a single exchange is sent at once.
    if (!ins.unlockShop.includes(row.tab)) ui.showMsg(lanTxt.speedTurnLocked);
    else if (this.remaining <= 0) ui.showMsg(lanTxt.k_176);
    else if (!affordable) ui.showMsg(lanTxt.speedTurnNoCards);
    else if (this.remaining > 1 && affordable > 1) ui.popup(ActivitySpeedExShopView, { params: [row] });
    else ins.sendShop(row.id);
  }
}

/** Asks how often to exchange. */
export class ActivitySpeedExShopView extends View('ActivitySpeedExShopSkin') {
  override onOpen(row?: CardShopCfg): void {
    if (!row) return;
    const { ins } = SpeedTurnCtrl;
    const { numChoose } = this;
    const { limit } = row;
    const bought = ins.getShopByItemId(row.id);
    const affordable = ins.storeExchangeCount(row);
    // Taken off while the bounds are set, so that a check for an earlier row can't judge the new
    // values.
    numChoose.onNumChangeCheck = null;
    numChoose.type = 2;
    numChoose.minVal = 1;
    // The lower of the two bounds counts: with a limit of 5, 2 bought and cards for 10, the
    // maximum is 3.
    numChoose.maxVal = limit ? Math.min(affordable, limit - bought) : affordable;
    numChoose.curVal = 1;
    numChoose.onNumChangeCheck = (count) => {
      // A count of 1 passes without a message, as it is the lowest value the player can set. With
      // a limit of 5 and 2 bought, 3 is accepted and 4 refused.
      const isAllowed = count <= 1 || !limit || bought + count <= limit;
      if (!isAllowed) ui.showMsg(lanTxt.k_164);
      return isAllowed;
    };
    showGoods(this, row);
    this.item.lblName.visible = false;
    const card = cardOf(row);
    // `card` is 0 for an item, so its name then comes from the first entry of `row.item`.
    const { name = '', quality = 1 } = gridModel.getIdCfg(card || (firstCost(row.item)?.key ?? 0)) ?? {};
    this.lblName.textFlow = coloured(name, ColorUtil.COLOR_STR[quality]!);
    this.itemCard.clk(() => describe(card), this);
    this.btnBuy.clk(() => this.exchange(row), this);
  }
  private exchange({ id, limit }: CardShopCfg): void {
    const { ins } = SpeedTurnCtrl;
    // Checked again at the tap, because the number bought may have changed since the popup opened.
    if (limit && ins.getShopByItemId(id) >= limit) return ui.showMsg(lanTxt.k_176);
    // The popup stays open if `sendShop` reports that nothing was sent.
    if (ins.sendShop(id, this.numChoose.curVal)) this.close();
  }
  override destroy(): void {
    this.numChoose.onNumChangeCheck = null;
  }
}

/** The shop in which cards are exchanged. */
export class ActivitySpeedCardShopView extends View(
  'ActivitySpeedCardShopSkin',
  ActivityBasePanel<DataSpeedTurnCardShop>,
) {
  override onOpen(): void {
    observer.on(CARD_SHOP_CHANGED, this.showRows, this);
    this.listTab.on(Ev.CHANGE, this.selectTab, this);
  }
  protected override begin({ tabShopList }: DataSpeedTurnCardShop): void {
    const tabs = tabShopList.map((_, i) => ({ tab: i + 1 }));
    this.listTab.setDataArr(tabs);
    // Opens on the first tab with a red mark. `findIndex` gives -1 if there is none, which
    // `Math.max` turns into the first tab.
    this.listTab.selectedIndex = Math.max(
      0,
      tabs.findIndex(({ tab }) => SpeedTurnCtrl.ins.speedTurnShopRed(tab)),
    );
    // Called directly, so the rows are drawn even if the list reports no change of its index.
    this.selectTab();
  }
  protected override draw(activity: DataSpeedTurnCardShop): void {
    showTimeLine(this.lblTime, activity);
  }

  private selectTab(): void {
    // Only a change of tab goes back to the top. An update after an exchange calls `showRows`
    // alone and leaves the scroll position.
    this.list.scrollV = 0;
    this.showRows();
  }
  private showRows(): void {
    const { tabShopList = [] } = this.activity ?? {};
    const { ins } = SpeedTurnCtrl;
    this.list.setDataArr(tabShopList[this.listTab.selectedIndex]?.nodes ?? []);
    // The cards in hand cover the prices of all tabs, not just the selected one.
    this.listHave.setDataArr(ins.getPriceArr(tabShopList.flatMap(({ nodes }) => nodes)));
  }
}

// The shop's own red mark asks without a tab, while each tab button passes its number.
ActivityChecker.addKind('SpeedTurntableCardShop', {
  data: DataSpeedTurnCardShop,
  gains: shownByPanel,
  panel: ActivitySpeedCardShopView,
  red: { check: () => SpeedTurnCtrl.ins.speedTurnShopRed() },
});
