import { callPlt } from '#pub';
import { View } from '#core/views/View';

/** The way to the points of the channel's store. */
export class KrOneStoreView extends View('KrOneStoreSkin') {
  override onOpen(): void {
    this.btn_openOneStore.clk(() => callPlt('toOpenOneStorePointzone'), this);
  }
}
