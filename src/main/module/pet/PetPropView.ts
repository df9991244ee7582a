/*
 * Shows the combat power and the summed-up attributes of one pet, and steps through the config
 * table in its own order. Pets that the player lacks are included, with a notice in place of the
 * list.
 */
import { ColorUtil, lanTxt } from '#pub';
import { PropUtil } from '#core/player/PropUtil';
import { powerText } from '#core/player/powerText';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { namePicture, showPet } from './petLooks.ts';
import { petModel } from './PetModel.ts';

/** All attributes that a pet gives. Arrows lead to the other pets. */
export class PetPropView extends View('PetPropSkin') {
  private index = 0;

  override onOpen(petId: number): void {
    this.btnLeft.clk(() => this.show(this.index - 1), this);
    this.btnRight.clk(() => this.show(this.index + 1), this);
    // An unknown pet gives -1, which becomes the first row.
    this.show(
      Math.max(
        0,
        config.pet.list.findIndex(({ id }) => id === petId),
      ),
    );
  }

  private show(index: number): void {
    const rows = config.pet.list;
    const id = rows[index]?.id;
    // Returns before `index` is set, so a step past the end leaves the view in place.
    if (!id) return;
    const pet = petModel.getPetInfoByCfgId(id);
    this.index = index;
    this.btnLeft.visible = index > 0;
    this.btnRight.visible = index < rows.length - 1;
    showPet(this.petGrp, id);
    this.imgName.source = namePicture(id);
    this.grpNo.visible = !pet;
    this.listProps.visible = !!pet;
    this.lblGrade.text = pet ? pet.grade + lanTxt.k_698 : lanTxt.k_58;
    // Borrows the level label's colour to undo the red of a pet that isn't held.
    this.lblGrade.textColor = pet ? this.lblLevel.textColor : ColorUtil.RED;
    this.lblLevel.text = (pet?.level ?? 0) + lanTxt.k_27;
    this.fntCombat.text = powerText(petModel.getPetTotalCombat(id));
    this.listProps.setDataArr(PropUtil.getPropVos(petModel.getAllProps(id)));
  }
}
