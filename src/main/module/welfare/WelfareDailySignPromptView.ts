import { fill, lanTxt } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import type { WelfareRow } from './tables.ts';
import { sign } from './signing.ts';

/** Tells a player below the VIP level of a day what he would miss. */
export class WelfareDailySignPromptView extends View('WelfareDailySignPromptSkin') {
  override onOpen(row?: WelfareRow, hasAgreed = false): void {
    this.lblMsg.textFlow = row ? fill(lanTxt.k_1197, row.vipLv) : '';
    this.btnSign.clk(() => {
      this.close();
      if (row) void sign(row, hasAgreed);
    }, this);
    this.btnVip.clk(() => {
      this.close();
      linkModel.linkToVip();
    }, this);
  }
}
