import { type CheckBox, Ev, type Label, type TextInput } from '#engine';
import { fill, lanTxt, netSender } from '#pub';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { sendSurely } from '#core/util/sendSurely';
import { Component } from '#core/views/Component';

/** Kinds of messages to the support: a problem with the game, or a report of another player. */
export const SubmitInfoType = { ContactGm: 1, RwdReport: 2 } as const;

const MAX_LENGTH = 100;

/** A form for a message to the support. The player ticks reasons and can add a text. */
export abstract class LetterForm extends Component {
  declare input: TextInput;
  declare txtLimit: Label;
  declare btnCommit: ScaleButton;
  protected abstract readonly reasons: readonly CheckBox[];

  protected begin(): void {
    const { input, btnCommit } = this;
    input.prompt = lanTxt.k_1426;
    input.maxChars = MAX_LENGTH;
    input.text = '';
    input.on(Ev.CHANGE, this.showCount, this);
    for (const box of this.reasons) box.selected = false;
    btnCommit.label = lanTxt.k_1443;
    btnCommit.clk(this.commit, this);
    this.showCount();
  }
  private showCount(): void {
    this.txtLimit.textFlow = fill(lanTxt.k_25, this.input.text.length, MAX_LENGTH);
  }

  /** The numbers of the ticked reasons, counted from 0 and joined by commas. */
  protected get ticked(): string {
    return this.reasons.flatMap(({ selected }, i) => (selected ? i : [])).join();
  }
  protected abstract commit(): void;

  protected send(kind: number, name = ''): void {
    const { ticked, input } = this;
    const { text } = input;
    sendSurely(() => netSender.c_9201(kind, ticked, text, name));
    this.close();
  }
}
