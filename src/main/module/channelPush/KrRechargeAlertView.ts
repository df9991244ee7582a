/*
 * Shows a title and a text as markup, and hands the player's choice to a callback from whoever
 * opened the window. Each button calls it with true or false and then closes the window. Closing
 * in another way gives no answer.
 */
import { Ev } from '#engine';
import { callPlt, HtmlUtil } from '#pub';
import { View } from '#core/views/View';

const OPEN_URL = 'open_url';

type Decided = (this: KrRechargeAlertView, isSure: boolean) => void;

/** Asks the player to confirm a payment. The text may contain links to web pages, such as `open_url:https://...` */
export class KrRechargeAlertView extends View('KrRechargeAlertSkin') {
  private decided: Decided | null = null;

  override onOpen(title = '', content = '', decided: Decided | null = null): void {
    this.decided = decided;
    this.lbl_title.textFlow = HtmlUtil.getHtmlStr(title);
    this.lbl_content.textFlow = HtmlUtil.getHtmlStr(content);
    this.boxText.scrollV = 0;
    this.lbl_content.on(Ev.LINK, this.openLink, this);
    this.btnSure.clk(() => this.decide(true), this);
    this.btncal.clk(() => this.decide(false), this);
  }
  override destroy(): void {
    this.decided = null;
  }

  private openLink({ data }: { data: unknown }): void {
    const link = String(data);
    // Only the part before the first colon is compared, and only that prefix is cut off, so colons
    // within the address survive.
    if (link.split(':')[0] === OPEN_URL) callPlt('toOpenUrl', link.slice(OPEN_URL.length + 1));
  }
  private decide(isSure: boolean): void {
    const { decided } = this;
    decided?.call(this, isSure);
    this.close();
  }
}
