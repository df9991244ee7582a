/*
 * Lets the player change his dragon before the race, by a random call or by buying the best one.
 * `draw` follows `ESCORT_CHANGED`, so the result of a call shows once the server's answer has
 * updated `escortModel`. The same event closes the screen when the dragon no longer waits. Each
 * row compares its id with the model's `dartId` to mark the present dragon.
 */
import { lanTxt, observer, purchase } from '#pub';
import { firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { common, config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { dragonColour, dragonGoods, dragonName, dragonPicture } from './dragons.ts';
import { escortModel } from './EscortModel.ts';
import { ESCORT_CHANGED } from './events.ts';
import { BEST_QUALITY, type DragonGameRow, EscortCommon, EscortState } from './tables.ts';

/**
 * Joins the amount and the item's name without a space. If the constant holds no cost, the amount
 * is 0.
 */
function priceText(constant: number): string {
  const { key = 0, value = 0 } = firstCost(common(constant)) ?? {};
  return `${value}${gridModel.getIdCfg(key)?.name ?? ''}`;
}

/** Lists all dragons. The player can call another one at random, or buy the best one. */
export class EscortChooseView extends View('EscortChooseSkin') {
  override onOpen(): void {
    observer.on(ESCORT_CHANGED, this.draw, this, true);
    this.btnCall.clk(() => this.call(false), this);
    this.btnBest.clk(() => this.call(true), this);
  }

  private draw(): void {
    const { freeCalls, state } = escortModel;
    // The dragon has set off, so it can't be changed any more.
    if (state !== EscortState.waits) return this.close();
    this.list.setDataArr(config.dragonGame.list);
    // Only the closing bracket is added here; the text has to bring the opening one.
    this.lblCall.text = freeCalls > 0 ? `${lanTxt.k_913}${freeCalls})` : priceText(EscortCommon.call);
    this.btnCall.aim = escortModel.dartId;
    this.lblBest.text = priceText(EscortCommon.best);
  }

  private call(best: boolean): void {
    // Comes before the price check, so that nobody pays to replace a dragon that can't get better.
    if (escortModel.dragon?.quality === BEST_QUALITY) return ui.showMsg(lanTxt.escortIsBest);
    // Free calls count for the random call alone. With 2 left, a random call skips the price
    // check, while buying the best dragon still needs its full price.
    const isFree = !best && escortModel.freeCalls > 0;
    const price = common(best ? EscortCommon.best : EscortCommon.call);
    if (!isFree && !ComUtil.checkItemIsEnough(price)) return;
    if (best) purchase(3101).c_3106();
    else purchase(3101).c_3104();
  }
}

export class EscortChooseRender extends Row('EscortChooseRenderSkin')<DragonGameRow> {
  protected override dataChanged(): void {
    const { id, reward } = this.data;
    this.imgDragon.source = dragonPicture(this.data);
    this.imgQualName.text = dragonName(this.data);
    this.imgQualName.textColor = dragonColour(this.data);
    this.list.setDataArr(dragonGoods(this.data, reward));
    this.img_select.visible = id === escortModel.dartId;
  }
}
