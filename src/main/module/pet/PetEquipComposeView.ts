/*
 * Lists the recipes for one position, and each row composes its own piece. A change in the
 * equipment box hands the list its recipes again, so that the rows can show anew what the player
 * can pay for.
 */
import { lanTxt, observer, purchase } from '#pub';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { PET_EQUIPS_CHANGED } from './events.ts';
import { type PetRecipe, recipesOf } from './tables.ts';

/** Makes better pieces for a position out of lesser ones. */
export class PetEquipComposeView extends View('PetEquipComposeSkin') {
  override onOpen(pos: number): void {
    const draw = (): void => this.list.setDataArr(recipesOf(pos));
    observer.on(PET_EQUIPS_CHANGED, draw, this);
    draw();
  }
}

export class PetEquipComposeRender extends Row('PetEquipComposeRenderSkin')<PetRecipe> {
  private get canPay(): boolean {
    return ComUtil.checkItemIsEnough(this.data.compose, false);
  }
  override onToStage(): void {
    this.btnCompose.clk(this.compose, this);
  }
  protected override dataChanged(): void {
    this.item.setData(this.data.id);
    this.cost.setData(this.data.compose);
    this.btnCompose.showEffect = this.canPay;
  }
  private compose(): void {
    // Payment is checked again at the click, as the button's effect only reflects the last time
    // the row got its data.
    if (this.canPay) purchase(10361).c_10366(this.data.id);
    else ui.showMsg(lanTxt.petTooFewPieces);
  }
}
