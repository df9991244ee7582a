/*
 * Keeps one boolean and shows it through two pictures, of which the setter leaves exactly one
 * visible; a tap runs through the same setter.
 */
import { type ComponentProps, type KindOf, type PartsOf } from '#engine';
import { Component } from '../../core/Component.ts';

declare module '#engine' {
  interface Kinds {
    CheckSwitchView: KindOf<CheckSwitchView, ComponentProps>;
  }
}

export interface CheckSwitchView extends PartsOf<'CheckSwitchSkin'> {}
/** A switch with two sides. It tells when the player flips it, not when the code does. */
export class CheckSwitchView extends Component {
  static readonly CHECK_SWITCH_CHANGE = 'checkSwitchChange';
  private isOn = false;

  constructor() {
    super();
    this.skinName = 'CheckSwitchSkin';
    // Taps on either picture count as taps on the switch itself.
    this.touchChildren = false;
  }

  override onOpen(): void {
    this.clk(this.flip, this);
  }

  get selected(): boolean {
    return this.isOn;
  }
  set selected(v: boolean) {
    this.isOn = !!v;
    this.imgOpen.visible = this.isOn;
    this.imgClose.visible = !this.isOn;
  }

  private flip(): void {
    this.selected = !this.isOn;
    // Comes after the assignment, so a listener that reads `selected` already finds the new side.
    this.post(CheckSwitchView.CHECK_SWITCH_CHANGE, this.isOn);
  }
}
