import type { Img, Label } from '#engine';
import { coloured, ColorUtil, lanTxt, markup, StringUtil } from '#pub';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { skillModel } from '#module/skill/SkillModel';
import type { HeldBook, ScriptureSlot } from './ScripturesModel.ts';
import { bookRow, colourOf, type ScriptureRow, skillOfBook } from './tables.ts';

export type Book = HeldBook | ScriptureRow;
const itemOf = (book: Book): number => ('itemID' in book ? book.itemID : book.itemId);

const nameOf = (itemId: number) => coloured(bookRow(itemId)?.name ?? '', colourOf(itemId));
export const descOf = (itemId: number, level = 1) =>
  markup(skillModel.getSkillDesc(bookRow(itemId)?.skillId ?? 0, level));

function showBook({ imgIcon, lblName }: { imgIcon: Img; lblName: Label }, itemId: number): void {
  const icon = skillOfBook(itemId)?.icon;
  imgIcon.source = icon ? `${icon}_png` : null;
  lblName.textFlow = nameOf(itemId);
}

/** The name of a book, and what it does at its first level. */
export function describeBook({ lblName, lblDesc }: { lblName: Label; lblDesc: Label }, book: unknown): void {
  if (!book) return;
  const itemId = itemOf(book as Book);
  lblName.textFlow = nameOf(itemId);
  lblDesc.textFlow = descOf(itemId);
}

export class ScripturesRender extends Row('ScripturesRenderSkin')<Book> {
  /** Shows a book without the cell's own background, for views that have a frame there. 0 empties the cell. */
  setScriptureInfo(itemId: number): void {
    this.imgBg.visible = false;
    showBook(this, itemId);
  }
  protected override dataChanged(): void {
    showBook(this, itemOf(this.data));
  }
}

/** A book in the bag, with the copies that are still free. */
export class SComposeRender extends Row('SComposeRenderSkin')<HeldBook> {
  protected override dataChanged(): void {
    const { itemId, count } = this.data;
    showBook(this, itemId);
    this.imgIcon.filters = count < 1 ? ColorUtil.FILTER_GRAY : null;
    this.lblCount.text = count;
  }
}

/** One of the eight slots. */
export class ScripturesItemView extends View('ScripturesItemSkin') {
  setScriptureInfo({ isAct, info, lockStr }: ScriptureSlot): void {
    this.imgAdd.visible = isAct && !info;
    this.boxLock.visible = !isAct;
    this.lblLockName.text = lockStr;
    this.imgIcon.visible = this.boxName.visible = !!info;
    if (!info) return;
    showBook(this, info.itemId);
    this.lblLvl.text = StringUtil.substitute(lanTxt.k_81, info.level);
  }
}
