/*
 * Shows one adventure of the board in a popup and reports its outcome to the server. The row's
 * `uiType` picks one of four groups. Payments and conditions go from a first page to a result
 * page, and a gift has a single button; these three set `hasResult`, and `destroy` then sends the
 * request that ends the adventure. A question sends the chosen option at once, waits for
 * `ANSWER_JUDGED`, marks the options and closes. Closing before a result sends nothing, so the
 * adventure stays open.
 */
import { Ev, type ItemTap, type Label } from '#engine';
import { CDUtil, coloured, ColorUtil, fill, lanTxt, loopMgr, markup, netSender } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { SpeedEvent } from './DataSpeedTurnTable.ts';
import { ANSWER_JUDGED } from './events.ts';
import { ANSWER_MARKED_MS, type AnswerOption, SpeedTurnCtrl } from './SpeedTurnCtrl.ts';
import { AdventureKind, SpeedEventType, type SpeedEventRow } from './tables.ts';

/** Characters in the first line of a question. */
const FIRST_LINE_LENGTH = 20;
/**
 * The value of `ctrl.selectedIndex` while the question is unanswered. It can't be 0, because 0 is
 * the index of the right answer.
 */
const NOTHING_CHOSEN = -1;
/**
 * The right answer has index 0 in the data, wherever it stands in the list.
 */
const RIGHT_ANSWER = 0;
/** The option that ends every adventure but a question. */
const ADVENTURE_DONE = 1;
const TOAST_MS = 1500;

/** The item that an adventure costs, by its `eventType`, and the toast for a player who has too little of it. */
const currencies = (): Readonly<Record<number, readonly [itemId: number, refusal: string]>> => ({
  [SpeedEventType.gold]: [1, lanTxt.k_324],
  [SpeedEventType.goddessCoin]: [2, lanTxt.k_342],
  [SpeedEventType.actIntegral]: [16, lanTxt.k_2315],
});

/**
 * The mark is kept apart from the option itself, so the same options can be drawn again with other
 * marks after the choice and after the verdict.
 */
interface ShownOption extends AnswerOption {
  readonly mark: '' | 'chosen' | 'right' | 'wrong';
}

/** An answer to choose. */
export class ActivityOptionRender extends Row('ActivityOptionRenderSkin')<ShownOption> {
  protected override dataChanged(): void {
    const { des, mark } = this.data;
    this.lblDes.text = des;
    this.imgChoose.visible = mark === 'chosen';
    this.grpRight.visible = mark === 'right';
    this.grpWrong.visible = mark === 'wrong';
  }
}

/** A message over all other views. It closes by itself. */
export class ActivityCenterMsgTipView extends View('ActivityCenterMsgTipSkin') {
  override onOpen(message = ''): void {
    this.lblMsg.textFlow = markup(message);
    loopMgr.once(() => this.close(), this, TOAST_MS);
  }
}

/** An adventure of the board: the player pays, meets a condition, answers a question or claims a gift. */
export class ActivityAdventureView extends View('ActivityAdventureSkin') {
  private event: SpeedEvent | undefined;
  private row: SpeedEventRow | undefined;
  /**
   * Kept from the opening of the question, so that each redraw shows the same options in the same
   * order.
   */
  private options: readonly AnswerOption[] = [];
  /** Whether the player has reached the reward: then the adventure ends when the popup closes. */
  private hasResult = false;

  override onOpen(event?: SpeedEvent): void {
    this.event = event;
    // An event whose row is not found leaves all four groups hidden, and nothing else is filled
    // in.
    this.row = event && SpeedTurnCtrl.ins.getEventNode(event.id);
    this.hasResult = false;
    const { row } = this;
    const groups = [this.grpCurrency, this.grpPower, this.grpAnswer, this.grpSharpGifts];
    // The order of the groups follows the numbers of `uiType`, which start at 1: the third group,
    // `grpAnswer`, shows for `uiType` 3. Moving an entry in the array would show the wrong group.
    groups.forEach((group, i) => (group.visible = row?.uiType === i + 1));
    if (!row) return;
    if (row.uiType === AdventureKind.payment) this.grpCurrencyView(row);
    else if (row.uiType === AdventureKind.power) this.grpPowerView(row);
    else if (row.uiType === AdventureKind.answer) this.grpAnswerView(row);
    else this.showGift(row);
  }

  /**
   * `timeLimit` only decides whether there is a countdown. The time left comes from the event's
   * own `endTime`.
   */
  private showTime(label: Label, { timeLimit }: SpeedEventRow): void {
    label.visible = !!timeLimit;
    // Removed before the check, so a label that was used for a timed adventure does not go on
    // counting for one without a limit.
    CDUtil.ins.remove(label);
    if (!timeLimit || !this.event) return;
    // Both times are in milliseconds: an `endTime` 90,000 ahead of the server's clock gives a
    // countdown of 90 seconds. The popup closes when it runs out.
    const seconds = (this.event.endTime - svrTmModel.serverTime) / 1000;
    CDUtil.ins.addTxt(label, seconds, () => this.close(), this, lanTxt.k_2314);
  }

  // ---- something to pay ----

  private getCurKey({ eventType }: SpeedEventRow): number {
    // Gives 0 for an `eventType` without a currency.
    return currencies()[eventType ?? 0]?.[0] ?? 0;
  }

  grpCurrencyView(row: SpeedEventRow): void {
    const { reward, param = 0 } = row;
    this.grpCurrencyType.visible = true;
    this.grpCurrencyResultType.visible = false;
    this.imgCurrencyTitle.source = `${row.eventTitle}_png`;
    this.txtCurrencyDes.textFlow = markup(row.des);
    this.showTime(this.txtCurrencyTime, row);
    const key = this.getCurKey(row);
    this.imgDiamond.source = ResNameUtil.getItemIconById(key);
    this.lblCurrencyNeed.text = param;
    this.itemCurrency.setData({ key, value: param });
    this.itemCurrencyGet.visible = !!reward?.length;
    this.grp_unknown.visible = !reward?.length;
    // There is room for one reward, so the first one is shown. Without a reward `grp_unknown`
    // takes its place.
    this.itemCurrencyGet.setData(reward?.[0] ?? null);
    this.btnCurrencySure.label = lanTxt.k_150;
    this.btnCurrencyCancel.label = lanTxt.k_151;
    // Confirming checks the price and turns to the result page. The request goes out later, in
    // `destroy`.
    this.btnCurrencySure.clk(this.thereAreResults, this);
    this.btnCurrencyCancel.clk(() => this.close(), this);
  }
  grpCurrencyResultView(row: SpeedEventRow): void {
    // From here on any way of closing the popup, even the end of the countdown, ends the adventure
    // and sends the request.
    this.hasResult = true;
    this.grpCurrencyType.visible = false;
    this.grpCurrencyResultType.visible = true;
    this.txtCurrencyDes.textFlow = markup(row.resultDes);
    this.itemCurrencyResult.visible = !!row.reward?.length;
    this.itemCurrencyResult.setData(row.reward?.[0] ?? null);
    this.btnCurrencyResultSure.label = lanTxt.k_150;
    this.btnCurrencyResultSure.clk(() => this.close(), this);
  }

  /** Shows the result if the player can pay for it. */
  diamondResults(row: SpeedEventRow): void {
    // An `eventType` that is not in the table gives an empty array, so `itemId` is undefined and
    // the count is not compared.
    const [itemId, refusal] = currencies()[row.eventType ?? 0] ?? [];
    // With a `param` of 500 and 300 of the item in hand, the player sees the refusal and stays on
    // the first page; with 500 the result appears.
    if (itemId && itemModel.getCountById(itemId) < (row.param ?? 0)) ui.showMsg(refusal!);
    else this.eventResultTypeUI(row);
  }
  /**
   * The handler of both confirm buttons. A payment is checked against the items in hand, a
   * condition against the event's progress.
   */
  private thereAreResults(): void {
    const { row } = this;
    if (!row) return;
    if (row.uiType === AdventureKind.payment) this.diamondResults(row);
    else if (this.isMet(row)) this.eventResultTypeUI(row);
    else ui.showMsg(lanTxt.speedTurnNotMet);
  }
  private eventResultTypeUI(row: SpeedEventRow): void {
    if (row.uiType === AdventureKind.payment) this.grpCurrencyResultView(row);
    else this.grpPowerResultView(row);
  }

  // ---- a condition to meet ----

  private isMet({ param }: SpeedEventRow): boolean {
    // A missing or zero `param` counts as not met. With a `param` of 5, a progress of 4 is refused
    // and 5 passes.
    return !!param && (this.event?.progress ?? 0) >= param;
  }
  grpPowerView(row: SpeedEventRow): void {
    const isMet = this.isMet(row);
    this.grpPowerType.visible = true;
    this.grpPowerResultType.visible = false;
    this.imgPowerTitle.source = `${row.eventTitle}_png`;
    this.txtPowerDes.textFlow = markup(row.des);
    this.showTime(this.txtPowerTime, row);
    // Whether the condition is met shows in three places: the colour of the progress, the label of
    // the button and its effect. The button can be tapped in both cases, and `thereAreResults`
    // checks again.
    const colour = isMet ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    this.txtPowerCondition.textFlow = fill(
      row.target,
      coloured(this.event?.progress ?? 0, colour),
      row.param,
    );
    this.itemPowerGet.visible = !!row.reward?.length;
    this.itemPowerGet.setData(row.reward?.[0] ?? null);
    this.btnPowerSure.label = isMet ? lanTxt.k_787 : lanTxt.k_150;
    this.btnPowerSure.showEffect = isMet;
    this.btnPowerCancel.label = lanTxt.k_151;
    this.btnPowerSure.clk(this.thereAreResults, this);
    this.btnPowerCancel.clk(() => this.close(), this);
  }
  grpPowerResultView(row: SpeedEventRow): void {
    this.hasResult = true;
    this.grpPowerType.visible = false;
    this.grpPowerResultType.visible = true;
    this.txtPowerDes.textFlow = markup(row.resultDes);
    this.itemPowerResult.visible = !!row.reward?.length;
    this.itemPowerResult.setData(row.reward?.[0] ?? null);
    this.btnPowerResultSure.label = lanTxt.k_150;
    this.btnPowerResultSure.clk(() => this.close(), this);
  }

  // ---- a question ----

  grpAnswerView(row: SpeedEventRow): void {
    const { ctrl } = this;
    // Spreading splits the text by code points, so a character made of two UTF-16 units is not cut
    // in half. A question of 26 characters gives lines of 20 and 6; one of up to 20 leaves the
    // second line empty and hides the divider.
    const chars = [...row.des];
    const secondLine = chars.slice(FIRST_LINE_LENGTH).join('');
    this.imgAnswerTitle.source = `${row.eventTitle}_png`;
    this.txtAnswerOneDes.text = chars.slice(0, FIRST_LINE_LENGTH).join('');
    this.txtAnswerTwoDes.text = secondLine;
    this.img_AnswerFgx.visible = !!secondLine;
    this.showTime(this.txtAnswerTime, row);
    this.options = ctrl.getAnswerArr(row);
    this.showOptions(() => '');
    this.listOption.on(
      Ev.ITEM_TAP,
      ({ data }: { data: ItemTap<AnswerOption> }) => this.clickOptions(data.item),
      this,
    );
    // The verdict comes through the controller some time after the choice was sent, so the
    // listener has to be in place before the player can tap.
    ctrl.on(ANSWER_JUDGED, this.answerSelected, this);
  }
  private get ctrl(): SpeedTurnCtrl {
    return SpeedTurnCtrl.ins;
  }
  private showOptions(markOf: (index: number) => ShownOption['mark']): void {
    // `markOf` gets the option's own `index`, not its position in the list, so the marks stay
    // right in whatever order the options stand. Each call builds new row objects and leaves
    // `options` as it is.
    this.listOption.setDataArr(this.options.map((option) => ({ ...option, mark: markOf(option.index) })));
  }

  clickOptions({ index }: AnswerOption): void {
    const { ctrl, row } = this;
    if (!row) return;
    // One choice per question: a second tap would send another answer for the same event.
    if (ctrl.selectedIndex !== NOTHING_CHOSEN) return ui.showMsg(lanTxt.k_1564);
    // Stored before the request, so that taps made while the server has not answered yet are
    // turned away above.
    ctrl.selectedIndex = index;
    this.showOptions((at) => (at === index ? 'chosen' : ''));
    netSender.c_5875(ctrl.rankActivityId, row.id, index);
    // The toast can tell right from wrong without waiting for the server, because the right answer
    // is known by its index. The marks in the list wait for the verdict.
    const message = index === RIGHT_ANSWER ? row.resultDes : ctrl.wrongAnswer;
    const withoutFrame = { hideMask: true, bgAlpha: 0, closeOnClick: false, hideCloseImg: true };
    const aboveOptions = { horizontalCenter: 0, verticalCenter: -250 };
    ui.popup(ActivityCenterMsgTipView, {
      ...withoutFrame,
      layoutOffset: aboveOptions,
      params: [message],
    });
  }
  private answerSelected(eventId: number, option: number): void {
    // The controller may report the answer to another event than the one shown here.
    if (eventId !== this.row?.id) return;
    // The right answer is marked whatever was chosen. If the player chose option 2, option 0
    // becomes `right`, 2 becomes `wrong` and the rest have no mark; if the player chose 0, the
    // first test wins and nothing is `wrong`.
    this.showOptions((at) => (at === RIGHT_ANSWER ? 'right' : at === option ? 'wrong' : ''));
    // Leaves the marks in view for a while. `hasResult` stays false for a question, so closing
    // sends no second request.
    loopMgr.once(() => this.close(), this, ANSWER_MARKED_MS);
  }

  // ---- a gift ----

  private showGift(row: SpeedEventRow): void {
    this.imgSharpTitle.source = `${row.eventTitle}_png`;
    this.txtSharpDes.textFlow = markup(row.des);
    this.listSharp.setDataArr(gridModel.getGridVoList(row.reward, false) ?? []);
    this.btnSharpGiftsSure.label = lanTxt.k_787;
    this.btnSharpGiftsSure.showEffect = true;
    // A gift has no result page: the tap itself counts as the result, and `destroy` claims it. The
    // flag must be set before `close`.
    this.btnSharpGiftsSure.clk(() => {
      this.hasResult = true;
      this.close();
    }, this);
  }

  override destroy(): void {
    const { ctrl, row } = this;
    // `netSender` instead of `request`: the response to another adventure must not hold this one back.
    if (this.hasResult && row) netSender.c_5875(ctrl.rankActivityId, row.id, ADVENTURE_DONE);
    // A countdown left running would call `close` on a popup that is already gone.
    for (const label of [this.txtCurrencyTime, this.txtPowerTime, this.txtAnswerTime])
      CDUtil.ins.remove(label);
    // The choice lives in the shared controller. Without this reset the next question would refuse
    // its first tap as already answered.
    ctrl.selectedIndex = NOTHING_CHOSEN;
    this.btnSharpGiftsSure.showEffect = this.btnPowerSure.showEffect = false;
    this.event = this.row = undefined;
    this.hasResult = false;
  }
}
