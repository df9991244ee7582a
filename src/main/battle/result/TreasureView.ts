import { lanTxt } from '#pub';
import type { ResultVo } from './ResultVo.ts';
import { WinSubView } from './WinSubView.ts';
import { View } from '#core/views/View';

/** A victory that is told in a few words: whom the player has robbed, how much damage he has done. */
export class TreasureView extends View('TreasureSkin', WinSubView) {
  override setData({ data, rewards }: ResultVo): void {
    const line = (typeof data === 'string' && data) || (rewards.length ? '' : lanTxt.fightWithoutReward);
    this.lblTreasureBayDes.textFlow = line;
    this.height = line ? this.lblTreasureBayDes.height : 0;
  }
}
