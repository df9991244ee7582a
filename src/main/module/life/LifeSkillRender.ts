import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { openNamed } from '#core/views/openNamed';
import { lifeTreeModel } from './LifeTreeModel.ts';

const OWN_SKILL = 0;

/** Something that a job stage gives: the data is the id of a skill, or the name of a picture such as that of a job. */
export class LifeSkillRender extends Row('LifeSkillRenderSkin')<string> {
  private get isPicture(): boolean {
    return this.data.includes('_');
  }

  override onToStage(): void {
    this.clk(this.skillClick, this);
  }

  protected override dataChanged(): void {
    const { data, isPicture, icon1 } = this;
    this.grp.visible = !isPicture;
    icon1.source = isPicture ? `${data}_png` : '';
    icon1.scale = lifeTreeModel.reinStage > 0 ? 0.9 : 0.7;
    if (isPicture) return;
    const { skillId, name } = lifeTreeModel.getSkillInfo(Number(data));
    this.icon.source = ResNameUtil.getSkilIcon(skillId);
    this.txtSkillName.text = name;
  }

  private skillClick(): void {
    if (!this.isPicture) openNamed('RoleSkillTipsView', { params: [this.data, OWN_SKILL] });
    else if (!lifeTreeModel.reinStage) openNamed('TransPreSkillView', { params: [this.itemIndex + 1] });
  }
}
