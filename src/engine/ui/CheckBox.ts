import { Ev } from '../display/types.ts';
import { Button } from './Button.ts';
import { selectedState } from './selected.ts';

/** A box that a tap ticks or clears, which posts `Ev.CHANGE`. Setting `selected` by code posts nothing. */
export class CheckBox extends Button {
  private ticked = false;

  constructor(skin?: Button['skinName']) {
    super(skin);
    this.pressEffect = false;
    // With a high priority, so that all other listeners of the tap see the new value.
    this.on(Ev.TAP, () => this.toggle(), undefined, 1000);
  }

  get selected(): boolean {
    return this.ticked;
  }
  set selected(v: boolean) {
    if (!v === !this.ticked) return;
    this.ticked = !!v;
    this.invalidateState();
  }

  private toggle(): void {
    this.selected = !this.ticked;
    this.post(Ev.CHANGE);
  }

  override getCurrentState(): string {
    return selectedState(this, super.getCurrentState(), this.ticked);
  }
}
