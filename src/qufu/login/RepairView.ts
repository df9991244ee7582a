import type { PartsOf } from '#engine';
import { DBUtils, qufuLanTxt, reloadPage } from '#pub';
import { QufuPopup } from '../frame/QufuPopup.ts';

/** Offers to delete all downloaded files and to load them again. */
export interface RepairView extends PartsOf<'AlertSkin'> {}
export class RepairView extends QufuPopup {
  constructor() {
    super();
    this.skinName = 'AlertSkin';
  }

  override onOpen(): void {
    this.txtDesc.text = qufuLanTxt.k_306;
    this.btnCancel.clk(this.close, this);
    this.btnOk.clk(this.repair, this);
  }

  private repair(): void {
    this.btnOk.enabled = false;
    void DBUtils.clear().then(() => {
      // Without internet the page stays, and the player can try again.
      this.btnOk.enabled = true;
      reloadPage();
    });
  }
}
