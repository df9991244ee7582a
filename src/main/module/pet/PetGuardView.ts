/*
 * Shows the hero with his guard slots and the sum of what the guards give him. The view redraws
 * when posts change and passes each slot its row and the total grade of all pets. The slot then
 * decides for itself whether it is locked, free or taken, and opens the choice of guards when
 * tapped.
 */
import { fill, lanTxt, observer } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { PET_POSTS_CHANGED } from './events.ts';
import { PetGuardChooseView } from './PetGuardChooseView.ts';
import { showName, showPet } from './petLooks.ts';
import { petModel } from './PetModel.ts';
import { type PetGuardRow, PetRed } from './tables.ts';

/** The hero among his guards, and what they give him. */
export class PetGuardView extends View('PetGuardSkin') {
  override onOpen(): void {
    this.petGrp.showLook(ResNameUtil.getShowAvatarInfo(null, true));
    observer.on(PET_POSTS_CHANGED, this.draw, this);
    this.draw();
  }

  private draw(): void {
    const slots = config.petGuard.list;
    const grade = petModel.getTotalGrade();
    // Slots without a guard contribute nothing, so an empty result means that no guard gives an
    // attribute.
    const props = PropUtil.getPropVos(
      slots.flatMap(({ id }) => config.pet.get(petModel.guardOf(id))?.guardProp ?? []),
    );
    // The slot views are found by name: slot 3 is the part `pet3`. A slot without such a part is
    // skipped.
    const parts = this as unknown as Record<string, PetGuardItemView | undefined>;
    for (const slot of slots) parts[`pet${slot.id}`]?.setData(slot, grade);
    this.lblTotalLvl.textFlow = fill(lanTxt.k_2142, grade);
    this.listProp.setDataArr(props);
    this.lbl_roleNoneProp.visible = !props.length;
  }
}

/** A guard slot: locked, free, or with its pet. */
export class PetGuardItemView extends View('PetGuardItemSkin') {
  private slotId = 0;
  private isOpen = false;

  setData({ id, lv }: PetGuardRow, totalGrade: number): void {
    const guard = config.pet.get(petModel.guardOf(id));
    // A slot that needs 30 is locked at a total of 25 and opens at 30, but one with a guard counts
    // as open at 25 too. The result is kept for the tap handler.
    const isOpen = (this.isOpen = !!guard || totalGrade >= lv);
    this.slotId = id;
    this.clkGrp.clk(this.choose, this);
    this.bindRedCtrl(PetRed.guard, { ctrl: this, pos: { top: 120, right: 10 } }, id);
    this.imgLock.visible = !isOpen;
    this.imgAdd.visible = isOpen && !guard;
    this.imgNameBg.visible = this.grpPet.visible = !!guard;
    this.lblNo.textFlow = isOpen ? '' : fill(lanTxt.k_1952, lv);
    // Cleared before the early return, so a guard that has left does not leave his name behind.
    this.lblName.text = '';
    if (!guard) return;
    showPet(this.grpPet, guard.id);
    showName(this.lblName, guard, `${ComUtil.getQualityName(guard.quality)} ${guard.name}`);
  }

  private choose(): void {
    if (!this.isOpen) return;
    // The choice opens only if there is a pet to choose; otherwise a message appears.
    if (petModel.getGuardPets(this.slotId).length) ui.popup(PetGuardChooseView, { params: [this.slotId] });
    else ui.showMsg(lanTxt.k_2179);
  }
}
