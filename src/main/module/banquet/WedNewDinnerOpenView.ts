/*
 * Lists the banquet levels with the dishes they take and the times left today, and leads on to the
 * window where one is prepared. The rows don't know the view: a tap on a row's link posts
 * TICKS_WANTED with its level, and the view then places the one shared bubble beside that link. A
 * tap elsewhere on a row posts TICKS_UNWANTED, which hides the bubble. Changes in dishes or in
 * banquets left set the whole list again, since the order of dishes and the grey buttons depend on
 * both.
 */
import { greyFilter } from '#engine';
import { fill, lanTxt, loopMgr, observer } from '#pub';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { commonNum, config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { minutes, nameOf, showTicks } from './banquetLook.ts';
import { BANQUETS_LEFT_CHANGED, DISHES_CHANGED, TICKS_UNWANTED, TICKS_WANTED } from './events.ts';
import { BANQUET_RULES, BanquetConst, type BanquetLevelRow, idsOf } from './tables.ts';
import { wedDinnerModel } from './WedDinnerModel.ts';
import { WedNewFoodInfoView } from './WedNewFoodInfoView.ts';

/** The bubble's upper left corner, measured from the link that opens it. */
const BUBBLE = { left: 135, above: 140 };
const BUBBLE_MARGIN = 15;
/** The bubble takes the width of its texts once these are laid out. */
const FIT_DELAY_MS = 50;

/** The list of banquets that the player can hold. */
export class WedNewDinnerOpenView extends View('WedNewDinnerOpenSkin') {
  override onOpen(): void {
    this.bgView.title = 'xwhy_txt_zkyh_png';
    this.rwdView.visible = false;
    // The result is dropped on purpose: the call also seats the first friends in the model, so
    // guests are chosen before a banquet is prepared.
    wedDinnerModel.getVisitorVo();
    this.btnHelp.clk(() => {
      this.rwdView.visible = false;
      ui.popup(ExplainPlayView, { params: [BANQUET_RULES] });
    }, this);
    observer.on(TICKS_WANTED, this.showTicks, this);
    observer.on(TICKS_UNWANTED, () => (this.rwdView.visible = false), this);
    for (const event of [DISHES_CHANGED, BANQUETS_LEFT_CHANGED]) observer.on(event, this.show, this);
    this.show();
  }
  override destroy(): void {
    this.rwdView.visible = false;
  }

  private show(): void {
    this.list.setDataArr(config.banquetLevel.list);
    this.lblCount.textFlow = fill(
      lanTxt.k_2865,
      wedDinnerModel.timesLeft,
      commonNum(BanquetConst.heldPerDay),
    );
  }
  private showTicks(row: BanquetLevelRow): void {
    const { list, rwdView } = this;
    // Selecting the level first lets selectedIndex tell where its row is, which rowAt needs.
    list.selectedItem = row;
    const shown = list.rowAt(list.selectedIndex) as WedNewFoodRender | undefined;
    // A row that is off the stage has no position to measure, so the bubble stays as it was.
    if (!shown?.stage) return;
    const { grpLink } = shown;
    const link = grpLink.localToGlobal(0, grpLink.height / 2);
    const { x, y } = this.globalToLocal(link.x, link.y);
    // The point is the middle of the link's left edge in this view's coordinates. If that is (400,
    // 500), the bubble's corner lands at (265, 360).
    Object.assign(rwdView, { x: x - BUBBLE.left, y: y - BUBBLE.above, visible: true });
    rwdView.setRwdData(row);
  }
}

export class WedNewFoodRender extends Row('WedNewFoodRenderSkin')<BanquetLevelRow> {
  override onToStage(): void {
    this.btnOpen.clk(this.open, this);
    this.grpLink.clk((event) => {
      // Without this the tap would go on to the row's own handler below, which hides the bubble
      // again.
      event.stop();
      observer.post(TICKS_WANTED, this.data);
    }, this);
    this.clk(() => observer.post(TICKS_UNWANTED), this);
  }
  protected override dataChanged(): void {
    const { data } = this;
    const times = wedDinnerModel.getMaxByItem(data);
    this.imgName.source = nameOf(data.id);
    this.lblMax.textFlow = fill(lanTxt.k_2864, times);
    this.lblTime.textFlow = fill(lanTxt.k_2862, minutes(data));
    this.lblLink.text = lanTxt.k_2863;
    this.btnOpen.filters = times > 0 ? null : [greyFilter()];
    const ids = idsOf(data.foodKinds);
    const isHeld = (id: number): boolean => itemModel.getCountById(id) > 0;
    // Dishes in the player's possession come first, and both groups keep the table's order: of
    // 9501, 9502 and 9503 with just 9503 owned, the list shows 9503, 9501, 9502.
    this.listFood.setDataArr([...ids.filter(isHeld), ...ids.filter((id) => !isHeld(id))]);
  }
  private open(): void {
    // The grey filter changes just the look of the button, so a tap must be checked here.
    if (wedDinnerModel.getMaxByItem(this.data) <= 0) ui.showMsg(lanTxt.k_1899);
    else ui.popup(WedNewFoodInfoView, { params: [this.data] });
  }
}

/** A dish of a banquet. Dishes that the player doesn't have are grey. */
export class WedOpenRwdRender extends Row('WedOpenRwdRenderSkin')<number> {
  override onToStage(): void {
    this.clk(() => linkModel.linkItemTips(gridModel.getGridVo(this.data)), this);
  }
  protected override dataChanged(): void {
    const count = itemModel.getCountById(this.data);
    this.item.setData(gridModel.getGridVo(this.data)!);
    this.grpCount.visible = count > 0;
    this.lblCount.text = count;
    this.filters = count ? null : [greyFilter()];
  }
}

/** The bubble with the rewards that everybody in the house gets during a banquet. */
export class WedChangeJiRwdView extends View('WedChangeJiRwdSkin') {
  setRwdData(row: BanquetLevelRow): void {
    showTicks(this, row, (type) => wedDinnerModel.getTotalExp(type));
    // The texts set above have no final width yet, so the background is measured after a short
    // delay.
    loopMgr.once(this.stretch, this, FIT_DELAY_MS);
  }
  private stretch(): void {
    this.imgBg.width = this.grpTicks.x + this.grpTicks.width + BUBBLE_MARGIN;
  }
}
