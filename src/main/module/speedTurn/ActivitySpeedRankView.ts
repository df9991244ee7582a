/*
 * Shows the ranking of an activity: the first place large with its holder's look, the other places
 * as rows, and the player's own result below. `begin` asks the server for the ranking, and
 * `SPEED_RANK_CHANGED` redraws the view when it belongs to this activity. Until then
 * `rankedActivity` differs from the activity's id, and the view leaves unknown results blank
 * instead of showing places as free. Rows look up their holders in the activity's shared
 * `rankList`.
 */
import { fill, HtmlUtil, lanTxt, markup, StringUtil } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityChecker } from '#activity/ActivityChecker';
import { showTimeLine } from '#activity/timeLabel';
import { ActivityCostRankListView } from '#activity/parts/ranks/placeLists';
import { readRank } from '#common/players/RankItemView';
import { fitText } from '#common/controls/texts/fitText';
import { costs } from '#core/items/costs';
import { looks } from '#core/player/looks';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { type DataSpeedTurnTableNode, DataSpeedTurnTableRank } from './DataSpeedTurnTableRank.ts';
import { SPEED_RANK_CHANGED } from './events.ts';
import { SpeedTurnCtrl } from './SpeedTurnCtrl.ts';
import type { SpeedRankCfg } from './tables.ts';

/** The first place that shares its row with others. */
const FIRST_SHARED_PLACE = 4;
const NAME_WIDTH = { first: 330, row: 180 };

const points = (value: number): string => StringUtil.getDigitString(value);
/**
 * A limit that is missing or not a number is shown as 0 points.
 */
const goalOf = ({ desc, limit }: SpeedRankCfg) => fill(desc, points(Number(limit) || 0));

/** An extra reward of a place, with the points that it takes. */
export class ActivitySpeedRankExRender extends Row('ActivitySpeedRankExRenderSkin')<SpeedRankCfg> {
  protected override dataChanged(): void {
    // An extra reward has room for one item, so only the first of its costs is shown.
    this.item.setData(costs(this.data.rankReward)[0]);
    this.item.lblName.visible = false;
    this.lblLimit.textFlow = goalOf(this.data);
  }
}

/** Places of the ranking, with their rewards. */
export class ActivitySpeedRankRender extends Row('ActivitySpeedRankRenderSkin')<DataSpeedTurnTableNode> {
  /**
   * Keeps the skin's own wording, because `dataChanged` overwrites the label with an underlined
   * version that is built from it each time.
   */
  private readonly lookText = this.lblLook.text;

  override onToStage(): void {
    const { lblLook } = this;
    // `this.data` is read at the tap, so a row that has been given other data opens the list that
    // belongs to it now.
    lblLook.clk(() => ui.popup(ActivityCostRankListView, { params: [this.data.parent] }), this);
  }

  protected override dataChanged(): void {
    const { cfg, rankReward, score, parent } = this.data;
    const [first, last] = readRank(score);
    // Places 1 to 3 have a row each. A row that starts at 4 or later covers a range such as 4-10,
    // has no single holder and offers the full list instead.
    const isSingle = first < FIRST_SHARED_PLACE;
    this.lstItem.setDataArr(rankReward);
    this.lstExItem.setDataArr(SpeedTurnCtrl.ins.getRankExCfgs(score));
    this.lblLimit.textFlow = goalOf(cfg);
    // `rankList` is in order of place, so place 1 is at index 0.
    const place = isSingle ? parent.rankList[first - 1] : undefined;
    // An entry with the player id 0 counts as a free place, just like a missing one.
    const isHeld = !!place && place.playerId > 0;
    this.grpInfo.visible = isHeld;
    this.lblNo.visible = isSingle && !isHeld;
    this.lblLook.visible = !isSingle;
    // The row is reused, so the number of its previous data has to go before one of the two fonts
    // is added.
    this.grpNum.removeChildren();
    if (isSingle) this.grpNum.addChild(this.fntRank0).value = first;
    else this.grpNum.addChild(this.fntRank1).text = `${first}-${last}`;
    if (!isSingle) this.lblLook.textFlow = markup(StringUtil.substitute(HtmlUtil.HTML_U, this.lookText));
    if (!isHeld) return;
    fitText(this.lblName, place.playerName, NAME_WIDTH.row);
    this.lblValue.text = points(place.value);
  }
}

/** The ranking by points won on the board. */
export class ActivitySpeedRankView extends View(
  'ActivitySpeedRankSkin',
  ActivityBasePanel<DataSpeedTurnTableRank>,
) {
  override onOpen(): void {
    SpeedTurnCtrl.ins.on(
      SPEED_RANK_CHANGED,
      (id: number) => id === this.activity?.id && this.showRank(),
      this,
    );
  }
  protected override begin({ id }: DataSpeedTurnTableRank): void {
    SpeedTurnCtrl.ins.askRank(id);
  }
  protected override draw(activity: DataSpeedTurnTableRank): void {
    showTimeLine(this.lblTime, activity);
    this.showRank();
  }

  private showRank(): void {
    const { activity } = this;
    const { ins } = SpeedTurnCtrl;
    if (!activity) return;
    // Nodes with extra rewards are shown beside their place through `getRankExCfgs` and get no
    // row. The first node left fills the top of the view, and the others the list.
    const [first, ...others] = activity.activeNodeList.filter(({ isExtra }) => !isExtra);
    const [holder] = activity.rankList;
    const isHeld = !!holder && holder.playerId > 0;
    // Only the server's response shows whether the first place is free.
    const isKnown = ins.rankedActivity === activity.id;
    this.boxEmpty.visible = isKnown && !isHeld;
    // Three cases: the holder's name, the text for a free place once the response is there, or
    // nothing while it is awaited.
    fitText(this.lblName, isHeld ? holder.playerName : isKnown ? lanTxt.k_484 : '', NAME_WIDTH.first);
    this.lblValue.text = isHeld ? `${activity.rankName}: ${points(holder.value)}` : '';
    const look = isHeld ? ins.playerInfo : null;
    if (look) this.grpShowRes.showLook(looks.of(look, false, true), look.sex);
    else this.grpShowRes.show(null);
    // Without a first node the list is emptied, so no rewards of an earlier draw stay behind.
    this.listRwd.setDataArr(first?.rankReward ?? []);
    this.lstExItem.setDataArr(ins.getRankExCfgs(first?.score));
    this.lblLimit.textFlow = first ? goalOf(first.cfg) : markup('');
    this.listRank.setDataArr(others, true);
    this.lblMyType.textFlow = fill(lanTxt.speedTurnOwn, activity.rankName);
    this.lblMyValue.text = isKnown ? points(ins.ownScore) : '';
    // An own rank of 0 means no place and is replaced by a text.
    this.lblMyRank.text = isKnown ? String(ins.ownRank || lanTxt.k_100) : '';
  }
}

ActivityChecker.addKind('SpeedTurntableRank', { data: DataSpeedTurnTableRank, panel: ActivitySpeedRankView });
