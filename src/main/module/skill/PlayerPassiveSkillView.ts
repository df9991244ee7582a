import { ColorUtil, lanTxt, netSender, observer } from '#pub';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { jobName, jobPicture, jobTrait } from './jobTexts.ts';
import { JOB_CHANGED, JOB_SKILLS, skillModel } from './SkillModel.ts';
import type { SkillStage, SkillTreeRow } from './tables.ts';

/** What the hero's job teaches, stage by stage. */
export class PlayerPassiveSkillView extends View('PlayerPassiveSkillSkin') {
  override onOpen(): void {
    this.top = this.bottom = 0;
    for (const event of [JOB_CHANGED, JOB_SKILLS]) observer.on(event, this.showStages, this);
    this.btnAddPro.clk(() => ui.popup(PassiveAddProView), this);
    this.showStages();
    netSender.c_1728();
  }
  private showStages(): void {
    const { transId: job } = skillModel;
    this.imgType.source = jobPicture(job);
    this.txtJob.text = jobName(job);
    this.txtTrait.text = jobTrait(job);
    this.transList.setDataArr(skillModel.getTransSkillList(job));
  }
}

export class TransSkillRender extends Row('TransSkillRenderSkin')<SkillStage> {
  protected override dataChanged(): void {
    const { zsLvl, icon, name, skills } = this.data;
    this.imgType.source = `${icon}_png`;
    this.txtZsLvl.text = name;
    this.grpStage.filters = userModel.reinStage < zsLvl ? ColorUtil.FILTER_GRAY : null;
    this.list.setDataArr(skills);
  }
}

/** The attributes that the job gives from each of its stages on. */
export class PassiveAddProView extends View('PassiveAddProSkin') {
  override onOpen(): void {
    const rows = config.skilltree.list.filter(({ skillType }) => skillType === skillModel.transId);
    this.proList.setDataArr(rows);
  }
}

export class PassiveAddRender extends Row('PassiveAddRenderSkin')<SkillTreeRow> {
  protected override dataChanged(): void {
    const { name, prop, zslevel = 0 } = this.data;
    const isActive = userModel.reinStage >= zslevel;
    this.txtName.text = name;
    this.txtPro.text = PropUtil.getPropVos(prop)
      .map((one) => `${one.name}+${one.valueStr}`)
      .join('    ');
    this.txtPro.textColor = isActive ? 0xfef3d3 : ColorUtil.GRAY;
    this.imgActive.text = isActive ? lanTxt.k_1172 : '';
  }
}
