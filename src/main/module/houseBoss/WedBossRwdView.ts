/*
 * Shows what the fight against a house boss can bring: rewards by place in the ranking, the reward
 * for the final blow, and how many of each are left. On opening, the view splits one table by type
 * into its two lists. The counts come from `wedBossModel` and are written again at each
 * HOUSE_BOSS_COUNTS_CHANGED.
 */
import { observer } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { commonNum, config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { HOUSE_BOSS_COUNTS_CHANGED } from './events.ts';
import { BossConst, BossReward, type BossRewardRow } from './tables.ts';
import { wedBossModel } from './WedBossModel.ts';

const MEDALS = 3;
/** The number of the background for places without a medal. */
const PLAIN_BACKGROUND = 4;

/** The reward for a place in the ranking. */
export class WedBossRwdRender extends Row('WedBossRwdRenderSkin')<BossRewardRow> {
  protected override dataChanged(): void {
    const { rank, reward } = this.data;
    const [first, last] = rank;
    // A medal background needs a range of one place: [2, 2] gives number 2, while [4, 10] and even
    // [1, 3] give number 4.
    const ground = first === last && first <= MEDALS ? first : PLAIN_BACKGROUND;
    this.rankItem.setRank(`${first},${last}`, ResNameUtil.RANK_ITEM_ICON1);
    this.imgBg.source = `sx_jl_bg0${ground}_jpg`;
    this.lstRwd.setDataArr(gridModel.getGridVoList(reward));
  }
}

/** The rewards for the boss, and how often the player can still get them today. */
export class WedBossRwdView extends View('WedBossRwdSkin') {
  override onOpen(): void {
    const { list } = config.marriageBossReward;
    observer.on(HOUSE_BOSS_COUNTS_CHANGED, this.showCounts, this);
    this.lstRwd.setDataArr(list.filter(({ type }) => type === BossReward.rank));
    const last = list.find(({ type }) => type === BossReward.finalBlow);
    this.lstRwd1.setDataArr(last ? gridModel.getGridVoList(last.reward) : null);
    this.showCounts();
  }
  private showCounts(): void {
    // With a limit of 3 and 2 already had, this gives "1/3".
    const left = (limit: number, had: number): string => `${commonNum(limit) - had}/${commonNum(limit)}`;
    this.lblFinalNum.text = left(BossConst.killRewards, wedBossModel.killTimes);
    this.lblrankNum.text = left(BossConst.rankRewards, wedBossModel.rankTimes);
  }
}
