/*
 * Connects a list of rewards with a `Choice`. A subclass calls `offer` once it opens; from then on
 * each `ONE_MORE` that bubbles up from a row changes the choice and refreshes both the row and the
 * total, until the button passes the result to `itemModel`.
 */
import type { GameEvent, Label, List } from '#engine';
import { HtmlUtil, lanTxt } from '#pub';
import { Component } from '#core/views/Component';
import type { GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ui } from '#core/views/UIMgr';
import type { ScaleButton } from '#common/controls/ScaleButton';
import type { PopupBackPlaneView } from '#common/frame/PopupBackPlaneView';
import { Choice, type ChoiceRow, countLine } from './Choice.ts';
import { ONE_MORE } from './steps.ts';

interface ChoiceParts {
  bgView: PopupBackPlaneView;
  lblDesc: Label;
  lblCount: Label;
  btnUse: ScaleButton;
}
interface Counting {
  data: ChoiceRow;
  updateCountView(): void;
}

/** The base of popups in which the player chooses which rewards to take from his chests. */
export class ChoiceTips extends Component {
  /**
   * Set by `offer`, so no other method may run before it.
   */
  private choice!: Choice;
  private counter!: Label;

  protected offer(
    vo: GridVo,
    list: List<ChoiceRow>,
    { bgView, lblDesc, lblCount, btnUse }: ChoiceParts,
  ): void {
    this.choice = new Choice(vo);
    this.counter = lblCount;
    bgView.title = vo.cfg.name;
    lblDesc.textFlow = HtmlUtil.getHtmlStr(vo.cfg.describe);
    list.setDataArr(this.choice.rows);
    list.on(ONE_MORE, this.step, this);
    btnUse.clk(this.use, this);
    this.showCount();
  }

  private step({ target, data }: GameEvent<boolean>): void {
    // The list only listens; `target` is the row that posted the event.
    const row = target as unknown as Counting;
    // Only adding can be refused: at 0, `Choice` accepts a step down and stays at 0.
    if (!this.choice.step(row.data, data)) ui.showMsg(lanTxt.k_1618);
    row.updateCountView();
    this.showCount();
  }
  private showCount(): void {
    // Shows the chests owned, not the limit: 20 chests with a limit of 10 end at "10/20".
    this.counter.textFlow = countLine(this.choice.total, this.choice.chest.count);
  }

  private use(): void {
    const { total, chest, chosen } = this.choice;
    if (total > 0) itemModel.checkUserCommonItem(chest, total, chosen.indexes, chosen.counts);
    this.close();
  }
}
