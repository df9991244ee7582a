/*
 * Presents the novice goddess with her name, two introductory pictures and a favour bar, and
 * closes at a click. `onOpen` picks her row and fills the view once, while `updateBar` follows
 * QUEST_CHANGED and derives the bar from how many newcomer's tasks come after the present one.
 */
import { fill, lanTxt, observer } from '#pub';
import { namePicture, pictureOf, Portrait, shortNameOf } from '#common/goddess/portraits';
import { QUEST_CHANGED } from '#core/events';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { noviceGoddessModel } from '#module/goddess/NoviceGoddessModel';
import { NOVICE_TASKS, taskModel } from '#module/quest/TaskModel';

const USUAL_GODDESS = 6;
const PLACE = { x: 290, y: 411.36 } as const;
/** This goddess's figure needs a higher place than the others. */
const TALL = { id: 9, y: 500.36 } as const;
const BAR_WIDTH = 430;
const WHITE = 0xffffff;

/** The number of newcomer's tasks that come after this one. */
const tasksAfter = (taskId: number): number =>
  config.task?.list.filter(({ id }) => id > taskId && id < NOVICE_TASKS.before).length ?? 0;

/** The novice goddess, and her favour, which grows with each of the newcomer's tasks. */
export class MainGodActView extends View('MainGodActSkin') {
  private readonly portrait = new Portrait(this.com_god);

  override onOpen(): void {
    observer.on(QUEST_CHANGED, this.updateBar, this, true);
    this.clk(() => this.close(), this);
    const row =
      noviceGoddessModel.xinShouGodCfg ?? config.newGod?.get(USUAL_GODDESS) ?? config.newGod?.list[0];
    // Without a row the portrait and texts stay as they are, but the click and the bar already
    // work.
    if (!row) return;
    // `Object.assign` skips `false`, so the usual y stands unless the tall goddess overrides it.
    Object.assign(this.com_god, PLACE, row.id === TALL.id && { y: TALL.y });
    this.portrait.show(row.skeletonRes);
    this.img_name.source = namePicture(shortNameOf(row.id));
    this.imgTro1.source = pictureOf(row.introduce1);
    this.imgTro2.source = pictureOf(row.introduce2);
    this.lbl_barDes.textFlow = fill(lanTxt.k_344, row.name);
  }

  private updateBar(): void {
    const total = tasksAfter(NOVICE_TASKS.after);
    const left = tasksAfter(taskModel.taskId);
    // With 10 tasks in the range and 4 after the present one, 6 count as done. A task id before
    // the range can leave more than the total, and the bar is then full.
    const done = left > total ? total : total - left;
    this.lbl_time.textFlow = fill(lanTxt.k_77, done, total, WHITE);
    // 6 of 10 gives a width of 258. Without tasks 0 / 0 is NaN, which `|| 0` turns into an empty
    // bar.
    this.img_bar.width = Math.min(1, done / total || 0) * BAR_WIDTH;
  }

  override destroy(): void {
    this.portrait.clear();
  }
}
