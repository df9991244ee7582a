import type { ComponentProps, KindOf } from '#engine';
import { Component } from '#core/views/Component';

declare module '#engine' {
  interface Kinds {
    StarItemView: KindOf<StarItemView, ComponentProps>;
  }
}

/** One star, in the state `light` when it is reached and `dark` until then. */
export class StarItemView extends Component {
  constructor() {
    super();
    this.skinName = 'StarItemSkin';
    this.currentState = 'dark';
  }
}
