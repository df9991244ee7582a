/*
 * Draws the vows as a scrolling list with one of them enlarged, and sends the request that
 * activates or upgrades it. The selection is an index into the ids taken at opening; after that it
 * changes only in select, which then redraws the large vow, its gains and the arrows. Levels and
 * costs are read from marriagePledgeModel at each draw, so an event only has to trigger a redraw.
 * The two row classes draw a vow and a skill from the same model.
 */
import { Module } from '#core/jumps/modules';
import { Ev, Tween } from '#engine';
import { ColorUtil, fill, lanTxt, MovieClip, observer, request, StringUtil } from '#pub';
import { ActivityUtils } from '#activity/ActivityUtils';
import { showInLine } from '#common/players/playerMarks';
import { ITEMS_CHANGED } from '#core/events';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { openNamed } from '#core/views/openNamed';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { SkillFamily } from '#module/goddessTips/goddessTipsAsks';
import { COUPLE_RECHARGE_CHANGED, MARRIAGE_CHANGED, MARRIAGE_ENDED } from '#module/marriage/events';
import { CoupleGiftRed, marriageRechargeModel } from '#module/marriage/MarriageRechargeModel';
import { wedModel } from '#module/marriage/WedModel';
import { PLEDGES_CHANGED } from './events.ts';
import { marriagePledgeModel, PLEDGE_RED } from './MarriagePledgeModel.ts';
import { gainsOf, type PledgeSkill, skillsOf } from './pledgeShown.ts';

/** The list of vows is as wide as its cells, so that it is centred, until it fills the screen and has to scroll. */
const VOW_LIST = { cellWidth: 108, gap: 10, maxCells: 5, maxWidth: 580 };
/**
 * The icon drifts up and back down between these heights. The time is for one way, so a full cycle
 * takes 2000 ms.
 */
const FLOAT = { from: 278, to: 268, ms: 1000 };
const MIDDLE = { x: 0, y: 0 };

/** The vows of a couple, with the selected one shown large. For singles the button leads to the marriage wall. */
export class MarriagePledgeView extends View('MarriagePledgeSkin') {
  private ids: readonly number[] = [];
  private position = 0;

  override onCreate(): void {
    this.btnGift.data = { name: lanTxt.k_149, img: 'hycj_icn_lalh_png' };
  }

  /** Opens on the given vow, or on the first one that can be upgraded. */
  override onOpen(pledgeId?: number): void {
    this.btnActive.clk(this.raise, this);
    this.btnPre.clk(() => this.select(this.position - 1), this);
    this.btnNext.clk(() => this.select(this.position + 1), this);
    this.btnGift.clk(() => openNamed('MarriageGiftView'), this);
    this.btnList.on(Ev.CHANGE, () => this.select(this.btnList.selectedIndex), this);
    // New levels refill the whole list, because the cells show whether a vow is active. The events
    // below only redraw the selected vow.
    observer.on(PLEDGES_CHANGED, this.showList, this);
    for (const event of [ITEMS_CHANGED, MARRIAGE_CHANGED, MARRIAGE_ENDED])
      observer.on(event, this.draw, this);
    observer.on(COUPLE_RECHARGE_CHANGED, this.showGift, this);
    this.bindRedCtrl(CoupleGiftRed.any, this.btnGift);
    this.showGift();
    this.float();
    this.ids = marriagePledgeModel.shownPledgeIds();
    // Without an argument this is NaN, which indexOf never finds, so the first vow that can be
    // upgraded is taken. If there is none either, ready is -1 and Math.max turns it into the first
    // position.
    const wanted = this.ids.indexOf(Number(pledgeId));
    const ready = this.ids.findIndex((id) => marriagePledgeModel.checkSingleRed(id));
    this.position = Math.max(0, wanted < 0 ? ready : wanted);
    this.showList();
  }
  override destroy(): void {
    // The floating loops without end, so it has to be stopped together with the view.
    Tween.removeTweens(this.grpEff);
  }

  private get id(): number {
    return this.ids[this.position] ?? 0;
  }

  private float(): void {
    const { grpEff } = this;
    grpEff.y = FLOAT.from;
    Tween.get(grpEff, { loop: true }).to({ y: FLOAT.to }, FLOAT.ms).to({ y: FLOAT.from }, FLOAT.ms);
  }
  private showGift(): void {
    showInLine(this.btnGift, marriageRechargeModel.checkIsShow());
  }

  private showList(): void {
    const { btnList, scroll_list, ids } = this;
    const { cellWidth, gap, maxCells, maxWidth } = VOW_LIST;
    // Three vows need 3 * 118 - 10 = 344, since no gap follows the last cell. Five give 580, which
    // is just the maximum, so the width doesn't jump when the limit is reached.
    scroll_list.width = ids.length >= maxCells ? maxWidth : ids.length * (cellWidth + gap) - gap;
    btnList.setDataArr([...ids]);
    this.select(this.position);
  }
  private select(position: number): void {
    // A position outside the list has no id, so a step past either end, or an index of -1, leaves
    // the selection as it was.
    if (!this.ids[position]) return;
    this.position = position;
    this.btnList.selectedIndex = position;
    this.btnList.scrollToIndex(position);
    this.draw();
  }

  private draw(): void {
    const { id, imgName, lblLvl, GrpEff, grpEff, listSkill } = this;
    const row = config.marriagePledge.get(id);
    if (!row) return;
    const level = marriagePledgeModel.getLvlByPledgeId(id);
    imgName.source = `xw_title_h${id}_png`;
    lblLvl.textFlow = fill(lanTxt.k_81, level);
    MovieClip.addDisplayMc(GrpEff, { url: row.res ?? '', pos: MIDDLE }, !!row.res);
    GrpEff.filters = level ? null : ColorUtil.FILTER_GRAY;
    listSkill.setDataArr(skillsOf(id));
    this.imgEff.source = null;
    MovieClip.addDisplayMc(grpEff, { url: `xw_icon${id}`, pos: MIDDLE }, true);
    this.showGains(level);
    this.showArrows();
  }

  /**
   * The button has three states. Without a marriage it is shown even at the highest level and
   * leads to the marriage wall. With one it activates or upgrades the vow, depending on the level,
   * and disappears together with the cost when there is no next level.
   */
  private showGains(level: number): void {
    const { id, btnActive, costItem } = this;
    const isMarried = !!wedModel.holdWedding;
    const { now, next } = gainsOf(id);
    const cost = marriagePledgeModel.nextCostOf(id);
    this.lstProps.setDataArr(PropUtil.getPropVos(now, next));
    this.combatView.setCombat(PropUtil.getCombat(now));
    this.imgMax.visible = !next;
    // Without a partner, the button to the marriage wall takes this place.
    this.txt_Max.visible = !next && isMarried;
    costItem.visible = isMarried && !!next;
    if (next) costItem.setData(cost);
    btnActive.visible = !isMarried || !!next;
    btnActive.label = !isMarried ? lanTxt.k_1841 : level ? lanTxt.k_23 : lanTxt.k_167;
    // The cost is empty at the highest level, so the existence of a next level is checked before
    // the items.
    btnActive.showEffect = isMarried && !!next && ComUtil.checkItemIsEnough(cost, false);
  }

  private showArrows(): void {
    const { position, btnPre, btnNext, img_leftRed, img_rightRed } = this;
    const last = this.ids.length - 1;
    btnPre.visible = position > 0;
    btnNext.visible = position < last;
    // With five vows and the third selected, the left dot covers positions 0 to 1 and the right
    // one 3 to 4. A hidden arrow has no dot.
    img_leftRed.visible = btnPre.visible && marriagePledgeModel.getBtnArrowRed(0, position - 1);
    img_rightRed.visible = btnNext.visible && marriagePledgeModel.getBtnArrowRed(position + 1, last);
  }

  private raise(): void {
    if (!wedModel.holdWedding) return void linkModel.doLinkTo(Module.marriageWall);
    // An empty cost means the highest level, and then nothing is sent. The tap itself changes
    // nothing on screen: the view redraws when n_8572 of the model has stored the new levels and
    // posts PLEDGES_CHANGED.
    const cost = marriagePledgeModel.nextCostOf(this.id);
    if (cost.length && ComUtil.checkItemIsEnough(cost)) request(8572).c_8571(this.id);
  }
}

/** A vow in the list. */
export class MarriageBtnRender extends Row('MarriageBtnRenderSkin')<number> {
  /**
   * The red dot is bound only while the row is on the stage. Data that came earlier left it
   * unbound, so the row is drawn again here.
   */
  override onToStage(): void {
    this.dataChanged();
  }
  protected override dataChanged(): void {
    const { data: id, imgIcon, lblName } = this;
    const row = config.marriagePledge.get(id);
    if (!row) return;
    const isActive = marriagePledgeModel.getLvlByPledgeId(id) > 0;
    lblName.text = row.name;
    lblName.textColor = ColorUtil.COLOR_NUM[row.quality]!;
    imgIcon.source = `laxw_icn_${id}_png`;
    imgIcon.filters = isActive ? null : ColorUtil.FILTER_GRAY;
    this.imgNo.visible = !isActive;
    // The row may have shown another vow before. Its binding has to go first, or the icon would
    // stay tied to the old id.
    this.rmvRedCtrl(imgIcon);
    if (this.stage) this.bindRedCtrl(PLEDGE_RED, imgIcon, id);
  }
}

/** A skill of a vow. */
export class MarriageSkillRender extends Row('MarriageSkillRenderSkin')<PledgeSkill> {
  override onToStage(): void {
    this.clk(this.showTip, this);
  }
  /**
   * The level of the skill, not of the vow. The methods below treat 0 as locked.
   */
  private get level(): number {
    return marriagePledgeModel.getSkillLvl(this.data.pledgeId, this.data.skillIdx);
  }

  protected override dataChanged(): void {
    const { data, level, imgIcon, imgStatus } = this;
    const { pledgeId, skillId, skillIdx } = data;
    // A locked skill is looked up at level 1, so that its name and icon can be shown before it
    // opens.
    const skill = ActivityUtils.getSkillCfgById(skillId, level || 1)?.skill;
    // Slots count from 1: with an upLevel of 10, the skill in slot 3 is announced for vow level
    // 30.
    const openAt = (config.marriagePledge.get(pledgeId)?.upLevel ?? 0) * skillIdx;
    imgIcon.source = ResNameUtil.getSkilIcon(skill?.skillId ?? skillId);
    this.lblCount.text = skill?.name ?? '';
    this.img_exit.source = skill?.subscriptIcon ? `${skill.subscriptIcon}_png` : null;
    this.lblStates.text = level ? '' : StringUtil.substitute(lanTxt.k_1791, openAt);
    imgIcon.filters = imgStatus.filters = level ? null : ColorUtil.FILTER_GRAY;
  }

  private showTip(): void {
    const { data, level } = this;
    const { pledgeId, skillId, skillIdx: type } = data;
    // Inside otherInfo, skillId carries the id of the vow and type the slot; the id of the skill
    // itself stands outside.
    openNamed('GodDessSkillTipView', {
      params: [{ type: SkillFamily.pledge, skillId, level, otherInfo: { skillId: pledgeId, type } }],
    });
  }
}

linkModel.register(Module.vows, { openView: MarriagePledgeView });
