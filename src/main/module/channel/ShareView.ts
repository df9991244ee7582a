import { callPlt } from '#pub';
import { View } from '#core/views/View';

/** Tells friends of the game: one of them, or all. */
export class ShareView extends View('ShareSkin') {
  override onOpen(): void {
    this.btnClose.clk(() => this.close(), this);
    for (const way of [this.btnFrid, this.btnPyq]) way.clk(() => callPlt('toShare', {}), this);
  }
}
