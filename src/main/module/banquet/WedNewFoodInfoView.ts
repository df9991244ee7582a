/*
 * Prepares one banquet: the player picks as many dishes as the level's condition asks for, sees
 * the guests, and opens it. While the window is open, wedDinnerModel.openCfg holds the level and
 * selectDish the ticked dishes; both are reset on opening and again in destroy. The two buttons
 * meet in openWithChosen, which differs for them just in who has filled selectDish. Rows write
 * their ticks to the model and read them back from it when they are drawn.
 */
import { Ev } from '#engine';
import { ColorUtil, fill, lanTxt, observer } from '#pub';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { commonNum } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { showSeats } from './banquetLook.ts';
import type { DishChoice } from './dishes.ts';
import { BANQUETS_LEFT_CHANGED, DISHES_CHANGED, GUEST_CHOSEN, GUESTS_FILLED } from './events.ts';
import { holdBanquet } from './holdBanquet.ts';
import { BanquetConst, type BanquetLevelRow, idsOf } from './tables.ts';
import { wedDinnerModel, Who } from './WedDinnerModel.ts';

/**
 * One dish in the list. It carries the banquet's row as well, so that a list row can check the
 * limit without knowing the view.
 */
interface DishEntry extends DishChoice {
  /** The banquet that is being prepared. */
  readonly cfgs: BanquetLevelRow;
  readonly item: GridVo;
  readonly quality: number;
}

/** The choice of dishes and guests for a banquet of a given level. */
export class WedNewFoodInfoView extends View('WedNewFoodInfoSkin') {
  private cfg: BanquetLevelRow | null = null;
  private dishes: readonly DishEntry[] = [];

  override onOpen(cfg?: BanquetLevelRow): void {
    // Leaves before the model is touched when no level is given.
    if (!cfg) return this.close();
    this.cfg = wedDinnerModel.openCfg = cfg;
    wedDinnerModel.selectDish = [];
    this.bgView.title = `xwhy_txt_0${cfg.id}_png`;
    this.btnOneKey.clk(this.openWithBest, this);
    this.btnOpen.clk(() => void this.openWithChosen(), this);
    for (const event of [GUEST_CHOSEN, GUESTS_FILLED]) observer.on(event, this.showGuests, this);
    observer.on(DISHES_CHANGED, this.showDishes, this);
    this.listHost.setDataArr(wedDinnerModel.getVisitorRwds(cfg, Who.host));
    this.listGuest.setDataArr(wedDinnerModel.getVisitorRwds(cfg, Who.guest));
    this.lblNeed.textFlow = fill(lanTxt.k_2861, cfg.condition);
    observer.on(BANQUETS_LEFT_CHANGED, this.showLeft, this);
    this.showLeft();
    this.showGuests();
    this.showDishes();
  }
  override destroy(): void {
    wedDinnerModel.selectDish = [];
    wedDinnerModel.openCfg = null;
  }

  private showLeft(): void {
    this.lblCount.text = `${lanTxt.banquetLeft}${wedDinnerModel.timesLeft}/${commonNum(BanquetConst.heldPerDay)}`;
  }
  private showGuests(): void {
    showSeats([this.grpSeats], wedDinnerModel.seats, (seat) => wedDinnerModel.selectVisitor[seat]);
  }

  // ---- dishes ----

  private get hasEnoughDishes(): boolean {
    // Counts different dishes and not pieces: five pieces of one dish still count as one.
    return !!this.cfg && this.dishes.length >= this.cfg.condition;
  }
  private showDishes(): void {
    const cfgs = this.cfg!;
    this.dishes = idsOf(cfgs.foodKinds)
      .flatMap((id) => {
        // A dish that the player doesn't own, or that has no item, drops out of the list here.
        const item = wedDinnerModel.getCountById(id) > 0 ? gridModel.getGridVo(id, false, false) : undefined;
        return item ? { cfgs, id, item, quality: item.cfg.quality ?? 0 } : [];
      })
      .sort((a, b) => b.quality - a.quality);
    this.list.setDataArr(this.dishes);
    this.lblNone.visible = !this.dishes.length;
    this.btnOneKey.showEffect = this.btnOpen.showEffect = this.hasEnoughDishes;
  }

  private openWithBest(): void {
    if (!this.hasEnoughDishes) return ui.showMsg(lanTxt.k_2860);
    wedDinnerModel.selectDish = this.dishes.slice(0, this.cfg!.condition);
    // Rows look up their tick while they are drawn, so the list is set again to show the new
    // choice.
    this.list.setDataArr([...this.dishes]);
    void this.openWithChosen();
  }
  private async openWithChosen(): Promise<void> {
    // The ids are copied before the wait, so later changes to selectDish don't alter this request.
    const dishes = wedDinnerModel.selectDish.map(({ id }) => id);
    // If the banquet isn't held, both windows stay open and the choice is kept.
    if (!(await holdBanquet(this.cfg!, dishes))) return;
    this.close();
    // Closed by its name, because that module imports this one and an import back would form a
    // circle.
    ui.closeByName('WedNewDinnerOpenView');
  }
}

export class WedFoodChangeRender extends Row('WedFoodChangeRenderSkin')<DishEntry> {
  override onToStage(): void {
    this.item.clk(() => linkModel.linkItemTips(this.data.item), this);
    this.checkBox.on(Ev.CHANGE, this.choose, this);
  }
  protected override dataChanged(): void {
    const { id, item, quality } = this.data;
    this.item.setData(item);
    this.lblName.text = item.cfg.name;
    // Quality is the index into the colours; a dish without one has got 0 in showDishes.
    this.lblName.textColor = ColorUtil.COLOR_NUM[quality]!;
    this.checkBox.selected = wedDinnerModel.isChosen(id);
  }
  private choose(): void {
    const { checkBox, data } = this;
    if (checkBox.selected && wedDinnerModel.selectDish.length >= data.cfgs.condition) {
      checkBox.selected = false;
      return ui.showMsg(lanTxt.k_2019);
    }
    wedDinnerModel.setSelectDish(data, checkBox.selected);
  }
}
