/*
 * Shows one skill, whose row `onOpen` stores for the later steps. The wing and skill events redraw
 * the whole tip through `showSkill`, which ends its layout with `showCost`; a change of the items
 * calls `showCost` alone. A tap on the button just sends a request, and the new level appears when
 * the model reports it. The level drawn last is kept, so that the effect and the sliding texts
 * play for a real rise and not for a repeated event.
 */
import { type DisplayObject, type Label, Tween } from '#engine';
import { coloured, ColorUtil, fill, lanTxt, markup, MovieClip, observer, purchase } from '#pub';
import { ITEMS_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { View } from '#core/views/View';
import { WING_CHANGED, WING_SKILL_CHANGED } from './events.ts';
import type { WingSkillRow } from './tables.ts';
import { wingModel } from './WingModel.ts';

const [MET, NOT_MET] = ['#fed265', '#ff0c0c'];
const LEVEL_EFFECT = { playTp: 'us_sj1', pos: { x: 200, y: 150 } };
/** The milliseconds in which a text slides out and comes back. */
const Slide = { out: 120, back: 200 } as const;

/** A hidden part takes no room in the tip. */
function include(part: DisplayObject, isShown: boolean): void {
  part.visible = part.inLayout = isShown;
}

/** The tip of a wing's skill: its effect now and at the next level, and the cost of that level. */
export class WingSkillTipView extends View('WingSkillTipSkin') {
  /**
   * Undefined if the id has no row in the table; `showSkill`, `showCost` and `raise` then do
   * nothing.
   */
  private skill: WingSkillRow | undefined;
  private shownLevel = 0;
  /** The `x` of the effects' texts while they don't slide. */
  private textX = 0;

  override onCreate(): void {
    // Read once, before a tween can move the label. A value read in the middle of a slide would
    // become a wrong resting place.
    this.textX = this.lblCurDesc.x;
    this.lblType.textFlow = fill(lanTxt.k_388, lanTxt.k_1146);
  }

  override onOpen(skillId: number): void {
    this.skill = config.wingSkill.get(skillId);
    this.btnLvl.clk(this.raise, this);
    observer.on(ITEMS_CHANGED, this.showCost, this);
    // The event's argument arrives as `wasRaised`. The wing's own event passes false instead, as
    // it is no rise of a skill.
    observer.on(WING_SKILL_CHANGED, this.showSkill, this);
    // A late answer may raise the wing to the level that opens the skill.
    observer.on(WING_CHANGED, () => this.showSkill(false), this);
    // This first call also fills `shownLevel`, so a later rise is compared with the level the
    // player saw on opening.
    this.showSkill(false);
  }
  override destroy(): void {
    // Tweens still running would go on changing labels of a closed tip.
    for (const label of [this.lblCurDesc, this.lblNextDesc]) this.putBack(label);
  }

  private showSkill(wasRaised: boolean): void {
    if (!this.skill) return;
    const { id, name, icon, openLv, maxLv } = this.skill;
    const level = wingModel.getskillLev(id);
    const isOpen = wingModel.level >= openLv;
    const canRise = isOpen && level < maxLv;
    this.imgIcon.source = `${icon}_png`;
    this.lblName.text = name;
    this.lblLvl.textFlow = level ? lanTxt.k_409 + fill(lanTxt.k_81, level).markup : '';
    // A skill at level 0 shows the effect of level 1 here as well as in the next text; at level 3
    // the two texts show levels 3 and 4.
    this.lblCurDesc.textFlow = effectText(id, Math.max(1, level));
    this.lblNextDesc.textFlow = effectText(id, level + 1);
    this.lbl_nxtStar.textFlow = fill(lanTxt.k_1148, isOpen ? MET : NOT_MET, wingModel.level, openLv);
    this.lblLvl.visible = isOpen;
    this.grpStatus.visible = !isOpen;
    include(this.grpNxt, !isOpen);
    for (const part of [this.nextGrp, this.groNext, this.grp_btn]) include(part, canRise);
    this.showCost();
    const before = this.shownLevel;
    // Stored before the return below, so redraws without an animation keep it up to date too.
    this.shownLevel = level;
    // A late answer may be about the skill that was shown before.
    if (!wasRaised || level <= 1 || level === before) return;
    MovieClip.playViewMc({ contianer: this, ...LEVEL_EFFECT });
    this.slide(this.lblCurDesc);
    // At the highest level the next effect is hidden, and the current text slides alone.
    if (canRise) this.slide(this.lblNextDesc);
  }

  private showCost(): void {
    if (!this.skill) return;
    const { id, maxLv } = this.skill;
    const level = wingModel.getskillLev(id);
    const cost = wingModel.getSkillCost(id);
    // False at the highest level whatever the player owns, which also keeps the button's effect
    // off.
    const canPay = level < maxLv && ComUtil.checkItemIsEnough(cost, false);
    const [first] = cost;
    include(this.itemGrp, !!first);
    if (first) {
      const { name = '', quality = 1 } = gridModel.getIdCfg(first.key) ?? {};
      const count = coloured(first.value, canPay ? MET : NOT_MET);
      this.imgCost.source = ResNameUtil.getItemIconById(first.key);
      this.txtCost.textFlow = fill('{0} x{1}', coloured(name, ColorUtil.COLOR_STR[quality]!), count);
    }
    // In a pair, `key` is the id of another skill and `value` the level it must have. Without a
    // limit for this level the list is empty and the group takes no room.
    const needs = (wingModel.getSkillLimit(id, level)?.limit ?? []).map(({ key, value }) => {
      const colour = wingModel.getskillLev(key) >= value ? ColorUtil.GREEN_S : ColorUtil.RED_S;
      return fill(lanTxt.k_1571, config.wingSkill.get(key)?.name ?? '', colour, value).markup;
    });
    include(this.skillGrp, needs.length > 0);
    this.txtNeedSkill.textFlow = markup(needs.join('\n'));
    this.btnLvl.showEffect = canPay && wingModel.getSkillEnough(id);
  }

  /**
   * Moves the text left by its own width while it fades, then sets it back and fades it in. With
   * `textX` 100 and a width of 80 it goes to 20 in 120 ms, jumps to 100 and reappears in 200 ms.
   */
  private slide(label: Label): void {
    const x = this.textX;
    // A second rise during a slide starts again from the resting place; otherwise two tweens would
    // move the same label.
    this.putBack(label);
    Tween.get(label)
      .to({ x: x - label.width, alpha: 0 }, Slide.out, 'sineIn')
      .set({ x })
      .to({ alpha: 1 }, Slide.back);
  }
  private putBack(label: Label): void {
    Tween.removeTweens(label);
    label.x = this.textX;
    label.alpha = 1;
  }

  private raise(): void {
    const { skill } = this;
    if (skill && ComUtil.checkItemIsEnough(wingModel.getSkillCost(skill.id))) purchase(1817).c_1814(skill.id);
  }
}

function effectText(skillId: number, level: number): string {
  const rows = PropUtil.getPropVos(wingModel.getSkillProps(skillId, level));
  return rows.map(({ name, valueStr }) => fill(lanTxt.k_1147, name, valueStr).markup).join('\n');
}
