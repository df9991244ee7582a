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
import { type AnswerOption, JUDGED_FOR, SpeedTurnCtrl } from './SpeedTurnCtrl.ts';
import { AdventureKind, SpeedEventType, type SpeedEventRow } from './tables.ts';

/** Characters in the first line of a question. */
const LINE = 20;
const NONE = -1;
const RIGHT = 0;
/** Ends an adventure that is no question. */
const DONE = 1;
const TIP_TIME = 1500;

/** What pays for an adventure, and what the player is told without enough of it. */
const currencies = (): Readonly<Record<number, readonly [itemId: number, refusal: string]>> => ({
  [SpeedEventType.gold]: [1, lanTxt.k_324],
  [SpeedEventType.goddessCoin]: [2, lanTxt.k_342],
  [SpeedEventType.actIntegral]: [16, lanTxt.k_2315],
});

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

/** A message over everything that goes by itself. */
export class ActivityCenterMsgTipView extends View('ActivityCenterMsgTipSkin') {
  override onOpen(message = ''): void {
    this.lblMsg.textFlow = markup(message);
    loopMgr.once(() => this.close(), this, TIP_TIME);
  }
}

/** An adventure of the board: the player pays, meets a condition, answers a question or takes a gift. */
export class ActivityAdventureView extends View('ActivityAdventureSkin') {
  private event: SpeedEvent | undefined;
  private row: SpeedEventRow | undefined;
  private options: readonly AnswerOption[] = [];
  /** The adventure ends when the popup closes. */
  private hasResult = false;

  override onOpen(event?: SpeedEvent): void {
    this.event = event;
    this.row = event && SpeedTurnCtrl.ins.getEventNode(event.id);
    this.hasResult = false;
    const { row } = this;
    const groups = [this.grpCurrency, this.grpPower, this.grpAnswer, this.grpSharpGifts];
    groups.forEach((group, i) => (group.visible = row?.uiType === i + 1));
    if (!row) return;
    if (row.uiType === AdventureKind.payment) this.grpCurrencyView(row);
    else if (row.uiType === AdventureKind.power) this.grpPowerView(row);
    else if (row.uiType === AdventureKind.answer) this.grpAnswerView(row);
    else this.showGift(row);
  }

  private showTime(label: Label, { timeLimit }: SpeedEventRow): void {
    label.visible = !!timeLimit;
    CDUtil.ins.remove(label);
    if (!timeLimit || !this.event) return;
    const seconds = (this.event.endTime - svrTmModel.serverTime) / 1000;
    CDUtil.ins.addTxt(label, seconds, () => this.close(), this, lanTxt.k_2314);
  }

  // ---- something to pay ----

  private getCurKey({ eventType }: SpeedEventRow): number {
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
    this.itemCurrencyGet.setData(reward?.[0] ?? null);
    this.btnCurrencySure.label = lanTxt.k_150;
    this.btnCurrencyCancel.label = lanTxt.k_151;
    this.btnCurrencySure.clk(this.thereAreResults, this);
    this.btnCurrencyCancel.clk(() => this.close(), this);
  }
  grpCurrencyResultView(row: SpeedEventRow): void {
    this.hasResult = true;
    this.grpCurrencyType.visible = false;
    this.grpCurrencyResultType.visible = true;
    this.txtCurrencyDes.textFlow = markup(row.resultDes);
    this.itemCurrencyResult.visible = !!row.reward?.length;
    this.itemCurrencyResult.setData(row.reward?.[0] ?? null);
    this.btnCurrencyResultSure.label = lanTxt.k_150;
    this.btnCurrencyResultSure.clk(() => this.close(), this);
  }

  /** Goes on only when the player can pay. */
  diamondResults(row: SpeedEventRow): void {
    const [itemId, refusal] = currencies()[row.eventType ?? 0] ?? [];
    if (itemId && itemModel.getCountById(itemId) < (row.param ?? 0)) ui.showMsg(refusal!);
    else this.eventResultTypeUI(row);
  }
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
    return !!param && (this.event?.progress ?? 0) >= param;
  }
  grpPowerView(row: SpeedEventRow): void {
    const isMet = this.isMet(row);
    this.grpPowerType.visible = true;
    this.grpPowerResultType.visible = false;
    this.imgPowerTitle.source = `${row.eventTitle}_png`;
    this.txtPowerDes.textFlow = markup(row.des);
    this.showTime(this.txtPowerTime, row);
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
    const chars = [...row.des];
    const second = chars.slice(LINE).join('');
    this.imgAnswerTitle.source = `${row.eventTitle}_png`;
    this.txtAnswerOneDes.text = chars.slice(0, LINE).join('');
    this.txtAnswerTwoDes.text = second;
    this.img_AnswerFgx.visible = !!second;
    this.showTime(this.txtAnswerTime, row);
    this.options = ctrl.getAnswerArr(row);
    this.showOptions(() => '');
    this.listOption.on(
      Ev.ITEM_TAP,
      ({ data }: { data: ItemTap<AnswerOption> }) => this.clickOptions(data.item),
      this,
    );
    ctrl.on(ANSWER_JUDGED, this.answerSelected, this);
  }
  private get ctrl(): SpeedTurnCtrl {
    return SpeedTurnCtrl.ins;
  }
  private showOptions(markOf: (index: number) => ShownOption['mark']): void {
    this.listOption.setDataArr(this.options.map((option) => ({ ...option, mark: markOf(option.index) })));
  }

  clickOptions({ index }: AnswerOption): void {
    const { ctrl, row } = this;
    if (!row) return;
    if (ctrl.selectedIndex !== NONE) return ui.showMsg(lanTxt.k_1564);
    ctrl.selectedIndex = index;
    this.showOptions((at) => (at === index ? 'chosen' : ''));
    netSender.c_5875(ctrl.rankActivityId, row.id, index);
    const message = index === RIGHT ? row.resultDes : ctrl.wrongAnswer;
    const bare = { hideMask: true, bgAlpha: 0, closeOnClick: false, hideCloseImg: true };
    // Above the options.
    const layoutOffset = { horizontalCenter: 0, verticalCenter: -250 };
    ui.popup(ActivityCenterMsgTipView, { ...bare, layoutOffset, params: [message] });
  }
  private answerSelected(eventId: number, option: number): void {
    if (eventId !== this.row?.id) return;
    this.showOptions((at) => (at === RIGHT ? 'right' : at === option ? 'wrong' : ''));
    loopMgr.once(() => this.close(), this, JUDGED_FOR);
  }

  // ---- a gift ----

  private showGift(row: SpeedEventRow): void {
    this.imgSharpTitle.source = `${row.eventTitle}_png`;
    this.txtSharpDes.textFlow = markup(row.des);
    this.listSharp.setDataArr(gridModel.getGridVoList(row.reward, false) ?? []);
    this.btnSharpGiftsSure.label = lanTxt.k_787;
    this.btnSharpGiftsSure.showEffect = true;
    this.btnSharpGiftsSure.clk(() => {
      this.hasResult = true;
      this.close();
    }, this);
  }

  override destroy(): void {
    const { ctrl, row } = this;
    // Each adventure ends once, so this doesn't wait for the answer to another one.
    if (this.hasResult && row) netSender.c_5875(ctrl.rankActivityId, row.id, DONE);
    for (const label of [this.txtCurrencyTime, this.txtPowerTime, this.txtAnswerTime])
      CDUtil.ins.remove(label);
    ctrl.selectedIndex = NONE;
    this.btnSharpGiftsSure.showEffect = this.btnPowerSure.showEffect = false;
    this.event = this.row = undefined;
    this.hasResult = false;
  }
}
