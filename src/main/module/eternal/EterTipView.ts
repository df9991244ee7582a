import { Module } from '#core/jumps/modules';
import { HtmlUtil } from '#pub';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';

/** Explains the battlefield to players who stand before its door. */
export class EterTipView extends View('EterTipSkin') {
  override onOpen(): void {
    this.lblRules.textFlow = HtmlUtil.getHtmlStr(config.explain.get(Module.eternalBattle)?.desc);
    this.btnClose.clk(() => this.close(), this);
  }
}
