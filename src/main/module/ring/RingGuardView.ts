/*
 * Shows one ring and lets the player activate or raise it, read about its skill and open the
 * panels of its wraiths. `type` is set on opening and used by the other methods. The buttons only
 * send requests or open popups. What is shown changes through `showRing`, which the events call,
 * and which also plays the effect for a new level if the model has marked one in `effType`.
 */
import { Module } from '#core/jumps/modules';
import { Shape } from '#engine';
import { ColorUtil, fill, lanTxt, loopMgr, MovieClip, observer, purchase } from '#pub';
import type { RingWraithInfo } from '#protocol/ring';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { PropUtil } from '#core/player/PropUtil';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { lifeTreeModel } from '#module/life/LifeTreeModel';
import { RINGS_CHANGED, RINGS_LOADED, WRAITHS_CHANGED } from './events.ts';
import { playLevelEffect } from './levelEffect.ts';
import { RingAlertView } from './RingAlertView.ts';
import { ringModel, RingRed } from './RingModel.ts';
import { RingWarithsView } from './RingWarithsView.ts';
import type { RingWraithsBtnView } from './RingWraithsBtnView.ts';
import { ringWraithsModel } from './RingWraithsModel.ts';
import { ShownSkill } from './shownSkills.ts';
import { RING_SKILLS, WRAITH_TYPES } from './tables.ts';

/**
 * Sent along with the ring's type: the same request serves for getting a ring and for raising it.
 */
const Action = { activate: 0, raise: 1 } as const;
const RING_PLACE = { x: 0, y: 5 };
/** Milliseconds between the two halves of a wraith's effect. */
const ARRIVAL = 400;

/** One ring between its wraiths, with its skill, its attributes and its next level. */
export class RingGuardView extends View('RingGuardSkin') {
  private type = 0;

  override onCreate(): void {
    this.grp_guange.mask = this.addChild(new Shape());
  }

  /**
   * Without an argument, the ring selected in the model is shown.
   */
  override onOpen(type = ringModel.ringType): void {
    this.type = type;
    // A level that was reached while the page was closed isn't celebrated any more.
    ringModel.effType = 0;
    ringModel.on(RINGS_LOADED, this.showRing, this);
    observer.on(RINGS_CHANGED, this.showRing, this);
    observer.on(WRAITHS_CHANGED, this.wraithsChanged, this);
    this.btn_act.clk(this.raise, this);
    this.grp.clk(this.describeSkill, this);
    this.bindRedCtrl(RingRed.level, { ctrl: this.btn_act, eff: true }, type);
    for (const wraith of WRAITH_TYPES) {
      // The buttons are found by the wraith's type, so the skin needs one for each of
      // `WRAITH_TYPES`.
      const button = this.part<RingWraithsBtnView>('ring', wraith);
      button.setRingWraithsInfo(type, wraith);
      button.clk(() => this.openWraith(wraith), this);
      this.bindRedCtrl(RingRed.wraith, button, type, wraith);
    }
    this.limitShopView.linkId = Module.ring;
    this.img_iconRing.source = ringModel.ringSource[type]!;
    this.img_ring.source = ringModel.ringTitle[type]!;
    MovieClip.addDisplayMc(this.grpEff, { url: ringModel.getRingEff(type), pos: RING_PLACE }, true);
    // Comes after `effType` was cleared and `type` was set, as it reads both.
    this.showRing();
  }

  private showRing(): void {
    const { type } = this;
    // Level 0 stands for a ring that isn't active yet, which changes both the label and the
    // button.
    const level = ringModel.levelOf(type);
    const now = ringModel.propsAt(type, level);
    const next = ringModel.propsAt(type, level + 1);
    this.lbl_lvl.text = level ? `${level}${lanTxt.k_698}` : lanTxt.k_58;
    this.btn_act.label = level ? lanTxt.k_23 : lanTxt.k_167;
    // For an inactive ring the present values are set to zero, so that the first level appears as
    // a gain over nothing.
    this.lstProps.setDataArr(PropUtil.getPropVos(level ? now : PropUtil.switchPropValueZero(now), next));
    this.costItem.setData(ringModel.costOf(type));
    this.combatView.setCombat(ringModel.shownPower(type));
    this.showSkill();
    if (!ringModel.effType) return;
    // Cleared before the effect plays, because `showRing` runs on several events and would
    // otherwise celebrate the same level again.
    ringModel.effType = 0;
    playLevelEffect(this, level);
  }

  private showSkill(): void {
    const { skillId, name } = lifeTreeModel.getSkillInfo(RING_SKILLS[this.type]!);
    const { skillLevel } = ringModel;
    // Whether the icon is grey depends on `hasSkill`, while the two hints below depend on the
    // ring's level alone.
    const isActive = ringModel.hasSkill(this.type);
    this.imgIcon.source = ResNameUtil.getSkilIcon(skillId);
    this.lblName.text = name;
    this.grpIcon.filters = isActive ? null : ColorUtil.FILTER_GRAY;
    this.grpNoAct.visible = this.lblStates.visible = !isActive;
    this.lblStates.textFlow = fill(lanTxt.k_1791, skillLevel);
    // If `skillLevel` were 10, a ring at level 9 would show the condition, and from level 10 on
    // the other hint takes its place.
    this.lblSkillAct.visible = ringModel.levelOf(this.type) < skillLevel;
    this.lblSkillAct.textFlow = fill(lanTxt.k_1889, skillLevel);
    this.lblSkillHint.visible = !this.lblSkillAct.visible;
  }

  private raise(): void {
    const { type } = this;
    const cost = ringModel.costOf(type);
    // Without a cost there is nothing to buy, and without enough of the item no request is sent.
    if (!cost || !ComUtil.checkItemIsEnough(cost)) return;
    purchase(4603).c_4602(type, ringModel.getIsAct(type) ? Action.raise : Action.activate);
  }

  private describeSkill(): void {
    // Becomes 1 for an active ring and 0 otherwise; the ring's own level isn't passed on.
    const level = Number(ringModel.getIsAct(this.type));
    ui.popup(RingAlertView, { params: [{ skillId: RING_SKILLS[this.type]!, level, type: ShownSkill.ring }] });
  }

  // ---- wraiths ----

  private openWraith(wraith: number): void {
    ui.popup(RingWarithsView, { params: [this.type, wraith] });
  }

  /** Closes the panel of a wraith that was raised, so that the player sees the wraith enter the ring. */
  private wraithsChanged(risen?: RingWraithInfo): void {
    // Drawn again for each change of the wraiths, even if none has risen.
    this.showRing();
    if (!risen || ringWraithsModel.isWraithsFirst) return;
    // Set before the panel is looked for, so the flag is used up even if that panel is closed or
    // shows another wraith.
    ringWraithsModel.isWraithsFirst = true;
    const panel = ui.getViewByName(RingWarithsView);
    // The answer may come after the player has turned to another wraith.
    if (!panel?.shows(risen)) return;
    panel.close();
    // The effect in `grpEff2` comes first, and its other half follows in `grpEff1` after 400 ms.
    MovieClip.playViewMc({ contianer: this.grpEff2, playTp: `role_${risen.type}_2` });
    loopMgr.once(
      () => MovieClip.playViewMc({ contianer: this.grpEff1, playTp: `role_${risen.type}_1` }),
      this,
      ARRIVAL,
    );
  }
}
