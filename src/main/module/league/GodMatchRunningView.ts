/*
 * Shows the player's present or next match with both fighters, score and replay button, and
 * changes to the ranking of the best eight once the final is over. A loop and
 * LEAGUE_MATCHES_CHANGED both lead to updateView, which picks one of the two displays from
 * godMatchModel.showFinal. The visibility of grpFinal also serves as state: it tells whether the
 * ranking is on show, and so whether rankings are requested and accepted. The key in figures keeps
 * the repeated updates from building the same fighters again.
 */
import { coloured, fill, lanTxt, loopMgr, markup, netSender, observer, request } from '#pub';
import type { LeaguePlayer } from '#protocol/league';
import { figures } from '#common/appearance/figures';
import { NEXT_DAY } from '#core/events';
import { userModel } from '#core/player/UserModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { clockText, dayText } from './calendar.ts';
import { LEAGUE_MATCHES_CHANGED, LEAGUE_RANKS_ARRIVED } from './events.ts';
import { serverAndName, showFace, showFighter } from './fighters.ts';
import { godMatchModel } from './GodMatchModel.ts';
import { GodMatchRwdPreviewView } from './GodMatchRwdPreviewView.ts';
import { Day, type MatchRecord, type RoundRecord } from './schedule.ts';
import { Entrance, PodiumEffect } from './PodiumEffect.ts';

const REFRESH_MS = 2000;
const FINALISTS = [1, 2, 3, 4, 5, 6, 7, 8] as const;
const TABS = [0, 1, 2] as const;
/** The bar under the three days. On Monday and Sunday only the part for two days shows. */
const BAR = { height: 21, full: 338, firstDay: { x: 162, width: 180 }, lastDay: 178 } as const;
/** The distance between two days, and the place of three days with their background. */
const DAYS = { step: 162, x: 150, ground: { x: -76, width: 484 } } as const;
const COLOURS = { running: '#FEF3D3', other: '#afb7bd' } as const;
const [ADVANCED, OUT] = ['nsls_txt_gxn_png', 'nsls_txt_yh_png'];
const PODIUM = ['liansaiguanjun', 'liansaiyajun', 'liansaijijun'];
const GROUNDS = {
  match: ['nsls_bg_1_1_jpg', 'nsls_bg_1_jpg'],
  final: ['bzsd_bg_1_1_jpg', 'bzsd_bg_1_jpg'],
} as const;

interface ShownMatch {
  readonly day: number;
  readonly round: number;
  readonly index: number;
}

/** The player's present or next match. After the final it shows the best eight. */
export class GodMatchRunningView extends View('GodMatchRunningSkin') {
  /**
   * The match that the replay button asks for; undefined when the player has none today and while
   * the final ranking shows.
   */
  private _showInfo: ShownMatch | undefined;
  private effect: PodiumEffect | undefined;
  /** Whether the podium effect has played its entrance. */
  private hasEntered = false;
  /** The opponent whose figure is shown, as a key. */
  private figures = '';
  private shownDay = 0;

  override onOpen(): void {
    this.top = this.bottom = 0;
    this.btnRwd.clk(() => ui.popup(GodMatchRwdPreviewView), this);
    this.btnReply.clk(this.onReply, this);
    // Hiding the ranking first makes updateFinalInfo treat it as newly shown, so that it sets the
    // background and requests the ranks.
    this.clearFinalView();
    loopMgr.loop(this.refresh, this, REFRESH_MS);
    observer.on(LEAGUE_RANKS_ARRIVED, this.updateFinalRanks, this);
    observer.on(LEAGUE_MATCHES_CHANGED, this.updateView, this, true);
    observer.on(NEXT_DAY, this.updateTitleTabs, this, true);
    // Comes after the listeners are set, because resetData itself posts LEAGUE_MATCHES_CHANGED.
    godMatchModel.resetData();
    godMatchModel.requestWeekData();
  }
  override destroy(): void {
    this._showInfo = undefined;
    this.hasEntered = false;
    this.clearFigures();
    this.playResultEffect(0, false);
  }

  /**
   * Matches end by the clock without a message, hence the polling. requestWeekData notes the time
   * of the request, so hasNews turns false until the next result time or day, and one result
   * doesn't cause a request every two seconds.
   */
  private refresh(): void {
    // A result or a new day may also decide the next opponent.
    if (godMatchModel.hasNews) godMatchModel.requestWeekData();
    if (this.grpFinal.visible) netSender.c_12516();
    this.updateView();
  }
  updateView(): void {
    if (godMatchModel.weekIndex !== this.shownDay) this.updateTitleTabs();
    if (godMatchModel.showFinal) this.updateFinalInfo();
    else this.updateMatchInfo();
  }

  // ---- the days ----

  updateTitleTabs(): void {
    const { weekIndex, matchTitles } = godMatchModel;
    this.shownDay = weekIndex;
    // The entries stand for yesterday, today and tomorrow. Yesterday is left out on Monday and
    // tomorrow on Sunday, as the schedule covers one week.
    const states = [
      [coloured(lanTxt.k_233, COLOURS.other), weekIndex > Day.monday],
      [coloured(lanTxt.k_202, COLOURS.running), true],
      [coloured(lanTxt.k_2887, COLOURS.other), weekIndex < Day.sunday],
    ] as const;
    for (const tab of TABS) {
      const [state, isThere] = states[tab];
      const date = dayText(godMatchModel.dayFrom(tab - 1), lanTxt.k_2883);
      // matchTitles starts with Monday at index 0 while weekIndex starts at 1. On Wednesday (3)
      // the tabs read indexes 1, 2 and 3: Tuesday, Wednesday and Thursday.
      const title = matchTitles[weekIndex + tab - 2] ?? '';
      this[`txtIndex${tab}`].textFlow = isThere ? fill('{0}\n\n{1}\n{2}', title, date, state) : '';
      this[`imgDay${tab}`].visible = isThere;
    }
    const { x, width } =
      weekIndex === Day.monday
        ? BAR.firstDay
        : { x: 0, width: weekIndex === Day.sunday ? BAR.lastDay : BAR.full };
    for (const bar of [this.titleBar, this.titleBarDi]) bar.mask = { x, y: 0, width, height: BAR.height };
    // On Monday and Sunday one day is missing: the other two move to the middle.
    const [before, after] = [Number(weekIndex === Day.monday), Number(weekIndex === Day.sunday)];
    // On Monday this gives 150 - 81 = 69, on Sunday 150 + 81 = 231, and 150 on the other days.
    this.grpDays.x = DAYS.x + ((after - before) * DAYS.step) / 2;
    // The background loses one step of width on both end days, 484 - 162 = 322, but its left edge
    // moves on Monday alone, from -76 to 86, because there the first day is the missing one.
    this.imgDays.x = DAYS.ground.x + before * DAYS.step;
    this.imgDays.width = DAYS.ground.width - (before + after) * DAYS.step;
  }

  // ---- the match ----

  private updateMatchInfo(): void {
    const { ownRounds, hasRegist, weekIndex: day } = godMatchModel;
    const [top, bottom] = GROUNDS.match;
    this.clearFinalView();
    this.grpMiddle.visible = true;
    this.imgTop.source = top;
    this.imgBottom.source = bottom;
    const [round, match] = presentMatch(ownRounds);
    this._showInfo = round && match && { day, round: round.roundIndex, index: match.index };
    this.showFigures(match);
    this.showHeading(round, match);
    // Before the first qualifier a player can't have advanced.
    this.updateTypeImg(ownRounds, hasRegist && (day > Day.tuesday || ownRounds.length > 0));
  }

  /**
   * The key is the opponent's id, or "0" without one. An empty key means that nothing is drawn, so
   * the first call draws the player even if he has no opponent. His own figure is also renewed
   * just when the key changes.
   */
  private showFigures(match: MatchRecord | undefined): void {
    const shown = `${match?.defId ?? 0}`;
    if (shown === this.figures) return;
    this.figures = shown;
    const { myAvatarGrp: avatar, txtSvrLeft, txtNameLeft, txtLvlLeft, fntPowerLeft } = this;
    const own = { avatar, server: txtSvrLeft, name: txtNameLeft, level: txtLvlLeft, power: fntPowerLeft };
    showFighter(own, godMatchModel.ownInfo);
    if (match?.defId) return this.showRightAva(match);
    figures.painter?.rmv(this.enemyAvatarGrp);
    this.imgNoAvatar.source = 'phb_panel_rw01_png';
    this.imgRightSvrDi.visible = this.grpInfoRight.visible = false;
  }
  showRightAva(match: MatchRecord): void {
    const { enemyAvatarGrp: avatar, txtSvrRight, txtNameRight, txtLvlRight, fntPowerRight } = this;
    this.imgRightSvrDi.visible = this.grpInfoRight.visible = true;
    this.imgNoAvatar.source = null;
    showFighter(
      { avatar, server: txtSvrRight, name: txtNameRight, level: txtLvlRight, power: fntPowerRight },
      {
        id: match.defId ?? 0,
        name: match.defName ?? '',
        level: match.defLvl ?? 0,
        sex: match.defSex ?? 0,
        wingId: match.defWing ?? 0,
        powerNum: match.defFight ?? 0,
        showStand: match.defShowStand ?? null,
      },
    );
  }

  private showHeading(round: RoundRecord | undefined, match: MatchRecord | undefined): void {
    const { hasRegist, hasFailOut } = godMatchModel;
    const now = svrTmModel.serverTime;
    // Both conditions are needed: the server may have sent a result whose time on the schedule
    // hasn't come yet.
    const isOver = match?.result !== undefined && now >= match.resultTime;
    // Counts the round's matches with the given result, leaving out those whose resultTime is
    // still ahead. Results 0, 1, 0 with the third still running read "1 : 1".
    const won = (result: number): number =>
      round?.matchs.filter((one) => one.result === result && now >= one.resultTime).length ?? 0;
    this.scoreGrp.visible = !!match;
    this.txtScore.text = `${won(0)} : ${won(1)}`;
    this.btnReply.visible = this.resultView1.visible = this.resultView2.visible = isOver;
    this.resultView1.setData(match?.result ?? 0);
    this.resultView2.setData(1 - (match?.result ?? 0));
    if (!round || !match) {
      this.txtTitle.text = godMatchModel.currentRound?.title ?? '';
      // Being out goes before being signed up, since a player who has dropped out may still have
      // hasRegist set.
      const why = hasFailOut ? lanTxt.leagueOut : hasRegist ? lanTxt.leagueWaits : lanTxt.leagueNotSigned;
      this.txtTime.textFlow = markup(why);
      return;
    }
    this.txtTitle.textFlow = fill(lanTxt.leagueMatch, round.title, match.index);
    const text = isOver ? lanTxt.leagueMatchOver : lanTxt.leagueMatchAt;
    this.txtTime.textFlow = fill(text, clockText(match.startTime));
  }

  /** Shows the stamp "advanced" or "out". */
  updateTypeImg(ownRounds: readonly RoundRecord[], isShown: boolean): void {
    this.txtResult.source = isShown ? stampOf(ownRounds) : null;
  }

  private onReply(): void {
    const { _showInfo: match } = this;
    if (match) request(12515).c_12514(userModel.playerid, match.day, match.round, match.index);
  }

  private clearFigures(): void {
    // The key has to go together with the figures. If it stayed, showFigures would take the same
    // opponent as already drawn and leave both places empty.
    this.figures = '';
    figures.painter?.rmv(this.myAvatarGrp);
    figures.painter?.rmv(this.enemyAvatarGrp);
  }
  private clearMatchView(): void {
    this.grpMiddle.visible = false;
    this._showInfo = undefined;
    this.clearFigures();
  }

  // ---- the final ranking ----

  private updateFinalInfo(): void {
    const [top, bottom] = GROUNDS.final;
    this.clearMatchView();
    // updateView comes here on each refresh while the final shows; the background and the first
    // request are needed once, and refresh repeats the request from then on.
    if (this.grpFinal.visible) return;
    this.grpFinal.visible = true;
    this.imgTop.source = top;
    this.imgBottom.source = bottom;
    netSender.c_12516();
  }
  private clearFinalView(): void {
    this.grpFinal.visible = false;
  }

  updateFinalRanks(ranks: readonly LeaguePlayer[]): void {
    // An answer may arrive after the view has gone back to a match; then the effect is removed and
    // the ranks are ignored.
    if (!this.grpFinal.visible) return this.playResultEffect(0, false);
    // Sorts a copy, because the array that arrives is the one godMatchModel keeps.
    const sorted = ranks.toSorted((a, b) => a.rank - b.rank);
    for (const place of FINALISTS) {
      const player = sorted[place - 1];
      this[`face${place}`].visible = !!player;
      this[`txtRankName${place}`].text = player ? serverAndName(player) : '';
      if (player) showFace(this[`face${place}`], player);
    }
    // The player's rank if he is among the first eight, otherwise 0. Rank 2 plays PODIUM[1]; rank
    // 5 or 0 shows txtNoRank and removes the effect.
    const own = sorted.slice(0, FINALISTS.length).find(({ id }) => id === userModel.playerid)?.rank ?? 0;
    const isBest = own >= 1 && own <= PODIUM.length;
    this.txtNoRank.visible = !isBest;
    this.playResultEffect(own, isBest);
  }

  private playResultEffect(rank: number, isShown: boolean): void {
    if (!isShown || rank <= 0) return this.effect?.destroy();
    if (!this.effect) {
      this.effect = this.grpResult.addChild(new PodiumEffect());
      this.effect.horizontalCenter = this.effect.verticalCenter = 0;
    }
    // The ranks arrive again and again while the final shows, so the first entrance is used once
    // and later calls pass Entrance.later until destroy resets hasEntered.
    this.effect.play(PODIUM[rank - 1]!, this.hasEntered ? Entrance.later : Entrance.first);
    this.hasEntered = true;
  }
}

/** The match that runs or comes next; after the last one, the last one. */
function presentMatch(
  rounds: readonly RoundRecord[],
): [round: RoundRecord, match: MatchRecord] | [undefined, undefined] {
  const now = svrTmModel.serverTime;
  // Matches without an atkerId haven't been filled with a fight of the player's yet and are passed
  // over.
  const all = rounds.flatMap((round) =>
    round.matchs.filter(({ atkerId }) => atkerId).map((match): [RoundRecord, MatchRecord] => [round, match]),
  );
  // A match gives way to the next as soon as its resultTime is reached. So showHeading finds a
  // match over, and offers its replay, when no later one is left today.
  return all.find(([, { resultTime }]) => resultTime > now) ?? all.at(-1) ?? [undefined, undefined];
}

/**
 * Picks the stamp without giving a result away early. hasFailOut can be set while the deciding
 * round still runs, so a player out in round 2 keeps ADVANCED until that round's resultTime and
 * gets OUT from then on.
 */
function stampOf(ownRounds: readonly RoundRecord[]): string | null {
  const { currentRound: current, weekIndex, hasFailOut } = godMatchModel;
  const now = svrTmModel.serverTime;
  const lastNumber = godMatchModel.getMaxRound(weekIndex);
  const last = ownRounds.at(-1);
  if (hasFailOut) {
    if (!last || !current || current.roundIndex > last.roundIndex) return OUT!;
    const isOver = current.roundIndex === last.roundIndex && now >= current.resultTime;
    if (!isOver) return ADVANCED!;
    // Whoever loses in Sunday's last round gets no stamp, as there is no further round to miss.
    return weekIndex === Day.sunday && current.roundIndex === lastNumber ? null : OUT!;
  }
  // includes compares by identity, which works because ownRounds and currentRound take their
  // objects from the same schedule.
  if (current && ownRounds.includes(current)) {
    // Before round 1 nothing has been won today, so there is no stamp; before a later round its
    // presence in the player's rounds shows that he advanced. While a round runs the stamp is
    // hidden.
    if (now < current.startTime) return current.roundIndex === 1 ? null : ADVANCED!;
    if (now < current.resultTime) return null;
  }
  return ADVANCED!;
}
