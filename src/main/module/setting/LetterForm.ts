import { type CheckBox, Ev, type Label, type TextInput } from '#engine';
import { fill, lanTxt, netSender } from '#pub';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { sendSurely } from '#core/util/sendSurely';
import { Component } from '#core/views/Component';

/** What the letter is. */
export const SubmitInfoType = { ContactGm: 1, RwdReport: 2 } as const;

const LONGEST = 100;

/** A letter to the game's makers: some reasons to tick, and a few words. */
export abstract class LetterForm extends Component {
  declare input: TextInput;
  declare txtLimit: Label;
  declare btnCommit: ScaleButton;
  protected abstract readonly reasons: readonly CheckBox[];

  protected begin(): void {
    const { input, btnCommit } = this;
    input.prompt = lanTxt.k_1426;
    input.maxChars = LONGEST;
    input.text = '';
    input.on(Ev.CHANGE, this.showCount, this);
    for (const box of this.reasons) box.selected = false;
    btnCommit.label = lanTxt.k_1443;
    btnCommit.clk(this.commit, this);
    this.showCount();
  }
  private showCount(): void {
    this.txtLimit.textFlow = fill(lanTxt.k_25, this.input.text.length, LONGEST);
  }

  /** The places of the ticked reasons, joined by commas. */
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
