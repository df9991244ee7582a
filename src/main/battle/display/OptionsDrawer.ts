import { type CheckBox, type DisplayObject, Ev, Tween } from '#engine';
import type { Markup } from '#pub';
import { ui } from '#core/views/UIMgr';

/** A view with the layout's `optionsDrawer`. */
interface WithDrawer {
  readonly maskGrp: DisplayObject;
  readonly checkGrp: DisplayObject;
}

const SLIDE = 200;

/** Slides a display's options out from behind the gear, and back. Made in `onOpen`; it begins shut. */
export class OptionsDrawer {
  private isOpen = false;
  private isSliding = false;

  constructor(
    private readonly view: WithDrawer,
    gear: DisplayObject,
  ) {
    const { maskGrp, checkGrp } = view;
    maskGrp.mask = { x: 0, y: 0, width: maskGrp.width, height: maskGrp.height };
    Tween.removeTweens(checkGrp);
    checkGrp.x = maskGrp.width;
    checkGrp.visible = false;
    gear.clk(() => this.toggle(), view);
  }

  /** Does nothing while the drawer slides. */
  toggle(): void {
    if (this.isSliding) return;
    this.isSliding = true;
    const { maskGrp, checkGrp } = this.view;
    const isOpen = (this.isOpen = !this.isOpen);
    checkGrp.visible = true;
    Tween.removeTweens(checkGrp);
    Tween.get(checkGrp)
      .to({ x: isOpen ? 0 : maskGrp.width }, SLIDE, 'quadOut')
      .set({ visible: isOpen })
      .call(() => (this.isSliding = false));
  }

  /** Ties a check box to a switch of a model. */
  bind(box: CheckBox, isOn: boolean, set: (on: boolean) => void): void {
    box.selected = isOn;
    box.on(Ev.CHANGE, () => set(box.selected), this.view);
  }

  /**
   * Ties a check box to a switch that costs something: it asks before it goes on. With a key the player can switch the
   * question off.
   */
  bindAsking(
    box: CheckBox,
    isOn: boolean,
    set: (on: boolean) => void,
    question: () => string | Markup,
    key?: number,
  ): void {
    const settle = (on: boolean): void => set((box.selected = on));
    this.bind(box, isOn, (on) => (on ? void ui.ask(question(), key).then(settle) : set(false)));
  }
}
