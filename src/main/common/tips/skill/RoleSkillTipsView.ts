/*
 * Shows a skill tip whose content comes from the describer registered for the skill's kind.
 * Opening stores the question and listens to that kind's events; each event asks the describer
 * again and fills all labels and sections anew. The imports without names run the files that
 * register the kinds, so the tip would know none without them. For own skills, a change of the
 * skill also redraws the tip and may slide the old descriptions out.
 */
import { type Label, Tween } from '#engine';
import { HtmlUtil, observer } from '#pub';
import { View } from '#core/views/View';
import { fitText } from '#common/controls/texts/fitText';
import { SKILL_CHANGED } from '#common/events';
import { Sections } from '../Sections.ts';
import './otherSkills.ts';
import './ownSkills.ts';
import type { CloneSkill, SkillRecord } from './skillFacts.ts';
import { type SkillQuestion, skillTips } from './skillTips.ts';

const SLIDE = 120;
const OWN = 0;
/** Used for kinds that no feature has registered. */
const PLAIN = -1;

/**
 * Describes a skill of any kind, and keeps up with it while it is open:
 * `openNamed('RoleSkillTipsView', { params: [id, kind, showCost] })`.
 */
export class RoleSkillTipsView extends View('RoleSkillTipsSkin') {
  private readonly sections = new Sections(this.boxBg);
  private question: SkillQuestion = { id: 0, showCost: false };
  private kind = PLAIN;

  override onOpen(
    id: number | string = 0,
    kind = PLAIN,
    showCost = false,
    moduleId?: number,
    clone?: CloneSkill,
  ): void {
    this.question = { id, showCost, moduleId, clone };
    // A kind such as 99 that nobody registered becomes -1, so the lookups here and in `draw` find
    // a describer.
    this.kind = skillTips.get(kind) ? kind : PLAIN;
    this.stopSlides();
    for (const event of skillTips.get(this.kind)!.events ?? []) observer.on(event, this.draw, this);
    if (kind === OWN) observer.on(SKILL_CHANGED, this.skillChanged, this);
    this.draw();
  }

  private draw(): void {
    const tip = skillTips.get(this.kind)!.describe(this.question);
    const { icon, iconRound, grpIcon, grpIcon0, sections } = this;
    grpIcon.visible = !tip.isRound;
    grpIcon0.visible = !!tip.isRound;
    (tip.isRound ? iconRound : icon).source = tip.icon ?? '';
    fitText(this.txtName, tip.name ?? '', 290, [22, 20, 18]);
    this.txtLvl.textFlow = HtmlUtil.getHtmlStr(tip.level);
    this.txtCd.textFlow = HtmlUtil.getHtmlStr(tip.cd);
    this.lblDesc.textFlow = HtmlUtil.getHtmlStr(tip.text);
    this.lblDescNext.textFlow = HtmlUtil.getHtmlStr(tip.next);
    this.txtInfo.textFlow = HtmlUtil.getHtmlStr(tip.info);
    sections.show(this.nextGrp, !!tip.next);
    sections.show(this.grpBottom, !!tip.info);
    sections.show(this.costView, !!tip.step);
    if (tip.step) this.costView.show(tip.step);
  }

  // ---- the skill has risen: the old texts slide out ----

  private skillChanged({ id, level }: SkillRecord): void {
    // Puts labels that are still sliding back, or the next slide would start from where they are.
    this.stopSlides();
    const labels = [this.lblDesc, this.lblDescNext];
    const before = labels.map((label) => label.textFlow);
    this.draw();
    // A change of another skill only redraws. Nothing slides at level 1 either, because level 0
    // already showed the first level's text. An id like "1001_3_10" is NaN as a number, so it
    // never slides.
    if (id !== Number(this.question.id) || level <= 1) return;
    labels.forEach((label, i) => {
      if (label.isShown) this.slideOut(label, before[i]!);
    });
  }
  /**
   * `draw` has already put the new text in, so it is kept aside while the old one moves, and
   * returns with the old place at the end.
   */
  private slideOut(label: Label, old: Label['textFlow']): void {
    const { textFlow: now, x } = label;
    label.textFlow = old;
    Tween.get(label)
      .to({ x: -label.width, alpha: 0 }, SLIDE, 'sineIn')
      .call(() => {
        Object.assign(label, { x, alpha: 1 });
        label.textFlow = now;
      });
  }
  /**
   * Removing a tween also drops its last call, which would have set the new text, so a tip that
   * stays open has to be drawn afterwards.
   */
  private stopSlides(): void {
    for (const label of [this.lblDesc, this.lblDescNext]) {
      Tween.removeTweens(label);
      Object.assign(label, { x: 8, alpha: 1 });
    }
  }
  override destroy(): void {
    this.stopSlides();
  }
}
