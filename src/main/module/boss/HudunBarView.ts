import { getTimer } from '#engine';
import { loopMgr } from '#pub';
import { View } from '#core/views/View';

const FULL = 151;
const STEP = 100;

/** A bar with the remaining time of a shield, which runs down by itself. */
export class HudunBarView extends View('HudunBarSkin') {
  setPogress(remaining: number, total: number): void {
    loopMgr.loop(this.draw, this, STEP, true, false, getTimer() + remaining, total);
  }

  private draw(end: number, total: number): void {
    const share = Math.max(0, end - getTimer()) / total || 0;
    this.bar1.width = FULL * share;
    this.txtPercent.text = `${Math.ceil(share * 100)}%`;
    if (!share) loopMgr.clear(this.draw, this);
  }
}
