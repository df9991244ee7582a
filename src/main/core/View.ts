import type { PartsOf, SkinName } from '#engine';
import { Component } from './Component.ts';
import type { ShowOpt, ViewClass } from './ShowOpt.ts';

/** Asks for one argument more, by the name of the part, where a layout calls a part like a member of the base. */
export type Unclashed<N extends SkinName, Base> = [keyof PartsOf<N> & keyof Base] extends [never]
  ? []
  : [taken: keyof PartsOf<N> & keyof Base];

/**
 * The base of a view that wears this layout. The layout's named parts are its members:
 *
 *     export class MailView extends View('MailSkin') { ... }
 */
export function View<N extends SkinName>(
  skin: N,
  ..._clash: Unclashed<N, Component>
): ViewClass<Component & PartsOf<N>> {
  class Wearing extends Component {
    constructor(showOpt?: ShowOpt) {
      super(showOpt);
      this.skinName = skin;
    }
  }
  return Wearing as never;
}
