import { Module } from '#core/jumps/modules';
import { HtmlUtil } from '#pub';
import { ruleText } from '#core/tables/ruleText';
import { View } from '#core/views/View';

/** Explains the battlefield to players who stand before its door. */
export class EterTipView extends View('EterTipSkin') {
  override onOpen(): void {
    this.lblRules.textFlow = HtmlUtil.getHtmlStr(ruleText(Module.eternalBattle));
    this.btnClose.clk(() => this.close(), this);
  }
}
