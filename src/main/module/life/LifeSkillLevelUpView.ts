import type { Img, Label } from '#engine';
import { ColorUtil, fill, lanTxt } from '#pub';
import { PropUtil } from '#core/player/PropUtil';
import { View } from '#core/views/View';
import { SkillFamily } from '#module/goddessTips/goddessTipsAsks';
import { type LifeCfg, lifeTreeModel } from './LifeTreeModel.ts';
import { ownProps, showSpecialSkill, specialSkill } from './stageFacts.ts';
import type { AdvancedRow } from './tables.ts';

/** Where the next skill stands, alone and beside the present one. */
const NEXT = { alone: 108, beside: 212 };

/** The special skill and the attributes of this stage beside those of the next. */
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
    grpnxt.x = grpcur.visible ? NEXT.beside : NEXT.alone;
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

/** False when the stage has no special skill. */
function showSkill(row: AdvancedRow | undefined, icon: Img, name: Label, level: Label): boolean {
  const skill = specialSkill(row);
  if (!row || !skill) return false;
  icon.source = `${skill.icon}_png`;
  name.text = skill.name;
  level.textFlow = fill(lanTxt.k_81, row.level);
  level.textColor = row.level > 0 ? ColorUtil.GREEN : ColorUtil.RED;
  return true;
}
