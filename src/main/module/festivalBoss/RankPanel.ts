/*
 * Asks for the damage ranking of the whole activity and lays it out as one large first place and a
 * list of ranges. `begin` sends the request, the model passes the answer on as
 * FESTIVAL_RANKS_ARRIVED, and `showRanks` joins the players to the rows of the rank table. A row
 * that has no single player to show offers a link to a popup with the places instead.
 */
import type { PartsOf } from '#engine';
import { coloured, fill, lanTxt, markup, type Markup, netSender, observer, StringUtil } from '#pub';
import type { Msg } from '#protocol/wire';
import { ActivityBaseRender } from '#activity/ActivityBaseRender';
import { countDown } from '#activity/timeLabel';
import { fitText } from '#common/controls/texts/fitText';
import { costs } from '#core/items/costs';
import { looks } from '#core/player/looks';
import { ui } from '#core/views/UIMgr';
import { uiAvatarMgr } from '#scene/figure/UIAvatarMgr';
import { ActivityFestivalBossBaseView } from './BossPanel.ts';
import { FESTIVAL_RANKS_ARRIVED } from './events.ts';
import { type BossPlace, ownPlaceIn, placeCount, assignPlaces } from './places.ts';
import { ActivityFestivalRankShowView } from './rankPopup.ts';
import type { BossRankCfg } from './tables.ts';

const HIGHLIGHT = '#ffb739';
/**
 * The room for a name and the font sizes handed to `fitText`. List rows skip the two largest sizes
 * and use 18, 16 and 14.
 */
const NAME = { first: 260, row: 130, sizes: [22, 20, 18, 16, 14] };

const short = (value: number): string => StringUtil.getDigitString(value);
const conditionOf = ({ desc, limit }: BossRankCfg): Markup =>
  fill(lanTxt.k_2216, fill(desc, coloured(short(limit), HIGHLIGHT)));

export interface RankPanel extends PartsOf<'ActivityFestivalBossRankSkin'> {}
/** The damage ranking of the whole activity, with the rewards for the places. */
export class RankPanel extends ActivityFestivalBossBaseView {
  override onOpen(): void {
    observer.on(FESTIVAL_RANKS_ARRIVED, this.showRanks, this);
  }
  /**
   * The figure was put into the group through `uiAvatarMgr`, so it is taken out the same way.
   */
  override destroy(): void {
    uiAvatarMgr.rmv(this.grpShowRes);
  }

  protected override begin(): void {
    countDown(this.lblTime, this.activity?.getLeastTime() ?? 0);
    const count = placeCount(this.getCfgList('festivalBossRank'));
    // With no rank rows there are no places to ask for. The 0 is the index of the whole activity's
    // ranking, which `showRanks` expects back.
    if (count) netSender.c_5754(this.activityId, 0, 1, count);
  }

  private showRanks({ activityId, index, ownHurt, rankInfo }: Msg<5755>): void {
    // Answers to other requests arrive on the same event: another activity, or the ranking of a
    // single boss, whose index isn't 0. They must not overwrite this panel.
    if (activityId !== this.activityId || index !== 0 || !this.boss?.boss) return;
    const places = assignPlaces(this.getCfgList('festivalBossRank'), rankInfo);
    // Keeps one entry for each range, the one at its lower end: of the places 4 to 10, only the
    // one with `rankLvl` 4 becomes a row.
    const [first, ...others] = places.filter(({ rankLvl, min }) => rankLvl === min);
    if (first) this.showFirst(first);
    this.listRank.setDataArr(others.map((place) => ({ ...place, activityId })));
    this.lblMyHurt.text = short(ownHurt);
    // Searches the unfiltered places, because the player can be in the middle of a range, which
    // the rows above leave out.
    this.lblMyRank.text = ownPlaceIn(places) || lanTxt.k_100;
  }
  private showFirst({ cfg, data }: BossPlace): void {
    this.lblFistCondition.textFlow = conditionOf(cfg);
    this.listRwd.setDataArr(costs(cfg.rankReward));
    this.grpHead.visible = !!data;
    this.grpNo.visible = !data;
    fitText(this.lblFirstName, data?.name ?? lanTxt.k_484, NAME.first, NAME.sizes);
    this.lblValue.textFlow = fill(lanTxt.k_2215, short(data?.rankValue ?? 0));
    // If the first place is vacant, a figure from an earlier answer would otherwise stay on the
    // stage.
    if (!data) return uiAvatarMgr.rmv(this.grpShowRes);
    this.grpHead.setHeadInfo(data.head, data.headFrame);
    uiAvatarMgr.show(looks.of(data.rankFirstPlayerInfo, false, true), this.grpShowRes, false, data.sex);
  }
}

interface BandRow extends BossPlace {
  readonly activityId: number;
}

export interface BossBandRender extends PartsOf<'ActivityFestivalBossRankRenderSkin'> {}
/** A range of places and its reward. A single place also shows its player. */
export class BossBandRender extends ActivityBaseRender<BandRow> {
  override onToStage(): void {
    this.lblLook.clk(this.showPlaces, this);
  }
  private showPlaces(): void {
    const { activityId, max } = this.data;
    // The 0 again means the whole activity. `max` is the end of this row's range, so the row 4-10
    // passes 10.
    ui.popup(ActivityFestivalRankShowView, { params: [activityId, 0, max] });
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { cfg, min, max, data } = this.data;
    const isSingle = min === max;
    // A range has `data` too, but that is only the player at its lower end, so it isn't shown as
    // the holder. The row 2-2 shows "2" and its player; the row 4-10 shows "4-10" and the link.
    const holder = isSingle ? data : undefined;
    this.txtCondition.textFlow = conditionOf(cfg);
    this.listItem.setDataArr(costs(cfg.rankReward));
    this.fntRank0.text = isSingle ? min : '';
    this.fntRank1.text = isSingle ? '' : `${min}-${max}`;
    this.grpHead.visible = this.grpInfo.visible = !!holder;
    // A vacant single place has no holder either, so it also gets the link.
    this.lblLook.visible = !holder;
    // `data` is the player in the first place. If that is vacant, so are the others of a range.
    this.lblNo.visible = !data;
    this.lblLook.textFlow = markup(lanTxt.k_56);
    if (!holder) return;
    this.grpHead.setHeadInfo(holder.head, holder.headFrame);
    fitText(this.lblName, holder.name, NAME.row, NAME.sizes.slice(2));
    this.lblHurt.textFlow = fill(lanTxt.k_2215, short(holder.rankValue));
  }
}
