import type { ComponentProps, KindOf } from '#engine';
import { View } from '#core/views/View';

declare module '#engine' {
  interface Kinds {
    CheckSwitchView: KindOf<CheckSwitchView, ComponentProps>;
  }
}

/** A switch with two sides. It posts an event when the player flips it, but not when the code does. */
export class CheckSwitchView extends View('CheckSwitchSkin') {
  static readonly CHECK_SWITCH_CHANGE = 'checkSwitchChange';
  private isOn = false;

  override onOpen(): void {
    this.touchChildren = false;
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
    this.post(CheckSwitchView.CHECK_SWITCH_CHANGE, this.isOn);
  }
}
