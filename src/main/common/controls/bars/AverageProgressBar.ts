import {
  type BitmapLabel,
  type ColorRect,
  Dispatcher,
  type Group,
  type Img,
  type ItemRenderer,
  type Scroller,
  type UIComponent,
} from '#engine';
import { loopMgr, observer } from '#pub';

/** Event with the index of the tapped mark. Marks hear it to know whether they are meant. */
export const MARK_TAPPED = 882;

/** Closer than this, rewards would touch each other. */
const CLOSEST = 95;
const OPEN_DELAY = 200;

/** What a bar with marks is made of; the layout of its owner has these parts. */
export interface AverageBarParts {
  readonly grpBar: Group;
  readonly grpItem: Group;
  readonly imgBar: Img;
  readonly spMask: ColorRect;
  readonly img_di?: Img;
  readonly grpProgress?: Group;
  readonly scroller?: Scroller;
  /** Shows the value. */
  readonly lblProgress?: Pick<BitmapLabel, 'text'>;
}

/** A goal: what has to be reached for it. */
export interface Milestone {
  readonly num: number;
}

/**
 * A bar with a mark for each goal. Marks stand equally far apart, however far their goals are, so the fill runs
 * evenly from mark to mark.
 */
export class AverageProgressBar<T extends Milestone = Milestone> extends Dispatcher {
  /** Posted when a mark is tapped, with its record. */
  readonly ITEM_CLICK = 'averageProgressItem';
  private marks: ItemRenderer<T>[] = [];
  /** The width that the layout leaves for the bar and its marks. A group grows with them, so it is measured once. */
  private room = 0;

  constructor(
    private readonly host: AverageBarParts & UIComponent,
    private readonly markClass: new () => ItemRenderer<T>,
  ) {
    super();
  }

  /** One mark for each row, `gap` pixels apart; as far as there is room for unless given. */
  drawProgress(rows: readonly T[], value: number, gap = 0, _flag = false): void {
    const { grpBar, grpItem, imgBar, img_di: track, spMask, scroller, lblProgress } = this.host;
    const { width, maxWidth, hasSetWidth } = scroller ?? grpBar;
    this.room ||= hasSetWidth || maxWidth === Infinity ? width : maxWidth;
    while (this.marks.length > rows.length) this.marks.pop()!.removeSelf();
    for (const [i, row] of rows.entries()) (this.marks[i] ?? this.newMark(i)).data = row;
    // Half of the last mark stands out of the bar.
    const overhang = (this.marks[0]?.width ?? 0) / 2;
    const step = gap || Math.max(CLOSEST, Math.floor((this.room - overhang) / Math.max(1, rows.length)));
    const length = step * rows.length;
    for (const [i, mark] of this.marks.entries()) {
      grpItem.addChild(mark);
      // The bar reaches the middle of the mark together with its goal.
      mark.x = Math.round((i + 1) * step - mark.width / 2);
    }
    if (track) track.width = length;
    imgBar.width = length;
    spMask.x = imgBar.x;
    spMask.y = imgBar.y;
    spMask.height = Math.max(spMask.height, imgBar.height);
    spMask.width = Math.round(step * reachedOf(rows, value));
    imgBar.mask = spMask;
    if (lblProgress) lblProgress.text = String(value);
    this.showNext(rows, value, step, length + overhang);
  }

  private newMark(index: number): ItemRenderer<T> {
    const mark = new this.markClass();
    mark.itemIndex = index;
    mark.clk(() => {
      this.post(this.ITEM_CLICK, mark.data);
      observer.post(MARK_TAPPED, index);
    }, this);
    this.marks[index] = mark;
    return mark;
  }

  /** Scrolls to the next goal if not all of them fit. */
  private showNext(rows: readonly T[], value: number, step: number, length: number): void {
    const { scroller, grpProgress } = this.host;
    if (!scroller || !grpProgress) return;
    const moves = length > scroller.width + 1;
    scroller.horizontal = moves ? 'auto' : 'off';
    const next = rows.findIndex((row) => row.num > value);
    const at = (next < 0 ? rows.length : next + 1) * step - scroller.width;
    grpProgress.scrollH = moves ? Math.max(0, Math.min(at + step / 2, length - scroller.width)) : 0;
  }

  /** Calls back when the screen around the bar has finished its opening animation. */
  onOpen(callback: () => void): void {
    loopMgr.once(callback, this, OPEN_DELAY);
  }
  onClose(): void {
    loopMgr.clearAll(this);
  }
  destroy(): void {
    this.onClose();
    for (const mark of this.marks) mark.removeSelf();
    this.marks = [];
  }
}

/** How many goals the value has reached, with the part of the way to the next one. */
export function reachedOf(rows: readonly Milestone[], value: number): number {
  let before = 0;
  for (const [i, { num }] of rows.entries()) {
    if (value < num) return i + Math.max(0, value - before) / (num - before);
    before = num;
  }
  return rows.length;
}
