/*
 * Shows the details of one reward with the relic skill it unlocks and, if a place is given, the
 * other rewards of that place. The skill is found by way of the relic tables, and a click on its
 * row opens the skill's own tip. Lists without entries are hidden.
 */
import { ColorUtil, HtmlUtil } from '#pub';
import { skillFacts, type SkillRow } from '#common/tips/skill/skillFacts';
import { gridModel } from '#core/items/GridModel';
import type { GridKey } from '#core/items/gridSource';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { openNamed } from '#core/views/openNamed';
import { View } from '#core/views/View';
import { lotteryModel } from './LotteryModel.ts';
import { HUNT } from './tables.ts';

/** Lets the skill's tip describe the skill without an owner. */
const ANY_SKILL = -1;

/** The skill of the relic that an item activates. */
function skillsOf(itemId: number): SkillRow[] {
  // Goes from the item to its relic, from the relic to its first row in `relicAdvanced`, and from
  // there to the skill at that row's level. A gap in the chain gives an empty list.
  const relic = config.relic.list.find((row) => row.itemId === itemId);
  const step = relic && config.relicAdvanced.list.find(({ relicId }) => relicId === relic.id);
  const skill = step && skillFacts.row(step.skillId, step.skillLevel);
  return skill ? [skill] : [];
}

/** Describes a rare reward, and lists the other rewards of its place on the board. */
export class LotteryEquipTipsView extends View('LotteryEquipTipsSkin') {
  override onOpen(what: GridKey = null, place = 0): void {
    const item = gridModel.getGridVo(what);
    const { itemView, lblName, lstSkill, lblOthers, lstRwd } = this;
    const { name = '', quality = 1, describe } = item?.cfg ?? {};
    // Place 0 means that no place was given. The described item is filtered out by its key, so a
    // place with that single reward gives an empty list.
    const others = place
      ? lotteryModel.getShowItmesByType(HUNT, place).filter(({ key }) => key !== item?.id)
      : [];
    const skills = item ? skillsOf(item.id) : [];
    itemView.setData(item ?? null);
    itemView.lblName.visible = false;
    lblName.text = name;
    lblName.textColor = ColorUtil.COLOR_NUM[quality]!;
    this.lblDes.textFlow = HtmlUtil.getHtmlStr(describe);
    lstSkill.setDataArr(skills);
    lstRwd.setDataArr(others);
    lstSkill.visible = skills.length > 0;
    lblOthers.visible = lstRwd.visible = others.length > 0;
  }
}

export class LotterySkillRender extends Row('LotterySkillRenderSkin')<SkillRow> {
  override onToStage(): void {
    // Reads `data` at the click, so a row that has been given other data opens the matching skill.
    this.clk(() => openNamed('RoleSkillTipsView', { params: [this.data.skillId, ANY_SKILL] }), this);
  }
  protected override dataChanged(): void {
    const { name, icon, skillId } = this.data;
    this.imgIcon.source = ResNameUtil.getSkilIcon(icon ?? skillId);
    this.imgFlag.source = null;
    this.txtName.text = name;
  }
}
