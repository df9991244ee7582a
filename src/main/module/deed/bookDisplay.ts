import type { Group, Img, Label } from '#engine';
import { loopMgr, markup, MovieClip } from '#pub';
import { deedbookModel } from './DeedBookModel.ts';

/** The parts that `bookShow` of the layouts gives a view or a row. */
interface BookParts {
  readonly grp_eff: Group;
  readonly img_book: Img;
  readonly img_name: Img;
  readonly txt_prop: Label;
}

export const bookPicture = (bookRes?: string): string | null => (bookRes ? `${bookRes}_png` : null);
export const namePicture = (bookRes?: string): string | null => (bookRes ? `txt_a_${bookRes}_png` : null);

export function showBook(parts: BookParts, bookId: number): void {
  const { desc, bookRes } = deedbookModel.getFinishCfg(bookId);
  parts.txt_prop.textFlow = markup(desc);
  parts.img_book.source = bookPicture(bookRes);
  parts.img_name.source = namePicture(bookRes);
}

/** Lets the book shine and float up and down, slower near the ends, as long as its owner is on the stage. */
export function floatBook(owner: BookParts, range = 20, firstSpeed = 0.5): void {
  const book = owner.img_book;
  const half = range / 2;
  let speed = firstSpeed;
  const step = (): void => {
    const fromEnd = Math.max(0, half - Math.abs(half - book.y));
    book.y += (0.9 * Math.sqrt(fromEnd / half) + 0.1) * speed;
    if (speed < 0 ? book.y < 0 : book.y > range) speed = -speed;
  };
  loopMgr.frameLoop(step, owner);
  MovieClip.addDisplayMc(owner.grp_eff, { url: 'qyzs_dk' }, true);
}
