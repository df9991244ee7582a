import { HtmlUtil } from '#pub';
import { View } from '#core/views/View';

/** A speech bubble on the map. */
export class WedQiPaoView extends View('WedQiPaoSkin') {
  override anima = 0;
  readonly endsWithMap = true;

  /** Shows a text, centred above a point. Without a text the bubble is hidden. */
  say(text: string | undefined, x = 0, y = 0): void {
    this.visible = !!text;
    this.lblMsg.textFlow = HtmlUtil.getHtmlStr(text ?? '');
    this.x = x - this.width / 2;
    this.y = y - this.height;
  }
}
