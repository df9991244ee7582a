/*
 * Shows one god book at a time and turns taps into requests. `showBook` is the way to every book
 * on screen: it sets `bookId`, redraws the page and starts the entrance. The upgrade buttons draw
 * nothing themselves; the page reads the model again when the events of the book, its skills or
 * the bag arrive. The small items are drawn apart from the rest, so that their counts can wait for
 * the pictures flying to them.
 */
import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { MovieClip, observer, purchase, request } from '#pub';
import { ARROW_DOTS } from '#common/controls/arrowDots';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { ITEMS_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { ComUtil } from '#core/util/ComUtil';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { REACH_RED } from '#module/reachGift/ReachModel';
import { BookEntrance } from './BookEntrance.ts';
import { BookFlights } from './BookFlights.ts';
import { type GodBookSmallItemView, smallIconOf } from './bookParts.ts';
import { BOOK_CHANGED, BOOK_SKILL_CHANGED, BOOK_STAGE_ROSE } from './events.ts';
import type { GodBookBigItemView } from './GodBookBigItemView.ts';
import { godBookModel } from './GodBookModel.ts';
import { godBookSecretModel } from './GodBookSecretModel.ts';
import { BookRed } from './tables.ts';

/** The kind of reach gifts that belongs to the god books. */
const REACH_GIFTS = 1;
/** The number of upgrades that the second button makes at once. */
const MANY = 10;
const STAGE_EFFECT = 'us_up1';

/** One god book at a time: its stage with the small items to fill, its skills and its attributes. */
export class GodBookView extends View('GodBookSkin') {
  /**
   * Stays 0 until `onOpen` has picked a book. Requests, redraws and the checks of late events all
   * go by it.
   */
  private bookId = 0;
  private readonly entrance = new BookEntrance();
  private readonly flights: BookFlights = new BookFlights(this.imgIconTo);

  /**
   * The button handlers read `bookId` at the tap, so they are bound once and follow the page from
   * book to book.
   */
  override onOpen(): void {
    const { btnReach, hideRed } = this;
    btnReach.clk(() => openNamed('ReachGiftView', { params: [REACH_GIFTS] }), this);
    this.bindRedCtrl(REACH_RED, btnReach, REACH_GIFTS);
    // No cost is checked here, unlike for the other two buttons: `showButtons` shows this one only
    // while `canAdv` holds.
    this.btnUp.clk(() => request(6303).c_6307(this.bookId), this);
    this.btnOne.clk(() => this.upgrade(1), this);
    this.btnTen.clk(() => this.upgrade(MANY), this);
    this.btnLeft.clk(() => this.showBook(this.bookId - 1), this);
    this.btnRight.clk(() => this.showBook(this.bookId + 1), this);
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [Module.godBook] }), this);
    // Set before the listener is added, so that taking over the model's state isn't handled as a
    // change by the player.
    hideRed.selected = godBookModel.hideRed;
    hideRed.on(Ev.CHANGE, () => (godBookModel.hideRed = hideRed.selected), this);
    observer.on(BOOK_CHANGED, this.bookChanged, this);
    observer.on(BOOK_STAGE_ROSE, this.onStageUp, this);
    observer.on(BOOK_SKILL_CHANGED, this.updatePower, this);
    observer.on(ITEMS_CHANGED, this.showButtons, this);
    this.showBook(godBookModel.getCanBookId() ?? 1);
    godBookSecretModel.askForCount();
  }
  /**
   * A flight that arrived after closing would still call `updateSmallView` on this page.
   */
  override destroy(): void {
    this.entrance.stop();
    this.flights.stop();
  }

  private get skills(): GodBookBigItemView[] {
    return [this.bigView1, this.bigView2, this.bigView3, this.bigView4];
  }
  /**
   * The position in this array is the index that `BOOK_CHANGED` carries and `smallIconOf` takes.
   */
  private get smalls(): GodBookSmallItemView[] {
    return [this.smallView0, this.smallView1, this.smallView2, this.smallView3];
  }

  // ---- changes ----

  private showBook(bookId: number): void {
    // The order matters: the drawing reads `bookId`, running flights are aimed at the items of the
    // previous book, and the entrance picks the cells that the two updates have made visible.
    this.bookId = bookId;
    this.flights.stop();
    this.updateView();
    this.updateSmallView();
    this.playEff();
  }

  /** A picture flies into each small item that was filled; the new count shows when it arrives. */
  private bookChanged(bookId: number, filled: readonly number[]): void {
    // Comes before the check of the id because the arrows depend on other books, too, such as
    // whether the next one is open.
    this.updateView();
    if (bookId !== this.bookId) return;
    // While the entrance is running, or when nothing was filled, the counts are drawn at once
    // without a flight.
    if (this.entrance.tweening || !filled.length) return this.updateSmallView();
    // One request can fill the same item several times, but one picture per item is enough: [0, 2,
    // 0] sends pictures to 0 and 2.
    for (const index of new Set(filled)) {
      const target = this.smalls[index];
      if (target) this.flights.fly(smallIconOf(bookId, index), target, () => this.updateSmallView());
    }
  }

  private onStageUp(bookId: number): void {
    // A late answer may be about the book that was shown before.
    if (bookId !== this.bookId) return;
    MovieClip.playViewMc({ contianer: this.grpIcon, playTp: STAGE_EFFECT });
    // The book stays the same, so its entrance isn't played in full. The new stage itself is drawn
    // by `bookChanged`.
    this.playEff(false);
  }

  /**
   * Call it after the drawing: hidden cells are left out, and the rows of attributes are copied as
   * they are at that moment.
   */
  private playEff(full = true): void {
    const { imgIcon: book, grp_sxts: title, grpSkill, lstProps } = this;
    const skills = this.skills.filter(({ visible }) => visible);
    const smalls = this.smalls.filter(({ visible }) => visible);
    const props = [...lstProps.children];
    this.entrance.play({ book, skills, skillsFrom: grpSkill.height, smalls, title, props }, full);
  }

  /**
   * Sends nothing when the model gives no cost or the bag holds too little.
   */
  private upgrade(count: number): void {
    const cost = godBookModel.getCostByBookId(this.bookId, count);
    if (cost && ComUtil.checkItemIsEnough(cost)) purchase(6303).c_6306(this.bookId, count);
  }

  // ---- drawing ----

  private updateView(): void {
    const { bookId } = this;
    const stage = godBookModel.getShownStage(bookId);
    const skillIds = godBookModel.getSkillIds(bookId);
    // A complete book has no next stage to compare with. Otherwise a book at stage 3 lists the
    // attributes of stage 3 against those of stage 4.
    const next = godBookModel.getBigLev(bookId) ? null : godBookModel.getOneBookActProps(bookId, stage + 1);
    this.imgIcon.source = `mj_bg_icnd0${bookId}_png`;
    this.imgName.source = `${godBookModel.getOneCfgById(bookId)?.name}_png`;
    this.fntJie.text = String(stage);
    this.skills.forEach((cell, i) => {
      cell.visible = i < skillIds.length;
      if (cell.visible) cell.setBigItemInfo(bookId, skillIds[i]!);
    });
    this.lstProps.setDataArr(PropUtil.getPropVos(godBookModel.getOneBookActProps(bookId, stage), next));
    this.updatePower();
    this.showButtons();
    this.showArrows();
  }
  /**
   * Separate from `updateView` because claiming a skill level changes the power but not the stage.
   */
  private updatePower(): void {
    this.combatView.setCombat(godBookModel.getOneBookPower(this.bookId));
  }

  private updateSmallView(): void {
    const items = godBookModel.getSmallItems(this.bookId);
    this.smalls.forEach((cell, i) => {
      cell.visible = i < items.length;
      if (cell.visible) cell.setData(smallIconOf(this.bookId, i), items[i]!);
    });
  }

  /**
   * Leaves one of three states: the sign of a complete book, the button that advances a filled
   * stage, or the upgrade buttons with their costs. The first two must be decided before the loop,
   * which reads their visibility.
   */
  private showButtons(): void {
    const { bookId, btnUp, btnOne, btnTen, costOne, costTen, maxView } = this;
    maxView.visible = godBookModel.getBigLev(bookId);
    btnUp.visible = btnUp.showEffect = godBookModel.canAdv(bookId);
    for (const part of [btnOne, btnTen, costOne, costTen]) part.visible = !maxView.visible && !btnUp.visible;
    btnOne.showEffect = godBookModel.isUp(bookId, 1);
    btnTen.showEffect = godBookModel.isUp(bookId, MANY);
    costOne.setData(godBookModel.getCostByBookId(bookId));
    costTen.setData(godBookModel.getCostByBookId(bookId, MANY));
  }

  private showArrows(): void {
    const { bookId, btnLeft, btnRight } = this;
    btnLeft.visible = !!godBookModel.getOneCfgById(bookId - 1);
    btnRight.visible = !!godBookModel.getOneCfgById(bookId + 1) && godBookModel.getBookOpen(bookId + 1);
    // Bound again for each book, since the dots belong to the neighbours: on book 2 the left arrow
    // follows book 1 and the right one book 3.
    this.bindRedCtrl(BookRed.book, { ctrl: btnLeft, pos: ARROW_DOTS.left }, bookId - 1);
    this.bindRedCtrl(BookRed.book, { ctrl: btnRight, pos: ARROW_DOTS.right }, bookId + 1);
  }
}

linkModel.register(Module.godBook, { openView: GodBookView });
