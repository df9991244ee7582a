/*
 * Draws the cell of a clone's skill and opens its tip on a tap. dataChanged fills the cell from
 * the CloneSkill record, and describe hands that same record on to the tip.
 */
import type { CloneSkill } from '#common/tips/skill/skillFacts';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { openNamed } from '#core/views/openNamed';
import { skillModel } from '#module/skill/SkillModel';
import { roleModel } from './RoleModel.ts';

/** The kind of skill tip that describes and raises a clone's skill. */
const CLONE_TIP = 22;

/** A clone's skill; locked until it is learnt. */
export class CloneSkillRender extends Row('CloneSkillRenderSkin')<CloneSkill> {
  override onToStage(): void {
    this.clk(this.describe, this);
  }

  protected override dataChanged(): void {
    const { skillId, curLvl, type } = this.data;
    this.imgIcon.source = ResNameUtil.getSkilIcon(skillId);
    // A skill that isn't learnt has level 0; it borrows the name of level 1.
    this.txtName.text = skillModel.getSkillCfg(skillId, curLvl || 1)?.name;
    this.txtLvl.text = curLvl;
    this.imgRed.visible = roleModel.getCloneSkillRedByType(type);
    this.imgLock.visible = !curLvl;
  }

  private describe(): void {
    const { data } = this;
    // A tap on a cell without data opens nothing.
    if (data) openNamed('RoleSkillTipsView', { params: [data.skillId, CLONE_TIP, true, undefined, data] });
  }
}
