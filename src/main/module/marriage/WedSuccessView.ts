/*
 * Congratulates the player with a text from the tables and plays fireworks from opening until the
 * popup is destroyed; both buttons just close it.
 */
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { Celebration } from './Celebration.ts';
import { MarriageText } from './tables.ts';

/** The popup after the player's own wedding. */
export class WedSuccessView extends View('WedSuccessSkin') {
  private readonly fireworks = new Celebration('love_yanhua');

  override onOpen(): void {
    // A missing table row leaves the text empty.
    this.lbDes.textFlow = config.sysMSG.get(MarriageText.wedding)?.des ?? '';
    this.fireworks.play(this.boxMc);
    for (const way of [this.btnGo, this.btnClose]) way.clk(() => this.close(), this);
  }
  override destroy(): void {
    this.fireworks.end();
  }
}
