/*
 * Describes a relic's skill or a buff in a popup. `onOpen` picks the branch by the skill's type.
 * Both branches fill the texts and then let `showSections` decide which parts stay visible, and
 * only after that is the height taken. `needOf` words the condition for the next step.
 */
import { ColorUtil, fill, lanTxt, type Markup, markup } from '#pub';
import { getBuffCFG, passiveRow } from '#battle/skill/rows';
import { skillLevelLine } from '#common/tips/skill/levelLine';
import { Sections } from '#common/tips/Sections';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { skillModel } from '#module/skill/SkillModel';
import { relicModel, type RelicSkillInfo, SkillType } from './RelicModel.ts';
import { advanceRows } from './tables.ts';

/** What the skill's next level takes, or its activation. */
function needOf({ type, skillId, level, isActive, relicId = 0, curNum, allNum }: RelicSkillInfo): Markup {
  if (type === SkillType.rare) {
    // The first advance level that brings the skill one level higher: at skill level 2 it is the
    // first row with 3. If there is none, the text stays empty.
    const row = advanceRows(relicId).find(({ skillLevel }) => skillLevel === level + 1);
    return row ? fill(isActive ? lanTxt.k_2227 : lanTxt.k_2226, row.advanced) : markup('');
  }
  const row = relicModel.getskillnextCfg(skillId, level);
  if (!row) return markup('');
  // An inactive skill needs only a relic level; an active one also shows how many relics count
  // towards the next step.
  if (!isActive) return fill(lanTxt.k_1108, row.relicLevel);
  return fill(lanTxt.k_1109, row.relicLevel, curNum, allNum, ColorUtil.RED_S);
}

/** A relic's skill at its level and at the next one, or a buff. */
export class RelicItemSkillView extends View('RelicItemSkillSkin') {
  private readonly sections = new Sections(this.boxBg);

  override onOpen(skill: RelicSkillInfo): void {
    if (skill.type === SkillType.buff) this.showBuff(skill.skillId);
    else this.showSkill(skill);
    // Must come last, because the texts and the visible sections determine where the description
    // box ends.
    this.height = this.boxDesc.y + this.boxDesc.height;
  }

  private showBuff(buffId: number): void {
    const row = getBuffCFG(buffId);
    this.lblName.text = row?.name ?? '';
    this.imgIcon.source = row?.icon ? `${row.icon}_png` : null;
    // A buff has no level in its data, so it is shown as level 1.
    this.lblLvl.text = `${lanTxt.k_1004}1${lanTxt.k_698}`;
    this.lblType.textFlow = fill(lanTxt.k_388, lanTxt.k_2041);
    this.lblDesc.textFlow = markup(row?.desc);
    this.showSections(false, false);
  }

  private showSkill(skill: RelicSkillInfo): void {
    const { skillId, level, isActive } = skill;
    // An inactive skill has level 0 and is described as at level 1. It gets no preview of level 2,
    // since its next step is activation.
    const shown = level || 1;
    const hasNext = isActive && !!passiveRow(skillId, shown + 1);
    this.lblName.text = passiveRow(skillId, shown)?.name ?? '';
    this.imgIcon.source = ResNameUtil.getSkilIcon(skillId);
    this.lblLvl.textFlow = skillLevelLine(skillId, level);
    this.lblType.textFlow = fill(lanTxt.k_388, lanTxt.k_1107);
    this.lblDesc.textFlow = markup(skillModel.getSkillDesc(skillId, shown));
    this.lblNextDesc.textFlow = markup(hasNext ? skillModel.getSkillDesc(skillId, shown + 1) : '');
    // The same wording goes to one of two labels: beside the next level's description, or in the
    // place for inactive skills.
    (isActive ? this.lblNeed : this.lblActive).textFlow = needOf(skill);
    this.showSections(hasNext, !isActive);
  }

  private showSections(next: boolean, inactive: boolean): void {
    this.sections.show(this.grpNext, next);
    this.sections.show(this.lblActive, inactive);
    this.grpStatus.visible = inactive;
  }
}

/**
 * Reads the skill at the moment of the tap, so the popup shows its current level.
 */
export function describeSkillOf(relicId: number): void {
  ui.popup(RelicItemSkillView, { params: [relicModel.getSkillInfo(relicId)] });
}
