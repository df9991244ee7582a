/*
 * Shows one tip in a shared skin, either for a skill or for a goddess's ability. onOpen picks the
 * branch by the tip's type, and each branch fills the same labels and images, so a field set in
 * one must be set in the other as well.
 */
import { fill, lanTxt, markup } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { goddessUpModel } from '#module/goddess/GoddessUpModel';
import { skillModel } from '#module/skill/SkillModel';

/** A skill of a goddess, or the ability that her stars bring. */
export type LimitGodTip =
  | { readonly type: 14; readonly otherInfo: { readonly skillId: number; readonly level: number } }
  | { readonly type: 17; readonly otherInfo: { readonly godId: number } };

export class LimitGodTipsView extends View('LimitGodTipsSkin') {
  /**
   * Opened without a tip, the view fills in nothing.
   */
  override onOpen(tip?: LimitGodTip): void {
    if (tip?.type === 14) this.showSkill(tip.otherInfo);
    else if (tip?.type === 17) this.showAbility(tip.otherInfo.godId);
  }

  private showSkill({ skillId, level }: { readonly skillId: number; readonly level: number }): void {
    // Level 0 reads the row and description of level 1, but the level label below stays empty
    // because 0 is not above 0. Level 3 is used as it is in all three places.
    const row = goddessUpModel.getSkillCfg(skillId, level || 1);
    const badge = config.goddessSkill?.getCfgByProp('skillID', skillId)?.subscriptIcon;
    this.lblName.text = row?.name;
    // A skill without a config row uses its own id as the icon.
    this.imgIcon.source = ResNameUtil.getSkilIcon(row?.icon ?? skillId);
    this.lblLvl.text = level > 0 ? lanTxt.k_1004 + level + lanTxt.k_698 : '';
    this.lblType.textFlow = fill(lanTxt.k_388, lanTxt.k_1005);
    this.lblDesc.textFlow = markup(skillModel.getSkillDesc(skillId, level || 1));
    this.imgChip.source = badge ? `${badge}_png` : null;
    // Undoes the hiding done by showAbility.
    this.imgChip.visible = true;
  }
  private showAbility(godId: number): void {
    // Looks up the ability by goddess and level together. The level is fixed at 1, and the label
    // below prints the same 1, so the two must stay in step.
    const row = config.goddessAbility?.getCfgByProp(['goddess', 'level'], [godId, 1]);
    this.lblName.text = row?.name;
    this.imgIcon.source = row ? `${row.icon}_png` : null;
    this.lblLvl.text = lanTxt.k_1004 + 1 + lanTxt.k_698;
    this.lblType.textFlow = fill(lanTxt.k_388, lanTxt.k_1006);
    this.lblDesc.textFlow = markup(row?.desc);
    this.imgChip.visible = false;
  }
}
