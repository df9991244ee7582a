/*
 * Shows the eight scripture slots in a ring with the details of the selected book, and lets the
 * player learn, raise or remove books. The contents come from scripturesModel; the view keeps just
 * the number of the selected slot. Changes of books or peerage redraw everything through showAll,
 * while items and currency touch only the selected part. Tapping an open slot without a book
 * offers the books that no slot has learned yet. Raising and removing send requests, and the page
 * is redrawn when the events arrive.
 */
import { Module } from '#core/jumps/modules';
import { Tween } from '#engine';
import { fill, lanTxt, MovieClip, observer, purchase, request } from '#pub';
import type { LearnedScripture } from '#protocol/scripture';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { COMBAT_CHANGED, CURRENCY_CHANGED, ITEMS_CHANGED } from '#core/events';
import { firstCost } from '#core/items/costs';
import { linkModel } from '#core/jumps/LinkModel';
import { common, config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { SkillFamily } from '#module/goddessTips/goddessTipsAsks';
import { PEERAGE_CHANGED } from '#module/nobility/events';
import { descOf, type ScripturesItemView } from './books.ts';
import { SCRIPTURES_CHANGED } from './events.ts';
import { ScripturesComposeView } from './ScripturesComposeView.ts';
import { ScripturesInfoView } from './ScripturesInfoView.ts';
import { ScripturesLearnView } from './ScripturesLearnView.ts';
import { type ScriptureSlot, scripturesModel } from './ScripturesModel.ts';
import { bookRow, colourOf, SCRIPTURE_RED, skillOfBook } from './tables.ts';

const REMOVAL_FEE = 301;
const DOT = { top: 10, right: 30 };
/** The x of each slot in the ring, from the first slot on. */
const PLACES = [352, 432, 455, 425, 311, 180, 86, 70];
/** The x from which the slots fly in. Slots from `firstFromLeft` on come from the left. */
const START = { left: -130, right: 640, firstFromLeft: 6 };
/** The x of the remove button: beside the button that raises the book, or alone. */
const REMOVE_X = { beside: 376, alone: 228 };
const LEVEL_UP_EFFECT = 1;

/** The number of books that the player gets back for a removed one: all that its levels have cost. */
function refundOf({ itemId, level }: LearnedScripture): number {
  // Index i asks for the cost of level i + 1, so the first level counts too. If levels 1 to 3 cost
  // 1, 2 and 4 copies, a book of level 3 gives back 7. A level without a cost adds 0.
  const counts = Array.from(
    { length: level },
    (_, i) => firstCost(skillOfBook(itemId, i + 1)?.cost)?.value ?? 0,
  );
  return counts.reduce((sum, count) => sum + count, 0);
}

/** The eight slots in a ring, and below them the book that is selected. */
export class ScripturesView extends View('ScripturesSkin') {
  private selectedSlot = 1;

  override onOpen(): void {
    this.selectedSlot = 1;
    observer.on(SCRIPTURES_CHANGED, this.showAll, this);
    observer.on(PEERAGE_CHANGED, this.showAll, this);
    observer.on(COMBAT_CHANGED, this.showCombat, this);
    // What the player owns decides whether the selected book can be raised or replaced, so the
    // ring itself need not be redrawn.
    for (const event of [ITEMS_CHANGED, CURRENCY_CHANGED]) observer.on(event, this.showSelected, this);
    this.cells.forEach((ctrl, i) => {
      ctrl.clk(() => this.select(i + 1), this);
      this.bindRedCtrl(SCRIPTURE_RED, { ctrl, pos: DOT }, i + 1);
    });
    this.btnCodex.label = lanTxt.k_92;
    this.btnCodex.clk(() => ui.popup(ScripturesInfoView), this);
    this.btnCompose.label = lanTxt.k_21;
    this.btnCompose.clk(() => ui.popup(ScripturesComposeView), this);
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [Module.scripture] }), this);
    this.lblInfo.clk(this.showSkillTip, this);
    this.btnUp.clk(this.raise, this);
    this.btnRemove.clk(() => void this.remove(), this);
    this.flyIn();
    this.showAll();
  }
  /**
   * Stops the animations of the panel and the cells. flyIn calls this as well, so that old tweens
   * don't compete with the new ones over the same properties.
   */
  override destroy(): void {
    for (const part of [this.imgPan, ...this.cells]) Tween.removeTweens(part);
  }

  private get cells(): ScripturesItemView[] {
    return PLACES.map((_, i) => this.part<ScripturesItemView>('item', i + 1));
  }
  /** The selected slot; undefined while even the first one is locked. */
  private get slot(): ScriptureSlot | undefined {
    // A locked slot counts as none, although its number stays selected. That happens at the start
    // if slot 1 is locked, and later if the rank sinks while the slot is empty.
    const slot = scripturesModel.scriptures[this.selectedSlot];
    return slot?.isAct ? slot : undefined;
  }

  // ---- what it shows ----

  private flyIn(): void {
    this.destroy();
    this.imgPan.alpha = 0;
    Tween.get(this.imgPan).to({ alpha: 1 }, 500);
    this.cells.forEach((cell, i) => {
      // Slot 1 starts at 640 on the right and passes 496 on its way to 352. Slot 6 starts at -130
      // on the left and passes 25 on its way to 180.
      const [from, x] = [i + 1 >= START.firstFromLeft ? START.left : START.right, PLACES[i]!];
      // The start position is set before the wait, so a cell stays out of sight until its turn.
      // The last slot waits 0 and the first one 420, which makes the ring fill from the end.
      Tween.get(Object.assign(cell, { x: from, alpha: 0 }))
        .wait(60 * (PLACES.length - 1 - i))
        .to({ x: (from + x) / 2 }, 150)
        .to({ x, alpha: 0.5 }, 150)
        .to({ alpha: 1 }, 50);
    });
  }

  private showAll(): void {
    for (const slot of Object.values(scripturesModel.scriptures))
      this.cells[slot.index - 1]?.setScriptureInfo(slot);
    this.showCombat();
    this.showSelected();
  }
  private showCombat(): void {
    this.combatView.setCombat(scripturesModel.getScripturesCombat());
  }

  private showSelected(): void {
    const { slot, btnUp, btnRemove } = this;
    const info = slot?.info;
    // With no open slot selected the index is undefined, matches no cell, and the frames are all
    // hidden.
    this.cells.forEach((cell, i) => (cell.imgSelect.visible = i + 1 === slot?.index));
    this.boxInfo.visible = !!info;
    this.boxEmpty.visible = !info;
    // An open slot without a book and a locked slot get different titles, but share the same hint
    // below.
    if (!info) {
      this.lblName.text = slot ? lanTxt.k_403 : lanTxt.k_398;
      this.lblEmpty.text = lanTxt.k_2187;
      return;
    }
    const { index, itemId, level } = info;
    // There is no row after the last level. Then the cost and the raise button disappear, the text
    // for the highest level shows, and the remove button moves from 376 to 228.
    const next = skillOfBook(itemId, level + 1);
    this.lblName.textFlow = fill(lanTxt.k_402, colourOf(itemId), bookRow(itemId)?.name ?? '', level);
    this.lblDesc.textFlow = descOf(itemId, level);
    this.costItem.visible = btnUp.visible = !!next;
    this.costItem.setData(next?.cost);
    this.lblMax.text = next ? '' : lanTxt.k_12;
    btnUp.showEffect = scripturesModel.canRaise(info);
    // Highlights removal when the bag has a better book that no slot has learned, because the slot
    // must be emptied before that book can go in.
    btnRemove.showEffect = scripturesModel.checkHighEquipByPos(index);
    btnRemove.x = next ? REMOVE_X.beside : REMOVE_X.alone;
  }

  // ---- what the player does ----

  private select(index: number): void {
    const slot = scripturesModel.scriptures[index];
    if (!slot) return;
    // Tells which rank unlocks the slot and keeps the previous selection.
    if (!slot.isAct) return ui.showMsg(lanTxt.k_399, [slot.lockStr]);
    this.selectedSlot = index;
    this.showSelected();
    // A slot with a book is merely selected. What follows is for an empty slot: choose a book, or
    // hear that there is none to learn.
    if (slot.info) return;
    const books = scripturesModel.getCanLearnScriptures();
    if (books.length) ui.popup(ScripturesLearnView, { params: [index, books] });
    else ui.showMsg(lanTxt.k_13);
  }

  /** The book of the selected slot; without one the player is told why. */
  private selectedBook(): LearnedScripture | undefined {
    const { slot } = this;
    if (!slot?.info) ui.showMsg(slot ? lanTxt.k_401 : lanTxt.k_400);
    return slot?.info;
  }

  private showSkillTip(): void {
    const book = this.selectedBook();
    if (!book) return;
    openNamed('GodDessSkillTipView', {
      params: [{ type: SkillFamily.scripture, skillId: book.itemId, level: book.level }],
    });
  }

  private raise(): void {
    const book = this.selectedBook();
    // Undefined both without a book, when selectedBook has already told the player why, and at the
    // highest level.
    const next = book && skillOfBook(book.itemId, book.level + 1);
    // Raising is the same request as learning: the same book is sent to its slot again. The checks
    // run from left to right, so nothing is sent without a next level or enough copies, and the
    // effect plays only if the request succeeded.
    if (!next || !ComUtil.checkItemIsEnough(next.cost) || !purchase(1743).c_1706(book.index, book.itemId))
      return;
    MovieClip.playViewMc({ contianer: this.boxMc, playTp: LEVEL_UP_EFFECT, mcCount: 2 });
  }

  private async remove(): Promise<void> {
    const book = this.selectedBook();
    if (!book) return;
    // Slot and book are read before the question is asked. The answer then applies to the slot
    // that the question was about, even if the selection has changed meanwhile.
    const { index, itemId } = book;
    const fee = firstCost(common(REMOVAL_FEE));
    const feeText = fee ? `${fee.value}${config.item.get(fee.key)?.name ?? ''}` : '';
    const refund = fill(lanTxt.k_40, colourOf(itemId), skillOfBook(itemId)?.name ?? '', refundOf(book));
    // The wording differs if a better book is waiting for the slot.
    const question = scripturesModel.checkHighEquipByPos(index) ? lanTxt.k_41 : lanTxt.k_1954;
    if (!(await ui.ask(fill(question, feeText, refund)))) return;
    // The fee is checked after the player agrees, so the question also comes up when the fee can't
    // be paid. A refusal returns above and sends nothing.
    if (ComUtil.checkItemIsEnough(fee)) request(1743).c_1707(index);
  }
}

// Runs on import, so that links to this module find the view to open.
linkModel.register(Module.scripture, { openView: ScripturesView });
