import { View } from '#core/views/View';
import { Area, columnTop } from './buttonPlaces.ts';
import { cityModel } from './CityModel.ts';

/** The buttons at the left of the field. */
export class MainLeftView extends View('MainLeftSkin') {
  override onCreate(): void {
    this.touchEnabled = false;
    this.boxBtn.setArea(Area.left);
  }

  /** Begins below the buttons at the top. */
  arrange(): void {
    const top = columnTop('left', cityModel.topCount);
    if (top === this.boxBtn.y) return;
    this.boxBtn.y = top;
    // The column has another height now, so another number of buttons fits into it.
    this.boxBtn.updateBtnShow();
  }
}
