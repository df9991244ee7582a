import { lanTxt, loopMgr, MovieClip } from '#pub';
import { View } from '#core/views/View';

const SHINE = { url: 'xsjq_reminder', loopCnt: 0, pos: { x: 0, y: 0 } };
const CLOSES_AFTER_MS = 3000;

/** Tells which rune slot a floor has opened. Closes by itself, so that the player can go on without a tap. */
export class TowerAlertRuneView extends View('TowerAlertRuneSkin') {
  override onOpen(slot: number): void {
    this.lblRune.text = `${lanTxt.k_832}${slot}${lanTxt.k_1181}`;
    MovieClip.addDisplayMc(this.mcGrp, SHINE, true);
    loopMgr.once(this.close, this, CLOSES_AFTER_MS, false);
  }
}
