import { request } from '#pub';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { WORSHIP_REWARD } from './tables.ts';

/** The rewards that members of the domain's owner get for their daily worship. */
export class SgzdRwdDayView extends View('SgzdRwdDaySkin') {
  override onOpen(): void {
    this.bgView.title = 'szgd_txt_mb_png';
    this.btnCheer.clk(() => request(4723).c_4722(), this);
    const rows = config.divineRaceReward.getCfgListByProp('type', WORSHIP_REWARD) ?? [];
    this.rewardList.setDataArr(rows.flatMap(({ reward }) => reward.slice(0, 1)));
  }
}
