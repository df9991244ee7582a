/*
 * Shows one wing skin as a wardrobe cell and draws it again on WING_CHANGED, so that stars and the
 * worn mark follow the model.
 */
import { lanTxt, observer } from '#pub';
import { WardrobeCell } from '#common/appearance/WardrobeCell';
import { WING_CHANGED } from './events.ts';
import { WingRed } from './tables.ts';
import type { TypeWing } from './TypeWing.ts';
import { isWorn } from './wearing.ts';

/** A wing skin in the row of its page. */
export class DressWingRender extends WardrobeCell<TypeWing> {
  constructor() {
    super();
    this.skinName = 'DressWingRenderSkin';
  }

  override onToStage(): void {
    observer.on(WING_CHANGED, this.dataChanged, this);
  }

  protected override dataChanged(): void {
    const { id, myStar } = this.data;
    // A skin that isn't owned has 0 stars, which is passed as undefined.
    this.show({ star: myStar || undefined, isShown: isWorn(id), hint: lanTxt.k_58 });
    this.bindRedCtrl(WingRed.skin, this, id);
  }
}
