/*
 * Draws a fashion's star, worn state and title in a cell and binds the cell's red mark.
 */
import { WardrobeCell } from '#common/appearance/WardrobeCell';
import { DressRed } from './DressModel.ts';
import type { TypeFashion } from './TypeFashion.ts';

/** A fashion in the row of its page. */
export class DressRender extends WardrobeCell<TypeFashion> {
  constructor() {
    super();
    this.skinName = 'DressRenderSkin';
  }

  protected override dataChanged(): void {
    const { id, type, cfg, shownStar, isShown } = this.data;
    this.show({ star: shownStar, isShown, hint: cfg.title ?? '' });
    // The mark depends on type and id, so it is bound anew whenever the cell gets other data.
    this.bindRedCtrl(DressRed.one, this, type, id);
  }
}
