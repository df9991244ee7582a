/*
 * Shows the window of the idle assistant, where the player switches plays and their options on or
 * off and buys more time for the service. The window keeps no copy of this state: draw and the
 * rows read it from assistantModel. A tap sends the wanted settings or a purchase to the server,
 * and the model's event about the answer calls draw again.
 */
import { Module } from '#core/jumps/modules';
import { CDUtil, fill, lanTxt, netSender, observer, purchase, request, StringUtil } from '#pub';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { lockText } from '#common/controls/texts/lockText';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { common, commonNum, config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { assistantModel } from './AssistantModel.ts';
import { ASSISTANT_ARRIVED, ASSISTANT_CHANGED } from './events.ts';
import { type AfkHelperRow, Constant } from './tables.ts';

/** The heights of an entry's head and of an option. */
const [HEAD, OPTION] = [76, 44];

/**
 * The index of a text is also the option's place in the flags sent to the server. The model fills
 * this map when the client is ready; before that an entry has no options.
 */
const textsOf = ({ menuId }: AfkHelperRow): readonly string[] => assistantModel.childMsgs.get(menuId) ?? [];
const isOn = ({ id }: AfkHelperRow): boolean => !!assistantModel.getAfkMenuVoById(id)?.isOpen;

/** Inverts one option of an entry, or without an option the entry's switch. */
function toggle(entry: AfkHelperRow, option?: number): void {
  if (!ModuleOpenUtil.checkModuleOpenById(entry.menuId, true)) return;
  const ticked = assistantModel.optionsOf(entry);
  // Comparing with !== inverts just the tapped option. With ticks 0, 1, 0 and option 0 the flags
  // become 1, 1, 0. Without an option no index matches, so the ticks go out unchanged beside the
  // inverted switch.
  const flags = textsOf(entry).map((_, i) => Number(ticked(i) !== (i === option)));
  request(9702).c_9703(entry.id, Number(isOn(entry) !== (option === undefined)), flags);
}

export class AssistantCheckBox0 extends View('AssistantCheckBox0Skin') {}

export class AssistantCheckBox1 extends Row('AssistantCheckBox1Skin')<{
  entry: AfkHelperRow;
  option: number;
}> {
  override onToStage(): void {
    this.clk(() => toggle(this.data.entry, this.data.option), this);
  }
  protected override dataChanged(): void {
    const { entry, option } = this.data;
    this.txtDes.text = textsOf(entry)[option] ?? '';
    this.selectOpen.selected = assistantModel.optionsOf(entry)(option);
  }
}

/** A play with its switch and its options. */
export class AssistantRender extends Row('AssistantRenderSkin')<AfkHelperRow> {
  override onToStage(): void {
    this.switchView.clk(() => toggle(this.data), this);
  }

  protected override dataChanged(): void {
    const entry = this.data;
    const isOpen = ModuleOpenUtil.checkModuleOpenById(entry.menuId);
    const options = isOpen ? textsOf(entry).map((_, option) => ({ entry, option })) : [];
    this.imgIcon.data = { moduleId: entry.menuId, name: '' };
    this.lblName.text = config.menu?.get(entry.menuId)?.name ?? '';
    this.switchView.visible = isOpen;
    this.switchView.selectOpen.selected = isOn(entry);
    this.lblLock.textFlow = isOpen ? '' : lockText(entry.menuId);
    this.list.setDataArr(options);
    // Without options the && yields 0 and the height stays 76. Three options give 76 + 3 * 44 + 4
    // = 212.
    this.height = HEAD + (options.length && options.length * OPTION + 4);
  }
}

/** The idle assistant's service and settings. */
export class AssistantMainView extends View('AssistantMainSkin') {
  override onOpen(): void {
    this.btnRenew.clk(this.renew, this);
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [Module.assistant] }), this);
    this.costView.setData(common(Constant.servicePrice));
    for (const event of [ASSISTANT_ARRIVED, ASSISTANT_CHANGED]) observer.on(event, this.draw, this);
    this.draw();
    // The module may have opened since the login.
    if (!assistantModel.baseInfo) netSender.c_9701();
  }

  private draw(): void {
    const runs = assistantModel.checkIsOpen();
    this.list.setDataArr(assistantModel.entries);
    this.btnRenew.label = StringUtil.substitute(
      runs ? lanTxt.assistantRenew : lanTxt.assistantBuy,
      commonNum(Constant.serviceDays),
    );
    // The end of the countdown changes just this label. The button goes back to its text for
    // buying when the model posts ASSISTANT_CHANGED a second after the end.
    if (runs)
      countDownTo(this.lblTime, assistantModel.baseInfo!.endTime, lanTxt.k_208, () => this.showStopped());
    else this.showStopped();
  }
  private showStopped(): void {
    // Goes before the text, so that a countdown left from an earlier draw doesn't write over it.
    CDUtil.ins.remove(this.lblTime);
    this.lblTime.textFlow = fill(lanTxt.assistantStopped);
  }

  /**
   * Nothing is redrawn here after the purchase: the new end time comes in through the model's
   * n_9702, and its event leads to draw.
   */
  private async renew(): Promise<void> {
    const price = common(Constant.servicePrice);
    if (!ComUtil.checkItemIsEnough(price)) return;
    const question = StringUtil.substitute(
      lanTxt.assistantAskBuy,
      ComUtil.getItemDesStr(price),
      commonNum(Constant.serviceDays),
    );
    if (await ui.ask(question)) purchase(9702).c_9704();
  }
}

linkModel.register(Module.assistant, { openView: AssistantMainView, openType: 1 });
