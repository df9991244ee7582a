import { app } from '#pub';
import { View } from '#core/views/View';
import { BUTTON, PITCH } from './buttonPlaces.ts';
import { cityModel } from './CityModel.ts';

const COLUMNS = 6;
const ROOM = 14;
const EDGE = 8;

/** The buttons that the top area has no room for, below the one that leads here. */
export class MainMoreBtnView extends View('MainMoreBtnSkin') {
  /** `right` and `bottom` are the lower right corner of the button that opens this list. */
  override onOpen(right: number = app.stageWidth, bottom = 0): void {
    const buttons = cityModel.getMainMoreIds();
    this.lstBtn.setDataArr(buttons);
    const columns = Math.max(1, Math.min(COLUMNS, buttons.length));
    this.width = columns * PITCH.x + 2 * ROOM;
    this.height = Math.ceil(buttons.length / columns) * (BUTTON.height + 10) + 2 * ROOM;
    this.x = Math.max(EDGE, Math.min(right + ROOM, app.stageWidth - EDGE) - this.width);
    this.y = bottom + 6;
  }
}
