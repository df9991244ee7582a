import { type ComponentProps, Ev, type KindOf } from '#engine';
import { View } from '#core/views/View';

declare module '#engine' {
  interface Kinds {
    GodShiLianCheckView: KindOf<GodShiLianCheckView, ComponentProps>;
  }
}

/** The switch of climbing plays for going on at once after a victory. */
export class GodShiLianCheckView extends View('GodShiLianCheckSkin') {
  /** Call it in the screen's `onOpen`. */
  bind(toggled: (on: boolean) => void, owner: object): void {
    this.btnCheck.on(Ev.CHANGE, () => toggled(this.btnCheck.selected), owner);
  }
}
