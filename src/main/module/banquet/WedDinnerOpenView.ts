/*
 * Lets the player put together a banquet and hold it. Opening resets the choice to the first
 * dishes and friends; after that, choices are made in the model, whose events bring the dishes or
 * the seats up to date here. The chosen dishes determine the level, and with it the length,
 * rewards and bonuses shown. Holding the banquet uses the same selection of dishes as the reward
 * lists.
 */
import { fill, lanTxt, observer } from '#pub';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { iconOf, minutes, nameOf, showSeats, showTicks } from './banquetLook.ts';
import { dishRewards } from './dishRewards.ts';
import { dishesFor } from './dishes.ts';
import { DISH_CHOSEN, DISHES_FILLED, GUEST_CHOSEN, GUESTS_FILLED } from './events.ts';
import { holdBanquet } from './holdBanquet.ts';
import { wedDinnerModel, Who } from './WedDinnerModel.ts';
import { WedManageFoodView } from './WedManageFoodView.ts';

/** The preparation of a banquet whose level follows from the chosen dishes. */
export class WedDinnerOpenView extends View('WedDinnerOpenSkin') {
  override onOpen(): void {
    this.bgView.title = 'syxw_title_zkyh_png';
    // Both flags must be set before the two calls below, which read and clear them. If they were
    // false, the lists would keep the previous choice.
    wedDinnerModel.isFirstOpenVisitor = wedDinnerModel.isFirstOpenDish = true;
    wedDinnerModel.getVisitorVo();
    wedDinnerModel.getdishVo();
    for (const part of [this.btnFood, this.imgFood]) part.clk(() => ui.popup(WedManageFoodView), this);
    this.btnOpen.clk(() => void this.hold(), this);
    for (const event of [DISH_CHOSEN, DISHES_FILLED]) observer.on(event, this.showDishes, this);
    for (const event of [GUEST_CHOSEN, GUESTS_FILLED]) observer.on(event, this.showGuests, this);
    this.grpTicks.visible = false;
    this.showDishes();
    this.showGuests();
  }

  private showDishes(): void {
    const { dinnerLvlCfg: row, selectDish, dishTotalPingFen } = wedDinnerModel;
    if (!row) return;
    this.lblNum.text = selectDish.length;
    this.lblScore.text = dishTotalPingFen;
    this.imgIcon.source = iconOf(row.id);
    this.imgName.source = nameOf(row.id);
    this.lblLong.textFlow = fill(lanTxt.k_2024, minutes(row));
    this.grpTicks.visible = true;
    showTicks(this, row, (type) => wedDinnerModel.getTotalExp(type));
    const dishes = dishesFor(row, selectDish).map((id) => ({ id, count: 1 }));
    this.listHost.setDataArr(dishRewards(dishes, Who.host));
    this.listGuest.setDataArr(dishRewards(dishes, Who.guest));
  }
  private async hold(): Promise<void> {
    const { dinnerLvlCfg: row, selectDish } = wedDinnerModel;
    if (!row) return ui.showMsg(lanTxt.k_2860);
    // The view stays open with its choice when holdBanquet gives a falsy result.
    if (await holdBanquet(row, dishesFor(row, selectDish))) this.close();
  }
  private showGuests(): void {
    const { seats, selectVisitor } = wedDinnerModel;
    // There can be fewer ids than seats: with 2 friends and 6 seats, seats 2 to 5 give undefined.
    showSeats([this.grpLeft, this.grpRight], seats, (seat) => selectVisitor[seat]);
  }
}
