import { lanTxt, netSender } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { WelfareModule } from './welfareTabs.ts';

const COMMENTS = 655;

/** Redeems the codes that players get elsewhere. */
export class WelfareAutoCodeView extends View('WelfareAutoCodeSkin') {
  override onOpen(): void {
    this.btnComment.linkId = { menuId: COMMENTS };
    this.btn_goto.clk(this.redeem, this);
  }

  private redeem(): void {
    const { text } = this.text_input;
    if (!text) return ui.showMsg(lanTxt.k_194);
    netSender.c_4501(text);
    this.text_input.text = '';
  }
}

linkModel.register(WelfareModule.codes, { openView: WelfareAutoCodeView });
