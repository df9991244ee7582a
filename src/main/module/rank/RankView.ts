/*
 * Shows one ranking at a time, with a podium, a list, the player's own place and the time until
 * the next refresh. A change of ranking goes through `select`, which stores the type in rankModel
 * and then draws whatever the model has. Drawing calls `rankList`, which may send a request, and
 * RANK_ARRIVED leads to a second drawing with the answer. The countdown gets the same drawing
 * method as its callback, so an old ranking is asked for again. Standards come separately, through
 * STANDARDS_CHANGED.
 */
import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { CDUtil, fill, lanTxt, netSender, observer } from '#pub';
import type { RankEntry } from '#protocol/rank';
import { linkModel } from '#core/jumps/LinkModel';
import { cityBuildings } from '#core/mainScreen/cityBuildings';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { RANK_ARRIVED, STANDARDS_CHANGED } from './events.ts';
import { RankDaBiaoView } from './RankDaBiaoView.ts';
import { type RankingRow, rankModel, RankType, STANDARDS_RED } from './RankModel.ts';
import { nameMarkup, openDetails, RankGodRender, RankRoleRender, VALUE_FORMAT } from './RankRender.ts';

const SCROLL_MS = 200;
const PODIUM = [
  ['comp_role1', 'img_role1', 'lbl_one'],
  ['comp_role2', 'img_role2', 'lbl_two'],
  ['comp_role3', 'img_role3', 'lbl_three'],
] as const;

/** The server's rankings, one at a time. */
export class RankView extends View('RankSkin') {
  override moduleId = Module.rank;
  /**
   * In the order of `list_type`: an index in that list is an index here.
   */
  private types: readonly RankingRow[] = [];
  /**
   * The entries drawn last. The podium's tap handlers look here at the time of the tap, so they
   * needn't be bound again for another ranking.
   */
  private entries: readonly RankEntry[] = [];

  override onOpen(type?: number): void {
    const { list_type } = this;
    const rankings = config.rankingList.list;
    const hasPlaces = rankings.some(({ uiSort }) => uiSort);
    // A ranking without a position gets in if it was asked for by its id, and then counts as 0 and
    // comes before the placed ones. `filter` makes a new array, so the sort doesn't reorder the
    // table.
    this.types = rankings
      .filter(({ id, uiSort }) => uiSort || id === type || !hasPlaces)
      .sort((a, b) => (a.uiSort ?? 0) - (b.uiSort ?? 0) || a.id - b.id);
    // Answers for other rankings are ignored here; the model has stored them already.
    observer.on(
      RANK_ARRIVED,
      (arrived: number) => arrived === rankModel.curRankType && this.showRanking(),
      this,
    );
    observer.on(STANDARDS_CHANGED, this.showStandards, this);
    list_type.on(Ev.CHANGE, () => this.select(list_type.selectedIndex), this);
    this.btn_rankTypeLeft.clk(() => this.select(list_type.selectedIndex - 1), this);
    this.btn_rankTypeRight.clk(() => this.select(list_type.selectedIndex + 1), this);
    this.btn_daBiaoReward.clk(() => ui.popup(RankDaBiaoView, { params: [rankModel.curRankType] }), this);
    PODIUM.forEach(([, stand], i) =>
      this[stand].clk(() => this.entries[i] && openDetails(this.entries[i]), this),
    );
    list_type.setDataArr(this.types);
    // `findIndex` gives -1 if no type or an unlisted one was passed. Without `Math.max`, `select`
    // would take that as a step back from the first ranking and show the last.
    this.select(
      Math.max(
        0,
        this.types.findIndex(({ id }) => id === type),
      ),
    );
    netSender.c_2952();
  }
  override destroy(): void {
    // The countdown is registered in the shared `CDUtil.ins`, not in the view, so it has to be
    // removed here.
    CDUtil.ins.remove(this.txt_refushTime);
  }

  /** Shows another ranking. After the last one comes the first again. */
  private select(wanted: number): void {
    const { types, list_rank } = this;
    // With 5 types, -1 becomes 4 and 5 becomes 0. With no types the index is NaN, `type` is
    // undefined and the method returns.
    const index = (wanted + types.length) % types.length;
    const type = types[index]?.id;
    if (!type) return;
    // Has to come before the drawing below, since `showRanking`, `showStandards` and the rows read
    // the type from the model.
    rankModel.curRankType = type;
    // When the player returns from somebody's details, the screen opens with the same ranking.
    this.showOpt.params = [type];
    this.list_type.scrollToIndex(index, SCROLL_MS);
    this.img_title.source = `phb_title_${type}_png`;
    // Emptied before the renderer changes, so that entries of the previous ranking aren't drawn by
    // the other kind of row.
    list_rank.setDataArr(null);
    list_rank.itemRenderer = type === RankType.goddess ? RankGodRender : RankRoleRender;
    list_rank.scrollV = 0;
    this.showRanking();
    this.showStandards();
  }

  private showRanking(): void {
    const type = rankModel.curRankType;
    // Undefined means that the ranking hasn't arrived, an empty array that nobody is in it. Only
    // the second shows `group_noRank`; the player's own line needs either kind of answer.
    const entries = rankModel.rankList(type);
    const place = rankModel.myRank(type);
    this.entries = entries ?? [];
    this.list_rank.setDataArr(entries);
    this.group_noRank.visible = entries?.length === 0;
    this.group_bottom.visible = !!entries;
    this.lbl_rank.textFlow = fill(VALUE_FORMAT, lanTxt.rankOwnPlace, place || lanTxt.k_100);
    this.lbl_data.textFlow = rankModel.getRankValueDes(
      type,
      { rankValue: rankModel.myValue(type) },
      VALUE_FORMAT,
    );
    this.showPodium(type === RankType.goddess, entries ? lanTxt.k_484 : '');
    // Rounded up so that the countdown doesn't end before the refresh: 1200 ms become 2 seconds.
    // Until the ranking has arrived, its refresh time is 0 and the result is negative, so no
    // countdown starts.
    this.countDown(Math.ceil((rankModel.refreshTime(type) - svrTmModel.serverTime) / 1000));
  }

  /** `vacant` is the text for places without a player; it is empty until the ranking has arrived. */
  private showPodium(ofGoddesses: boolean, vacant: string): void {
    PODIUM.forEach(([figure, , name], i) => {
      const entry = this.entries[i];
      // Stays falsy for a vacant place or a goddess without a skeleton. In the latter case the
      // owner's own look is shown instead.
      const skeleton = ofGoddesses && config.goddess.get(entry?.godId)?.skeletonRes;
      this[name].textFlow = entry ? nameMarkup(entry.name) : vacant;
      if (skeleton) this[figure].showGoddess(skeleton);
      else if (entry) this[figure].showLook(rankModel.getAvaterInfo(entry), entry.sex);
      else this[figure].show(null);
    });
  }

  private countDown(seconds: number): void {
    const { txt_refushTime } = this;
    CDUtil.ins.remove(txt_refushTime);
    txt_refushTime.text = '';
    if (seconds > 0) CDUtil.ins.addTxt(txt_refushTime, seconds, this.showRanking, this, lanTxt.rankRefresh);
  }

  private showStandards(): void {
    const type = rankModel.curRankType;
    this.btn_daBiaoReward.visible = !!rankModel.standardsOf(type).length;
    this.btn_daBiaoReward.showEffect = rankModel.hasReward(type);
  }
}

export class RankTypeRender extends Row('RankTypeRenderSkin')<RankingRow> {
  protected override dataChanged(): void {
    this.lblName.text = this.data.name;
    // The id limits the dot to this ranking. The entrance in the city passes none, so there a
    // reward in any ranking counts.
    this.bindRedCtrl(STANDARDS_RED, this, this.data.id);
  }
}

linkModel.register(Module.rank, { openView: RankView });
cityBuildings.add('upperLeft', { moduleId: Module.rank, picture: 'zc_panel_phb_png', red: STANDARDS_RED });
