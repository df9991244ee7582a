import { netSender } from '#pub';
import { View } from '#core/views/View';

/** Asks before the player leaves his guild. */
export class FamilyAlertView extends View('FamilyAlertSkin') {
  override onOpen(): void {
    this.btncal.clk(() => this.close(), this);
    this.btnSure.clk(this.leave, this);
  }

  private leave(): void {
    this.close();
    netSender.c_3208();
  }
}
