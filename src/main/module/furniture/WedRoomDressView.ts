/*
 * Lets the player choose a group of furniture, preview one of its pieces and place it. Selecting a
 * group fills the list of pieces; selecting a piece stores it in `wedRoom.dressInfo`, from which
 * the map takes its preview, and shows its details. The button sends the placement, or leads to
 * the shop if the player doesn't own the piece. The state in `wedRoom` is set on opening and must
 * be reset on closing, since other parts of the house read it.
 */
import { Ev } from '#engine';
import { lanTxt, netSender, observer } from '#pub';
import { Pointing } from '#common/controls/lists/HintArrowView';
import { ScrollerListArrow } from '#common/controls/lists/ScrollerListArrow';
import { ROW_SELECTED } from '#core/views/BaseRender';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import {
  FURNITURE_PLACED,
  HOUSE_FURNISHED,
  HOUSE_PANEL_CLOSED,
  NEW_PIECES_SEEN,
  PLACEMENT_CLOSED,
} from '#module/house/events';
import { GIFT_TIP, type HomeRow, HouseStyle, wedRoom } from '#module/house/WedRoomModel';
import { LITTLE_TIP_REMOVE } from '#module/main/events';
import type { WRoomKeepTab1Render } from './keepTabs.ts';
import { iconOf, showName } from './pieceLook.ts';
import { WedRoomShopView } from './WedRoomShopView.ts';

const TAB = { width: 109, gap: 6 } as const;
/**
 * The distance from one tab's left edge to the next: 109 + 6 = 115.
 */
const PITCH = TAB.width + TAB.gap;
const PIECE = { width: 128, gap: 8 } as const;

/** The placement screen over the lower half of the house. A selected piece is previewed on the map. */
export class WedRoomDressView extends View('WedRoomDressSkin') {
  private readonly tabArrows = new ScrollerListArrow(this.scrollTab);
  private readonly arrows = new ScrollerListArrow(this.scroller);
  /**
   * The `tabIdx` of the shown group, which is a value from the tab's data and not its position in
   * the list.
   */
  private tabIdx = 0;

  override onOpen(): void {
    wedRoom.isOpenDressPal = true;
    wedRoom.isJustCloseDress = false;
    wedRoom.tabType = 1;
    this.tabIdx = 0;
    // Cleared before the listeners are added below. `showTabs` turns the -1 into 0, so the first
    // group is selected unless another has new pieces.
    this.listTab.selectedIndex = this.list.selectedIndex = -1;
    this.grpInfo.visible = false;

    this.btnClose.clk(() => this.close(), this);
    this.btnDress.clk(this.placeIt, this);
    this.listTab.on(ROW_SELECTED, this.tabSelected, this);
    this.list.on(ROW_SELECTED, this.pieceSelected, this);
    this.scrollTab.on(Ev.CHANGE_END, this.showHint, this);
    for (const event of [HOUSE_FURNISHED, NEW_PIECES_SEEN]) observer.on(event, this.showHint, this);
    observer.on(FURNITURE_PLACED, this.showTabs, this);
    observer.post(LITTLE_TIP_REMOVE, GIFT_TIP);
    this.showTabs();
    this.tabArrows.bindList(this.listTab, this.btnTabLeft, this.btnTabRight, TAB.width, TAB.gap);
    this.arrows.bindList(this.list, this.btnLeft, this.btnRight, PIECE.width, PIECE.gap);
    this.showHint();
  }

  // ---- groups ----

  /** Keeps the selected group, unless another one has new pieces. */
  private showTabs(): void {
    // The target position is worked out before the list is refilled. Tab 3 scrolls to 3 * 115 =
    // 345, but no further than the end of the content, and a list narrower than its scroller stays
    // at 0.
    const { listTab } = this;
    const tabs = wedRoom.getShopTabs(HouseStyle.furniture);
    const withNew = tabs.findIndex(({ tabIdx }) => wedRoom.tabStatus[tabIdx]);
    const at = withNew < 0 ? Math.max(0, listTab.selectedIndex) : withNew;
    listTab.setDataArr(tabs);
    listTab.selectedIndex = at;
    listTab.scrollH = Math.max(0, Math.min(at * PITCH, listTab.contentWidth - this.scrollTab.width));
  }
  private tabSelected(): void {
    const { listTab, list } = this;
    const tabIdx = listTab.selectedItem?.tabIdx ?? 0;
    // A refill after a placement selects the same group again. Then the selected piece, the scroll
    // position and the details must stay, so they are reset only for another group.
    const isOther = tabIdx !== this.tabIdx;
    this.tabIdx = tabIdx;
    for (let i = 0; i < listTab.itemCount; i++) (listTab.rowAt(i) as WRoomKeepTab1Render).setImgRed(tabIdx);
    if (isOther) {
      list.selectedIndex = -1;
      list.scrollH = 0;
      this.grpInfo.visible = false;
    }
    list.setDataArr(wedRoom.getShopVoByIdx(tabIdx, HouseStyle.furniture, 0, true), !isOther);
  }
  /** Shows an arrow to the right while a hidden group has new pieces. */
  private showHint(): void {
    const { scrollTab, listTab, godArrow } = this;
    // A tab that is cut off on the right counts as hidden: with no scrolling and a width of 500,
    // 500 / 115 gives 4, so the tabs from index 4 on are checked. This needs the same tab order as
    // in `showTabs`.
    const first = Math.floor((listTab.scrollH + scrollTab.width) / PITCH);
    const hidden = wedRoom.getShopTabs(HouseStyle.furniture).slice(first);
    godArrow.setStatus(
      hidden.some(({ tabIdx }) => wedRoom.tabStatus[tabIdx]),
      Pointing.right,
      555,
      260,
    );
  }

  // ---- the piece ----

  private pieceSelected(): void {
    const row = this.list.selectedItem;
    if (!row) return;
    wedRoom.deleteSendIds(row.id);
    for (const cell of this.list.children) if (cell instanceof WRoomDressRender) cell.imgNew.visible = false;
    // `HouseFurniture` reads this row for its preview and also blocks the nodes of its type, so it
    // must be cleared when the screen closes.
    wedRoom.dressInfo = row;
    this.showPiece(row);
  }
  private showPiece(row: HomeRow): void {
    const { id, type } = row;
    this.grpInfo.visible = true;
    showName(this.lblName, row);
    this.listProp.setDataArr(wedRoom.getDecorateProp(id));
    const isPlaced = wedRoom.wearFurnitIds.includes(id);
    this.btnDress.visible = !isPlaced;
    this.lblPlaced.visible = isPlaced;
    const place = wedRoom.checkWear(type) ? lanTxt.k_19 : lanTxt.k_1460;
    // A piece that isn't owned gets its own label, because `placeIt` then opens the shop instead
    // of placing it.
    this.btnDress.label = wedRoom.hasFurniture(id) ? place : lanTxt.k_1036;
  }

  private placeIt(): void {
    const row = this.list.selectedItem;
    if (!row) return;
    if (!wedRoom.hasFurniture(row.id)) {
      this.close();
      // The shop opens at the group that was shown here.
      ui.popup(WedRoomShopView, { params: [this.tabIdx] });
      return;
    }
    // 0 places the piece; the housekeepers' screen sends 1 for one that is already in use.
    netSender.c_9112(row.id, 0);
    wedRoom.checkNewBuyIds(row.id);
  }

  override destroy(): void {
    this.tabArrows.unBind();
    this.arrows.unBind();
    // The previewed piece is cleared before the events, so their listeners no longer find it.
    // `tabType` is still 1 during `PLACEMENT_CLOSED` and 0 by `HOUSE_PANEL_CLOSED`, so the order
    // matters.
    wedRoom.dressInfo = null;
    wedRoom.newBuyIds = 0;
    wedRoom.isJustCloseDress = true;
    wedRoom.isDressClick = false;
    observer.post(PLACEMENT_CLOSED);
    wedRoom.tabType = 0;
    observer.post(HOUSE_PANEL_CLOSED);
  }
}

export class WRoomDressRender extends Row('WRoomDressRenderSkin')<HomeRow> {
  protected override dataChanged(): void {
    const { data } = this;
    this.imgIcon.source = iconOf(data);
    showName(this.lblName, data);
    this.imgBg.source = `sy_bg_dk0${data.quality}_png`;
    this.imgDark.visible = !wedRoom.hasFurniture(data.id);
    // The selected piece never shows the mark for new ones, even if it is still in `sendIds`.
    this.imgNew.visible = !this.selected && wedRoom.sendIds.includes(data.id);
    this.imgWear.visible = wedRoom.wearFurnitIds.includes(data.id);
  }
}
