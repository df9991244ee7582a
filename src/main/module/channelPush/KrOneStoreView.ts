import { callPlt } from '#pub';
import { View } from '#core/views/View';

/** Leads to the page for points in the channel's app store. */
export class KrOneStoreView extends View('KrOneStoreSkin') {
  override onOpen(): void {
    this.btn_openOneStore.clk(() => callPlt('toOpenOneStorePointzone'), this);
  }
}
