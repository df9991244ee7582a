import { Module } from '#core/jumps/modules';
import { getTimer } from '#engine';
import { DateUtil, lanTxt, netSender, observer, request } from '#pub';
import type { LeagueBet, LeagueFight, LeaguePlayer, LeaguePurchase } from '#protocol/league';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { LEAGUE_COINS } from '#common/events';
import { msgModel } from '#common/notices/MsgModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CLOCK_TICK, CONDITIONS_CHANGED, MAP_READY, NEXT_DAY, PLAY_CHANGED, STATE_AGAIN } from '#core/events';
import { Play } from '#core/play/playTypes';
import { looks } from '#core/player/looks';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { svrTmModel } from '#core/time/SvrTmModel';
import { openNamed } from '#core/views/openNamed';
import { dressupModel } from '#module/dress/DressupModel';
import { atClock, weekdayOf } from './calendar.ts';
import {
  LEAGUE_FIGHT_ARRIVED,
  LEAGUE_GUESSES_CHANGED,
  LEAGUE_MATCHES_CHANGED,
  LEAGUE_PURCHASES_CHANGED,
  LEAGUE_RANKS_ARRIVED,
  LEAGUE_TEAMS_CHANGED,
} from './events.ts';
import {
  addQualifiers,
  BEGIN_HOURS,
  Day,
  fillMatchTimes,
  GUESS_GAP_MS,
  GuessState,
  guessStateAt,
  MATCH_GAP_MS,
  type MatchDay,
  type MatchRecord,
  matchSides,
  type MondayRecord,
  RESULT_DELAY_MS,
  type RoundRecord,
  roundsOn,
  scheduleOf,
  signUpOf,
} from './schedule.ts';
import { GUESS_RED, LEAGUE_COIN, PLACES, TEAMS } from './tables.ts';

/** While bets are open, their list is requested this often. */
const GUESS_REQUEST_GAP_MS = 5000;
const PODIUM_PLACES = 3;

export interface TeamMember {
  readonly godId: number;
  /** The goddess's place in her team, from 1 on. */
  readonly index: number;
}
export type Teams = Record<number, TeamMember[]>;

/** The goddess of each place, team by team; 0 for a free one. */
export const placesIn = (teams: Teams): number[] =>
  Array.from({ length: TEAMS * PLACES }, (_, i) => {
    const members = teams[1 + Math.floor(i / PLACES)];
    return members?.find(({ index }) => index === 1 + (i % PLACES))?.godId ?? 0;
  });

/** The player on one side of the field, and the number of his team that fights. */
interface FightSide {
  readonly playerId: number;
  teamIndex: number;
}
/** The player's own part in a replayed fight. */
export const Part = { viewer: 0, attacker: 1, defender: 2 } as const;

/** The goddess league, in which players of several servers meet every week. */
export class GodMatchModel extends BaseModel {
  readonly matchGapTime = MATCH_GAP_MS;
  readonly guessGapTime = GUESS_GAP_MS;
  readonly resultTime = RESULT_DELAY_MS;
  readonly beginHours = BEGIN_HOURS;

  /** Today's weekday, 1 for Monday; 0 until the schedule was made. */
  weekIndex = 0;
  /** The midnight at which the day of the schedule began. */
  private dayStart = 0;
  /** Today's matches; `undefined` on Monday. */
  current: MatchDay | undefined;
  /** Sign-up and last week's best players; only on Monday. */
  lastWeekInfo: MondayRecord | undefined;
  hasRegist = false;
  /** The player's last match of today. */
  fianlMatch: LeagueFight | undefined;
  private _curDayFightInfo: readonly LeagueFight[] = [];
  private _ranks: readonly LeaguePlayer[] = [];

  teamInfo: Teams = {};
  /** The working copy of the team editor. */
  tempTeamInfo: Teams = {};
  /** The teams that were sent, until the server has confirmed them. */
  private savedTeams: readonly number[] | undefined;
  /** How often the player has changed his teams. */
  _useTeamCount = 0;
  /** Whether the player's matches of the week have arrived. */
  isWeekKnown = false;
  /** Whether the player is out of this week's league. */
  hasFailOut = false;
  private _coin = 0;

  /** The pairings to bet on; `undefined` until they have arrived. */
  private _guessList: readonly LeagueFight[] | undefined;
  /** The pairings with results; `undefined` until they have arrived. */
  private _guessResultList: readonly LeagueFight[] | undefined;
  private _betVos: readonly LeagueBet[] = [];
  private _curLogFightVos: readonly LeagueFight[] = [];
  private purchases: readonly LeaguePurchase[] = [];
  private guessesRequestedAt = -Infinity;
  private weekRequestedAt = 0;
  private lastPhase = '';

  myAtkState: number = Part.viewer;
  /** 1 if the side at the lower left wins. */
  replyResult = 0;
  fightLeftBottom: FightSide | undefined;
  fightRightTop: FightSide | undefined;

  constructor() {
    super();
    userModel.onCurrency(LEAGUE_COIN, (count) => (this.coin = count));
    observer.on(NEXT_DAY, this.initialize, this);
    observer.once(MAP_READY, this.initialize, this);
    observer.on(CLOCK_TICK, this.checkGuessList, this);
    observer.on(PLAY_CHANGED, this.onPlayChange, this);
    // The response may have been lost with the connection, so the open screen has to send its request again.
    observer.on(STATE_AGAIN, () => (this.weekRequestedAt = 0), this);
  }

  override bindRedCheck(): void {
    redMgr.bindCheck(GUESS_RED, [LEAGUE_GUESSES_CHANGED, CONDITIONS_CHANGED], () => {
      const { guessRound, showGuess } = this;
      const fights = (guessRound && showGuess && this.guessesOf(guessRound.roundIndex, false)) || [];
      return fights.length > 0 && !fights.some((fight) => this.betOn(fight));
    });
  }

  initialize(): void {
    this.resetData();
  }
  onPlayChange(_old: number, now: number): void {
    if (now === Play.goddessMatch) return;
    this.myAtkState = Part.viewer;
    this.fightLeftBottom = this.fightRightTop = undefined;
  }

  private get now(): number {
    return svrTmModel.serverTime;
  }

  // ---- the schedule ----

  /** What happens on each weekday, Monday first. */
  get matchTitles(): string[] {
    return lanTxt.k_2884.split('|');
  }

  /** Makes today's schedule; with `once` only if there is none yet. */
  resetData(once = false): void {
    if (once && this.weekIndex) return;
    const { now } = this;
    this.weekIndex = weekdayOf(now);
    this.dayStart = atClock(now, 0);
    if (this.weekIndex === Day.monday) this.resetMonday(now);
    else {
      this.lastWeekInfo = undefined;
      this.current = scheduleOf(now);
      this.updateOtherDayData();
    }
  }
  /** Whether the schedule is that of another day. The device's day may begin at another hour than the server's. */
  private get isOutdated(): boolean {
    return !!this.dayStart && atClock(this.now, 0) !== this.dayStart;
  }
  private resetMonday(now: number): void {
    this._guessList = this._betVos = [];
    this.current = undefined;
    this.lastWeekInfo = { hasRegist: this.hasRegist, ranks: [], ...signUpOf(now) };
    this.updateMondayInfo();
  }
  setMatchStartTime(matchs: MatchRecord[], start: number, gap: number, resultDelay: number): void {
    fillMatchTimes(matchs, start, gap, resultDelay);
  }
  getMaxRound(day: number): number {
    return roundsOn(day);
  }

  /** Today's rounds in their order. */
  get rounds(): RoundRecord[] {
    return Object.values(this.current?.roundMatch ?? {}).flatMap((round) => round ?? []);
  }
  /** Today's rounds in which the player fights. */
  get ownRounds(): RoundRecord[] {
    return this.rounds.filter(({ matchs }) => matchs[0]?.atkerId === userModel.playerid);
  }
  /** Today's round that is being fought or comes next; after the last one, the last one. */
  get currentRound(): RoundRecord | undefined {
    const { now, rounds } = this;
    return rounds.find(({ resultTime }) => resultTime > now) ?? rounds.at(-1);
  }

  updateMondayInfo(): void {
    const info = this.lastWeekInfo;
    if (!info) return;
    info.hasRegist = this.hasRegist;
    info.ranks = this._ranks
      .slice(0, PODIUM_PLACES)
      .map(({ id: playerId, clothes: body, fClothes: fBody, wingId: wing, ...player }) =>
        playerId ? { playerId, body, fBody, wing, ...player } : undefined,
      );
    observer.post(LEAGUE_MATCHES_CHANGED);
  }
  /** Puts the player's matches of today into the schedule. */
  updateOtherDayData(): void {
    const fights = this._curDayFightInfo;
    this.fianlMatch = fights.at(-1);
    if (!this.current) return;
    if (fights[0] && fights[0].day !== this.weekIndex) console.log('week not match');
    else for (const fight of fights) this.placeFight(fight);
    observer.post(LEAGUE_MATCHES_CHANGED);
  }
  private placeFight(fight: LeagueFight): void {
    const { day, group, count } = fight;
    const round = this.current?.roundMatch[group];
    if (round && day === Day.tuesday && count > round.matchs.length) addQualifiers(round, count);
    const match = round?.matchs[count - 1];
    if (match) this.setMatchInfo(match, fight);
    else if (round) console.log(`unkown match ${day}_${group} ${count}`);
  }
  setMatchInfo(match: MatchRecord, fight: LeagueFight): void {
    Object.assign(match, matchSides(fight));
  }

  /** The start of any match of the week; `undefined` for Monday and for days to come. */
  getMatchStartTime(day: number, round: number, index: number): number | undefined {
    const { weekIndex, now } = this;
    if (day > weekIndex || day === Day.monday) return undefined;
    return atClock(now, BEGIN_HOURS[round - 1]!, 0, day - weekIndex) + (index - 1) * MATCH_GAP_MS;
  }
  /** Whether the match's result is known. */
  matchIsStart(day: number, round: number, index: number): boolean | undefined {
    const start = this.getMatchStartTime(day, round, index);
    return start === undefined ? undefined : this.now >= start + RESULT_DELAY_MS;
  }

  get showRegist(): boolean {
    return this.weekIndex === Day.monday;
  }
  /** Whether the final is over, so that its ranking is shown. */
  get showFinal(): boolean {
    const final = this.weekIndex === Day.sunday && this.current?.roundMatch[3];
    return !!final && this.now >= final.resultTime;
  }
  /** The present time of day, some days later. */
  dayFrom(days: number): number {
    return this.now + days * DateUtil.PerDay_MS;
  }

  // ---- sign-up and teams ----

  get coin(): number {
    return this._coin;
  }
  set coin(v: number) {
    if (v === this._coin) return;
    this._coin = v;
    observer.post(LEAGUE_COINS);
  }

  n_12501({ apply, coin, updateCount, teamInfo }: Msg<12501>): void {
    this.hasRegist = !!apply;
    this.coin = coin;
    if (this.lastWeekInfo) this.lastWeekInfo.hasRegist = this.hasRegist;
    this._useTeamCount = updateCount;
    const isEdited = `${placesIn(this.tempTeamInfo)}` !== `${this.savedTeams ?? placesIn(this.teamInfo)}`;
    this.savedTeams = undefined;
    this.teamInfo = {};
    for (const { teamId, info } of teamInfo ?? []) {
      if (!teamId) continue;
      const members = (info ?? []).map(({ key: index, value: godId }) => ({ godId, index }));
      (this.teamInfo[teamId] ??= []).push(...members);
    }
    // Changes that the player has made since he saved his teams stay, also after a reconnection.
    if (!isEdited) this.resetTempTeam();
    observer.post(LEAGUE_TEAMS_CHANGED);
  }
  saveTeams(): void {
    const places = placesIn(this.tempTeamInfo);
    if (request(12501).c_12503(places)) this.savedTeams = places;
  }
  resetTempTeam(): void {
    this.tempTeamInfo = structuredClone(this.teamInfo);
  }
  /** The number of the team that the goddess stands in. */
  getGodTeamId(godId: number, teams: Teams): number | undefined {
    const entry = Object.entries(teams).find(([, members]) => members.some((one) => one.godId === godId));
    return entry && Number(entry[0]);
  }

  // ---- the week ----

  requestWeekData(): void {
    this.weekRequestedAt = this.now;
    netSender.c_12505();
  }
  /** Whether a match has ended or another day has begun since the week was last requested. */
  get hasNews(): boolean {
    const { now, weekRequestedAt, dayStart } = this;
    const results = this.rounds.flatMap(({ matchs }) => matchs.map(({ resultTime }) => resultTime));
    return [dayStart, ...results].some((time) => weekRequestedAt < time && time <= now);
  }
  n_12506({ today, week, ranks, isOut }: Msg<12506>): void {
    this.isWeekKnown = true;
    this._curDayFightInfo = today ?? [];
    this._curLogFightVos = week ?? [];
    this._ranks = ranks ?? [];
    this.hasFailOut = !!isOut;
    // Makes the schedule anew, since the old one still holds the matches of the previous message.
    this.resetData();
  }
  n_12517({ ranks }: Msg<12517>): void {
    this._ranks = ranks ?? [];
    observer.post(LEAGUE_RANKS_ARRIVED, this._ranks);
  }

  /** The player's fights of the week, in their order. */
  getFightVos(): readonly LeagueFight[] {
    return this._curLogFightVos;
  }
  getPlayerInfo(id: number): LeaguePlayer | undefined {
    return (
      [this._guessList, this._guessResultList, this._curLogFightVos, this._curDayFightInfo]
        .flatMap((fights) => fights ?? [])
        .flatMap(({ att, def }) => [att, def])
        .find((player) => player?.id === id) ?? undefined
    );
  }
  /** The player himself, as a record like those of the others. */
  get ownInfo(): LeaguePlayer {
    const { playerid: id, name, totalLvl: level, sex, combat: powerNum } = userModel;
    const { head, headFrame } = dressupModel;
    const stand = looks.ownStand();
    const showStand = stand && {
      clothInfo: [...(stand.clothInfo ?? [])],
      weaponInfo: [...(stand.weaponInfo ?? [])],
    };
    const worn = { clothes: 0, fClothes: 0, weapon: 0, wingId: looks.ownWingId(), showStand };
    return { id, name, level, sex, head, headFrame, powerNum, rank: 0, ...worn };
  }

  // ---- bets ----

  /** The round that can be bet on now. */
  get guessRound(): RoundRecord | undefined {
    const { now } = this;
    return this.rounds.find(
      ({ guessStartTime, startTime }) =>
        guessStartTime !== undefined && guessStartTime <= now && now < startTime,
    );
  }
  /** A key that changes whenever bets open or close, or a round ends. */
  get guessPhase(): string {
    const over = this.rounds.filter(({ resultTime }) => this.now > resultTime).length;
    return `${this.weekIndex}:${this.guessRound?.roundIndex ?? 0}:${over}`;
  }
  getGuessState(): GuessState | undefined {
    return guessStateAt(this.now, this.weekIndex, this.rounds);
  }
  get showGuess(): boolean {
    return this.getGuessState() !== GuessState.notThisWeekYet;
  }

  /** Whether bets are open. Their list is requested again and again then. */
  isInGuessTime(): boolean {
    return this.showGuess && !!this.guessRound && ModuleOpenUtil.checkModuleOpenById(Module.league);
  }
  checkGuessList(): void {
    if (this.isOutdated) this.initialize();
    const { guessPhase } = this;
    if (guessPhase !== this.lastPhase) {
      this.lastPhase = guessPhase;
      observer.post(LEAGUE_GUESSES_CHANGED);
    }
    const time = getTimer();
    if (!this.isInGuessTime() || time - this.guessesRequestedAt < GUESS_REQUEST_GAP_MS) return;
    this.guessesRequestedAt = time;
    netSender.c_12507(this.weekIndex, this.guessRound!.roundIndex);
  }
  n_12508({ fights, bets }: Msg<12508>): void {
    this._guessList = fights ?? [];
    this._betVos = bets ?? [];
    observer.post(LEAGUE_GUESSES_CHANGED);
  }
  n_12511({ fights, bets }: Msg<12511>): void {
    this._guessResultList = fights ?? [];
    this._betVos = bets ?? [];
    observer.post(LEAGUE_GUESSES_CHANGED);
  }
  /** The pairings of a round as the server has sent them last, for bets or with their results. */
  guessesOf(round: number, withResults: boolean): LeagueFight[] | undefined {
    const list = withResults ? this._guessResultList : this._guessList;
    return list?.filter(({ day, group }) => day === this.weekIndex && group === round);
  }
  betOn({ day, group, att, def }: LeagueFight): LeagueBet | undefined {
    return this._betVos.find(
      (bet) => bet.day === day && bet.group === group && [att?.id, def?.id].includes(bet.playerId),
    );
  }

  n_12513({ playerId, teamInfo, godsInfo }: Msg<12513>): void {
    openNamed('GodMatchTeamBriefView', { params: [{ playerId, teamInfo, godsInfo }] });
  }

  // ---- the shop ----

  getShopInfo(id: number): LeaguePurchase | undefined {
    return this.purchases.find(({ key }) => key === id);
  }
  n_12519({ infos }: Msg<12519>): void {
    this.purchases = infos ?? [];
    observer.post(LEAGUE_PURCHASES_CHANGED);
  }
  n_12521({ infos, rewards }: Msg<12521>): void {
    this.purchases = infos ?? [];
    observer.post(LEAGUE_PURCHASES_CHANGED);
    msgModel.showModuleRwdTipsView(rewards);
  }

  // ---- replays ----

  n_12515({ fightReport }: Msg<12515>): void {
    const att = fightReport?.attacker?.unitInfos?.[0]?.hostId;
    const def = fightReport?.defender?.unitInfos?.[0]?.hostId;
    if (!att || !def) return;
    const { playerid } = userModel;
    this.myAtkState = att === playerid ? Part.attacker : def === playerid ? Part.defender : Part.viewer;
    const isDefender = this.myAtkState === Part.defender;
    this.replyResult = fightReport!.battleResult === Number(isDefender) ? 1 : 0;
    this.fightLeftBottom = { playerId: isDefender ? def : att, teamIndex: 1 };
    this.fightRightTop = { playerId: isDefender ? att : def, teamIndex: 1 };
    observer.post(LEAGUE_FIGHT_ARRIVED, fightReport);
  }
}

export const godMatchModel = new GodMatchModel();
