/*
 * Draws the sign-in calendar, its boxes and the progress bar from `welfareModel`, and turns taps
 * into requests. A tap redraws nothing by itself: the model's SIGN_IN_CHANGED, or a new day, makes
 * `refresh` read everything again. Each calendar cell compares its row's `condition` with today to
 * choose between showing the reward, signing, and asking first. The boxes go by the number of
 * signed days instead.
 */
import { Module } from '#core/jumps/modules';
import type { DisplayObject, Group, Img, Label } from '#engine';
import { callPlt, lanTxt, MovieClip, observer, request } from '#pub';
import type { GridItemView } from '#common/cells/GridItemView';
import { NEXT_DAY } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { userModel } from '#core/player/UserModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { Pid } from '#module/channel/ChannelModel';
import { SIGN_IN_CHANGED } from './events.ts';
import { agreesToPay, isMissed, sign } from './signing.ts';
import { type WelfareRow, welfType } from './tables.ts';
import { WelfareDailySignPromptView } from './WelfareDailySignPromptView.ts';
import { welfareModel } from './WelfareModel.ts';

/** The bar's width, how far apart the boxes stand on it, and the days that fill it. */
const BAR = { width: 533, step: 106, days: 28 } as const;
/** The width of a day before the first box. */
const FIRST_DAYS = BAR.width / 25;
/**
 * Added to the label's measured width, so that the ground reaches beyond a text of any length.
 */
const DAY_MARGIN = 25;
const BOX_LIGHT = { url: 'welfare_dk', scale: 1.1 };
const DAY_LIGHT = { url: 'welfare_lingqu' };

const showReward = ({ reward }: WelfareRow): void => linkModel.linkItemTips(gridModel.getGridVo(reward[0]));

/** One of the five boxes for signed days. */
interface Box {
  readonly box: DisplayObject;
  readonly item: GridItemView;
  readonly day: Label;
  readonly ground: Img;
  readonly claimed: DisplayObject;
  readonly light: Group;
  readonly red: DisplayObject;
}

/** The calendar of the sign-in, and the boxes for signed days. */
export class WelfareDailySignView extends View('WelfareDailySignSkin') {
  /**
   * Entry i belongs to row i of `boxRows`, both when drawing and when tapped.
   */
  private boxes: readonly Box[] = [];

  /**
   * Gathers the skin's numbered parts once per view, so that the drawing code can loop over them.
   */
  override onCreate(): void {
    this.boxes = ([0, 1, 2, 3, 4] as const).map((i) => ({
      box: this[`r${i}`],
      item: this[`item${i}`],
      day: this[`lvl_day${i}`],
      ground: this[`img_di${i}`],
      claimed: this[`state${i}`],
      light: this[`grpEff${i}`],
      red: this[`img_tip${i}`],
    }));
  }
  override onOpen(): void {
    for (const [i, { box }] of this.boxes.entries()) box.clk(() => this.openBox(i), this);
    for (const event of [SIGN_IN_CHANGED, NEXT_DAY]) observer.on(event, this.refresh, this);
    this.refresh();
  }

  private get boxRows(): readonly WelfareRow[] {
    return welfareModel.getXmlDataByType(welfType.WelfDailyBox);
  }

  private refresh(): void {
    this.img_bar.width = barWidth(welfareModel.getAllDay(), this.boxRows);
    this.drawBoxes();
    this.list.setDataArr(welfareModel.getXmlDataByType(welfType.WelfDaily));
    this.lbl_allday.text = welfareModel.getAllDay();
  }

  private drawBoxes(): void {
    const { boxRows } = this;
    for (const [i, { box, item, day, ground, claimed, light, red }] of this.boxes.entries()) {
      // If the table has fewer rows than the skin has boxes, the surplus boxes are hidden.
      const row = boxRows[i];
      box.visible = !!row;
      if (!row) continue;
      const isClaimed = welfareModel.getRwdIds(welfType.WelfDailyBox, row.id);
      const isReady = !isClaimed && welfareModel.getAllDay() >= row.condition;
      item.setData(row.reward[0]);
      item.lblName.visible = false;
      day.text = lanTxt.k_1199 + row.condition + lanTxt.k_258;
      // The width is read after the text was set, since it depends on that text.
      ground.width = day.width + DAY_MARGIN;
      claimed.visible = isClaimed;
      red.visible = isReady;
      MovieClip.addDisplayMc(light, BOX_LIGHT, isReady);
    }
  }
  /**
   * Works out the state at the moment of the tap. A box that is claimed or still out of reach
   * shows its reward; otherwise 4307 asks the server for it.
   */
  private openBox(index: number): void {
    const row = this.boxRows[index];
    if (!row) return;
    const isClaimed = welfareModel.getRwdIds(welfType.WelfDailyBox, row.id);
    if (isClaimed || welfareModel.getAllDay() < row.condition) showReward(row);
    else request(4303).c_4307(row.id);
  }
}

/** How much of the bar is filled. The boxes stand equally far apart, however many days lie between them. */
export function barWidth(days: number, boxes: readonly { readonly condition: number }[]): number {
  const { width, step, days: all } = BAR;
  const [first = all] = boxes.map(({ condition }) => condition);
  // Up to the first box the bar grows in plain proportion: 2 days give 2 / 28 * 533, about 38.
  // From 28 days on it stays full. Without boxes `first` is 28, so each count ends here.
  if (days <= first || days >= all) return Math.min(days / all, 1) * width;
  const { startNum, minNum } = welfareModel.getMinDays(days);
  // Looks for the box that `startNum` stands on among the second to fourth. The second is found at
  // index 0 and counts as one step; no match gives -1 + 1 = 0 steps, which is the position of the
  // first box.
  const boxesReached = boxes.slice(1, 4).findIndex(({ condition }) => condition === startNum) + 1;
  // Suppose the first box needs 5 days, `startNum` is the second box, `minNum` is 5 and two more
  // days are signed: 106.6 + 106 + 42.4 = 255. A `minNum` of 0 adds nothing and so never becomes a
  // divisor.
  return first * FIRST_DAYS + boxesReached * step + (minNum ? (step / minNum) * (days - startNum) : 0);
}

/** A day of the calendar. */
export class WelfareDailySignRender extends Row('WelfareDailySignRenderSkin')<WelfareRow> {
  override onToStage(): void {
    this.clk(() => void this.tapped(), this);
  }

  /**
   * A day is drawn as signed, missed, due today or still to come. The red dot and the light belong
   * only to the due day, and `can` marks a missed one. A row without `vipLv` counts as 0 and gets
   * no VIP badge.
   */
  protected override dataChanged(): void {
    const { condition, reward, vipLv = 0 } = this.data;
    const { today } = welfareModel.signIn;
    const isSigned = welfareModel.getSignStatus(condition) === 1;
    const isDue = condition === today && !isSigned;
    this.itemView.setData(reward[0]);
    this.itemView.lblName.visible = false;
    this.can.visible = !isSigned && condition < today;
    this.gou.visible = this.gouBg.visible = isSigned;
    this.grp_vip.visible = vipLv > 0;
    const gap = Number(callPlt('pid')) === Pid.korea ? ' ' : '';
    this.tip.text = vipLv > 0 ? `V${vipLv}${gap}${lanTxt.k_1198}` : '';
    this.lbl_day.text = isSigned ? lanTxt.k_239 : lanTxt.k_832 + condition + lanTxt.k_258;
    this.img_red.visible = isDue;
    MovieClip.addDisplayMc(this.grp_eff, DAY_LIGHT, isDue);
  }

  private async tapped(): Promise<void> {
    const { data: row } = this;
    const { condition } = row;
    const { today } = welfareModel.signIn;
    const isSigned = welfareModel.getSignStatus(condition) === 1;
    if (isSigned || condition > today) return showReward(row);
    // Payment is settled before the VIP prompt opens. The answer travels on as `pays`, so that
    // `sign` doesn't ask a second time for the same day.
    const pays = isMissed(row);
    if (pays && !(await agreesToPay())) return;
    // Too low a VIP level doesn't prevent signing: the prompt's own button goes on to `sign` with
    // the same row and answer.
    if ((row.vipLv ?? 0) > userModel.vipLv) ui.popup(WelfareDailySignPromptView, { params: [row, pays] });
    else await sign(row, pays);
  }
}

linkModel.register(Module.welfare, { openView: WelfareDailySignView });
