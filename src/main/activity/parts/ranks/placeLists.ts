/*
 * Shows rankings place by place: rows for open-server, spending and merge rankings, and the lists
 * that hold them. The base row draws the place and its medal, then leaves holder and value to
 * `showHolder`, which the spending row overrides; the merge row changes only the text of a vacant
 * place. Three views share one list component and differ in their layouts. The player's own place
 * is worked out from the same `rankList` that fills the list.
 */
import type { List } from '#engine';
import { lanTxt, StringUtil } from '#pub';
import { userModel } from '#core/player/UserModel';
import { Component } from '#core/views/Component';
import { View } from '#core/views/View';
import { ActivityBaseRender, wearing } from '../../ActivityBaseRender.ts';
import { getOpenRankValueStr } from '../../amounts.ts';
import type { DataRank, RankActivity } from '../../records/ranks.ts';
import { groundOfPlace, readRank } from '#common/players/RankItemView';
import { fitText } from '#common/controls/texts/fitText';

const MEDALS = 3;
const NAME = { room: 160, sizes: [18, 16, 14] };

/** A place of an open-server ranking. */
export class ActivityRankItemRender extends wearing(
  'ActivityRankItemRenderSkin',
  ActivityBaseRender<DataRank>,
) {
  protected override dataChanged(): void {
    // Places that no row describes are undefined.
    if (!this.data) return;
    // `rank` counts from 0. Rank 2 is place 3 and gets the medal picture `ph_icn_03_png`; rank 3
    // is place 4 and gets its number as text.
    const place = this.data.rank + 1;
    const hasMedal = place <= MEDALS;
    this.lblRank.text = String(place);
    this.imgRank.visible = hasMedal;
    // The medal replaces both the number and its icon, so exactly one of the two forms is visible.
    this.imgIcon.visible = this.lblRank.visible = !hasMedal;
    if (hasMedal) this.imgRank.source = `ph_icn_0${place}_png`;
    this.imgBg.source = groundOfPlace(place);
    this.showHolder(this.data);
  }
  protected showHolder({ parent, playerName, value }: DataRank): void {
    this.showName(playerName);
    // The kind of value is a matter of the whole activity, so it is read from the first active
    // node. Without one the label is left as it is.
    const [first] = parent.activeNodeList;
    if (first) this.lblValue.text = getOpenRankValueStr(first.cfg.type ?? 0, value, true, parent);
  }
  protected showName(name: string): void {
    fitText(this.lblName, name, NAME.room, NAME.sizes);
  }
}

/** A place of a ranking by spending. A vacant place shows the value that it takes. */
export class ActivityCostRankItemRender extends ActivityRankItemRender {
  /**
   * A vacant place can still have a record, with a `playerId` of 0, so the id decides and not the
   * presence of data.
   */
  protected override showHolder(place: DataRank): void {
    const isHeld = place.playerId > 0;
    this.showName(isHeld ? place.playerName : lanTxt.k_484);
    this.lblValue.text = isHeld ? String(place.value) : this.vacant(place);
  }
  /**
   * Called only for places without a holder, so subclasses can replace this text without touching
   * held places.
   */
  protected vacant({ limit }: DataRank): string {
    return StringUtil.substitute(lanTxt.k_918, limit);
  }
}
export class MergeCostRankItemRender extends ActivityCostRankItemRender {
  protected override vacant(): string {
    return '0';
  }
}

/** The player's place, from 1; 0 if he has none. */
export const ownPlace = ({ rankList }: RankActivity): number =>
  rankList.findIndex((place) => place?.playerId === userModel.playerid) + 1;
/**
 * `ownPlace` gives 0 for no place, and `||` turns just that into the text `k_100`.
 */
export const ownPlaceText = (activity: RankActivity): string => String(ownPlace(activity) || lanTxt.k_100);

/** Lists every place of a ranking. Scrolls to the first place of `score`, such as "4,10". */
class PlaceList extends Component {
  /**
   * Holds undefined for places without a record, which is why the rows check their data before
   * drawing.
   */
  declare listRank: List<DataRank | undefined>;
  declare lblMyRank: { text: string };

  override onOpen(activity?: RankActivity, score?: string): void {
    this.listRank.setDataArr(activity?.rankList ?? []);
    this.lblMyRank.text = activity ? ownPlaceText(activity) : lanTxt.k_100;
    const [first] = readRank(score);
    // List indexes start at 0, so "4,10" scrolls to index 3. A range from place 1 needs no
    // scrolling. The data must be set before this.
    if (first > 1) this.listRank.scrollToIndex(first - 1, -1, true);
  }
}

export class ActivityCostRankListView extends View('ActivityCostRankListSkin', PlaceList) {}
export class MergeCostRankListView extends View('MergeCostRankListSkin', PlaceList) {}
export class ActivityRankListView extends View('ActivityRankListSkin', PlaceList) {}
