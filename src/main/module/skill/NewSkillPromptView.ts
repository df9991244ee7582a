import { Img, Tween } from '#engine';
import { objPool } from '#pub';
import { ItemFlyTo } from '#core/effect/ItemFlyTo';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { skillModel } from './SkillModel.ts';

/** The announcement's distance from the lower edge of the stage: hidden, and shown. */
const [BELOW, SHOWN] = [-200, 300];
const RISE = { delay: 100, time: 140 };
const STAY_MS = 3000;
const FLIGHT = { delay: 300, time: 220 };

/** Announces a skill that was just learnt. It takes no taps and closes by itself. */
export class NewSkillPromptView extends View('NewSkillPromptSkin') {
  override onOpen(skillId = 0): void {
    this.imgIcon.source = ResNameUtil.getSkilIcon(skillId);
    this.txtName.text = skillModel.getSkillCfg(skillId)?.name;
    this.horizontalCenter = 0;
    this.bottom = BELOW;
    Tween.get<NewSkillPromptView>(this)
      .wait(RISE.delay)
      .to({ bottom: SHOWN }, RISE.time)
      .wait(STAY_MS)
      .call(() => {
        this.flyIcon();
        this.close();
      });
  }

  /** Lets the icon fly to the button of the skill screen, where the skill is from now on. */
  private flyIcon(): void {
    const button = ItemFlyTo.getSkillPoint();
    if (!button) return;
    const { tipLayer } = ui;
    const { source, width, height } = this.imgIcon;
    const corner = this.imgIcon.localToGlobal(0, 0);
    const [from, to] = [
      tipLayer.globalToLocal(corner.x, corner.y),
      tipLayer.globalToLocal(button.x, button.y),
    ];
    const icon = tipLayer.addChild(objPool.pop<Img>(Img));
    Object.assign(icon, { source, width, height, x: from.x, y: from.y, scale: 1 });
    Tween.get(icon)
      .wait(FLIGHT.delay)
      .to({ x: to.x, y: to.y, scale: 0.1 }, FLIGHT.time, 'sineIn')
      .call(() => {
        icon.removeSelf();
        objPool.push(Object.assign(icon, { source: null, width: NaN, height: NaN, x: 0, y: 0, scale: 1 }));
      });
  }
}
