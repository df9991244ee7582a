import { fill, lanTxt } from '#pub';
import { costs } from '#core/items/costs';
import { config, type Pair } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { abyssModel } from './AbyssBossModel.ts';

/**
 * What a boss may give its owner, and what everybody who has helped to beat it; the first rewards of a day are doubled.
 */
export class AbyssBossRewardView extends View('AbyssBossRewardSkin') {
  override onOpen(groupId = 0): void {
    const { ownerReward, reward, limit } = config.portBossReward.get(groupId) ?? {};
    const { goodCount } = abyssModel;
    this.gsList.setDataArr(costs(ownerReward || reward));
    this.commonList.setDataArr(costs(reward));
    this.txtNum.visible = goodCount > 0;
    this.txtNum.textFlow = fill(lanTxt.abyssDoublesLeft, goodCount);
    this.txtInfo.text = limit && !abyssModel.checkCanBoss(groupId) ? lanTxt.k_835 : '';
  }
}

export class AbyssBossRewardGridRender extends Row('AbyssBossRewardGridRenderSkin')<Pair> {
  protected override dataChanged(): void {
    this.grid.setData(this.data);
    this.imgDouble.visible = abyssModel.goodCount > 0;
  }
}
