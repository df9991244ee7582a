import type { GridKey } from '#core/items/gridSource';
import { View } from '#core/views/View';

/** What a box holds, under the title that the caller gives. */
export class WelfareDaiyTipView extends View('WelfareDaiyTipSkin') {
  override onOpen(title = '', rewards: readonly GridKey[] = []): void {
    this.bgView.title = title;
    this.list.setDataArr(rewards);
  }
}
