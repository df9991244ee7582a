/*
 * Runs the page on which parts are engraved one at a time until the whole blessing can rise.
 * `updateView` copies the model's state on opening and after each change of the blessing, then
 * calls `select`, which redraws what depends on the chosen part. A tap starts an animation and a
 * request, and the new state is drawn when the model reports it. The button and the selection
 * frame stay hidden until the entrance has brought in the parts.
 */
import { Module } from '#core/jumps/modules';
import { type ComponentProps, type KindOf, Tween } from '#engine';
import { ColorUtil, fill, isWaiting, lanTxt, loopMgr, MovieClip, observer, request } from '#pub';
import { FlyEffect } from '#core/effect/FlyEffect';
import { BLESSING_CHANGED, EQUIP_CHANGED } from '#core/events';
import { equipModel, EquipPosList } from '#core/items/EquipModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { ComUtil } from '#core/util/ComUtil';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { passiveRow } from '#battle/skill/rows';
import { BLESSING_RED, blessModel, Cycle, propsOf } from './BlessModel.ts';
import { middleOf, type Pos } from './cells.ts';
import type { BlessingRow } from './tables.ts';

/**
 * Declaration merging makes the cell known to the engine's types as a component; it adds nothing
 * at run time.
 */
declare module '#engine' {
  interface Kinds {
    BlessItemView: KindOf<BlessItemView, ComponentProps>;
  }
}

const Effect = { engraved: 2, brokenThrough: 9 } as const;
const SPARKS_MS = 400;
/**
 * How long taps stay blocked by the animation. The breakthrough's request goes out at once and
 * doesn't wait for this.
 */
const BREAK_MS = 700;
const SKILL_TIP = 2;
const INACTIVE = 0xafb7bd;

/** A part of the equipment, marked once it is engraved. */
export class BlessItemView extends View('BlessItemSkin') {
  show(pos: number): void {
    const isEngraved = blessModel.isEngraved(pos);
    this.equip.setOrangeOrRedEquip(equipModel.showMyEquips[pos], pos, true, false);
    this.equip.alpha = isEngraved ? 1 : 0.7;
    this.lblDone.text = isEngraved ? lanTxt.k_1805 : '';
  }
}

/** Engraves the parts one by one, and then raises the blessing. */
export class BlessingView extends View('BlessingSkin') {
  /**
   * The current level's rows by the indexes of `Cycle`: 0 the level, 1 to 8 the parts, 9 the next
   * level. Only `updateView` renews them.
   */
  private cycle: (BlessingRow | undefined)[] = [];
  /**
   * The chosen part, from 1 to 8; the same number indexes `cycle`, the cells and the worn
   * equipment.
   */
  private pos = 1;
  /** Whether all parts are engraved. */
  private _canUp = false;
  /** Whether an engraving or a breakthrough is being shown. */
  private isPlaying = false;
  private hasOpened = false;

  override onOpen(): void {
    observer.on(BLESSING_CHANGED, this.updateView, this);
    observer.on(EQUIP_CHANGED, this.showParts, this);
    this.btnBless.clk(this.clkBless, this);
    this.skillGrid.clk(this.showSkillTip, this);
    for (const pos of EquipPosList) {
      this.cellOf(pos).clk(() => this.select(pos), this);
      this.bindRedCtrl(BLESSING_RED, this.cellOf(pos), pos);
    }
    // Both fields are reset before `updateView`, whose `select` reads them; the entrance sets
    // `hasOpened` again at its end.
    this.pos = 1;
    this.hasOpened = false;
    this.updateView();
    this.playOpenView();
  }
  override destroy(): void {
    for (const part of [this.imgBg0, this.imgBg1, this.imgBg2, ...this.boxParts.children])
      Tween.removeTweens(part);
  }

  private cellOf(pos: number): BlessItemView {
    return this[`equip${pos as Pos}`];
  }

  // ---- what is shown ----

  private updateView(): void {
    this.isPlaying = false;
    this.cycle = blessModel.getBlessLvcfgByLv(blessModel.curLv);
    // This has to be set before `select`, which reads it to choose between a part's step and the
    // rise of the blessing.
    this._canUp = blessModel.isComplete;
    this.lblLevel.text = blessModel.curLv + lanTxt.k_27;
    this.combatView.setCombat(blessModel.getTotalPower());
    this.showParts();
    this.updateSkill();
    // Stays on the chosen part while it isn't engraved, else moves to the first one that isn't:
    // after part 3, with 1 and 2 done, that is 4. When all are engraved the choice stays.
    this.select([this.pos, ...EquipPosList].find((pos) => !blessModel.isEngraved(pos)) ?? this.pos);
  }
  private showParts(): void {
    for (const pos of EquipPosList) this.cellOf(pos).show(pos);
  }

  private select(pos: number): void {
    const { imgSelect, costItem, _canUp } = this;
    const { x, y } = this.cellOf(pos);
    this.pos = pos;
    Object.assign(imgSelect, { x, y, visible: this.hasOpened && !_canUp });
    this.lblPart.text = _canUp ? lanTxt.blessComplete : equipModel.equipPosStr[pos];
    costItem.visible = !!this.step && (_canUp || !blessModel.isEngraved(pos));
    costItem.setData(this.step?.cost);
    this.updateProps();
    this.updateBtnStatus();
  }
  /** The row with the cost of what the button does. */
  private get step(): BlessingRow | undefined {
    // With part 3 chosen this is `cycle[3]`, and once all parts are engraved `cycle[9]`. At the
    // highest level that last row is undefined, which hides the cost and makes a tap do nothing.
    return this.cycle[this._canUp ? Cycle.nextLevel : this.pos];
  }

  private updateProps(): void {
    const { pos } = this;
    // A single part is compared with its own row one level lower: at blessing level 5, part 3 goes
    // from its row of level 4 to that of level 5. Once all are engraved, the totals are compared
    // instead.
    const now = this._canUp
      ? blessModel.getProps()
      : propsOf([blessModel.getBlessLvcfgByLv(blessModel.curLv - 1)[pos]]);
    const next = this._canUp ? blessModel.getNextProps() : this.cycle[pos]?.prop;
    this.lstProp.setDataArr(PropUtil.getPropVos(now, next));
  }

  private updateBtnStatus(): void {
    const { btnBless, pos, _canUp } = this;
    this.maxView.visible = _canUp && blessModel.curLv >= blessModel.maxLv;
    btnBless.visible = this.hasOpened && !this.maxView.visible;
    if (_canUp) btnBless.label = lanTxt.k_28;
    else btnBless.label = blessModel.isEngraved(pos) ? lanTxt.k_1805 : lanTxt.k_29;
    // The button's meaning changes with the selection, so its red point is bound anew each time:
    // to the chosen part, or without a part to the rise.
    this.bindRedCtrl(BLESSING_RED, { ctrl: btnBless, eff: true }, _canUp ? undefined : pos);
  }

  private updateSkill(): void {
    const { icon, txtSkillName, lvlGrp, txtLvl } = this.skillGrid;
    const { skillId, skillLv } = blessModel.getSkillInfo();
    icon.source = ResNameUtil.getSkilIcon(skillId);
    icon.filters = skillLv ? null : ColorUtil.FILTER_GRAY;
    // Before the skill is active its level is 0, so the name is taken from the row of level 1.
    txtSkillName.text = passiveRow(skillId, skillLv || 1)?.name ?? '';
    lvlGrp.visible = true;
    txtLvl.textColor = skillLv ? ColorUtil.GREEN : INACTIVE;
    txtLvl.textFlow = skillLv
      ? fill(lanTxt.k_81, skillLv)
      : fill(lanTxt.blessSkillAt, blessModel.getBlessSkillActLvl().actLv);
  }
  private showSkillTip(): void {
    openNamed('RoleSkillTipsView', { params: [blessModel.getSkillInfo().skillId, SKILL_TIP] });
  }

  // ---- what the player does ----

  /** Until the answer the page still shows the part that was just engraved: another tap would ask for it again. */
  private get isBusy(): boolean {
    // The flag covers the animation, the two waiting checks the time until the server's answer.
    return this.isPlaying || isWaiting('c_9514') || isWaiting('c_1129');
  }
  private clkBless(): void {
    const { step, pos } = this;
    if (!step || !ComUtil.checkItemIsEnough(step.cost) || this.isBusy) return;
    if (this._canUp) this.breakThrough();
    else if (blessModel.isEngraved(pos)) ui.showMsg(equipModel.equipPosStr[pos] + lanTxt.k_1805);
    else this.engrave(pos);
  }

  private breakThrough(): void {
    this.isPlaying = true;
    MovieClip.playViewMc({ contianer: this.boxRing, playTp: Effect.brokenThrough });
    loopMgr.once(this.animationEnded, this, BREAK_MS);
    request(9515).c_1129();
    // Returns the choice to the first part, so that `updateView` starts there when the new level
    // arrives. Until then `_canUp` still holds and the page shows the finished level.
    this.select(1);
  }
  /** Sparks fly to the part, and the server is asked when they arrive. */
  private engrave(pos: number): void {
    const sparks = { url: 'expdian_png', layer: ui.tipLayer };
    this.isPlaying = true;
    FlyEffect.play(
      sparks,
      middleOf(this.btnBless),
      middleOf(this.cellOf(pos)),
      8,
      10,
      10,
      100,
      160,
      undefined,
      null,
      1,
      SPARKS_MS - 100,
    );
    // The part travels with the timer as the argument of `animationEnded`; the timer of the
    // breakthrough passes none, so no engraving is requested there.
    loopMgr.once(this.animationEnded, this, SPARKS_MS, true, pos);
  }
  /** The button works again, also when the server refuses. */
  private animationEnded(engravedPos?: number): void {
    // The flag is dropped before the request is sent; from then on `isWaiting` keeps taps out. The
    // clip plays only if the request call returns a truthy result.
    this.isPlaying = false;
    if (engravedPos && request(9515).c_9514(engravedPos))
      MovieClip.playViewMc({ contianer: this.cellOf(engravedPos), playTp: Effect.engraved });
  }

  // ---- entrance ----

  private playOpenView(): void {
    const { imgBg0, imgBg1, imgBg2 } = this;
    const shown = { scale: 1, alpha: 1 };
    // Stops the tweens of an earlier entrance. It has to run before the new ones are created, as
    // it would remove those too.
    this.destroy();
    for (const part of [imgBg0, imgBg1, imgBg2]) Object.assign(part, { scale: 0, alpha: 0 });
    for (const cell of this.boxParts.children) cell.alpha = 0;
    Tween.get(imgBg0)
      .to({ ...shown, scale: 1.06 }, 180, 'quadOut')
      .to({ scale: 0.96 }, 60)
      .to(shown, 60);
    Tween.get(imgBg1).to(shown, 240, 'quadIn').to({ scale: 0.95 }, 60).to(shown, 60);
    Tween.get(imgBg2).to(shown, 300, 'quadOut').call(this.bringParts, this);
  }
  private bringParts(): void {
    // The cells fade in one after another: the one at index 7 starts after 210 ms and is fully
    // visible at 330 ms.
    this.boxParts.children.forEach((cell, i) =>
      Tween.get(cell)
        .wait(30 * i)
        .to({ alpha: 1 }, 120),
    );
    // Set before `select`, which shows the frame and the button only when it is true.
    this.hasOpened = true;
    this.select(this.pos);
  }
}

linkModel.register(Module.blessing, { openView: BlessingView });
