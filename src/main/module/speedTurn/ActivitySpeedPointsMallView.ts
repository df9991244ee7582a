/*
 * Sells goods for the points of the board, on tabs whose cells are laid out in columns. The panel
 * creates its cells once and gives them the rows of the chosen tab; a tap on a cell opens a popup
 * that checks the purchase and sends it. `POINTS_MALL_CHANGED` redraws the panel, its cells and
 * the open popup, while `MALL_BOUGHT` starts the flight of the bought cards. Points, purchase
 * counts and cell states are read from `SpeedTurnCtrl` at each redraw, so the views keep no copies
 * that could go stale.
 */
import { Module } from '#core/jumps/modules';
import { Ev, greyFilter } from '#engine';
import { ColorUtil, fill, lanTxt, loopMgr, markup, netSender, observer } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityChecker } from '#activity/ActivityChecker';
import { showActivityRewards, shownByPanel } from '#activity/rewardPopups';
import { ACTIVITY_CHANGED, POINTS_MALL_CHANGED } from '#activity/events';
import { keepText } from '#common/controls/texts/keepText';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { gridModel } from '#core/items/GridModel';
import { RED_CHECKED, redMgr } from '#core/red/RedMgr';
import type { Pair } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { commentModel } from '#module/comment/CommentModel';
import { ActivitySpeedShopMallMaskView, eachCard } from './ActivitySpeedMaskView.ts';
import { DataSpeedScoreTurnTable, goodsOf, type MallCellState } from './DataSpeedShops.ts';
import { MALL_BOUGHT } from './events.ts';
import { MALL_TAB_RED, SpeedTurnCtrl } from './SpeedTurnCtrl.ts';
import { CARD_GOODS, type MallCfg } from './tables.ts';

const COMMENT_THEME = 8;
const COMMENTS_AFTER_MS = 200;
/** Pixels of a cell that the next column covers. */
const OVERLAP = 36;
/**
 * Titles and icons are picked by tab number minus 1; a tab without an entry of its own gets the
 * first.
 */
const TITLES = ['jfsc_txt_lmtx_png', 'jfsc_txt_slcf_png'];
const BUTTON = { chosen: 'dhsd_btn_yq01_png', plain: 'dhsd_btn_yq02_png' };
const ICONS = ['jfsc_icn_sl_png', 'jfsc_icn_cf_png'];

interface MallTab {
  readonly redKey: number;
  readonly tab: number;
}

/** A tab of the mall. */
export class ActivityPetBtnRender extends Row('ActivityPetBtnRenderSkin')<MallTab> {
  override onToStage(): void {
    redMgr.on(RED_CHECKED, this.showRed, this);
  }
  protected override updateSelected(): void {
    this.imgBg.source = this.selected ? BUTTON.chosen : BUTTON.plain;
  }
  protected override dataChanged(): void {
    this.imgIcon.source = ICONS[this.data.tab - 1] ?? ICONS[0]!;
    this.updateSelected();
    this.showRed();
  }
  private showRed(): void {
    // `RED_CHECKED` can arrive before the row has data, hence the check.
    this.imgRed.visible = !!this.data && redMgr.getKeyState(this.data.redKey, this.data.tab);
  }
}

/** The purchases that are left, out of all that are allowed. */
const purchasesText = ({ tab, grid, limit }: MallCfg) => {
  // With a limit of 5 and 2 purchases the text is 3/5 in green; after the fifth it is 0/5 in red.
  const bought = SpeedTurnCtrl.ins.gridPos(tab, grid);
  const colour = bought >= limit ? ColorUtil.RED_S : ColorUtil.GREEN_S;
  return fill("<font color={0}>{1}</font><font color='#fef3d3'>/{2}</font>", colour, limit - bought, limit);
};

/** A cell of the mall. */
export class ActivitySpeedPmItemRender extends View('ActivitySpeedPmItemRenderSkin') {
  pos = 0;
  itemIndex = 0;
  private row: MallCfg | undefined;

  get data(): MallCfg | undefined {
    return this.row;
  }
  set data(row: MallCfg | undefined) {
    this.row = row;
    // Redraws even if the same row is set again. `showCells` relies on this to refresh the state
    // of a row that has not changed itself.
    this.dataChanged();
  }
  override onOpen(): void {
    observer.on(POINTS_MALL_CHANGED, this.dataChanged, this);
    this.clk(this.openGoods, this);
    this.dataChanged();
  }

  private dataChanged(): void {
    const { row, imgBg, imgIcon, itemCard, imgCardBg, imgCardIcon } = this;
    // A cell without goods on this tab is hidden but stays in place for the other tab.
    this.visible = !!row;
    if (!row) return;
    const { ins } = SpeedTurnCtrl;
    const isCard = row.type === CARD_GOODS;
    itemCard.visible = isCard;
    imgIcon.visible = !isCard;
    (isCard ? imgCardIcon : imgIcon).source = ins.imgSource(row);
    if (isCard) imgCardBg.source = ins.cardPlate(Number(row.condition));
    const { red, filter, select } = ins.itemState(row);
    this.imgRed.visible = red;
    this.imgSelect.visible = select;
    // A true `filter` means full colour; the grey filter is for cells where it is false.
    for (const part of [imgBg, imgIcon, itemCard]) part.filters = filter ? null : [greyFilter()];
    this.txtBuyCount.textFlow = purchasesText(row);
  }
  private openGoods(): void {
    const { row } = this;
    if (row) ui.popup(ActivitySpeedShopMallView, { params: [row, SpeedTurnCtrl.ins.itemState(row)] });
  }
}

/** The goods of a cell of the mall, with their price. */
export class ActivitySpeedShopMallView extends View('ActivitySpeedShopMallSkin') {
  private row: MallCfg | undefined;

  override onOpen(row?: MallCfg, _state?: MallCellState): void {
    this.row = row;
    if (!row) return;
    const goods = goodsOf(row);
    this.txtTitle.text = goods?.cfg.name ?? '';
    this.item.setData(goods ?? null);
    this.item.lblName.visible = false;
    this.txtDes.textFlow = markup(goods?.cfg.describe);
    this.txtExplain.textFlow = fill(lanTxt.speedTurnMallRule);
    this.btnSure.clk(this.buy, this);
    this.btnCancel.clk(() => this.close(), this);
    observer.on(POINTS_MALL_CHANGED, this.showPrice, this);
    this.showPrice();
  }
  private get price(): number {
    // Only the first entry of the price counts, and goods without one cost 0.
    return this.row?.priceKv[0]?.value ?? 0;
  }
  private showPrice(): void {
    if (!this.row) return;
    const { score } = SpeedTurnCtrl.ins;
    // Points equal to the price are enough, which matches the strict comparison in `buy`.
    const colour = score >= this.price ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    this.txtScore.textFlow = fill(lanTxt.speedTurnPrice, colour, score, this.price);
    this.txtBuyCount.textFlow = fill(lanTxt.speedTurnLeft, purchasesText(this.row));
  }

  /**
   * The checks run from the general to the particular: activity time, cell open, purchases left,
   * points. The first that fails shows its message and leaves the popup open.
   */
  private buy(): void {
    const { row } = this;
    const { ins } = SpeedTurnCtrl;
    if (!row) return;
    const activity = ins.mall;
    // The state is read again at the tap, because it may have changed since the popup was opened.
    const { select, filter } = ins.itemState(row);
    if (!activity?.inActiveTime) return ui.showMsg(lanTxt.k_129);
    // A cell that is neither selected nor in colour is closed. Cell 1 has a message of its own,
    // which names the missing card instead of the closed cell.
    if (!select && !filter)
      return ui.showMsg(row.grid === 1 ? lanTxt.speedTurnNeedsCard : lanTxt.speedTurnClosed);
    if (ins.gridPos(row.tab, row.grid) >= row.limit) return ui.showMsg(lanTxt.k_176);
    if (ins.score < this.price) return ui.showMsg(lanTxt.speedTurnNoPoints);
    // The popup closes only if `operate` accepts the request; otherwise the player can try again.
    if (activity.operate(row.id, 1, 0)) this.close();
  }
}

/** The mall for the points of the board: each purchase opens the cells below it. */
export class ActivitySpeedPointsMallView extends View(
  'ActivitySpeedPointsMallSkin',
  ActivityBasePanel<DataSpeedScoreTurnTable>,
) {
  private readonly cells: ActivitySpeedPmItemRender[] = [];
  private tab = 1;

  override onCreate(): void {
    // `itemNum` holds the number of cells in each column, and `itemPos` the grid number of each
    // cell in order of creation, column by column.
    const { itemNum, itemPos } = SpeedTurnCtrl.ins;
    let place = 0;
    for (const [column, count] of itemNum.entries())
      for (let at = 0; at < count; at++) {
        const cell = this.grpItem.addChild(new ActivitySpeedPmItemRender());
        // Neighbouring columns overlap by 36 pixels, less a gap of 1: cells 136 wide would start
        // at 0, 101 and 202.
        cell.x = column * (cell.width - OVERLAP) + column;
        // Centres each column against the first one. If that has 5 cells and this one 3, it starts
        // (5 - 3) / 2 = 1 cell height lower.
        cell.y = cell.height * (at + (itemNum[0]! - count) / 2);
        cell.itemIndex = place;
        // `place` moves on only here, so `itemIndex` above must be set first to get the same
        // number.
        cell.pos = itemPos[place++]!;
        this.cells.push(cell);
      }
  }

  override onOpen(): void {
    const { btnComment } = this;
    // `destroy` takes this flag back, so the two must stay paired.
    SpeedTurnCtrl.ins.isMallOpen = true;
    observer.on(POINTS_MALL_CHANGED, this.showCells, this);
    observer.on(
      ACTIVITY_CHANGED,
      ({ id }: { id: number }) => {
        // The points are redrawn with the ranking's activity, which has another id than the mall;
        // changes of other activities are ignored here.
        if (id !== SpeedTurnCtrl.ins.rankActivityId) return;
        this.showPoints();
        this.showCells();
      },
      this,
    );
    SpeedTurnCtrl.ins.on(MALL_BOUGHT, this.flyCards, this);
    this.list.on(Ev.CHANGE, this.selectTab, this);
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [Module.speedTurnMall] }), this);
    commentModel.send_107(COMMENT_THEME);
    loopMgr.once(() => (btnComment.linkId = { menuId: Module.speedTurnMall }), this, COMMENTS_AFTER_MS);
  }
  override destroy(): void {
    SpeedTurnCtrl.ins.isMallOpen = false;
  }

  protected override begin({ tabScoreList }: DataSpeedScoreTurnTable): void {
    const tabs = tabScoreList.map(({ tab }): MallTab => ({ redKey: MALL_TAB_RED, tab }));
    // Opens on the first tab with a red mark. `findIndex` gives -1 if there is none, and
    // `Math.max` turns that into the first tab.
    const red = tabs.findIndex(({ redKey, tab }) => redMgr.getKeyState(redKey, tab));
    this.list.setDataArr(tabs);
    this.list.selectedIndex = Math.max(0, red);
    // Called directly, so that the first tab loads without depending on a change event from the
    // list.
    this.selectTab();
  }
  protected override draw(activity: DataSpeedScoreTurnTable): void {
    this.showPoints();
    keepText(this.lblTime, () => fill(lanTxt.k_1926, '#6eb84a', activity.getLeastTimeStr()));
  }

  private selectTab(): void {
    const { activity } = this;
    if (!activity) return;
    this.tab = activity.tabScoreList[this.list.selectedIndex]?.tab ?? 1;
    // Asks for this tab's data. The cells are drawn at once from the rows at hand, and again on
    // `POINTS_MALL_CHANGED`.
    netSender.c_5891(activity.relationId, this.tab);
    this.showCells();
  }
  private showPoints(): void {
    this.txtleague.textFlow = fill(lanTxt.k_2325, ColorUtil.GREEN_S, SpeedTurnCtrl.ins.score);
  }
  private showCells(): void {
    const rows = this.activity?.getTab(this.tab) ?? [];
    this.img_tilte.source = TITLES[this.tab - 1] ?? TITLES[0]!;
    // Rows are matched by grid number and not by their order. A cell without a match gets
    // `undefined` and hides itself.
    for (const cell of this.cells) cell.data = rows.find(({ grid }) => Number(grid) === cell.pos);
  }

  /** Bought cards fly out of their cell into the tab of the card shop. */
  private flyCards(cfg: MallCfg, rewards: readonly Pair[]): void {
    const cell = this.cells.find(({ pos }) => pos === cfg.grid);
    // The player may look at the other tab by now.
    if (!cell || cfg.tab !== this.tab) return showActivityRewards(rewards);
    // The flight starts at the middle of the cell and ends 50 pixels below the panel's lower edge.
    // Both points are in stage coordinates, as the popup expects.
    const startP = cell.localToGlobal(cell.width / 2, cell.height / 2);
    const endP = this.localToGlobal(this.width / 2, this.height + 50);
    // Ids without a config are left out, since the flight takes its icons from there.
    const ids = eachCard(rewards).filter((id) => gridModel.getIdCfg(id));
    const flight = { cfg, imgIcon: SpeedTurnCtrl.ins.imgSource(cfg), startP, endP, ids };
    // A click must not close the popup, as it closes itself when the cards have landed.
    ui.popup(ActivitySpeedShopMallMaskView, { params: [flight], closeOnClick: false, hideCloseImg: true });
  }
}

// One tab with a red mark is enough to mark the whole activity.
ActivityChecker.addKind('SpeedTurntableStore', {
  data: DataSpeedScoreTurnTable,
  gains: shownByPanel,
  panel: ActivitySpeedPointsMallView,
  red: { check: ({ tabScoreList }) => tabScoreList.some(({ tab }) => SpeedTurnCtrl.ins.isMallTabRed(tab)) },
});
