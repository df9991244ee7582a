/*
 * Shows the selected pet's name, quality, level, grade and skill, and lets the player choose
 * whether it follows the hero. `draw` copies the selection from `petModel` into `petId`, which the
 * buttons read when they are tapped. A change of posts redraws just the follow button. Tapping
 * that button sends a request and changes nothing here; the button turns once `petModel.showCfgId`
 * has changed and `PET_POSTS_CHANGED` is posted.
 */
import { Module } from '#core/jumps/modules';
import { ColorUtil, lanTxt, netSender, observer } from '#pub';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { PET_GAINED, PET_POSTS_CHANGED, PET_SELECTED, PET_UPDATED } from './events.ts';
import { namePicture, qualityBadge } from './petLooks.ts';
import { petModel } from './PetModel.ts';
import { PetPreView } from './PetPreView.ts';
import { ownSkillOf } from './petSkill.ts';
import { PetSkillTipView } from './PetSkillTipView.ts';

/** The name and the skill of the selected pet, and the button that lets it follow the hero. */
export class PetNameWearView extends View('PetNameWearSkin') {
  /**
   * A row of `pet`, not the server's id.
   */
  private petId = 0;

  override onOpen(): void {
    for (const event of [PET_SELECTED, PET_UPDATED, PET_GAINED]) observer.on(event, this.draw, this);
    observer.on(PET_POSTS_CHANGED, this.showFollow, this);
    this.btnYL.clk(() => ui.popup(PetPreView, { params: [this.petId], closeOnStage: true }), this);
    this.imgSkillIcon.clk(() => ui.popup(PetSkillTipView, { params: [this.petId] }), this);
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [Module.pet] }), this);
    this.btnOn.clk(this.toggleFollow, this);
    this.draw();
  }

  private draw(): void {
    // Must be set before `showFollow` runs at the end, since that reads the field.
    const id = (this.petId = petModel.curSelectPetId);
    const { level, row } = ownSkillOf(id);
    this.imgSkillIcon.source = row?.icon ? `${row.icon}_png` : null;
    // Skill level 0 greys the icon and hides the level label.
    this.imgSkillIcon.filters = level ? null : ColorUtil.FILTER_GRAY;
    this.lblSkillName.text = row?.name ?? '';
    this.imgLvlBg.visible = this.lblSkillLvl.visible = level > 0;
    this.lblSkillLvl.text = level + lanTxt.k_698;
    this.lblGrade.text = petModel.getCurGrade(id) + lanTxt.k_698;
    this.lblLevel.text = petModel.getCurLvl(id) + lanTxt.k_27;
    this.imgQual.source = qualityBadge(config.pet.get(id)?.quality ?? 1);
    this.imgName.source = namePicture(id);
    this.showFollow();
  }

  private showFollow(): void {
    const { btnOn, petId } = this;
    // A pet that the player lacks can't follow, so it gets no button.
    btnOn.visible = !!petModel.getPetInfoByCfgId(petId);
    btnOn.data =
      petId === petModel.showCfgId
        ? { name: lanTxt.k_151, img: 'zc_btn_xz_png' }
        : { name: lanTxt.k_103, img: 'zc_btn_gs_png' };
  }

  private toggleFollow(): void {
    const pet = petModel.getPetInfoByCfgId(this.petId);
    // The request wants the server's id; 0 sends the current follower away.
    if (pet) netSender.c_10367(pet.configId === petModel.showCfgId ? 0 : pet.petId);
  }
}
