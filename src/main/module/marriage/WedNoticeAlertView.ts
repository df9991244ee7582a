/*
 * Collects one declaration and sends it for the wall. The ready texts and the player's own words
 * exclude each other: ticking a box empties the input, and focusing the input unticks the boxes.
 */
import { Ev } from '#engine';
import { lanTxt, netSender } from '#pub';
import { commonNum, config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { MarriageConst, MarriageText } from './tables.ts';

const ON_WALL = 1;

/** Publishes a declaration on the wall: one of three ready texts, or the player's own words. */
export class WedNoticeAlertView extends View('WedNoticeAlertSkin') {
  override autoHideBackground = false;

  private get boxes() {
    return [this.box1, this.box2, this.box3];
  }
  /**
   * The order must match `boxes`, since a box's index picks its text.
   */
  private readonly texts = (): string[] =>
    MarriageText.declarations.map((id) => config.sysMSG.get(id)?.des ?? '');

  override onOpen(): void {
    const texts = this.texts();
    Object.assign(this.input, { text: '', maxChars: commonNum(MarriageConst.longestDeclaration) });
    [this.lblDes1, this.lblDes2, this.lblDes3].forEach((label, i) => (label.text = texts[i]));
    this.untick();
    for (const box of this.boxes) box.on(Ev.CHANGE, () => this.ticked(box), this);
    this.input.on(Ev.FOCUS_IN, this.untick, this);
    for (const event of [Ev.FOCUS_IN, Ev.CHANGE, Ev.FOCUS_OUT])
      this.input.on(event, this.protectTyping, this);
    this.protectTyping();
    this.btnGo.clk(this.publish, this);
  }

  private untick(): void {
    for (const box of this.boxes) box.selected = false;
  }
  /**
   * Unticking needs no action. A tick clears all boxes and then restores this one, so that at most
   * one stays selected.
   */
  private ticked(box: WedNoticeAlertView['box1']): void {
    if (!box.selected) return;
    this.untick();
    box.selected = true;
    this.input.text = '';
  }

  /** A tap that only ends the typing mustn't tick a box, which would delete the player's words. */
  private protectTyping(): void {
    const { focused, text } = this.input;
    // Boxes are blocked only while the input has both focus and text; an empty input has nothing
    // to lose.
    for (const box of this.boxes) box.touchEnabled = !(focused && text);
  }

  private publish(): void {
    const ticked = this.boxes.findIndex(({ selected }) => selected);
    // With no box ticked the index is -1, which finds no text, so the trimmed input is used. Words
    // made only of spaces end up empty and bring the message instead.
    const text = this.texts()[ticked] ?? this.input.text.trim();
    if (!text) return ui.showMsg(lanTxt.k_2386);
    netSender.c_8517(ON_WALL, text);
    this.close();
  }
}
