/*
 * Sells furniture by group, with a tab of new pieces in front while there are any. `show` rebuilds
 * the tabs and selects one, and the selection event then makes `showRows` fill the list. When the
 * house gets a piece, the same path runs again for the tab that is open, so owned marks and the
 * tab of new pieces stay up to date. A row opens the purchase popup for its piece.
 */
import { Ev } from '#engine';
import { lanTxt, observer } from '#pub';
import { ROW_SELECTED } from '#core/views/BaseRender';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { HOUSE_FURNISHED, HOUSE_PANEL_CLOSED } from '#module/house/events';
import { type HomeRow, type HomeTab, HouseRed, HouseStyle, wedRoom } from '#module/house/WedRoomModel';
import { describes, frameOf, showName, showPrice } from './pieceLook.ts';
import { WedRoomShopBuyView } from './WedRoomShopBuyView.ts';

/** The id of the tab with recommended pieces. */
const RECOMMENDED = 0;
const SELECTED_COLOR = 0xffffff;
const OTHER_COLOR = 0x878792;

/** The shop for furniture. */
export class WedRoomShopView extends View('WedRoomShopSkin') {
  /** Opens on the given group, or on the first tab if that group doesn't exist. */
  override onOpen(tabIdx = RECOMMENDED): void {
    this.bgView.title = 'xwhy_txt_zbsd_png';
    // The listeners have to be in place before `show` selects a tab, because `showRows` runs from
    // this event alone.
    this.listTab.on(ROW_SELECTED, this.showRows, this);
    this.listTab.on(Ev.CHANGE, this.toTop, this);
    // The tab is read when the event comes, so the player stays in the group he is looking at.
    observer.on(HOUSE_FURNISHED, () => this.show(this.listTab.selectedItem?.tabIdx), this);
    this.show(tabIdx);
    this.toTop();
  }
  private toTop(): void {
    this.list.scrollV = 0;
  }

  private show(tabIdx?: number): void {
    const groups = wedRoom.getShopTabs(HouseStyle.furniture);
    const hasNew = wedRoom.getNewByShop().length > 0;
    const tabs = hasNew ? [{ tabIdx: RECOMMENDED, tabName: lanTxt.k_1441 }, ...groups] : groups;
    this.listTab.setDataArr(tabs);
    // A missing tab gives -1, which becomes 0. With tabs 0, 1 and 4, group 4 has index 2; once the
    // tab of new pieces is gone, it has index 1.
    this.listTab.selectedIndex = Math.max(
      0,
      tabs.findIndex((tab) => tab.tabIdx === tabIdx),
    );
  }
  private showRows(): void {
    const tab: HomeTab | undefined = this.listTab.selectedItem;
    if (!tab) return;
    const rows =
      tab.tabIdx === RECOMMENDED
        ? wedRoom.getNewByShop()
        : wedRoom.getShopVoByIdx(tab.tabIdx, HouseStyle.furniture, 1);
    this.list.setDataArr(rows);
  }

  override destroy(): void {
    observer.post(HOUSE_PANEL_CLOSED);
  }
}

export class WRoomSendLRender extends Row('WRoomSendLRenderSkin')<HomeTab> {
  protected override dataChanged(): void {
    const { tabIdx, tabName } = this.data;
    this.lblName.text = tabName;
    this.imgNew.visible = tabIdx === RECOMMENDED;
  }
  protected override updateSelected(): void {
    super.updateSelected();
    this.lblName.textColor = this.selected ? SELECTED_COLOR : OTHER_COLOR;
  }
}

export class WRoomShopRender extends Row('WRoomShopRenderSkin')<HomeRow> {
  override onToStage(): void {
    // The piece is read at the tap, so the popup matches the data that the row holds by then.
    this.btnBuy.clk(() => ui.popup(WedRoomShopBuyView, { params: [this.data] }), this);
    describes(this.grpIcon, () => this.data);
  }
  protected override dataChanged(): void {
    const { data } = this;
    const { id, icon, cost, cost1 } = data;
    this.imgIcon.source = `${icon}_png`;
    this.imgBg.source = frameOf(data);
    showName(this.lblName, data);
    const isOwned = wedRoom.hasFurniture(id);
    this.btnBuy.visible = !isOwned;
    this.imgHas.visible = isOwned;
    showPrice(this.imgCost, this.lblCost, cost);
    showPrice(this.imgCost1, this.lblCost1, cost1);
    // The word between the prices makes sense only if both exist.
    this.lblOr.visible = this.lblOr.inLayout = cost.length > 0 && cost1.length > 0;
    this.bindRedCtrl(HouseRed.shop, this.btnBuy, id);
  }
}
