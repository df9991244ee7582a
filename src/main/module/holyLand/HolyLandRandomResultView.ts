/*
 * Fills the popup from a fight result: the land's name, its rewards, or a label in place of the
 * list when there are none. HolyLandModel waits for it to close before sending c_1053.
 */
import { fill, lanTxt } from '#pub';
import type { Answers } from '#protocol/wire';
import { View } from '#core/views/View';
import { holyLandModel } from './HolyLandModel.ts';

/** The result of a fight whose time has run out: `params: [result]`. */
export class HolyLandRandomResultView extends View('HolyLandRandomResultSkin') {
  override onOpen({ landId, rewardShow }: Answers['n_5007']): void {
    const rewards = rewardShow ?? [];
    const name = holyLandModel.getHolyLandInfo(landId)?.cfg.pointName ?? '';
    this.lblDesc.textFlow = fill(lanTxt.holyLandOver, name);
    this.list.setDataArr(rewards);
    this.lblNone.visible = !rewards.length;
    this.btnSure.clk(() => this.close(), this);
  }
}
