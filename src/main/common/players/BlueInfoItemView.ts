import { View } from '#core/views/View';
import type { BlueInfo } from '#core/player/UserModel';

/** The mark of a channel's membership beside a player's name. Players without one have no mark and no gap. */
export class BlueInfoItemView extends View('BlueInfoItemSkin') {
  setData(info?: BlueInfo | null): void {
    const { level = 0, yearly = 0, luxury = 0 } = info ?? {};
    this.inLayout = level > 0;
    this.imgLvl.source = level ? `lz_icn_lv${level}_png` : null;
    const kind = luxury ? 'lux' : yearly ? 'year' : '';
    this.imgType.source = level && kind ? `lz_icn_${kind}_png` : null;
  }
}
