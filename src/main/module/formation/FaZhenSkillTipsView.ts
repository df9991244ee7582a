/*
 * Fills the popup for one skill with its present text, the condition while it is locked, and the
 * text of the next level. An eye skill also gets a wider popup with a scene, where the hero stands
 * in the effect of the skill's formation. `sections` shows or hides the optional parts, and the
 * height is taken from the description box at the end.
 */
import { fill, lanTxt, markup, MovieClip } from '#pub';
import { skillLevelLine } from '#common/tips/skill/levelLine';
import { Sections } from '#common/tips/Sections';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { DemoStage } from '#scene/demo/DemoStage';
import { EffectPlay } from '#scene/effect/EffectPlay';
import { PlayType } from '#scene/effect/placing';
import { faZhenModel } from './FaZhenModel.ts';
import { type FormationSkillRow, SkillType } from './tables.ts';

const MISSING = '#ff0c0c';
const CENTRE = { x: 0, y: 0 };
const [NARROW, WIDE] = [467, 527];

/** A skill of a formation at this level and the next; for the eye skill also the hero in that formation. */
export class FaZhenSkillTipsView extends View('FaZhenSkillTipsSkin') {
  private readonly sections = new Sections(this.boxBg);
  private readonly demo = new DemoStage(this.grpRole);

  override onOpen(skill: FormationSkillRow): void {
    const { sections } = this;
    const level = faZhenModel.getFaZhenSkillLv(skill);
    const cfg = faZhenModel.getSkillCfg(skill);
    const formation = config.formation.get(skill.formationId);
    this.imgIcon.source = cfg?.icon ? `${cfg.icon}_png` : null;
    this.lblName.text = cfg?.name ?? '';
    this.lblLvl.textFlow = skillLevelLine(skill.skill, level);
    this.lblType.textFlow = fill(lanTxt.k_388, lanTxt.k_1508);
    this.lblDesc.textFlow = markup(cfg?.desc ?? '');
    const stage = faZhenModel.getFaZhenSkillActiveStage(skill);
    this.lblCondition.textFlow = fill(lanTxt.k_1501, formation?.name ?? '', MISSING, stage);
    sections.show(this.lblCondition, !level);
    // A locked skill is described as it is at its first level.
    const shown = Math.max(level, 1);
    // A locked skill with five levels is shown at level 1 with level 2 as the next. At the last
    // level `next` stays undefined, which hides its box.
    const hasNext = shown < faZhenModel.getFaZhenSkillMaxLevel(skill);
    const next = hasNext ? faZhenModel.getSkillCfg(skill, shown + 1) : undefined;
    this.lblNext.textFlow = markup(next?.desc ?? '');
    sections.show(this.boxNext, !!next);

    const isEye = skill.type === SkillType.eye;
    this.width = isEye ? WIDE : NARROW;
    sections.show(this.boxScene, isEye);
    // Cleared for each skill, so a hero added for an earlier one doesn't remain in the scene.
    this.demo.clear();
    // No stage is passed, so the effect is the one for the formation's present stage.
    if (isEye) this.showHero(faZhenModel.getFaZhenEffect(formation)?.eff ?? '');
    // Read last, since the texts and sections set above decide where the box lies and how high it
    // is.
    this.height = this.boxDesc.y + this.boxDesc.height;
  }
  override destroy(): void {
    // The demo stage is cleared with the view, as the hero was added by this view.
    this.demo.clear();
  }

  private showHero(eff: string): void {
    // Effects of the `screen` type are removed before the scene gets its own hero and effect.
    EffectPlay.destroyByType(PlayType.screen);
    this.demo.addHero(CENTRE);
    MovieClip.addDisplayMc(this.grpEff, { url: eff, pos: CENTRE, scale: 1.5 }, true);
  }
}
