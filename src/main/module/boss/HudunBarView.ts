import { getTimer } from '#engine';
import { loopMgr } from '#pub';
import { View } from '#core/views/View';

const FULL = 151;
const STEP = 100;

/** How much of a shield's time is left. It runs down by itself. */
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
