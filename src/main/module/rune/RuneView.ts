/*
 * Shows the nine rune slots with the details of the selected one, and leads to raising, replacing,
 * resolving and composing runes. The contents come from runeModel, while the view itself remembers
 * just the number of the selected slot. Changes of runes, slots or the core enter at showAll,
 * which goes on to showSelected and then showCost; a change of items enters at showCost alone. A
 * tap on an open slot moves the selection, and an empty slot leads straight on to the choice of a
 * rune. Raising does not refresh the texts itself, since the page follows the events.
 */
import { Module } from '#core/jumps/modules';
import { ColorUtil, fill, lanTxt, observer, purchase } from '#pub';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { parseGradients } from '#common/controls/tabs/labelStyle';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { ITEMS_CHANGED, WORN_RUNES_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { ComUtil } from '#core/util/ComUtil';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { REACH_RED } from '#module/reachGift/ReachModel';
import { BAG_RUNES_CHANGED, RUNE_CORE_CHANGED, RUNE_SLOTS_CHANGED, RUNE_SOURCES_CHANGED } from './events.ts';
import { ReplaceView } from './ReplaceView.ts';
import { RuneDisc } from './RuneDisc.ts';
import type { RuneItemView } from './RuneItemView.ts';
import { isWorn, runeModel, type RuneSlot } from './RuneModel.ts';
import { RuneResolveView } from './RuneResolveView.ts';
import { RuneResonanceView } from './RuneResonanceView.ts';
import { runeStarModel } from './RuneStarModel.ts';
import { RuneRed, SLOTS } from './tables.ts';

const REACH_GIFTS = 2;
const DOT = { top: 7, right: 24 };
/** Position of the selection frame, relative to the selected slot. */
const FRAME = { x: -2, y: -14 };

/** The nine slots around the core, and below them the rune that is selected. */
export class RuneView extends View('RuneSkin') {
  private readonly disc: RuneDisc = new RuneDisc(this);
  /** The selected slot; 0 for none. */
  private pos = 0;

  override onCreate(): void {
    this.lblStarName.gradients = parseGradients('0,#ffffff;0.5,#fff9e3;1,#c0a175');
  }

  override onOpen(): void {
    const { btnReach, cells } = this;
    // Forgets the selection of an earlier opening, so that showAll picks the first worn rune
    // again.
    this.pos = 0;
    for (const event of [BAG_RUNES_CHANGED, WORN_RUNES_CHANGED, RUNE_SLOTS_CHANGED, RUNE_CORE_CHANGED]) {
      observer.on(event, this.showAll, this);
    }
    // Items affect what can be paid, so the cells and the attributes need no refresh here.
    observer.on(ITEMS_CHANGED, this.showCost, this);
    observer.on(RUNE_SOURCES_CHANGED, this.showComposing, this);
    for (const ctrl of cells) {
      // The tag of a cell serves as its slot number: here, for the red dot, and as the key into
      // myRunes in showAll.
      ctrl.clk(() => this.select(ctrl.tag), this);
      this.bindRedCtrl(RuneRed.slot, { ctrl, pos: DOT }, ctrl.tag);
    }
    this.btnUp.clk(this.raise, this);
    this.btnReplace.clk(this.replace, this);
    this.btnResonance.label = lanTxt.k_2664;
    this.btnResonance.clk(() => ui.popup(RuneResonanceView), this);
    this.btnResolve.label = lanTxt.k_2665;
    this.btnResolve.clk(() => ui.popup(RuneResolveView), this);
    this.btnHc.label = lanTxt.k_2666;
    this.btnHc.clk(() => linkModel.doLinkTo(Module.runeCompose), this);
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [Module.rune] }), this);
    btnReach.clk(() => openNamed('ReachGiftView', { params: [REACH_GIFTS] }), this);
    this.bindRedCtrl(REACH_RED, btnReach, REACH_GIFTS);
    this.imgStar1.clk(() => linkModel.doLinkTo(Module.runeCore), this);
    this.bindRedCtrl(RuneRed.core, this.boxMc1);
    this.lblStarName.visible = runeStarModel.isOpen;
    this.showAll();
    this.showComposing();
    this.disc.open(cells);
  }
  override destroy(): void {
    this.disc.stop();
  }

  /**
   * Follows the order of SLOTS, so the cell of slot n is at index n - 1.
   */
  private get cells(): RuneItemView[] {
    return SLOTS.map((pos) => this.part<RuneItemView>('rune', pos));
  }
  private get slot(): RuneSlot | undefined {
    return runeModel.myRunes[this.pos];
  }

  // ---- what it shows ----

  private showAll(): void {
    for (const cell of this.cells) cell.setData(runeModel.myRunes[cell.tag]!);
    // Keeps a selection that exists. With none, the first worn rune is taken, and if nothing is
    // worn the position stays 0.
    this.pos ||= runeModel.worn[0]?.pos ?? 0;
    this.combatView.setCombat(runeModel.runeTotalPower);
    this.showSelected();
  }

  private showSelected(): void {
    const { slot, imgSelect } = this;
    // Position 0 reads index -1, which yields undefined and hides the frame.
    const cell = this.cells[this.pos - 1];
    imgSelect.visible = !!cell;
    // A cell at x 100, y 200 puts the frame at 98, 186.
    if (cell) Object.assign(imgSelect, { x: cell.x + FRAME.x, y: cell.y + FRAME.y });
    this.boxInfo.visible = isWorn(slot);
    this.boxEmpty.visible = !isWorn(slot);
    if (isWorn(slot)) {
      const { runeCfg, runeLv } = slot;
      this.lblName.textFlow = fill(lanTxt.k_394, ColorUtil.COLOR_STR[runeCfg.quality], runeCfg.name, runeLv);
      this.lstProps.setDataArr(runeModel.getRunePropsByPos(runeCfg, runeLv, true, true));
    }
    this.showCost();
  }

  private showCost(): void {
    const { slot, btnUp } = this;
    // Undefined in two cases: no rune is worn in the slot, or the rune has no further level to pay
    // for. Both hide the cost and change the label of the button.
    const cost = isWorn(slot) ? runeModel.costOf(slot) : undefined;
    this.costItem.visible = !!cost;
    this.costItem.setData(cost);
    btnUp.label = cost ? lanTxt.k_23 : lanTxt.k_78;
    btnUp.showEffect = runeModel.canRaise(slot);
    this.btnReplace.showEffect = runeModel.checkHighRuneEquip(this.pos);
  }

  private showComposing(): void {
    this.btnHc.visible = ModuleOpenUtil.checkNeedisPreview(Module.runeCompose);
  }

  // ---- what the player does ----

  private select(pos: number): void {
    // A slot that is closed leaves the current selection as it is.
    if (!runeModel.myRunes[pos]?.isOpen) return;
    this.pos = pos;
    this.showSelected();
    // The slot getter reads the new position here, so pos must be set before this test.
    if (!isWorn(this.slot)) this.replace();
  }
  private replace(): void {
    ui.popup(ReplaceView, { params: [this.pos] });
  }
  private raise(): void {
    const { slot } = this;
    if (!isWorn(slot)) return;
    const cost = runeModel.costOf(slot);
    // The order matters: the cost is checked before the request goes out, and the disc celebrates
    // only if c_2007 reports success. Without a cost the rune is at its limit, and the player gets
    // a message instead.
    if (!cost) ui.showMsg(lanTxt.k_12);
    else if (ComUtil.checkItemIsEnough(cost) && purchase(2025).c_2007(slot.pos)) this.disc.celebrate();
  }
}

linkModel.register(Module.rune, { openView: RuneView });
