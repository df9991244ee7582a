/*
 * Lists players by damage in a popup that requests its data on opening and fills itself when the
 * answer is posted. For a single boss the rows follow the order of the answer, while for the whole
 * activity assignPlaces spreads the players over the places, some of which stay vacant. The event
 * reaches every listener, so the popup keeps its activity and index and drops the answers that
 * belong elsewhere.
 */
import { groundOfPlace } from '#common/players/RankItemView';
import { lanTxt, netSender, observer, StringUtil } from '#pub';
import type { FestivalBossRank } from '#protocol/festivalBoss';
import type { Msg } from '#protocol/wire';
import { fitText } from '#common/controls/texts/fitText';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { FESTIVAL_RANKS_ARRIVED } from './events.ts';
import { festivalBossModel } from './FestivalBossModel.ts';
import { ownPlaceIn, placeCount, assignPlaces } from './places.ts';

const NAME = { room: 190, sizes: [18, 16, 14] };

interface Place {
  readonly rankLvl: number;
  readonly data: FestivalBossRank | undefined;
}

/** The damage ranking of a boss, or with the index 0 that of the whole activity up to `lastPlace`. */
export class ActivityFestivalRankShowView extends View('ActivityFestivalRankShowSkin') {
  private activityId = 0;
  private index = 0;
  private lastPlace = Infinity;

  override onOpen(activityId = festivalBossModel.activityId, index = 0, lastPlace = Infinity): void {
    Object.assign(this, { activityId, index, lastPlace });
    // An empty list also resets the count that draw compares with, so the first answer is shown
    // however short it is.
    this.lstRank.setDataArr([]);
    this.lblHurt.text = 0;
    this.lblRank.text = lanTxt.k_100;
    observer.on(FESTIVAL_RANKS_ARRIVED, this.draw, this);
    const count = placeCount(festivalBossModel.getCfgList('festivalBossRank', activityId));
    // An activity without rows for its ranking has no places, and then nothing is requested.
    if (count) netSender.c_5754(activityId, index, 1, count);
  }
  override destroy(): void {
    this.lstRank.setDataArr([]);
  }

  private draw({ activityId, index, ownHurt, ownRank, rankInfo }: Msg<5755>): void {
    if (activityId !== this.activityId || index !== this.index) return;
    let rows: readonly Place[] = (rankInfo ?? []).map((data, i) => ({ rankLvl: i + 1, data }));
    let place = ownRank;
    if (!index) {
      const all = assignPlaces(festivalBossModel.getCfgList('festivalBossRank', activityId), rankInfo);
      rows = all.filter(({ rankLvl }) => rankLvl <= this.lastPlace);
      // The place is looked up among all places, not in the shortened rows: with a `lastPlace` of
      // 10, a player on place 11 still sees 11.
      place = ownPlaceIn(all);
    }
    // A shorter list answers the panel behind this popup, which asks for the best ten only.
    if (rows.length < this.lstRank.itemCount) return;
    this.lstRank.setDataArr(rows);
    this.lblHurt.text = StringUtil.getDigitString(ownHurt);
    this.lblRank.text = place > 0 ? place : lanTxt.k_100;
  }
}

export class ActivityFestivalLookRender extends Row('ActivityFestivalLookRenderSkin')<Place> {
  protected override dataChanged(): void {
    const { rankLvl, data } = this.data;
    this.randItem.setRank(rankLvl);
    this.rendBg.source = groundOfPlace(rankLvl);
    fitText(this.txtName, data?.name ?? lanTxt.k_484, NAME.room, NAME.sizes);
    this.txtReward.text = data ? StringUtil.getDigitString(data.rankValue) : '';
  }
}
