/*
 * Asks for confirmation by the partner's name and sends `c_8512` on agreement.
 */
import { fill, lanTxt, request } from '#pub';
import { View } from '#core/views/View';
import { wedModel } from './WedModel.ts';

/** The question before the player ends his engagement or marriage. */
export class WedBreakView extends View('WedBreakSkin') {
  override onOpen(): void {
    this.lbDes.textFlow = fill(lanTxt.k_1259, wedModel.target?.name ?? '');
    this.btnGo.clk(this.divorce, this);
    for (const way of [this.btnBack, this.btnClose]) way.clk(() => this.close(), this);
  }
  /**
   * Changes no state here: `WedModel` resets the marriage when message 8513 arrives.
   */
  private divorce(): void {
    request(8513).c_8512();
    this.close();
  }
}
