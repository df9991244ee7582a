import { Ev, type Kind, type PartsOf } from '#engine';
import { observer } from '#pub';
import { Component } from '#core/views/Component';
import type { ShowOpt } from '#core/views/ShowOpt';
import { COUNT_CHOSEN } from '../events.ts';

declare module '#engine' {
  interface Kinds {
    NumChooseView: Kind<NumChooseView, 'type'>;
  }
}

/** Values of `kind`: which buttons there are besides "+" and "-". With any other value there are none. */
const WITH_TENS = 1;
const WITH_BOUNDS = 2;

/** For popups with light numbers. The stepper's own grey would look disabled there. */
export const LIGHT_NUMBER = 0xfef3d3;

export interface NumChooseView extends PartsOf<'NumChooseSkin'> {}
/** Lets the player choose a number, by steps or by typing it. The view around it sets the bounds and reads `curVal`. */
export class NumChooseView extends Component {
  /** Refuses a value by returning false; it tells the player why. */
  onNumChangeCheck: ((value: number) => boolean) | null = null;
  /** What one tap on "more" or "less" adds or takes. */
  changeVal = 1;
  private value = 1;
  private least = 1;
  private most = 9999;
  private kind = WITH_BOUNDS;

  constructor(showOpt?: ShowOpt) {
    super(showOpt);
    this.skinName = 'NumChooseSkin';
  }

  override onOpen(): void {
    this.showKind();
    this.curVal = this.value;
    this.btnSub.clk(() => this.step(-this.changeVal), this);
    this.btnAdd.clk(() => this.step(this.changeVal), this);
    this.btnSub10.clk(() => this.step(-10), this);
    this.btnAdd10.clk(() => this.step(10), this);
    this.btnMin.clk(() => (this.curVal = this.least), this);
    this.btnMax.clk(() => (this.curVal = this.most), this);
    this.lblNum.on(Ev.CHANGE, this.takeTyped, this);
    this.lblNum.on(Ev.FOCUS_OUT, () => (this.lblNum.text = this.value), this);
    this.size = 24;
    this.textColor = 0xa9a9a9;
  }

  private step(change: number): void {
    this.curVal = this.value + change;
  }
  /** While the player is typing, the field may be empty or hold too small a number. The value is the minimum then. */
  private takeTyped(): void {
    const { text } = this.lblNum;
    this.curVal = Number(text);
    if (!text || Number(text) < this.value) this.lblNum.text = text;
  }

  /** The chosen number, within its bounds. If the maximum is below the minimum, the maximum counts. */
  get curVal(): number {
    return this.value;
  }
  set curVal(v: number) {
    const accepted = !this.onNumChangeCheck || this.onNumChangeCheck(v);
    if (accepted) this.value = Math.min(Math.max(v, this.least), this.most);
    if (!this.stage) return;
    this.lblNum.text = this.value;
    if (accepted) observer.post(COUNT_CHOSEN);
  }
  get minVal(): number {
    return this.least;
  }
  set minVal(v: number) {
    this.least = v;
    this.curVal = this.value;
  }
  get maxVal(): number {
    return this.most;
  }
  set maxVal(v: number) {
    this.most = v;
    this.curVal = this.value;
  }

  get type(): number {
    return this.kind;
  }
  set type(v: number) {
    this.kind = v;
    if (this.stage) this.showKind();
  }
  private showKind(): void {
    this.btnSub10.visible = this.btnAdd10.visible = this.kind === WITH_TENS;
    this.btnMin.visible = this.btnMax.visible = this.kind === WITH_BOUNDS;
  }

  set size(v: number) {
    this.lblNum.size = v;
  }
  set textColor(v: number) {
    this.lblNum.textColor = v;
  }
}
