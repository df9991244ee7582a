/*
 * Shows the rankings of guilds and players, for the running war or the last one.
 * `SgzdScoreRankView` stores the chosen war in `sgzdModel.rankType`, and both pages read it from
 * there. A page requests its ranking if its last request is too old, draws at once what the models
 * hold, and draws again when an event announces new data. Both kinds of rows go through
 * `showRank`, so they look alike.
 */
import { getTimer, type Img, type Label, type List } from '#engine';
import { lanTxt, netSender, observer, StringUtil } from '#pub';
import type { WarGuildRank, WarPlayerRank } from '#protocol/guildWar';
import { fitText } from '#common/controls/texts/fitText';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { serverNameOf } from '#core/player/serverNames';
import { Component } from '#core/views/Component';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import {
  LAST_GUILD_RANKS_CHANGED,
  LAST_PLAYER_RANKS_CHANGED,
  WAR_INFO_CHANGED,
  WAR_RANKS_CHANGED,
} from './events.ts';
import { sgzdModel, WarRanks } from './SgzdModel.ts';

/** How long a page uses a ranking before it asks for it again. */
const MAX_AGE_MS = 5000;
const MEDALS = 3;

const { sceneModel, logicModel, crsModel } = sgzdModel;

// ---- rows ----

interface RankRow {
  readonly itemIndex: number;
  readonly rendBg: Img;
  readonly imgRankIndex: Img;
  readonly txtIndex: Label;
  readonly lbl_family: Label;
  readonly lbl_name: Label;
  readonly lbl_score: Label;
}

/** In the cross-server war the guild's name begins with its server's name, which follows from `id`. */
function showRank(row: RankRow, id: number, guild: string, name: string, score: number): void {
  // `itemIndex` counts from 0, places from 1.
  const place = row.itemIndex + 1;
  const hasMedal = place <= MEDALS;
  const server = crsModel.crsSgzdEnabled ? `${serverNameOf(id)}.` : '';
  // Place 2 gets `ph_pm_02_jpg`; every place from 4 on shares `ph_pm_04_jpg`.
  row.rendBg.source = `ph_pm_0${hasMedal ? place : MEDALS + 1}_jpg`;
  row.imgRankIndex.source = hasMedal
    ? StringUtil.substitute(ResNameUtil.RANK_ITEM_ICON1, place)
    : 'jw_icn_png';
  // A medal already shows the place, so the number stays empty beside it.
  row.txtIndex.text = hasMedal ? '' : place;
  fitText(row.lbl_family, server + guild, row.lbl_family.width);
  fitText(row.lbl_name, name, row.lbl_name.width);
  row.lbl_score.text = score;
}

export class SgzdRankFamilyRender extends Row('SgzdRankFamilyRenderSkin')<WarGuildRank> {
  protected override dataChanged(): void {
    const { familyId, familyName, familyKingName, familyScore } = this.data;
    showRank(this, familyId, familyName, familyKingName, familyScore);
  }
}
export class SgzdRankPersonRender extends Row('SgzdRankPersonRenderSkin')<WarPlayerRank> {
  protected override dataChanged(): void {
    const { playerId, familyName, playerName, score } = this.data;
    showRank(this, playerId, familyName, playerName, score);
  }
}

// ---- pages ----

interface RankSource<T> {
  readonly list: List<T>;
  /** The event that announces the ranking of the last war. */
  readonly changed: number;
  /** Requests a ranking, by `WarRanks`. */
  readonly ask: Readonly<Record<number, () => void>>;
  /** The rankings, by `WarRanks`. */
  readonly ranks: () => Readonly<Record<number, readonly T[]>>;
}

class WarRankPage extends Component {
  declare txt_sggh: Label;
  declare txtEmpty: Label;
  /** When the page last asked for each ranking, by `WarRanks`. */
  private readonly requests = new Map<number, number>();

  /**
   * Listens, asks and draws for one page. The subclass supplies the requests and the data as
   * tables keyed by `WarRanks`, so that this method needs no case for either war.
   */
  protected showRanks<T>({ list, changed, ask, ranks }: RankSource<T>): void {
    const { rankType } = sgzdModel;
    // The first request passes because the age is then infinite. A `rankType` without an entry in
    // `ask` sends nothing and draws an empty list.
    if (getTimer() - (this.requests.get(rankType) ?? -Infinity) > MAX_AGE_MS && ask[rankType]) {
      // Notes the time of the request, not of the answer, so a slow answer doesn't cause a second
      // request.
      this.requests.set(rankType, getTimer());
      ask[rankType]();
    }
    // Calls `ranks()` anew each time, because the scene data replaces its arrays on an update. An
    // array kept from the opening would stay old.
    const draw = (): void => {
      const rows = ranks()[sgzdModel.rankType] ?? [];
      list.setDataArr(rows);
      this.txtEmpty.visible = !rows.length;
    };
    observer.on(WAR_INFO_CHANGED, this.showOwner, this);
    // Both events lead to the same `draw`, which looks up the current `rankType`. An event for the
    // other war thus just repeats the present rows.
    for (const event of [WAR_RANKS_CHANGED, changed]) observer.on(event, draw, this);
    this.showOwner();
    // Within `MAX_AGE_MS` no request goes out and no event may follow, so the stored rows have to
    // be drawn here.
    draw();
  }

  private showOwner(): void {
    const owners: Record<number, string> = {
      [WarRanks.running]: lanTxt.k_471,
      [WarRanks.last]: logicModel.lastFamilyName,
    };
    // `||` also catches the empty name of a last war without an owner.
    this.txt_sggh.text = owners[sgzdModel.rankType] || lanTxt.k_134;
  }
}

export class SgzdScoreRank_FamilyView extends View('SgzdScoreRank_FamilySkin', WarRankPage) {
  override onOpen(): void {
    this.lbl_qu.visible = crsModel.crsSgzdEnabled;
    this.showRanks({
      list: this.list_ghph,
      changed: LAST_GUILD_RANKS_CHANGED,
      ask: {
        [WarRanks.running]: () => netSender.c_4757(),
        [WarRanks.last]: () => netSender.c_4702(),
      },
      ranks: () => ({
        [WarRanks.running]: sceneModel.curFamilyRanks,
        [WarRanks.last]: logicModel.lastFamilyRanks,
      }),
    });
  }
}
export class SgzdScoreRank_PersonView extends View('SgzdScoreRank_PersonSkin', WarRankPage) {
  override onOpen(): void {
    this.showRanks({
      list: this.list_grph,
      changed: LAST_PLAYER_RANKS_CHANGED,
      ask: {
        [WarRanks.running]: () => netSender.c_4759(),
        [WarRanks.last]: () => netSender.c_4704(),
      },
      ranks: () => ({
        [WarRanks.running]: sceneModel.curPlayerRanks,
        [WarRanks.last]: logicModel.lastPalyerRanks,
      }),
    });
  }
}

/** The rankings of guilds and players in the running war or the last one. Open it with `sgzdModel.showRanks`. */
export class SgzdScoreRankView extends View('SgzdScoreRankSkin') {
  override onOpen(rankType: number = sgzdModel.rankType): void {
    // Comes before the tabs are set up, since a page reads `rankType` as it opens. Without an
    // argument the previous choice stays.
    sgzdModel.rankType = rankType;
    this.bgView.title = 'szgd_phbtxt_phb_png';
    this.tabBtn.init([SgzdScoreRank_FamilyView, SgzdScoreRank_PersonView], this.stackView, this.showOpt.tab);
  }
}
