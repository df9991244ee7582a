/*
 * Shows the season's ranking and the player's own place in it. Opening the view subscribes first
 * and then sends the request; the arriving list is stored in crossBossModel and drawn from there.
 * Each line takes its place from its position in the list, so the list has to be in ranking order,
 * and looks up the reward for that place in the table.
 */
import { fill, lanTxt, netSender, observer } from '#pub';
import type { CrossSeasonRank } from '#protocol/crossBoss';
import { readRank } from '#common/players/RankItemView';
import { lineColour } from '#common/players/RankPopup';
import { fitText } from '#common/controls/texts/fitText';
import { costs } from '#core/items/costs';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { userModel } from '#core/player/UserModel';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { crossBossModel } from './CrossBossModel.ts';
import { SEASON_RANKS_CHANGED } from './events.ts';
import { RankKind } from './ids.ts';
import { rewardsByPlace } from './tables.ts';

const NAME = { room: 164, sizes: [20, 18, 16] };

/**
 * A row with the places "4,10" serves place 7, as both ends count. The first matching row wins,
 * and a place outside all ranges gives undefined.
 */
const rewardOf = (place: number): string | undefined =>
  rewardsByPlace(RankKind.season).find(({ rank }) => {
    const [first, last] = readRank(rank);
    return place >= first && place <= last;
  })?.reward;

/** A player in the ranking of the season, with the reward of his place. */
export class CrossBossGradeRender extends Row('CrossBossGradeRenderSkin')<CrossSeasonRank> {
  protected override dataChanged(): void {
    const { name, points, playerId } = this.data;
    const place = this.itemIndex + 1;
    // Only the first item of a reward is shown; without one, the icon and the amount are cleared.
    const [reward] = costs(rewardOf(place));
    this.randItem.setRank(place);
    fitText(this.txtName, name, NAME.room, NAME.sizes);
    this.txtName.textColor = this.txtScore.textColor = lineColour(playerId === userModel.playerid);
    this.txtScore.text = points;
    this.imgRwd.source = reward ? ResNameUtil.getItemIconById(reward.key) : null;
    this.txtReward.text = reward ? `x${reward.value}` : '';
  }
}

/** The ranking of the season by military points. */
export class CrossBossRankView extends View('CrossBossRankSkin') {
  override onOpen(): void {
    observer.on(SEASON_RANKS_CHANGED, this.showRanks, this, true);
    netSender.c_8860();
  }

  private showRanks(): void {
    const { seasonRanks, crossPk } = crossBossModel;
    const ranks = seasonRanks ?? [];
    // findIndex gives -1 for a player who is not listed, which becomes 0 and counts as no place
    // below. Index 4 becomes place 5.
    const place = ranks.findIndex(({ playerId }) => playerId === userModel.playerid) + 1;
    this.list_rank.setDataArr(ranks);
    // Until the list has arrived seasonRanks is unset, and the view does not yet claim that the
    // ranking is empty.
    this.txtEmpty.visible = !!seasonRanks && !ranks.length;
    // After the season the ranking stays, while the player's points have begun anew.
    this.lbl_mylLvl.textFlow = fill(lanTxt.crossBossSeasonPoints, ranks[place - 1]?.points ?? crossPk.points);
    this.lbl_myRank.textFlow = place ? fill(lanTxt.crossBossPlace, place) : fill(lanTxt.crossBossNoPlace);
  }
}
