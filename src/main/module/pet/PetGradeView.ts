/*
 * Shows the selected pet's grade and attributes, with one button that activates a pet not yet held
 * and feeds a held one. `costOf` decides between the two and returns nothing at the grade cap,
 * which hides the button and shows the cap notice instead. Each redraw records the grade it
 * showed, and `updated` compares the new grade with it to decide on the effect.
 */
import { fill, lanTxt, MovieClip, observer, purchase } from '#pub';
import { COMBAT_DETAIL } from '#common/attributes/CombatModuleView';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { PET_GAINED, PET_SELECTED, PET_UPDATED } from './events.ts';
import { showPet } from './petLooks.ts';
import { petModel } from './PetModel.ts';
import { PetPropView } from './PetPropView.ts';
import { PetRed, type PetRow } from './tables.ts';

/** The effect of a new grade. */
const GRADE_EFFECT = 1;

/** Activates the selected pet, and feeds it from grade to grade. */
export class PetGradeView extends View('PetGradeSkin') {
  /**
   * With 4 shown, a new grade 5 plays the effect; a rise of some other pet leaves this at 4 and
   * plays nothing.
   */
  private shownGrade = 0;

  private get pet(): PetRow | undefined {
    return config.pet.get(petModel.curSelectPetId);
  }

  override onOpen(): void {
    // The arrow function drops the event's arguments, which `draw` would otherwise take for
    // `isChange`.
    for (const event of [PET_SELECTED, PET_GAINED]) observer.on(event, () => this.draw(), this);
    observer.on(PET_UPDATED, this.updated, this);
    this.combatView.on(
      COMBAT_DETAIL,
      () => ui.popup(PetPropView, { params: [petModel.curSelectPetId] }),
      this,
    );
    this.btnUp.clk(this.raise, this);
    this.draw();
  }

  /**
   * Activation costs one of the pet's own item.
   */
  private costOf({ id, itemId }: PetRow) {
    return petModel.getPetInfoByCfgId(id) ? petModel.getGradeCost(id) : [{ key: itemId, value: 1 }];
  }

  private updated(_levelRose: boolean, gradeRose: boolean): void {
    // A late answer may be about the pet that was selected before.
    this.draw(gradeRose && petModel.getCurGrade(petModel.curSelectPetId) > this.shownGrade);
  }
  private draw(isChange = false): void {
    const { pet, btnUp, maxView } = this;
    if (!pet) return;
    const { id, quality } = pet;
    const [grade, level, cost] = [petModel.getCurGrade(id), petModel.getCurLvl(id), this.costOf(pet)];
    this.shownGrade = grade;
    // There is no next grade to compare with for a pet not held (grade 0) or at the cap.
    const next = grade && cost ? petModel.getRoleGradeAddProps(id, grade + 1) : null;
    // A pet not held shows the attributes of grade 1 as a preview.
    const props = PropUtil.getPropVos(petModel.getRoleGradeAddProps(id, grade || 1), next);
    showPet(this.petGrp, id);
    this.combatView.setCombat(petModel.getPetTotalCombat(id));
    this.listProps.setDataArr(props.map((prop) => ({ prop, isChange })));
    this.lblGrade.textFlow = grade
      ? fill(lanTxt.petGradeOf, grade, petModel.getCurStarMaxLvl(quality, level))
      : lanTxt.petPropsToCome;
    this.cost.visible = btnUp.visible = !!cost;
    this.cost.setData(cost);
    btnUp.label = grade ? lanTxt.petFeed : lanTxt.k_167;
    this.bindRedCtrl(PetRed.growth, { ctrl: btnUp, eff: true }, id);
    maxView.visible = !cost;
    // Below the top level a higher level may still lift the cap, so the text asks for that first.
    maxView.maxDesc = level < petModel.getMaxLvl(quality) ? lanTxt.petNeedsStar : lanTxt.petTopGrade;
    if (isChange) MovieClip.playViewMc({ contianer: this.grpEffect, playTp: GRADE_EFFECT });
  }

  private raise(): void {
    const { pet } = this;
    const cost = pet && this.costOf(pet);
    if (!cost || !ComUtil.checkItemIsEnough(cost)) return;
    const held = petModel.getPetInfoByCfgId(pet.id);
    // A held pet is named by the server's id, a new one by its row id.
    if (held) purchase(10380).c_10362(held.petId);
    else purchase(10355).c_10354(pet.id);
  }
}
