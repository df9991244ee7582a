/*
 * Shows the level just cleared and offers the next one through WinGoOnView, which runs the buttons
 * and the countdown from what offer returns.
 */
import { lanTxt, observer } from '#pub';
import { playOf } from '../play/playRecords.ts';
import type { ResultVo } from './ResultVo.ts';
import { type GoOnOffer, WinGoOnView } from './WinGoOnView.ts';
import { View } from '#core/views/View';
import { Play } from '#core/play/playTypes';
import { WIN_PAGE_LEFT } from '../events.ts';

/** The result page after a cleared floor of the tower or level of the goddess trial. */
export class WinBraveView extends View('WinBraveSkin', WinGoOnView) {
  override setData({ playsType }: ResultVo): void {
    this.txtPort.text = playOf(playsType).level?.() ?? 1;
    this.img_port.source = playsType === Play.tower ? 'js_txt_cen_png' : 'js_txt_guan_png';
  }
  protected override offer({ playsType }: ResultVo): GoOnOffer | null {
    // Only an explicit false withdraws the offer, which brings back the claim button; a play
    // without hasNext still gets one.
    if (playOf(playsType).hasNext?.() === false) return null;
    return { text: `<font size='21'>${playsType === Play.tower ? lanTxt.k_812 : lanTxt.k_814}({0})</font>` };
  }

  override netSenderPost(result: ResultVo): void {
    // The event follows whether the player goes on or leaves.
    super.netSenderPost(result);
    if (!result.isSkip) observer.post(WIN_PAGE_LEFT);
  }
}
