/*
 * Shows one growth skill in detail while the player turns through the cards. The cards report each
 * finished selection with COMPLETE, and showSkill then redraws everything below them, branching
 * into showInactive or showActive. Changes of items or currency come to showSkill directly, while
 * growth messages first give the cards fresh data. The selected skill is also written to
 * growSkillModel.select, so the model and the page share it until the view is destroyed.
 */
import { Module } from '#core/jumps/modules';
import { type DisplayObject, Ev, type Img, type Label } from '#engine';
import { about, fill, lanTxt, loopMgr, markup, observer, purchase } from '#pub';
import { ARROW_DOTS } from '#common/controls/arrowDots';
import { CURRENCY_CHANGED, ITEMS_CHANGED } from '#core/events';
import { costs } from '#core/items/costs';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { ComUtil } from '#core/util/ComUtil';
import { openNamed } from '#core/views/openNamed';
import { View } from '#core/views/View';
import { addSkillPage } from '#module/skill/skillAsks';
import { GROWTH_ARRIVED, GROWTH_CHANGED } from './events.ts';
import { GrowRed, growRow, type GrowSkill, growSkillModel, nextRowOf } from './GrowSkillModel.ts';
import { GrowSkillTurnsCard } from './GrowSkillTurnsCard.ts';
import type { SkillTransferRow } from './tables.ts';

/**
 * This fixes only how many star icons are drawn. Whether a skill is full depends on nextRowOf
 * finding no further row.
 */
const STARS = 5;
/** The gap between a text and the value behind it. */
const GAP = 5;

/**
 * The growth skills as cards; below them the stars and the progress of the selected one, and the cost of its next star.
 */
export class PlayerGrowSkillView extends View('PlayerGrowSkillSkin') {
  readonly cards = new GrowSkillTurnsCard();

  override onCreate(): void {
    this.grpList.addChild(this.cards);
    this.btnSwitch.data = { name: lanTxt.k_0, img: 'jcjn_btn_qhzy_png' };
  }

  override onOpen(): void {
    const { cards } = this;
    // New growth data hands the present selection back to the cards, so an arriving message does
    // not move the player to another card.
    for (const event of [GROWTH_ARRIVED, GROWTH_CHANGED])
      observer.on(event, () => cards.setDataProvider(growSkillModel.growSkillList, cards.selected), this);
    for (const event of [ITEMS_CHANGED, CURRENCY_CHANGED]) observer.on(event, this.showSkill, this);
    cards.on(Ev.COMPLETE, this.showSkill, this);
    this.btnLeft.clk(() => cards.turn(-1), this);
    this.btnRight.clk(() => cards.turn(1), this);
    this.btnImprove.clk(this.improve, this);
    this.btnSwitch.clk(() => openNamed('SwitchJobView'), this);
    this.txtActiveCondi.on(Ev.LINK, () => linkModel.doLinkTo(Module.lifeTree), this);
    // The list counts from 0 and the stars from 1, so a tap on index 4 describes star 5.
    this.starList.on(Ev.ITEM_TAP, () => this.describeStar(this.starList.selectedIndex + 1), this);
    this.bindRedCtrl(GrowRed.left, { ctrl: this.btnLeft, pos: ARROW_DOTS.left });
    this.bindRedCtrl(GrowRed.right, { ctrl: this.btnRight, pos: ARROW_DOTS.right });
    this.hideStarTip();
    // This comes after the COMPLETE listener is attached, so that the first selection is drawn
    // too. Only here does the model choose the card; later updates keep the player's choice.
    cards.setDataProvider(growSkillModel.growSkillList, growSkillModel.getCanLvlSkill());
  }
  override destroy(): void {
    growSkillModel.select = undefined;
  }

  /**
   * Redraws the page for the selected card, and does nothing while no card is selected. A missing
   * next row means that the last star is reached: the full mark then replaces the button, and the
   * cost disappears.
   */
  private showSkill(): void {
    const { cards, btnImprove, costUsed } = this;
    const skill = cards.selected;
    if (!skill) return;
    const { id, level, stage, isActive } = skill;
    const skills = growSkillModel.growSkillList;
    const next = nextRowOf(skill);
    this.txtzs.text = String(stage);
    this.activeGrp.visible = !isActive;
    this.starGrp.visible = isActive;
    if (isActive) this.showActive(skill, next);
    else this.showInactive(skill);
    this.imgFull.visible = !next;
    btnImprove.visible = !!next;
    const words = `ccjn_btn_txt_${isActive ? 'tsxj' : 'jh'}_png`;
    btnImprove.part<Img>('lableDisplay').source = words;
    // A double tap on "activate" must not buy the first star, too.
    btnImprove.aim = words;
    costUsed.visible = costs(next?.cost).length > 0;
    costUsed.setCostInfo(next?.cost);
    // The red dot depends on the id and the level, so it is bound again at each redraw with the
    // present values.
    this.bindRedCtrl(GrowRed.step, { ctrl: btnImprove, eff: 'round_btn1' }, id, level);
    cards.glowing = growSkillModel.canStep(skill);
    this.btnLeft.visible = id !== skills[0]?.id;
    // The right arrow goes one stage beyond the hero's own. At reinStage 3 the card of stage 3
    // still has it, and the card of stage 4 has not.
    this.btnRight.visible = id !== skills.at(-1)?.id && userModel.reinStage >= stage;
    growSkillModel.select = skill;
  }

  private showInactive({ id, cfg, stage }: GrowSkill): void {
    this.imgNs.source = `ccjn_txt_${id}_png`;
    this.txtActiveEft.textFlow = effectText(cfg, cfg);
    this.txtActiveCondi.textFlow = fill(lanTxt.k_1569, stage + lanTxt.k_27);
  }

  /**
   * Fills the part for an active skill. The texts come from cfg and the numbers from the row of
   * the present star, with cfg standing in if that star has no row.
   */
  private showActive({ id, level, param, cfg }: GrowSkill, next: SkillTransferRow | undefined): void {
    const row = growRow(id, level) ?? cfg;
    // Only whole units of param1 earn the attribute. A param of 84 with a param1 of 10, for
    // example, makes 8 units, and the remaining 4 add nothing yet. With 0 units a fixed text
    // replaces the bonus.
    const units = Math.floor(param / row.param1);
    const [gained] = PropUtil.getPropVos(PropUtil.multPropNum(row.prop, units));
    const bonus = units && gained ? `${gained.name} +${gained.valueStr}` : lanTxt.k_134;
    // Level 2 gives two lit stars followed by three dark ones.
    this.starList.setDataArr(Array.from({ length: STARS }, (_, i) => i < level));
    this.lblOneStr.textFlow = fill(lanTxt.k_1596, bonus);
    this.lblOneProp.text = '';
    this.txtLmit.textFlow = fill(cfg.txt2, param, row.param2);
    this.txtSingle.textFlow = effectText(cfg, row);
    this.grp1.visible = this.grp2.visible = !!next;
    if (!next) return;
    this.txtAdd1.text = next.param2;
    this.txtAdd2.text = PropUtil.getPropVos(row.prop, next.prop)[0]?.nValueStr;
    // The labels must have their new texts by now, because the position is taken from their
    // measured line widths.
    putBehind(this.grp1, this.txtLmit, 0);
    // The value goes behind the second line if the text has one, otherwise behind the first, whose
    // index is 0.
    putBehind(this.grp2, this.txtSingle, Math.min(1, this.txtSingle.numLines - 1));
  }

  private improve(): void {
    const skill = this.cards.selected;
    const next = skill && nextRowOf(skill);
    if (!next || !ComUtil.checkItemIsEnough(next.cost ?? [])) return;
    // The same message tells of the skills' progress, which goes on all the time.
    const answer = about(1732, (msg) => msg.skill?.skillId === skill.id && msg.skill.star === next.starLevel);
    // The request counts as answered only by a message that names this skill with the expected
    // star. A mere progress message still carries the old star and does not end the wait.
    purchase(answer).c_1726(skill.id);
  }

  // ---- the tip of a star ----

  private describeStar(star: number): void {
    const { starTip } = this;
    const id = this.cards.selected?.id ?? 0;
    const row = growRow(id, star);
    const [prop] = PropUtil.getProps(row?.prop);
    // Without a row or an attribute for the star there is nothing to describe, and the tip stays
    // as it was.
    if (!row || !prop) return;
    const text = id === growSkillModel.growSkillList.at(-1)?.id ? lanTxt.k_2073 : lanTxt.k_2072;
    starTip.txtTitle.textFlow = fill(lanTxt.k_2071, star);
    starTip.txtInfo.textFlow = fill(text, row.param2, row.param1, `${prop.name}+${prop.valueStr}`);
    starTip.visible = true;
    // The tap that opens the tip still bubbles up to the page, where it would close the tip again.
    this.off(Ev.TAP, this.hideStarTip, this);
    // The listener returns one frame later, when this tap is over. Taking it off first matters
    // when a tip is already open and the player taps another star.
    loopMgr.doNextFrame(() => this.on(Ev.TAP, this.hideStarTip, this), this);
  }
  private hideStarTip(): void {
    this.starTip.visible = false;
  }
}

/** Only the row of star 0 has the text; the numbers come from the row of the present star. */
function effectText(first: SkillTransferRow, { param1, prop }: SkillTransferRow) {
  return fill(first.txt1, param1, markup(PropUtil.getFormatPropStr(prop, PropUtil.format_5) as string));
}

function putBehind(part: DisplayObject, label: Label, line: number): void {
  part.x = label.x + (label.lineWidths[line] ?? 0) + GAP;
  part.y = label.y + line * (label.size + label.lineSpacing);
}

addSkillPage(Module.growthSkills, PlayerGrowSkillView);
