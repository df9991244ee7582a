/*
 * Passes the title to the frame and the rewards to the list, with empty defaults for both.
 */
import type { GridKey } from '#core/items/gridSource';
import { View } from '#core/views/View';

/** Lists the rewards of a box. */
export class WelfareDaiyTipView extends View('WelfareDaiyTipSkin') {
  override onOpen(title = '', rewards: readonly GridKey[] = []): void {
    this.bgView.title = title;
    this.list.setDataArr(rewards);
  }
}
