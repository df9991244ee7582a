import { observer } from '#pub';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { SCORE_REWARD_CLAIMED, ScoreOf, WAR_SCORE_CHANGED } from './events.ts';
import { sgzdModel } from './SgzdModel.ts';
import { WarReward } from './tables.ts';

const { sceneModel } = sgzdModel;

/**
 * The rewards for the player's own score, the claimed ones last. They are the same in the local and the cross-server
 * war.
 */
export class SgzdPersonBoxView extends View('SgzdPersonBoxSkin') {
  override onOpen(): void {
    observer.on(SCORE_REWARD_CLAIMED, this.showSteps, this);
    observer.on(WAR_SCORE_CHANGED, this.scoreChanged, this);
    this.showSteps();
  }

  private scoreChanged(whose: number): void {
    if (whose === ScoreOf.player) this.showSteps();
  }
  private showSteps(): void {
    const isClaimed = ({ stage = 0 }): number => Number(sceneModel.hasGetPerRwd(stage));
    const rows = config.divineRaceReward.getCfgListByProp('type', WarReward.score[0]) ?? [];
    this.boxLst.setDataArr([...rows].sort((a, b) => isClaimed(a) - isClaimed(b) || a.id - b.id));
  }
}
