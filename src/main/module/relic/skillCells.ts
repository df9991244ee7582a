/*
 * Draws the cells in which skills of relics appear: filled holes, candidates for a hole, and small
 * holes. Each cell gets only ids and asks relicModel for the present state whenever its data is
 * set. The candidates' cell also keeps a looping animation, which has to end with the cell.
 */
import type { RelicHole } from '#protocol/relic';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { iconOf, showSkill, startFloat, stopFloat } from './pieces.ts';
import { describeSkillOf } from './RelicItemSkillView.ts';
import { type HoleCandidate, relicModel } from './RelicModel.ts';
import { openHoles } from './tables.ts';

const ICON_Y = 6;

/** A skill that sits in a hole, in the list of the relics' screen. */
export class RareSkillGridView extends Row('RareSkillGridSkin')<RelicHole> {
  override onToStage(): void {
    this.clk(() => describeSkillOf(this.data.value), this);
  }
  protected override dataChanged(): void {
    // The value is the id of the relic that lends the skill, not the id of the skill.
    const skill = relicModel.getSkillInfo(this.data.value);
    showSkill(skill, this.imgSkillIcon, this.txtName, this.txtLvl);
    this.grpLock.visible = !skill.isActive;
  }
}

/** A relic whose skill could go into a hole. */
export class RareNormalSkillGridView extends Row('RareNormalSkillGridSkin')<HoleCandidate> {
  override onToStage(): void {
    this.skillGrp.clk(() => describeSkillOf(this.data.relicId), this);
    startFloat(this.imgIcon, ICON_Y);
  }
  /**
   * The loop has no end of its own, so it must be removed here.
   */
  override destroy(): void {
    stopFloat(this.imgIcon);
  }
  protected override dataChanged(): void {
    const { id, relicId, skillId } = this.data;
    this.imgIcon.source = iconOf(relicId);
    this.imgSkillIcon.source = ResNameUtil.getSkilIcon(skillId);
    this.txtName.text = config.relic.get(relicId)?.name ?? '';
    // The index starts at 0, so 0 already means that the skill is in use.
    this.imgFight.visible = relicModel.getSkillFightIndex(id, relicId) >= 0;
    // Off the stage nothing is started; onToStage does it then.
    if (this.stage) startFloat(this.imgIcon, ICON_Y);
  }
}

/** A small hole that shows the icon of the skill in it. */
export class RareRelicSkillGridView extends View('RareRelicSkillGridSkin') {
  setData(hole: number, relicId: number, heldId?: number): void {
    // Holes open in order: with 2 open, hole 3 is closed, and a skill held there isn't drawn.
    const isOpen = hole <= openHoles(relicId, relicModel.advanceOf(relicId));
    const skill = isOpen && heldId ? relicModel.getRelicSkill(heldId) : undefined;
    this.imgIcon.source = skill ? ResNameUtil.getSkilIcon(skill.skillId) : null;
    this.imgJia.visible = isOpen && !skill;
    this.imgClose.visible = !isOpen;
  }
}
