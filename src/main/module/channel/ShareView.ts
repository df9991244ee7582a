import { callPlt } from '#pub';
import { View } from '#core/views/View';

/** The player shares the game with one friend or with all. */
export class ShareView extends View('ShareSkin') {
  override onOpen(): void {
    this.btnClose.clk(() => this.close(), this);
    for (const button of [this.btnFrid, this.btnPyq]) button.clk(() => callPlt('toShare', {}), this);
  }
}
