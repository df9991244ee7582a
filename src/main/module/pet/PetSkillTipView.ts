/*
 * Fills the tip once, on opening, from the pet id it is given. `ownSkillOf` supplies the skill
 * with its level, and `petModel` tells whether the player has the pet and at which level the skill
 * rises. Skill level 0 switches the tip to its inactive look: the description of level 1, a grey
 * badge and no cooldown.
 */
import type { DisplayObject } from '#engine';
import { ColorUtil, fill, lanTxt, markup } from '#pub';
import { skillLevelLine } from '#common/tips/skill/levelLine';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { skillModel } from '#module/skill/SkillModel';
import { petModel } from './PetModel.ts';
import { ownSkillOf } from './petSkill.ts';

/** A pet's own skill, and what wakes or raises it. */
export class PetSkillTipView extends View('PetSkillTipSkin') {
  override onOpen(id: number): void {
    const { skillId, level, row, badge } = ownSkillOf(id);
    const pet = petModel.getPetInfoByCfgId(id);
    const name = config.pet.get(id)?.name ?? '';
    this.lblName.text = row?.name ?? '';
    this.imgIcon.source = ResNameUtil.getSkilIcon(skillId);
    this.lblLvl.textFlow = skillLevelLine(skillId, level);
    this.lblType.textFlow = fill(lanTxt.k_388, lanTxt.k_1430);
    this.lblCd.textFlow = level ? fill(lanTxt.k_1644, (row?.cd ?? 0) / 1000) : '';
    this.lblCurDesc.textFlow = markup(skillModel.getSkillDesc(skillId, level || 1));
    this.img_exit.source = badge ? `${badge}_png` : null;
    this.img_exit.filters = level ? null : ColorUtil.FILTER_GRAY;
    this.grpStatus.visible = !level;
    this.img_states.source = pet ? 'ns_txt_wjh_png' : 'ns_txt_wkq_png';

    // An inactive skill has no next step to announce, so `rises` stays undefined and the method
    // ends before it fills the texts of that section.
    const rises = level ? petModel.getSkillOpenLvl(level + 1, id) : undefined;
    place(this.grpOff, !!pet && !level);
    place(this.grpNext, !!rises);
    this.lbl_actDes.textFlow = fill(lanTxt.k_2101, name);
    if (!rises) return;
    this.lbl_nxtStar.textFlow = fill(
      lanTxt.k_2102,
      rises,
      petModel.getCurLvl(id),
      rises,
      ColorUtil.RED_S,
      name,
    );
    this.lblNextDesc.textFlow = markup(skillModel.getSkillDesc(skillId, level + 1));
  }
}

/**
 * Both flags change together, so a hidden section also gives up its place in the layout.
 */
function place(section: DisplayObject, isShown: boolean): void {
  section.visible = section.inLayout = isShown;
}
