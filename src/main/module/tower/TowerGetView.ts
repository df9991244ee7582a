/*
 * Shows the daily reward of the player's chapter and claims it, either plainly or for diamonds.
 * The claim buttons' groups are visible only while the status in towerModel.dayInfo is ready;
 * otherwise a text takes their place.
 */
import { lanTxt, request } from '#pub';
import { firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { RewardState } from '#core/items/rewardState';
import { common, config } from '#core/tables/config';
import { View } from '#core/views/View';
import { TowerCommon } from './tables.ts';
import { towerModel } from './TowerModel.ts';

const Claim = { plain: 0, diamonds: 1 } as const;

/** The day's reward of the tower. */
export class TowerGetView extends View('TowerGetSkin') {
  override anima = 2;

  override onOpen(): void {
    // Without an argument, getChapter uses at least level 1, so a player who has cleared nothing
    // sees the first level's chapter.
    const chapter = config.portTower.get(towerModel.getChapter());
    const isReady = towerModel.dayInfo.status === RewardState.ready;
    this.list.setDataArr(gridModel.getGridVoList(chapter?.dailyReward));
    this.lblDiamond.text = firstCost(common(TowerCommon.dayPrice))?.value ?? '';
    this.grp.visible = this.grp_zs.visible = isReady;
    this.grpTxt.visible = !isReady;
    this.lblGet.text = lanTxt.k_1183;
    this.btnGet.clk(() => this.claim(Claim.plain), this);
    this.btnDiamondGet.clk(() => this.claim(Claim.diamonds), this);
  }
  private claim(kind: number): void {
    request(2741).c_2703(kind);
    // Closes without waiting for the answer; the new status reaches towerModel through n_2741.
    this.close();
  }
}
