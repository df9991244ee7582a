import { Module } from '#core/jumps/modules';
import { lanTxt, observer } from '#pub';
import type { GodBookStageInfo } from '#protocol/godbook';
import type { Msg } from '#protocol/wire';
import { skillFacts } from '#common/tips/skill/skillFacts';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, ITEMS_CHANGED } from '#core/events';
import { firstCost, type KVData } from '#core/items/costs';
import { PropUtil } from '#core/player/PropUtil';
import { redMgr } from '#core/red/RedMgr';
import { config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { BOOK_CHANGED, BOOK_SKILL_CHANGED, BOOK_STAGE_ROSE } from './events.ts';
import { BookRed, type GodBookRow, skillOf } from './tables.ts';

type Props = KVData<string, number>[];

const rowOf = (bookId: number, stage: number): GodBookRow | undefined =>
  config.godBook.getCfgByProp(['bookId', 'stage'], [bookId, stage]);

/** One of the items of a stage that upgrades fill. */
export interface SmallItem {
  readonly count: number;
  readonly need: number;
}

/** A skill of a book with the player's progress. */
export interface BookSkill {
  /** 0 until it is activated. */
  readonly level: number;
  /** The stage that gives the next level; `undefined` at the top level. */
  readonly nextStage: number | undefined;
  readonly canRise: boolean;
}

/**
 * The god books. Each stage of a book has small items that upgrades fill. Once all are full the player advances the
 * book to its next stage, and may claim the skill level that the completed stage gives.
 */
export class GodBookModel extends BaseModel {
  /** The open books: the server sends no others. */
  private readonly books = new Map<number, { nowStage: number; stages: GodBookStageInfo[] }>();
  private isRedHidden = false;

  override bindRedCheck(): void {
    const triggers = [
      BOOK_CHANGED,
      BOOK_SKILL_CHANGED,
      CONDITIONS_CHANGED,
      [ITEMS_CHANGED, 'godBook.cost'],
    ] as const;
    redMgr.bindCheck(BookRed.upgrade, triggers, () => this.bookIds.some((id) => this.isUp(id, 1)));
    redMgr.bindCheck(BookRed.advance, triggers, () => this.bookIds.some((id) => this.canAdv(id)));
    redMgr.bindCheck(BookRed.book, triggers, this.updateGodBooksRed, this);
  }

  // ---- red dots ----

  /** Whether the player has switched off the red dots of the books. */
  get hideRed(): boolean {
    return this.isRedHidden;
  }
  set hideRed(v: boolean) {
    this.isRedHidden = v;
    redMgr.resetRed(BookRed.book);
  }
  updateGodBooksRed(bookId?: number): boolean {
    if (this.hideRed || !ModuleOpenUtil.checkModuleOpenById(Module.godBook)) return false;
    // The dot on an arrow means the book to which it leads, whatever can be done in the others.
    if (bookId) return this.checkBookRedById(bookId);
    return this.godSkillRed() || redMgr.getKeyState(BookRed.advance) || redMgr.getKeyState(BookRed.upgrade);
  }
  godSkillRed(): boolean {
    return this.bookIds.some((id) => this.checkSkillRed(id));
  }
  checkSkillRed(bookId: number): boolean {
    return this.getSkillIds(bookId).some((id) => this.getSkill(bookId, id).canRise);
  }
  checkBookRedById(bookId: number): boolean {
    return this.canAdv(bookId) || this.isUp(bookId, 1) || this.checkSkillRed(bookId);
  }

  // ---- messages ----

  n_6303({ index, book }: Msg<6303>): void {
    if (!book) return;
    const { id, nowStage, stages } = book;
    const before = this.books.get(id)?.nowStage ?? 1;
    this.books.set(id, { nowStage: nowStage || 0, stages: stages ?? [] });
    observer.post(BOOK_CHANGED, id, index ?? []);
    if (before < nowStage) observer.post(BOOK_STAGE_ROSE, id);
  }
  n_6305({ bookId, stage }: Msg<6305>): void {
    const record = this.recordOf(bookId, stage);
    if (record) record.skillActive = 1;
    observer.post(BOOK_SKILL_CHANGED, bookId, stage);
  }
  private recordOf(bookId: number, stage: number): GodBookStageInfo | undefined {
    return this.books.get(bookId)?.stages[stage - 1];
  }

  // ---- books ----

  private get bookIds(): number[] {
    return config.godBook.getKeyVals('bookId').map(Number);
  }
  getCfgByBookId(bookId: number): readonly GodBookRow[] {
    return config.godBook.getCfgListByProp('bookId', bookId) ?? [];
  }
  getOneCfgById(bookId: number): GodBookRow | undefined {
    return this.getCfgByBookId(bookId)[0];
  }
  getBookOpen(bookId: number): boolean {
    return this.books.has(bookId);
  }
  /** Whether all books are open, and so is the module that needs them. */
  getBookAllOpen(moduleId: number, showMsg: boolean): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(moduleId, showMsg)) return false;
    const areOpen = this.bookIds.every((id) => this.getBookOpen(id));
    if (!areOpen && showMsg) ui.showMsg(lanTxt.godbookNeedsAll);
    return areOpen;
  }
  /**
   * The first open book with a skill level to claim or an upgrade that the player can pay for, else the last open one.
   */
  getCanBookId(): number | undefined {
    const open = this.bookIds.filter((id) => this.getBookOpen(id));
    return open.find((id) => this.checkSkillRed(id) || this.canPay(id, 1)) ?? open.at(-1);
  }

  // ---- stages ----

  /** The stage that upgrades fill now, from 1. */
  getStageByBookId(bookId: number): number | undefined {
    return this.books.get(bookId)?.nowStage;
  }
  /** The number of completed stages. Screens and conditions call it the book's stage. */
  getShownStage(bookId: number): number {
    return Math.max(0, (this.getStageByBookId(bookId) ?? 0) - 1);
  }
  /** `undefined` for a book that isn't open and for a completed one. */
  getStageRow(bookId: number): GodBookRow | undefined {
    return rowOf(bookId, this.getStageByBookId(bookId) ?? 0);
  }
  getBigLev(bookId: number): boolean {
    return this.getShownStage(bookId) >= this.getCfgByBookId(bookId).length;
  }
  /** The small items of the present stage; a completed book shows those of its last stage. */
  getSmallItems(bookId: number): SmallItem[] {
    const row = this.getStageRow(bookId) ?? rowOf(bookId, this.getShownStage(bookId));
    const counts = this.recordOf(bookId, row?.stage ?? 0)?.level ?? [];
    return (row?.stageSmalls ?? []).map((need, i) => ({ need, count: counts[i] ?? 0 }));
  }
  canAdv(bookId: number): boolean {
    return !!this.getStageRow(bookId) && this.getSmallItems(bookId).every(({ count, need }) => count >= need);
  }
  /** The cost of `count` upgrades. */
  getCostByBookId(bookId: number, count = 1): Pair | undefined {
    const cost = firstCost(this.getStageRow(bookId)?.cost);
    return cost && { key: cost.key, value: cost.value * count };
  }
  isUp(bookId: number, count: number): boolean {
    return !this.canAdv(bookId) && this.canPay(bookId, count);
  }
  private canPay(bookId: number, count: number): boolean {
    const cost = this.getCostByBookId(bookId, count);
    return !!cost && ComUtil.checkItemIsEnough(cost, false);
  }

  // ---- skills ----

  /** The skills of a book, in the order in which its stages give them. */
  getSkillIds(bookId: number): number[] {
    return [...new Set(this.getCfgByBookId(bookId).flatMap((row) => skillOf(row)?.id ?? []))];
  }
  getSkill(bookId: number, skillId: number): BookSkill {
    const level = this.getSkillLev(bookId, skillId);
    const nextStage = this.getStagebySkillIdx(bookId, skillId, level + 1);
    return { level, nextStage, canRise: !!nextStage && this.checkStageActive(bookId, nextStage) };
  }
  getSkillLev(bookId: number, skillId: number): number {
    const last = this.getCfgByBookId(bookId).findLast(
      (row) => this.checkSkillAct(bookId, row.stage) && skillOf(row)?.id === skillId,
    );
    return last ? skillOf(last)!.level : 0;
  }
  /** The stage that gives this level of a skill. */
  getStagebySkillIdx(bookId: number, skillId: number, level: number): number | undefined {
    return config.godBook.getCfgByProp(['skillId', 'bookId'], [`${skillId},${level}`, bookId])?.stage;
  }
  checkSkillAct(bookId: number, stage: number): boolean {
    return !!this.recordOf(bookId, stage)?.skillActive;
  }
  /** Whether the skill level of a stage can be claimed. */
  checkStageActive(bookId: number, stage: number): boolean {
    const isReached = stage <= this.getShownStage(bookId);
    return isReached && !!rowOf(bookId, stage)?.skillId && !this.checkSkillAct(bookId, stage);
  }

  // ---- attributes and combat power ----

  /** The attributes of all stages up to this one, without their skill levels. */
  getOneBookActProps(bookId: number, stage: number): Props {
    return this.rowsUpTo(bookId, stage).flatMap(({ port }) => PropUtil.getPropKvDatas(port));
  }
  /** The attributes of the skill level that a stage gives. */
  getOneSkillProps(row: GodBookRow): Props {
    const skill = skillOf(row);
    return PropUtil.getPropKvDatas(skill && skillFacts.row(skill.id, skill.level)?.attribute);
  }
  /** The power of all stages up to this one, with the claimed skill levels. */
  getOneBookPower(bookId: number, stage = this.getShownStage(bookId)): number {
    const claimed = this.rowsUpTo(bookId, stage).filter((row) => this.checkSkillAct(bookId, row.stage));
    const ofSkills = claimed.flatMap((row) => this.getOneSkillProps(row));
    return PropUtil.getCombat([...this.getOneBookActProps(bookId, stage), ...ofSkills]);
  }
  getTotalPower(): number {
    return this.bookIds.reduce((sum, id) => sum + this.getOneBookPower(id), 0);
  }
  private rowsUpTo(bookId: number, stage: number): GodBookRow[] {
    return this.getCfgByBookId(bookId).filter((row) => row.stage <= stage);
  }
}

export const godBookModel = new GodBookModel();
