import type { Img, Label } from '#engine';
import { ColorUtil, fill, lanTxt } from '#pub';
import { PropUtil } from '#core/player/PropUtil';
import { View } from '#core/views/View';
import { SkillFamily } from '#module/goddessTips/goddessTipsAsks';
import { type LifeCfg, lifeTreeModel } from './LifeTreeModel.ts';
import { ownProps, showSpecialSkill, specialSkill } from './stageFacts.ts';
import type { AdvancedRow } from './tables.ts';

/** The `x` of the next skill, alone and beside the present one. */
const NEXT_X = { alone: 108, beside: 212 };

/** The preview of the next job stage: its special skill and attributes beside the present ones. */
export class LifeSkillLevelUpView extends View('LifeSkillLevelUpSkin') {
  override onOpen(): void {
    const { lifeCfg } = lifeTreeModel;
    const { curCfg, nxtCfg } = lifeCfg;
    const { grpcur, grpnxt } = this;
    grpcur.clk(() => showSpecialSkill(curCfg, SkillFamily.lifeStage), this);
    grpnxt.clk(() => showSpecialSkill(nxtCfg, SkillFamily.lifeStage), this);
    this.listProp.setDataArr(PropUtil.getPropVos(ownProps(lifeCfg), nxtCfg?.prop));
    grpcur.visible = showSkill(curCfg, this.imgCurSkill, this.txtCur, this.lblCurLvl);
    grpnxt.visible = showSkill(nxtCfg, this.imgNextSkill, this.txtNext, this.lblNxtLvl);
    grpnxt.x = grpcur.visible ? NEXT_X.beside : NEXT_X.alone;
    this.updateTopInfo(lifeCfg);
  }

  private updateTopInfo({ reinStage }: LifeCfg): void {
    const hasStage = reinStage > 0;
    this.curName.source = hasStage ? 'kftt_numb_0010_png' : '';
    this.imgJiantou.source = hasStage ? 'jw_icn_jt02_png' : '';
    this.curStage.text = hasStage ? reinStage : '';
    this.nxtStage.text = reinStage + 1;
  }
}

/** Shows the special skill of a stage; gives false when the stage has none. */
function showSkill(row: AdvancedRow | undefined, icon: Img, name: Label, level: Label): boolean {
  const skill = specialSkill(row);
  if (!row || !skill) return false;
  icon.source = `${skill.icon}_png`;
  name.text = skill.name;
  level.textFlow = fill(lanTxt.k_81, row.level);
  level.textColor = row.level > 0 ? ColorUtil.GREEN : ColorUtil.RED;
  return true;
}
