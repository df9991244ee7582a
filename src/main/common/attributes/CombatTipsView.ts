/*
 * Registers a layout component that writes the number unchanged into its label, where
 * CombatModuleView first applies powerText.
 */
import type { ComponentProps, KindOf } from '#engine';
import { View } from '#core/views/View';

declare module '#engine' {
  interface Kinds {
    CombatTipsView: KindOf<CombatTipsView, ComponentProps>;
  }
}

/** Combat power of what a tip describes. */
export class CombatTipsView extends View('CombatTipsSkin') {
  setCombat(value: number): void {
    this.fntCombat.text = value;
  }
}
