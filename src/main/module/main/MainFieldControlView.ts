/*
 * Shows the way back only while the present play is the main city, checked at opening and on each
 * `MAP_READY`; a tap requests the change to the stage play.
 */
import { observer, request } from '#pub';
import { MAP_READY } from '#core/events';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';

/** The way from the main city back to the field. */
export class MainFieldControlView extends View('MainFieldControlSkin') {
  override onOpen(): void {
    this.btnBack.clk(() => request(1052).c_1051(Play.stage), this);
    observer.on(MAP_READY, this.update, this);
    this.update();
  }

  private update(): void {
    this.visible = userModel.playsType === Play.city;
  }
}
