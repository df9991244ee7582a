import type { BonusData } from '#protocol/item';
import { View } from '#core/views/View';

/** Shows the lucky reward that the player has received. */
export class LotteryLuckRwdView extends View('LotteryLuckRwdSkin') {
  override onOpen(luckyBonus?: BonusData): void {
    this.item.setData(luckyBonus ?? null);
    this.btnSure.clk(() => this.close(), this);
  }
}
