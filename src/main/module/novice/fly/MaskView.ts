/*
 * Covers the whole stage and closes by itself after a second, should nobody close it sooner.
 */
import { loopMgr } from '#pub';
import { View } from '#core/views/View';

const LONGEST_MS = 1000;

/** Takes all touches while something flies. */
export class MaskView extends View('MaskSkin') {
  override anima = 0;

  override onOpen(): void {
    this.left = this.right = this.top = this.bottom = 0;
    loopMgr.once(this.close, this, LONGEST_MS);
  }
}
