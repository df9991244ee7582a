/*
 * Lets the player refine one part at a time. The selected part decides which of three boxes is
 * open: raising the stage, judging a pending roll, or rolling anew. Taps only send requests; the
 * view changes when refineModel, the equipment or the items report a change. A refine event can
 * also name an effect, which is played before the redraw because it uses what the last draw left
 * behind.
 */
import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { fill, lanTxt, loopMgr, MovieClip, observer, request, StringUtil } from '#pub';
import type { RoleEquipItemView } from '#common/cells/RoleEquipItemView';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { FlyEffect } from '#core/effect/FlyEffect';
import { EQUIP_CHANGED, ITEMS_CHANGED } from '#core/events';
import type { KVData } from '#core/items/costs';
import { EquipPosList } from '#core/items/EquipModel';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { middleOf, type Pos } from './cells.ts';
import { playEntrance, stopEntrance } from './refineEntrance.ts';
import { REFINE_CHANGED, REFINE_RED, refineModel, RefineShow } from './RefineModel.ts';

const RINGS = [0, 1, 2] as const;
/**
 * One angle for each ring, by the same index as RINGS.
 */
const LIGHT_ANGLES = [0, 30, 330];
const BURST_MS = 150;
const RISEN = 2;
const Colour = { gain: '#6eb84a', loss: '#ff0c0c' };

const arrowOf = (change: number): string => (change > 0 ? 'js_icn_jt_png' : 'js_icn_xxjt_png');
const spaced = (name: string): string => StringUtil.getNameStr(name, '\t\t\t\t');

/** Rolls changes for the attributes of one part, which the player keeps or discards. */
export class RefineEquipView extends View('RefineEquipSkin') {
  private _selectPos = 1;
  /** The rolled changes that were shown last, by ring. */
  private _oldAddProps: number[] = [];

  override onOpen(): void {
    const { boxRed } = this;
    // The event can carry which effect to show and which part has changed. Without a part, the
    // change counts as one of the selected part.
    observer.on(REFINE_CHANGED, this.updateSelectRed, this);
    // The wrapper drops whatever the event carries, which updateView would otherwise take for an
    // effect.
    observer.on(EQUIP_CHANGED, () => this.updateView(), this);
    observer.on(ITEMS_CHANGED, this.updateRefineView, this);
    this.btnOne.clk(() => this.startRefine(1), this);
    this.btnTen.clk(() => this.startRefine(10), this);
    // The last argument is the decision: 0 discards the roll and 1 keeps it.
    this.btnCancle.clk(() => request(9501).c_9504(this._selectPos, 0), this);
    this.btnSure.clk(() => request(9501).c_9504(this._selectPos, 1), this);
    this.btnSatge.clk(this.raiseStage, this);
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [Module.refine] }), this);
    boxRed.selected = refineModel.getShowRed();
    boxRed.on(Ev.CHANGE, () => refineModel.setShowRed(boxRed.selected), this);
    for (const pos of EquipPosList) {
      this.cellOf(pos).clk(() => this.select(pos), this);
      this.bindRedCtrl(REFINE_RED, this.cellOf(pos), pos);
    }
    this._selectPos = 1;
    this.updateSelectRed();
    playEntrance(this);
  }
  override destroy(): void {
    stopEntrance(this);
  }

  private cellOf(pos: number): RoleEquipItemView {
    // The cells of the skin are numbered from 1 in the order of EquipPosList, so the third part in
    // the list is equip3, whatever its own number.
    return this[`equip${(EquipPosList.indexOf(pos) + 1) as Pos}`];
  }

  // ---- what is shown ----

  /** Selects the next part with a red dot, unless the selected one still has one or another part has changed. */
  private updateSelectRed(show?: number, changed = this._selectPos): void {
    const { _selectPos } = this;
    // A change of another part redraws without an effect, since the effects belong to the selected
    // part, and leaves the selection alone.
    if (changed !== _selectPos) return this.updateView();
    // The selected part is tried first. If it has no dot and the second and fifth parts of the
    // list have one, the second is selected; if none has, the selection stays.
    this._selectPos =
      [_selectPos, ...EquipPosList].find((pos) => refineModel.updateRefineRed(pos)) ?? _selectPos;
    this.updateView(show);
  }

  private updateView(show?: number): void {
    if (show === RefineShow.burst) this.playBurst();
    // This has to come before select, which may draw another pending roll and overwrite the
    // remembered changes that decide which rings send sparks.
    if (show === RefineShow.kept) this.flyKept();
    for (const pos of EquipPosList) this.cellOf(pos).setRefineEquip(pos);
    this.select(this._selectPos);
  }

  /**
   * Redraws everything that depends on the selection, so it also serves as the refresh when the
   * part stays the same.
   */
  private select(pos: number): void {
    this._selectPos = pos;
    for (const one of EquipPosList) this.cellOf(one).imgSelect.visible = one === pos;
    this.curEquip.setRefineEquip(pos);
    this.updateBottomView();
    this.updatePropExpView();
    this.combatView.setCombat(refineModel.getRefineSumCombat());
  }

  private updatePropExpView(): void {
    const pos = this._selectPos;
    const attributes = refineModel.getAttributes(pos);
    const sums = refineModel.getRefinePropsByPos(pos);
    this.fntCombat.text = `${refineModel.getRefineInfoByPos(pos).stage}j`;
    for (const i of RINGS) {
      // A ring stands for the same index in both lists. A part with fewer than three attributes
      // hides the remaining rings and empties their sums.
      const [attribute, sum] = [attributes[i], sums[i]];
      this[`propItem${i}`].visible = !!attribute;
      if (attribute) this[`propItem${i}`].setRefinePos(attribute);
      this[`lblSumProp${i}`].textFlow = sum ? fill(lanTxt.k_1485, spaced(sum.name), sum.valueStr) : '';
    }
  }

  private updateBottomView(): void {
    const pos = this._selectPos;
    const isFull = refineModel.checkRefineIsSatge(pos);
    // A full stage goes before a pending roll, so exactly one of the three boxes is visible.
    const hasRoll = !isFull && !!refineModel.getRefineInfoByPos(pos).randAddition?.length;
    this.boxStage.visible = this.btnSatge.showEffect = isFull;
    this.boxProp.visible = hasRoll;
    this.boxRefine.visible = !isFull && !hasRoll;
    if (isFull) this.costStage.setData(refineModel.getStageCost(pos));
    else if (hasRoll) this.updatePropView();
    else this.updateRefineView();
  }

  /**
   * Also runs on each change of items, to keep both costs and the glow of the buttons in step with
   * the store, even while the box is hidden.
   */
  private updateRefineView(): void {
    for (const [times, button, line] of [
      [1, this.btnOne, this.costOne],
      [10, this.btnTen, this.costTen],
    ] as const) {
      const cost = refineModel.getRollCost(this._selectPos, times);
      line.setData(cost);
      button.showEffect = ComUtil.checkItemIsEnough(cost, false);
    }
  }

  /** Shows the rolled changes, as far as the caps let them count. */
  private updatePropView(): void {
    const pos = this._selectPos;
    const attributes = refineModel.getAttributes(pos);
    const rolled = refineModel.getRefineInfoByPos(pos).randAddition ?? [];
    const changes: KVData<string, number>[] = [];
    // Each roll is to be read before it is kept or discarded.
    this.btnCancle.aim = this.btnSure.aim = rolled.map(({ value }) => value).join();
    // Ordered by ring and not as the roll arrived, with 0 for an attribute that the roll left out.
    // The full roll is remembered, before any cap.
    this._oldAddProps = attributes.map(({ key }) => rolled.find((one) => one.key === key)?.value ?? 0);
    for (const i of RINGS) {
      const [label, arrow, attribute] = [this[`lblProp${i}`], this[`imgProp${i}`], attributes[i]];
      label.visible = arrow.visible = !!attribute;
      if (!attribute) continue;
      const roll = this._oldAddProps[i]!;
      // With a cap of 100 and 90 kept, a roll of 30 shows as 10, while a roll of -20 stays -20. At
      // the cap a gain shows as 0 and its arrow is hidden.
      const value = Math.min(roll, attribute.cap - attribute.kept);
      label.textFlow = fill(roll > 0 ? lanTxt.k_1479 : lanTxt.k_1480, spaced(attribute.name), value);
      arrow.source = arrowOf(roll);
      arrow.visible = value !== 0;
      changes.push({ key: attribute.key, value });
    }
    // The combat power counts the capped changes, so it matches the values shown above.
    const combat = PropUtil.getCombat(changes);
    this.lblAddProp.textFlow =
      combat > 0 ? fill(lanTxt.k_1489, Colour.gain, `+${combat}`) : fill(lanTxt.k_1489, Colour.loss, combat);
    this.imgAddProp.source = arrowOf(combat);
  }

  // ---- what the player does ----

  private startRefine(times: number): void {
    const pos = this._selectPos;
    if (ComUtil.checkItemIsEnough(refineModel.getRollCost(pos, times))) request(9501).c_9502(pos, times);
  }
  private raiseStage(): void {
    const pos = this._selectPos;
    if (ComUtil.checkItemIsEnough(refineModel.getStageCost(pos))) request(9501).c_9506(pos);
  }

  // ---- effects ----

  private playBurst(): void {
    for (const i of RINGS)
      MovieClip.playViewMc({
        contianer: this[`propItem${i}`],
        playTp: 'formation_liuguang',
        rotation: LIGHT_ANGLES[i],
        pos: this[`propItem${i}`].boxMc,
      });
    // The selected part is looked up when the delay ends, so the burst plays on whichever part is
    // selected then.
    loopMgr.once(this.burstOnPart, this, BURST_MS);
    MovieClip.playViewMc({ contianer: this, playTp: RISEN, mcCount: 2 });
  }
  private burstOnPart(): void {
    MovieClip.playViewMc({ contianer: this.cellOf(this._selectPos), playTp: 'formation_baodian' });
  }

  private flyKept(): void {
    const sparks = { url: 'expdian_png', layer: ui.tipLayer };
    // Only rings whose remembered roll was a gain send sparks, from the label of the change to the
    // attribute it joins.
    for (const i of RINGS.filter((one) => (this._oldAddProps[one] ?? 0) > 0)) {
      const [from, to] = [middleOf(this[`lblProp${i}`]), middleOf(this[`propItem${i}`])];
      FlyEffect.play(sparks, from, to, 15, 10, 10, 250, undefined, undefined, null, 1, 200);
    }
  }
}

linkModel.register(Module.refine, { openView: RefineEquipView });
