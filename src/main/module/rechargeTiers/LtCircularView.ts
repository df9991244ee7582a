/*
 * Draws the circular recharge from `ltCircularModel` and keeps no state of its own. The figure is
 * placed when the view opens; the list, the total and the countdown are renewed whenever the model
 * posts a change.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, MovieClip, observer } from '#pub';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { showSign } from '#common/rewards/rechargeTiers';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { CIRCULAR_RECHARGE_CHANGED } from './events.ts';
import { ltCircularModel } from './LtCircularModel.ts';

/** The tiers of the circular recharge. */
export class LtCircularView extends View('LtCircularSkin') {
  override onOpen(): void {
    this.btnClose.clk(() => this.close(), this);
    observer.on(CIRCULAR_RECHARGE_CHANGED, this.draw, this, true);
    showSign(this);
    MovieClip.addDisplayMc(this.grpEff, { url: ltCircularModel.showRes }, true);
  }

  private draw(): void {
    // At the end of the countdown the list is emptied, in line with `limitData`, which has no
    // tiers by then.
    countDownTo(this.txtTime, ltCircularModel.endTime, lanTxt.k_1928, () => this.list.setDataArr([]));
    this.list.setDataArr(ltCircularModel.limitData);
    this.txtRecharge.text = String(ltCircularModel.recharge);
  }
}

linkModel.register(Module.circularRecharge, { openView: LtCircularView, openType: 1 });
