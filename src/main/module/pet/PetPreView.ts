/*
 * Pages through the bodies of one pet, each shown with the level from which the pet takes it.
 * `onOpen` starts at the current body, and the two buttons call `show` with the neighbouring
 * index.
 */
import { fill, lanTxt } from '#pub';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { namePicture, qualityBadge, showPet } from './petLooks.ts';
import { petModel } from './PetModel.ts';
import type { PetRow } from './tables.ts';

const [REACHED, TO_COME] = ['#53ff00', '#ff0c0c'];

/** The bodies that a pet takes as its level rises. */
export class PetPreView extends View('PetPreSkin') {
  private shown = 0;

  override onOpen(id: number): void {
    // An unknown row closes the popup at once.
    const pet = config.pet.get(id);
    if (!pet) return this.close();
    const level = petModel.getCurLvl(id);
    this.imgName.source = namePicture(id);
    this.imgQual.source = qualityBadge(pet.quality);
    for (const [button, step] of [
      [this.btnPre, -1],
      [this.btnNext, 1],
    ] as const) {
      button.clk((tap) => {
        // Any other tap closes the popup.
        tap.stop();
        this.show(pet, this.shown + step);
      }, this);
    }
    // With bodies from levels 1, 30 and 60, level 45 starts at index 1. If no body is reached, -1
    // becomes 0.
    this.show(
      pet,
      Math.max(
        0,
        pet.showRes.findLastIndex(({ value }) => value <= level),
      ),
    );
  }

  private show({ id, showRes }: PetRow, index: number): void {
    const [from, next] = [showRes[index]?.value, showRes[index + 1]?.value];
    // A step past either end finds no body and changes nothing.
    if (from === undefined) return;
    const level = petModel.getCurLvl(id);
    this.shown = index;
    showPet(this.grpPet, id, from);
    this.btnPre.visible = index > 0;
    this.btnNext.visible = this.imgNext.visible = this.lblNext.visible = next !== undefined;
    this.lblNext.textFlow = fill(lanTxt.k_1500, next ?? 0);
    this.lblTips.textFlow = fill(lanTxt.k_2847, level >= from ? REACHED : TO_COME, level, from);
    // The hint about the needed level is hidden once that level is reached.
    this.lblTips.visible = from > level;
  }
}
