import { View } from '../../core/View.ts';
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
    this.boxBtn.y = columnTop('left', cityModel.topCount);
    this.boxBtn.updateBtnShow();
  }
}
