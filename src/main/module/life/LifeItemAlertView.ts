import type { HorizontalLayout } from '#engine';
import { PropUtil } from '#core/player/PropUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { SuccessEntrance } from '#common/frame/SuccessEntrance';
import { skillModel } from '#module/skill/SkillModel';
import { lifeTreeModel, stageRow } from './LifeTreeModel.ts';
import { BOTH_JOBS, jobShare, stageCombat } from './stageFacts.ts';

/** The `type` of a row whose skills are for both jobs alike. */
const ANY_JOB = 2;
const SKILLS_Y = { usual: 140, raised: 123.33 };
const GAP = 10;

/** Celebrates a new job stage, with its attributes and skills. */
export class LifeItemAlertView extends View('LifeItemAlertSkin') {
  private readonly entrance = new SuccessEntrance(this);

  override onOpen(): void {
    const { reinStage } = lifeTreeModel;
    const [now, old] = [stageRow(reinStage), stageRow(reinStage - 1)];
    const { skillList } = this;
    this.clk(() => this.close(), this);
    this.img_zs.source = `zs_bg_${reinStage}zcg_png`;
    this.listProp.setDataArr(PropUtil.getPropVos(now?.prop, old?.prop));
    this.fntCombat.text = stageCombat(now) - stageCombat(old);
    skillList.visible = !!old?.skillId;
    this.lblAct.visible = !skillList.visible;
    skillList.setDataArr(old ? jobShare(old, 0) : []);
    (skillList.layout as HorizontalLayout).gap = old?.type === BOTH_JOBS ? 0 : GAP;
    this.scrol.y = old?.type === ANY_JOB && reinStage >= 2 ? SKILLS_Y.raised : SKILLS_Y.usual;
    this.entrance.play();
  }

  /** A player without a job must choose one before he can go on with the life tree, so the hero's screen closes. */
  override onClose(): void {
    if (skillModel.transId <= 0) ui.closeByName('RoleView');
  }
  override destroy(): void {
    this.entrance.end();
  }
}
