/*
 * Builds a fixed 548 by 170 dialog in the inherited `box`; the creator sets the texts and handles
 * the button.
 */
import { Button } from '#engine';
import { ground, ReconnectPanel, text } from './ReconnectPanel.ts';

export const ALERT_GROUND = 'qufutc_db_d_png';
export const ALERT_BUTTON = 'qbtn_4ji_01_png';

/** A message with one button, above everything else. */
export class ReconnectAlert extends ReconnectPanel {
  readonly txtMsg = text(18, 0xfef4d1);
  readonly btnConnect = new Button();
  readonly btnLbl = text(22, 0xfefefe);

  constructor() {
    super(548, 170);
    const { box, txtMsg, btnConnect, btnLbl } = this;
    box.addChild(ground(ALERT_GROUND, 548, 170, 0x231d4e));
    txtMsg.width = 453;
    txtMsg.horizontalCenter = 0;
    txtMsg.verticalCenter = -31;
    box.addChild(txtMsg);

    // The ground goes in before the label, which would otherwise be covered. Its picture may load
    // later but stays inside the ground's own group, so the order holds.
    btnConnect.addChild(ground(ALERT_BUTTON, 154, 56, 0x8a4a1c));
    btnConnect.horizontalCenter = 0;
    btnConnect.top = 104;
    btnLbl.horizontalCenter = 0;
    btnLbl.verticalCenter = -3;
    btnConnect.addChild(btnLbl);
    box.addChild(btnConnect);
  }

  destroy(): void {
    this.removeSelf();
  }
}
