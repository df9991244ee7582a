import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED } from '#core/events';
import { redMgr } from '#core/red/RedMgr';
import { config, type Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { openNamed } from '#core/views/openNamed';
import { skillFacts } from '#common/tips/skill/skillFacts';

/** A task. The first one of a book also describes the book. */
export interface DeedBookRow extends Row {
  readonly bookId: number;
  readonly bookName?: string;
  /** The book that has to be activated first. */
  readonly bookOpen?: number;
  readonly bookSkill?: number;
  /** The part that the names of the book's pictures have in common. */
  readonly bookRes?: string;
  /** With type 3, `param` is a total level. */
  readonly taskType: number;
  readonly taskTxt: string;
  readonly param: number;
  readonly reward: readonly Pair[];
  /** The module in which the task is done: "12", or "12:3" with a parameter. */
  readonly moduleID: string;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    deedBook: DeedBookRow;
  }
}

export const DEEDS_CHANGED = 491;
/** The red key of the deed books. It may take one book as parameter. */
export const DEED_RED = 172;
export const DeedState = { open: 0, claimable: 1, claimed: 2 } as const;
const SHOWN_ORDER: readonly number[] = [DeedState.claimable, DeedState.open, DeedState.claimed];

/** The announcement of a new book ignores taps for this long, so that the player sees it. */
const ANNOUNCEMENT_MS = 350;

export interface DeedTask {
  readonly cfg: DeedBookRow;
  readonly state: number;
}

/** A chain of books. Once all tasks of a book are claimed, the book is activated and the next one opens. */
export class DeedBookModel extends BaseModel {
  private readonly states = new Map<number, number>();
  private readonly progress = new Map<number, number>();

  override bindRedCheck(): void {
    redMgr.bindCheck(DEED_RED, [DEEDS_CHANGED, CONDITIONS_CHANGED], (bookId?: number) => {
      const books = bookId ? [bookId] : this.getBookBtnArr();
      return ModuleOpenUtil.checkModuleOpenById(Module.deedBook) && books.some((id) => this.canClaim(id));
    });
  }

  n_7403({ tasks }: Msg<7403>): void {
    for (const { id, state, progress } of tasks ?? []) {
      this.states.set(id, state);
      this.progress.set(id, progress);
    }
    observer.post(DEEDS_CHANGED);
  }
  n_7405({ taskId }: Msg<7405>): void {
    const bookId = config.deedBook.get(taskId)?.bookId ?? 0;
    const wasActive = this.isActive(bookId);
    this.states.set(taskId, DeedState.claimed);
    observer.post(DEEDS_CHANGED);
    if (!wasActive && this.isActive(bookId))
      openNamed('DeedBookSucView', { params: [bookId], closeDelay: ANNOUNCEMENT_MS, hideCloseImg: true });
  }

  getStateMap(): ReadonlyMap<number, number> {
    return this.states;
  }
  getProMap(): ReadonlyMap<number, number> {
    return this.progress;
  }

  getBookBtnArr(): number[] {
    return [...new Set(config.deedBook.list.map(({ bookId }) => bookId))];
  }
  tasksOf(bookId: number): readonly DeedBookRow[] {
    return config.deedBook.getCfgListByProp('bookId', bookId) ?? [];
  }
  /** The tab to begin with: the book that the player works on, or the last one. */
  getBookIndex(): number {
    const books = this.getBookBtnArr();
    const at = books.findIndex((id) => !this.isActive(id) && !this.getMissingBook(id));
    return at < 0 ? Math.max(0, books.length - 1) : at;
  }
  getBookFinish(bookId: number): { cur: number; count: number } {
    const tasks = this.tasksOf(bookId);
    return {
      cur: tasks.filter(({ id }) => this.states.get(id) === DeedState.claimed).length,
      count: tasks.length,
    };
  }
  isActive(bookId: number): boolean {
    const { cur, count } = this.getBookFinish(bookId);
    return count > 0 && cur >= count;
  }
  /** The book that still has to be activated before this one opens. */
  getMissingBook(bookId: number): DeedBookRow | undefined {
    const before = this.tasksOf(bookId)[0]?.bookOpen;
    return before && !this.isActive(before) ? this.tasksOf(before)[0] : undefined;
  }
  private canClaim(bookId: number): boolean {
    const isClaimable = ({ id }: DeedBookRow) => this.states.get(id) === DeedState.claimable;
    return !this.getMissingBook(bookId) && this.tasksOf(bookId).some(isClaimable);
  }

  /** The tasks of a book: first those that can be claimed, last the claimed ones. */
  getDeedBookList(rows: readonly DeedBookRow[]): DeedTask[] {
    const placeOf = ({ state }: DeedTask) =>
      SHOWN_ORDER.indexOf(SHOWN_ORDER.includes(state) ? state : DeedState.open);
    const tasks = rows.map((cfg) => ({ cfg, state: this.states.get(cfg.id) ?? DeedState.open }));
    return tasks.sort((a, b) => placeOf(a) - placeOf(b));
  }
  /** What a book gives, and how it looks. */
  getFinishCfg(bookId: number): { desc: string; bookRes?: string } {
    const { bookSkill, bookRes } = this.tasksOf(bookId)[0] ?? {};
    return { desc: bookSkill ? skillFacts.text(bookSkill) : '', bookRes };
  }
}

export const deedbookModel = new DeedBookModel();
