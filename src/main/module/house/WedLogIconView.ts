import { openNamed } from '#core/views/openNamed';
import { View } from '#core/views/View';
import { HouseRed } from './tables.ts';

/** The box on the map that opens the house's logs. */
export class WedLogIconView extends View('WedLogIconSkin') {
  override anima = 0;

  override onOpen(): void {
    this.grpTouch.clk(() => openNamed('WedRoomLogView'), this);
    this.bindRedCtrl(HouseRed.logs, { ctrl: this.grpTouch, pos: { top: 76, right: 6 } });
  }
}
