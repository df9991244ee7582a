import { ColorUtil, observer } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { openNamed } from '#core/views/openNamed';
import { SKILL_SELECTED } from '../events.ts';
import { powerOf } from '../tips/skill/powers.ts';
import { skillFacts, type SkillStep } from '../tips/skill/skillFacts.ts';

const CAN_RISE = 14;
const OWN = 0;
const Name = { learnt: 0xfeb739, dull: 0xbc9e7d };

/** A row of the guild's skills. */
interface GuildSkill {
  readonly name: string;
  readonly icon: string;
  readonly level: number;
}

/**
 * A skill in its frame. As `data` it takes one of the hero's, which a tap describes; buffs and the guild's skills have
 * setters of their own, and what a tap on them does is up to the screen.
 */
export class SkillGridRender extends Row('SkillGridSkin')<SkillStep> {
  /** The skill that was last set. */
  info: SkillStep | GuildSkill | null = null;

  override onToStage(): void {
    observer.on(SKILL_SELECTED, this.onSelect, this);
    this.clk(this.onGrid, this);
    if (this.data) this.bindRed();
  }

  protected override dataChanged(): void {
    const { id, level } = this.data;
    this.show(ResNameUtil.getSkilIcon(id), skillFacts.row(id)?.name ?? '', level);
    this.bindRed();
  }
  protected onGrid(): void {
    if (this.data) openNamed('RoleSkillTipsView', { params: [this.data.id, OWN] });
  }
  protected onSelect(id: number): void {
    this.imgSelected.visible = id === this.data?.id;
  }
  protected bindRed(): void {
    this.bindRedCtrl(CAN_RISE, this.grp, this.data.id, this.data.level + 1);
  }

  /** A buff, by its id. */
  setFamilySLSkillInfo(buff: SkillStep, showsName = false, showsLevel = false): void {
    const { name, icon } = powerOf({ buffId: buff.id });
    this.info = buff;
    this.show(icon, showsName ? name : '', showsLevel ? buff.level : 0);
  }
  setSgzdFamilySkill(skill: GuildSkill): void {
    this.info = skill;
    this.show(ResNameUtil.getSkilIcon(skill.icon), '', skill.level);
  }

  protected show(icon: string, name: string, level: number): void {
    this.icon.source = this.imgCir.source = icon;
    this.txtSkillName.text = name;
    this.lvlGrp.visible = level > 0;
    this.txtLvl.text = level;
  }
}

/** A skill that is only shown: grey until it is learnt, and round when it is the one that the stage's energy gives. */
export class SkillGridBase extends SkillGridRender {
  protected override dataChanged(): void {
    const { id, level } = this.data;
    const isBonus = id === skillFacts.chapter()?.id;
    this.show(ResNameUtil.getSkilIcon(id), skillFacts.row(id)?.name ?? '', 0);
    this.txtSkillName.textColor = level ? Name.learnt : Name.dull;
    this.grpCir.visible = isBonus;
    this.grpRec.visible = !isBonus;
    for (const part of [this.icon, this.bg, this.imgCir]) part.filters = level ? null : ColorUtil.FILTER_GRAY;
  }
  /** A tap only replays the demonstration in the popup around the icon. A tip would open hidden below this popup. */
  protected override onGrid(): void {}
  protected override onSelect(): void {}
  protected override bindRed(): void {}
}
