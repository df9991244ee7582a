import { ColorUtil, lanTxt, StringUtil } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { type GodSkillInfo, goddessUpModel, SkillGrowth } from './GoddessUpModel.ts';

/** A skill of a goddess: how far it has grown, or what opens it. */
export class GodSkillRender extends Row('GodSkillRenderSkin')<GodSkillInfo> {
  protected override dataChanged(): void {
    const { skillId, level, type, isGodActive, isSkillOpen, isShowLvl, isExit, godId } = this.data;
    const row = goddessUpModel.getSkillCfg(skillId, level || 1);
    this.grpSkill.visible = !!row;
    if (!row) {
      console.log(`没有找到女神技能： ${skillId}  等级${level || 1}`);
      return;
    }
    const isLit = isGodActive && isSkillOpen;
    const isLevel = type === SkillGrowth.level;
    this.img_bg.source = `nv_jnicon_jnbk${'floatingWord' in row ? '_2' : ''}_png`;
    this.img_icon.source = ResNameUtil.getSkilIcon(row.icon ?? skillId);
    this.img_exit.source = isExit || null;
    this.lbl_name.text = row.name;
    this.boxSkill.filters = isLit ? null : ColorUtil.FILTER_GRAY;
    this.grpStatus.visible = !isLit;
    this.img_states.visible = !isGodActive && !isSkillOpen;
    this.lblStates.visible = isGodActive && !isSkillOpen;
    const from = StringUtil.substitute(
      isLevel ? lanTxt.k_81 : lanTxt.k_315,
      goddessUpModel.getGodSkillAct(godId, skillId),
    );
    this.lblStates.text = from + lanTxt.k_167;
    this.lbl_lvl.visible = this.img_lvlTip.visible = isLit && isLevel && !isShowLvl;
    const isTop = !goddessUpModel.getSkillCfg(skillId, level + 1);
    this.lbl_lvl.text = isTop ? lanTxt.k_78 : level + lanTxt.k_698;
    this.grpTip.visible = !!isShowLvl;
    this.lbl_cur.text = level - 1 + lanTxt.k_698;
    this.lbl_nxt.text = level + lanTxt.k_698;
  }
}
