/*
 * Draws one hero skill as a cell with icon, name, level, selection mark and red dot, and opens its
 * tips on a tap. skillModel changes levels inside the same HeroSkill object, so SKILL_CHANGED runs
 * dataChanged again without new data being set. A tap only stores the selection in the model,
 * whose SKILL_SELECTED event lets the listening cells update their marks.
 */
import { Tween, type PartsOf } from '#engine';
import { observer } from '#pub';
import { skillFacts } from '#common/tips/skill/skillFacts';
import { fitText } from '#common/text/fitText';
import { BaseRender } from '#core/views/BaseRender';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { ui } from '#core/views/UIMgr';
import { SKILL_CHANGED } from '#common/events';
import { SKILL_SELECTED, skillModel } from './SkillModel.ts';
import type { HeroSkill } from './tables.ts';

/** With the ids of skills whose cells call for attention. */
export const SKILLS_POINTED = 157;
const CAN_RISE = 14;
const OWN = 0;
const SWELL = 180;

export interface SkillItemGrid1Render extends PartsOf<'SkillItemGridRender1Skin'> {}
/** A skill of the hero. A tap tells what it does and lets him raise it. */
export class SkillItemGrid1Render extends BaseRender<HeroSkill> {
  protected nameRoom = 92;

  constructor() {
    super();
    this.skinName = 'SkillItemGridRender1Skin';
  }

  override onToStage(): void {
    observer.on(SKILL_SELECTED, this.showSelected, this);
    observer.on(SKILLS_POINTED, this.point, this);
    observer.on(SKILL_CHANGED, this.dataChanged, this);
    this.clk(this.tapped, this);
    // A cell that comes to the stage before its data gets its red dot later, from dataChanged.
    if (this.data) this.bindRed();
  }
  private tapped(): void {
    const { id } = this.data;
    skillModel.setSelectId(id);
    ui.popup('RoleSkillTipsView', { params: [id, OWN, true] });
  }

  protected override dataChanged(): void {
    const { id, level } = this.data;
    this.imgIcon.source = ResNameUtil.getSkilIcon(id);
    fitText(this.txtName, skillFacts.row(id)?.name ?? '', this.nameRoom, [18, 16, 14]);
    this.imgMk.visible = !level;
    this.txtLvl.text = level || '';
    this.showSelected();
    this.bindRed();
  }
  private bindRed(): void {
    const { id, level } = this.data;
    // The key's check is skillModel.getSkillCanLvl, which takes the id and the level to reach. A
    // skill at level 3 asks about 4; once raised it must be bound again to ask about 5.
    this.bindRedCtrl(CAN_RISE, { ctrl: this.iconGrp, pos: { right: -4, top: -4 } }, id, level + 1);
  }
  private showSelected(): void {
    this.imgSelected.visible = this.data.id === skillModel.selectId;
  }

  private point(ids: readonly number[]): void {
    if (!ids.includes(this.data.id)) return;
    const { imgIcon } = this;
    Tween.removeTweens(imgIcon);
    const tween = Tween.get(imgIcon);
    // Two swells of 180 ms up and 180 ms down, 720 ms in all. Older tweens are removed first, so
    // repeated events don't pile up.
    for (let i = 0; i < 2; i++) tween.to({ scale: 1.15 }, SWELL, 'sineOut').to({ scale: 1 }, SWELL, 'sineIn');
  }
  override destroy(): void {
    Tween.removeTweens(this.imgIcon);
    // A cell taken away in mid-swell would otherwise keep an enlarged icon.
    this.imgIcon.scale = 1;
  }
}
