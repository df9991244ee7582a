import type { PartsOf, SkinName } from '#engine';
import { Component } from './Component.ts';
import type { ShowOpt, ViewClass } from './ShowOpt.ts';

/** The view can only enter the states that its layout has. */
type StatesOf<N extends SkinName> = ZevSkins[N] extends { states: infer S }
  ? { currentState: (keyof S & string) | '' }
  : unknown;

/**
 * The base of a view that wears this layout. The layout's named parts are its members:
 *
 *     export class MailView extends View('MailSkin') { ... }
 *
 * Views that have more in common name a base of their own: `View('MailSkin', ListView)`.
 */
export function View<N extends SkinName, B extends Component = Component>(
  skin: N,
  base: abstract new (showOpt?: ShowOpt) => B = Component as ViewClass as ViewClass<B>,
): ViewClass<B & PartsOf<N> & StatesOf<N>> {
  class Wearing extends (base as unknown as ViewClass) {
    static readonly layout = skin;
    constructor(showOpt?: ShowOpt) {
      super(showOpt);
      this.skinName = skin;
    }
  }
  return Wearing as never;
}
