/*
 * Draws a number of stars as pictures, leaving it to `tipFacts.cardMarks` to split the number into
 * pairs of a picture and a count.
 */
import { type ComponentProps, Img, type KindOf, type PartsOf } from '#engine';
import { Component } from '#core/views/Component';
import { tipFacts } from '../tips/tipFacts.ts';

declare module '#engine' {
  interface Kinds {
    IntrodeStarView: KindOf<IntrodeStarView, ComponentProps>;
  }
}

export interface IntrodeStarView extends PartsOf<'IntrodeStarSkin'> {}
/** Shows a card's stars. A larger mark stands for several of them. */
export class IntrodeStarView extends Component {
  constructor() {
    super();
    this.skinName = 'IntrodeStarSkin';
  }

  /**
   * May be called repeatedly, since the old pictures go first. Pairs with counts 2 and 1 give
   * three children.
   */
  setShowData(star: number): void {
    this.grp.removeChildren();
    for (const [picture, count] of tipFacts.cardMarks(star)) {
      for (let i = 0; i < count; i++) this.grp.addChild(new Img(picture));
    }
  }
  override destroy(): void {
    this.grp.removeChildren();
  }
}
