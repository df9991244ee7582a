/*
 * Offers up to two vice leaders as a single choice and sends the chosen one's id to the server.
 */
import { lanTxt, netSender } from '#pub';
import type { FamilyMember } from '#protocol/guild';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { oneChoice } from './oneChoice.ts';

/** The leader passes his post on to one of the vice leaders. */
export class FamilyPassView extends View('FamilyPassSkin') {
  override onOpen(vices: readonly FamilyMember[] = []): void {
    this.lbl_name1.text = vices[0]?.name;
    this.lbl_name2.text = vices[1]?.name;
    const choice = oneChoice([this.chekbox1, this.checkbox2], vices.length, this);
    this.btn_ok.clk(() => this.passTo(vices[choice()]), this);
  }

  private passTo(heir: FamilyMember | undefined): void {
    // Without a vice at the chosen index, as with an empty list, the view stays open after the
    // toast.
    if (!heir) return ui.showMsg(lanTxt.k_70);
    netSender.c_3220(heir.id);
    this.close();
  }
}
