/*
 * Sends the typed code to the server in message 4501, and is the view that links to
 * `Module.giftCodes` open.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, netSender } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';

/** Redeems gift codes. */
export class WelfareAutoCodeView extends View('WelfareAutoCodeSkin') {
  override onOpen(): void {
    this.btnComment.linkId = { menuId: Module.giftCodeWall };
    this.btn_goto.clk(this.redeem, this);
  }

  /**
   * The input is emptied right after sending, without waiting for an answer, so a refused code
   * must be typed again.
   */
  private redeem(): void {
    const { text } = this.text_input;
    if (!text) return ui.showMsg(lanTxt.k_194);
    netSender.c_4501(text);
    this.text_input.text = '';
  }
}

linkModel.register(Module.giftCodes, { openView: WelfareAutoCodeView });
