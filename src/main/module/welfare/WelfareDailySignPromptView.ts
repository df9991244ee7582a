import { fill, lanTxt } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import type { WelfareRow } from './tables.ts';
import { sign } from './signing.ts';

/** Says from which VIP level on a day's reward is doubled, before a player below it signs that day. */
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
