/*
 * Shows the personal guild skills and raises the selected one. The selection is kept as an index,
 * from which the skill's id is looked up anew each time, and one draw method refreshes list,
 * texts, cost and red dot together. Raising only sends a request; the new level appears when
 * PERSONAL_SKILL_CHANGED triggers the next draw.
 */
import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { fill, lanTxt, markup, observer, purchase } from '#pub';
import { costs } from '#core/items/costs';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { PERSONAL_SKILL_CHANGED } from '#module/guild/events';
import { familyModel, GuildRed } from '#module/guild/FamilyModel';

const levelOf = (skillId: number): number => familyModel.skills.personal.levelOf(skillId);

/** The skills that the player raises for himself, with contribution. */
export class FamilyPersonSkillView extends View('FamilyPersonSkillSkin') {
  private index = 0;

  override onOpen(): void {
    this.list.on(Ev.CHANGE, this.skillSelected, this);
    this.btnUp.clk(this.raise, this);
    observer.on(PERSONAL_SKILL_CHANGED, this.draw, this);
    this.draw();
  }

  private get skillId(): number {
    // An index without a skill gives id 0, so callers get a number even when the list is empty.
    return familyModel.skills.getPersonalSkillIds()[this.index] ?? 0;
  }
  private skillSelected(): void {
    this.index = this.list.selectedIndex;
    this.draw();
  }

  private draw(): void {
    const { skillId } = this;
    const level = levelOf(skillId);
    // There may be no row for the present level, which then reads as unlearnt, and no next row
    // once the skill can't be raised further.
    const now = familyModel.skills.personalSkillRow(skillId, level);
    const next = familyModel.skills.nextPersonalSkill(skillId);
    this.list.setDataArr(familyModel.skills.getPersonalSkillIds());
    // Set again after the data, so that the list shows the selection this view remembers.
    this.list.selectedIndex = this.index;
    // A skill without a present row takes its name from the next level.
    this.lblName.textFlow = fill(lanTxt.k_79, (now ?? next)?.name ?? '', level);
    this.lblCur.textFlow = markup(now?.desc ?? lanTxt.guildSkillUnlearnt);
    this.lblNext.textFlow = markup(next?.desc ?? lanTxt.k_78);
    this.costView.visible = this.btnUp.visible = !!next;
    if (next) this.costView.setData(costs(next.cost)[0]);
    this.bindRedCtrl(GuildRed.personalSkills, this.btnUp, skillId);
  }

  private raise(): void {
    const next = familyModel.skills.nextPersonalSkill(this.skillId);
    // The cost is checked before anything is sent, and without a next level the tap does nothing.
    if (next && ComUtil.checkItemIsEnough(next.cost)) purchase(3260).c_3259(this.skillId);
  }
}
linkModel.register(Module.personalGuildSkills, { openView: FamilyPersonSkillView });

/** A personal skill; the row's data is its id. */
export class FamilyIconRender extends Row('FamilyIconSkin')<number> {
  protected override dataChanged(): void {
    const { data: skillId } = this;
    const rows = config.passiveskill.getCfgListByProp('skillId', skillId) ?? [];
    this.icon.source = ResNameUtil.getSkilIcon(rows[0]?.icon ?? skillId);
    this.txtSkillName.text = rows[0]?.name;
    // The table holds one row for each level, so the number of rows is the highest level: level 3
    // with 10 rows reads 3/10.
    this.txtLvl.text = `${levelOf(skillId)}/${rows.length}`;
    this.bindRedCtrl(GuildRed.personalSkills, this, skillId);
  }
  protected override updateSelected(): void {
    this.imgSelected.visible = this.selected;
  }
}
