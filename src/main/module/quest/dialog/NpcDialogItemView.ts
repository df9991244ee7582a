/*
 * Shows the speaker of a dialog line at once, then types out the text and reports when it is
 * complete. `setData` fetches the text, `begin` cuts it into letters, and `type` calls itself
 * through `loopMgr` until the last one. `NpcDialogView` steers this through `taskModel`: it reads
 * `isEff` to see whether letters are still coming, and its taps change `isNpcClick` and
 * `curNpcId`, which `type` reads at its next tick.
 */
import { Ev, type TextRun } from '#engine';
import { HtmlUtil, loopMgr, StringUtil } from '#pub';
import { fillStory, fillStoryMarkup } from '#core/util/storyTexts';
import { View } from '#core/views/View';
import type { DialogRow } from '../tables.ts';
import { taskModel } from '../TaskModel.ts';

const LETTER_MS = 20;
const LEFT = 1;
/** Pixels from the edge to name and text, and to the text on the portrait's side. */
const MARGIN = { edge: 44, portrait: 276 } as const;

function lettersOf(markup: string): TextRun[] {
  const parsed = HtmlUtil.getHtmlStr(markup);
  const runs = typeof parsed === 'string' ? [{ text: parsed }] : parsed;
  // Spreading the text splits it by code points, so a surrogate pair stays one letter, and each
  // letter keeps its run's style.
  return runs.flatMap((run) => [...run.text].map((text) => ({ ...run, text })));
}

/** One line of a dialog, typed out beside its speaker. Posts `Ev.COMPLETE` when all of it stands there. */
export class NpcDialogItemView extends View('NpcDialogItemSkin') {
  private row: DialogRow | null = null;
  /** The line with its variables filled. */
  private line = '';
  private letters: TextRun[] = [];
  private count = 0;

  setData(row: DialogRow): void {
    this.row = row;
    loopMgr.clear(this.type, this);
    this.lbl_msg.visible = false;
    this.img_role.source = `${fillStory(row.icon)}_png`;
    this.lbl_name.text = fillStory(row.name);
    this.turn(row.leftRight === LEFT);
    // The text arrives later and is dropped if another row or `destroy` has replaced `row` by
    // then.
    void StringUtil.sysGetTextInfo(row.dialog).then((text) => this.row === row && this.begin(text));
  }

  private turn(isLeft: boolean): void {
    const { img_role, img_bg, lbl_name, lbl_msg } = this;
    // NaN releases the side that an earlier line may have set.
    Object.assign(
      img_role,
      isLeft ? { scaleX: -1, left: 0, right: NaN } : { scaleX: 1, left: NaN, right: 0 },
    );
    Object.assign(lbl_name, isLeft ? { left: NaN, right: MARGIN.edge } : { left: MARGIN.edge, right: NaN });
    img_bg.scaleX = isLeft ? 1 : -1;
    lbl_msg.x = isLeft ? MARGIN.portrait : MARGIN.edge;
  }

  private begin(text: string): void {
    this.line = fillStoryMarkup(text);
    this.letters = lettersOf(this.line);
    this.count = 0;
    this.lbl_msg.visible = true;
    this.type();
  }

  /** Shows the rest of the line at once. */
  finish(): void {
    this.count = this.letters.length;
  }

  private type(): void {
    const { id, follow } = this.row!;
    // A tap on a line with a `follow` moves `curNpcId` on to that row: if row 10 leads to 11, the
    // next tick sees 11 instead of 10 and shows the whole line.
    const isSkipped = taskModel.isNpcClick && taskModel.isEff && !!follow && taskModel.curNpcId !== id;
    taskModel.isEff = !isSkipped && this.count < this.letters.length;
    if (taskModel.isEff) {
      this.lbl_msg.textFlow = this.letters.slice(0, this.count++);
      loopMgr.once(this.type, this, LETTER_MS);
    } else {
      this.lbl_msg.textFlow = this.line;
      this.post(Ev.COMPLETE);
    }
  }

  override destroy(): void {
    this.row = null;
  }
}
