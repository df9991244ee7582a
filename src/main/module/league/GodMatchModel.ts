import { Module } from '#core/jumps/modules';
import { getTimer } from '#engine';
import { netSender, observer, request } from '#pub';
import type { LeagueBet, LeagueFight, LeaguePlayer, LeaguePurchase } from '#protocol/league';
import type { Msg } from '#protocol/wire';
import { LEAGUE_COINS } from '#common/events';
import { msgModel } from '#common/notices/MsgModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CLOCK_TICK, CONDITIONS_CHANGED, MAP_READY, NEXT_DAY, PLAY_CHANGED, STATE_AGAIN } from '#core/events';
import { Play } from '#core/play/playTypes';
import { looks } from '#core/player/looks';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { openNamed } from '#core/views/openNamed';
import { dressupModel } from '#module/dress/DressupModel';
import {
  LEAGUE_FIGHT_ARRIVED,
  LEAGUE_GUESSES_CHANGED,
  LEAGUE_PURCHASES_CHANGED,
  LEAGUE_RANKS_ARRIVED,
  LEAGUE_TEAMS_CHANGED,
} from './events.ts';
import { LeagueSchedule } from './LeagueSchedule.ts';
import { GUESS_RED, LEAGUE_COIN, PLACES, TEAMS } from './tables.ts';

const ASK_GAP = 5000;

export interface TeamMember {
  readonly godId: number;
  /** Her place, from 1 on. */
  readonly index: number;
}
export type Teams = Record<number, TeamMember[]>;

/** The goddess of each place, team by team; 0 for a free one. */
export const placesIn = (teams: Teams): number[] =>
  Array.from({ length: TEAMS * PLACES }, (_, i) => {
    const members = teams[1 + Math.floor(i / PLACES)];
    return members?.find(({ index }) => index === 1 + (i % PLACES))?.godId ?? 0;
  });

/** Who stands at one end of the field, and which of his teams fights. */
interface FightSide {
  readonly playerId: number;
  teamIndex: number;
}
/** The player's part in a fight that is replayed. */
export const Part = { viewer: 0, attacker: 1, defender: 2 } as const;

/** The league of the goddesses, in which players of several servers meet every week. */
export class GodMatchModel extends LeagueSchedule {
  teamInfo: Teams = {};
  /** What the team editor changes. */
  tempTeamInfo: Teams = {};
  /** Those that were sent, until the server has answered. */
  private savedTeams: readonly number[] | undefined;
  /** How often the player has changed his teams. */
  _useTeamCount = 0;
  /** The server has told of the player's matches. */
  isWeekKnown = false;
  /** The player is out of this week's league. */
  hasFailOut = false;
  private _coin = 0;

  /** Nothing until the server has told of pairings, or of results. */
  private _guessList: readonly LeagueFight[] | undefined;
  private _guessResultList: readonly LeagueFight[] | undefined;
  private _betVos: readonly LeagueBet[] = [];
  private _curLogFightVos: readonly LeagueFight[] = [];
  private purchases: readonly LeaguePurchase[] = [];
  private guessesAsked = -Infinity;
  private weekAsked = 0;
  private lastPhase = '';

  myAtkState: number = Part.viewer;
  /** 1 when the near side wins. */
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
    // The answer may have been lost with the connection: the open screen asks again.
    observer.on(STATE_AGAIN, () => (this.weekAsked = 0), this);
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

  protected override resetMonday(now: number): void {
    this._guessList = this._betVos = [];
    super.resetMonday(now);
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
    // What the player has changed since he saved stays, also over a reconnection.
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
  /** Which of the teams she stands in. */
  getGodTeamId(godId: number, teams: Teams): number | undefined {
    const entry = Object.entries(teams).find(([, members]) => members.some((one) => one.godId === godId));
    return entry && Number(entry[0]);
  }

  // ---- the week ----

  requestWeekData(): void {
    this.weekAsked = this.now;
    netSender.c_12505();
  }
  /** Since the week was last asked for, a match has ended or another day has begun. */
  get hasNews(): boolean {
    const { now, weekAsked, dayStart } = this;
    const results = this.rounds.flatMap(({ matchs }) => matchs.map(({ resultTime }) => resultTime));
    return [dayStart, ...results].some((time) => weekAsked < time && time <= now);
  }
  n_12506({ today, week, ranks, isOut }: Msg<12506>): void {
    this.isWeekKnown = true;
    this._curDayFightInfo = today ?? [];
    this._curLogFightVos = week ?? [];
    this._ranks = ranks ?? [];
    this.hasFailOut = !!isOut;
    // The record of a day holds the matches that were told before, too.
    this.resetData();
  }
  n_12517({ ranks }: Msg<12517>): void {
    this._ranks = ranks ?? [];
    observer.post(LEAGUE_RANKS_ARRIVED, this._ranks);
  }

  /** The player's fights of the week, the first one first. */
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
  /** The player as the league's records have the others. */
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

  /** Pairings can be bet on now, so their list is kept fresh. */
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
    if (!this.isInGuessTime() || time - this.guessesAsked < ASK_GAP) return;
    this.guessesAsked = time;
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
  /** The pairings of a round as they were last told: open to bets, or with their results. */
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

  // ---- fights to watch again ----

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
