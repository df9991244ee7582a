import { type DisplayObject, getTimer, Tween } from '#engine';
import { loopMgr } from '#pub';

/** The parts of the page in the order in which they appear. */
export interface EntranceParts {
  readonly book: DisplayObject;
  readonly skills: readonly DisplayObject[];
  /** The `y` from which the skills rise to 0. */
  readonly skillsFrom: number;
  readonly smalls: readonly DisplayObject[];
  readonly title: DisplayObject;
  readonly props: readonly DisplayObject[];
}

const BOOK = { from: { y: 261, scale: 0.6, alpha: 0.6 }, to: { y: 30, scale: 1, alpha: 1 }, time: 300 };
const FLOAT = { height: 8, period: 3000 };
/** In milliseconds: the wait before the first cell and between two cells, then how long each part takes to appear. */
const Time = { first: 200, step: 100, cell: 200, title: 520, row: 100 } as const;

/** Lets the parts of a book's page appear one after the other. The book itself keeps floating. */
export class BookEntrance {
  /** Whether parts are still appearing. */
  tweening = false;
  private parts: EntranceParts | undefined;
  private floatsSince = 0;

  /** Without `full` the book goes on floating, and only the other parts appear anew. */
  play(parts: EntranceParts, full = true): void {
    const { book, skills, skillsFrom, smalls, title, props } = parts;
    this.finish();
    this.parts = parts;
    this.tweening = true;
    for (const part of [...skills, ...smalls, title, ...props]) part.alpha = 0;
    if (full) this.raiseBook(book);

    const waitOf = (k: number): number => Time.first + Time.step * k;
    const afterAll = (cells: readonly unknown[]): number => waitOf(cells.length - 1) + Time.cell;
    const smallsAt = afterAll(skills);
    const propsAt = smallsAt + afterAll(smalls);
    skills.forEach((skill, k) => {
      skill.y = skillsFrom;
      Tween.get(skill).wait(waitOf(k)).to({ alpha: 1, y: 0 }, Time.cell, 'sineIn');
    });
    smalls.forEach((small, k) => fadeIn(small, smallsAt + waitOf(k), Time.cell));
    Tween.get(title)
      .wait(smallsAt + Time.first + Time.cell)
      .to({ alpha: 1 }, Time.title);
    props.forEach((row, k) => fadeIn(row, propsAt + Time.step * k, Time.row));
    loopMgr.once(this.finish, this, propsAt + Time.step * props.length);
  }

  stop(): void {
    this.finish();
    loopMgr.clearAll(this);
    if (this.parts) Tween.removeTweens(this.parts.book);
  }

  /** Puts all parts but the book into their final places at once. */
  private finish(): void {
    this.tweening = false;
    loopMgr.clear(this.finish, this);
    if (!this.parts) return;
    const { skills, smalls, title, props } = this.parts;
    for (const part of [...skills, ...smalls, title, ...props]) {
      Tween.removeTweens(part);
      part.alpha = 1;
    }
    for (const skill of skills) skill.y = 0;
  }

  private raiseBook(book: DisplayObject): void {
    loopMgr.clear(this.udTween, this);
    Tween.removeTweens(book);
    Object.assign(book, BOOK.from);
    Tween.get(book)
      .to(BOOK.to, BOOK.time)
      .call(() => {
        this.floatsSince = getTimer();
        loopMgr.frameLoop(this.udTween, this);
      });
  }
  private udTween(): void {
    const turn = (2 * Math.PI * (getTimer() - this.floatsSince)) / FLOAT.period;
    this.parts!.book.y = BOOK.to.y - FLOAT.height * Math.sin(turn);
  }
}

function fadeIn(part: DisplayObject, delay: number, time: number): void {
  Tween.get(part).wait(delay).to({ alpha: 1 }, time, 'sineIn');
}
