import { Tween } from '#engine';
import { loopMgr } from '#pub';
import { skillFacts } from '#common/tips/skill/skillFacts';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { View } from '#core/views/View';

const [BELOW, SHOWN] = [-200, 300];
const RISE = 140;
const STAYS = 3000;

/** Tells of a skill that was just learnt, and goes by itself. */
export class NewSkillPromptView extends View('NewSkillPromptSkin') {
  override onOpen(skillId = 0): void {
    this.imgIcon.source = ResNameUtil.getSkilIcon(skillId);
    this.txtName.text = skillFacts.row(skillId)?.name;
    this.horizontalCenter = 0;
    this.bottom = BELOW;
    Tween.get<NewSkillPromptView>(this).wait(100).to({ bottom: SHOWN }, RISE, 'sineOut');
    loopMgr.once(() => this.close(), this, STAYS);
  }
  override destroy(): void {
    Tween.removeTweens(this);
  }
}
