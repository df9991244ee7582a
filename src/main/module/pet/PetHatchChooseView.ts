/*
 * Lets the player mark eggs and sends the marked ones to hatch together. A tapped row posts an
 * event with its egg, and the view changes the selection in `petModel` and redraws. The selection
 * lives in the model and not in the view, so it is reset both on opening and after hatching.
 */
import { fill, lanTxt, observer } from '#pub';
import { ActivityUtils } from '#activity/ActivityUtils';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { EGG_TAPPED } from './events.ts';
import type { EggEntry } from './EggSelection.ts';
import { petModel } from './PetModel.ts';

const COUNT_COLOUR = '#6eb84a';

/** Chooses eggs for the free hatch slots. */
export class PetHatchChooseView extends View('PetHatchChooseSkin') {
  override onOpen(): void {
    // Drops marks left from an earlier visit that closed without hatching.
    petModel.selectItems = [];
    petModel.setPetPointArr();
    observer.on(EGG_TAPPED, this.toggle, this);
    this.btnHatch.clk(this.hatch, this);
    this.draw();
  }

  private draw(tapped?: EggEntry): void {
    const { soltLen, soltMaxLen } = petModel.pushSoltData;
    const eggs = petModel.getPetItemsData(tapped);
    this.txtCount.textFlow = fill(lanTxt.k_2087, COUNT_COLOUR, soltLen, soltMaxLen);
    this.scrol.visible = eggs.length > 0;
    this.grpNo.visible = !eggs.length;
    ActivityUtils.setListArr(this.list, eggs, !!tapped);
  }

  private toggle(egg: EggEntry): void {
    petModel.setPetPoint(egg);
    const place = petModel.selectData(egg);
    // Unmarking is tested before the limit, so a full selection can still be reduced. An egg over
    // the limit only brings a message, without a redraw.
    if (place >= 0) petModel.selectItems.splice(place, 1);
    else if (petModel.pushSoltData.islimit) return ui.showMsg(lanTxt.k_2086);
    else petModel.selectItems.push(egg);
    this.draw(egg);
  }

  private hatch(): void {
    const eggs = petModel.selectItems;
    if (!eggs.length) return ui.showMsg(lanTxt.k_2088);
    petModel.hatchEggs(eggs);
    // Assigns a new array instead of emptying the old one, which has just been handed to
    // `hatchEggs`.
    petModel.selectItems = [];
    this.close();
  }
}

export class PetHatchChooseRender extends Row('PetHatchChooseRenderSkin')<EggEntry> {
  override onToStage(): void {
    // Reads the data at the tap, so a reused row posts the egg it shows now.
    this.clk(() => observer.post(EGG_TAPPED, this.data), this);
  }
  protected override dataChanged(): void {
    const { itemId, selectItems } = this.data;
    this.imgIcon.source = ResNameUtil.getItemIconByIcon(config.item.get(itemId)?.icon);
    this.img_name.source = `zc_txt_egg_${itemId}_png`;
    this.img_sel.visible = !!selectItems;
  }
}
