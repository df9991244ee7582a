/*
 * Answers a `SkillQuestion` with a popup: `showOf` turns it into a `SkillShow`, from which the
 * texts, the optional lines and the scene are filled. Whatever has nothing to show has its section
 * hidden, and the popup takes its height from what is left.
 */
import { loopMgr, markup } from '#pub';
import { Sections } from '#common/tips/Sections';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { View } from '#core/views/View';
import { DemoStage } from '#scene/demo/DemoStage';
import { EffectPlay } from '#scene/effect/EffectPlay';
import { PlayType } from '#scene/effect/placing';
import { skillModel } from '#module/skill/SkillModel';
import { showOf, type SkillQuestion, type SkillShow } from './shownSkills.ts';

const HERO = { x: 140, y: 176 };
const MONSTER = { x: 280, y: 214 };

/** The skill of a ring, a star or a wedding ring, and a little scene in which the hero uses it. */
export class RingAlertView extends View('RingAlertSkin') {
  private readonly sections = new Sections(this.boxBg);
  private readonly demo = new DemoStage(this.grpScene);

  override onOpen(question: SkillQuestion): void {
    const show = showOf(question);
    const { skillId, rowLevel } = show;
    const row = skillModel.getSkillCfg(skillId, rowLevel);
    // Without an icon of its own in the row, or without a row, the icon is found by the skill's
    // id.
    this.imgIcon.source = row?.icon ? `${row.icon}_png` : ResNameUtil.getSkilIcon(skillId);
    this.lblName.text = row?.name;
    this.lblDesc.textFlow = markup(skillModel.getSkillDesc(skillId, rowLevel));
    this.grpStatus.visible = !show.isActive;
    const lines = [
      [this.lblLvl, show.level],
      [this.lblCd, show.cd],
      [this.lblCondition, show.condition],
    ] as const;
    // An empty text isn't written to its label, as the section is hidden anyway.
    for (const [label, text] of lines) {
      if (text) label.textFlow = text;
      this.sections.show(label, !!text);
    }
    this.sections.show(this.boxScene, this.startScene(show));
    // Comes last, because the sections shown or hidden above can move the description box or
    // change its height.
    this.height = this.boxDesc.y + this.boxDesc.height;
  }
  override destroy(): void {
    this.demo.clear();
  }

  /** False while there is no hero to copy. */
  private startScene(show: SkillShow): boolean {
    const { demo } = this;
    // The figures of an earlier question have to go before new ones are added.
    demo.clear();
    EffectPlay.destroyByType(PlayType.screen);
    const hero = demo.addHero(HERO);
    // Leaves before the monster and the loop are set up, and the caller hides the scene by the
    // returned value.
    if (!hero) return false;
    const monster = demo.addMonster(MONSTER);
    const act = (): void => show.act(demo, hero, monster);
    // Acts once right away; the loop repeats it with the same two figures every `show.every`.
    act();
    loopMgr.loop(act, this, show.every);
    return true;
  }
}
