import { DateUtil, lanTxt, observer, StringUtil } from '#pub';
import type { LeagueFight, LeaguePlayer } from '#protocol/league';
import { BaseModel } from '#core/BaseModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { dressupModel } from '#module/dress/DressupModel';
import { atClock, atText, weekdayOf } from './calendar.ts';
import { LEAGUE_MATCHES_CHANGED } from './events.ts';

export const Day = { monday: 1, tuesday: 2, wednesday: 3, thursday: 4, sunday: 7 } as const;
const PODIUM = 3;
const MATCHES = 3;

/** The player's side and the other one, once the pairing is known. */
interface MatchSides {
  atkerId: number;
  atkerLvl: number;
  atkerName: string;
  atkerSex: number;
  atkerHead: number;
  atkerHeadFrame: number;
  atkerFight: number;
  atkerBody: number;
  atkerWing: number;
  atkerWeapon: number;
  defId: number;
  defName: string;
  defLvl: number;
  defSex: number;
  defHead: number;
  defHeadFrame: number;
  defBody: number;
  defFbody: number;
  defWing: number;
  defWeapon: number;
  defFight: number;
  defShowStand: LeaguePlayer['showStand'];
  /** 0 the player has won, 1 he has lost; nothing before the match. */
  result: 0 | 1 | undefined;
}
export interface MatchRecord extends Partial<MatchSides> {
  readonly index: number;
  readonly startTime: number;
  /** From then on its result is known. */
  readonly resultTime: number;
}
export interface RoundRecord {
  readonly roundIndex: number;
  readonly title: string;
  readonly startTime: number;
  /** From then on bets are taken; the qualifiers have none. */
  readonly guessStartTime?: number;
  resultTime: number;
  readonly matchs: MatchRecord[];
}
export interface MatchDay {
  weekIndex: number;
  firstStartTime: number;
  /** The day's rounds by their numbers, from 1 on. */
  readonly roundMatch: Record<number, RoundRecord | undefined>;
}

export interface PodiumPlace {
  readonly playerId: number;
  readonly name: string;
  readonly sex: number;
  readonly head: number;
  readonly headFrame: number;
  readonly body: number;
  readonly fBody: number;
  readonly wing: number;
  readonly weapon: number;
  readonly showStand: LeaguePlayer['showStand'];
}
/** What Monday shows. */
export interface MondayRecord {
  hasRegist: boolean;
  /** Last week's best three. */
  ranks: (PodiumPlace | undefined)[];
  register: { weekIndex: number; startTime: number; endTime: number };
  beginMatch: { weekIndex: number; startTime: number };
}

/** The league's week: sign-up on Monday, qualifiers on Tuesday, then rounds of three matches up to Sunday's final. */
export class LeagueSchedule extends BaseModel {
  readonly matchGapTime = 1_800_000;
  readonly guessGapTime = 3_600_000;
  readonly resultTime = 5000;
  readonly beginHours = [13, 16, 19];

  weekIndex = 0;
  /** The midnight with which the day of the schedule began. */
  protected dayStart = 0;
  /** Today's matches; none on Monday. */
  current: MatchDay | undefined;
  /** The results of last week, which only Monday shows. */
  lastWeekInfo: MondayRecord | undefined;
  hasRegist = false;
  /** The player's last match of today. */
  fianlMatch: LeagueFight | undefined;
  protected _curDayFightInfo: readonly LeagueFight[] = [];
  protected _ranks: readonly LeaguePlayer[] = [];

  protected get now(): number {
    return svrTmModel.serverTime;
  }

  // ---- titles ----

  /** What happens on each weekday, Monday first. */
  get matchTitles(): string[] {
    return lanTxt.k_2884.split('|');
  }
  roundTitle(day: number, round: number): string {
    const { k_2889, k_2890, k_2891, k_2892, k_2893, k_2894, k_2895, k_2896, k_2897, k_2898, k_2899 } = lanTxt;
    const titles = [
      [k_2889, k_2890],
      [k_2891, k_2892],
      [k_2893, k_2894],
      [k_2895, k_2896],
      [k_2897, k_2898, k_2899],
    ];
    if (day === Day.tuesday) return StringUtil.substitute(lanTxt.k_2888, round);
    return titles[day - Day.wednesday]?.[round - 1] ?? '';
  }

  // ---- the day ----

  /** Works today's schedule out; with `once` only if that was never done. */
  resetData(once = false): void {
    if (once && this.weekIndex) return;
    const { now } = this;
    this.weekIndex = weekdayOf(now);
    this.dayStart = atClock(now, 0);
    if (this.weekIndex === Day.monday) this.resetMonday(now);
    else this.resetMatchDay(now);
  }

  /** The schedule is that of another day: elsewhere than at home the device's begins at another hour than the server's. */
  protected get isOutdated(): boolean {
    return !!this.dayStart && atClock(this.now, 0) !== this.dayStart;
  }

  protected resetMonday(now: number): void {
    const { startTime1, endTime1 } = config.leagueFightTimer.get(1) ?? {};
    this.current = undefined;
    this.lastWeekInfo = {
      hasRegist: this.hasRegist,
      ranks: [],
      register: {
        weekIndex: Day.monday,
        startTime: atText(now, startTime1),
        endTime: atText(now, endTime1),
      },
      beginMatch: { weekIndex: Day.tuesday, startTime: atClock(now, this.beginHours[0]!, 0, 1) },
    };
    this.updateMondayInfo();
  }

  private resetMatchDay(now: number): void {
    const { weekIndex, guessGapTime } = this;
    const rounds = Array.from({ length: this.getMaxRound(weekIndex) }, (_, i): RoundRecord => {
      const startTime = atClock(now, this.beginHours[i]!);
      const isQualifier = weekIndex === Day.tuesday;
      const matchs = Array<MatchRecord>(isQualifier ? 1 : MATCHES);
      this.setMatchStartTime(matchs, startTime, this.matchGapTime, this.resultTime);
      return {
        roundIndex: i + 1,
        title: this.roundTitle(weekIndex, i + 1),
        startTime,
        ...(!isQualifier && { guessStartTime: startTime - guessGapTime }),
        resultTime: matchs.at(-1)!.resultTime,
        matchs,
      };
    });
    this.lastWeekInfo = undefined;
    this.current = {
      weekIndex,
      firstStartTime: atClock(now, this.beginHours[0]!),
      roundMatch: Object.fromEntries(rounds.map((round) => [round.roundIndex, round])),
    };
    this.updateOtherDayData();
  }

  /** Fills every slot of a round with its times. */
  setMatchStartTime(matchs: MatchRecord[], start: number, gap: number, delay: number): void {
    for (let i = 0; i < matchs.length; i++) {
      const startTime = start + i * gap;
      matchs[i] = { index: i + 1, startTime, resultTime: startTime + delay };
    }
  }

  /** Today's rounds in their order. */
  get rounds(): RoundRecord[] {
    return Object.values(this.current?.roundMatch ?? {}).flatMap((round) => round ?? []);
  }
  /** Those in which the player fights. */
  get ownRounds(): RoundRecord[] {
    return this.rounds.filter(({ matchs }) => matchs[0]?.atkerId === userModel.playerid);
  }

  getMaxRound(day: number): number {
    return day === Day.tuesday ? 1 : day === Day.sunday ? 3 : 2;
  }

  // ---- last week's podium, and the player's matches ----

  updateMondayInfo(): void {
    const info = this.lastWeekInfo;
    if (!info) return;
    info.hasRegist = this.hasRegist;
    info.ranks = this._ranks
      .slice(0, PODIUM)
      .map(({ id: playerId, clothes: body, fClothes: fBody, wingId: wing, ...player }) =>
        playerId ? { playerId, body, fBody, wing, ...player } : undefined,
      );
    observer.post(LEAGUE_MATCHES_CHANGED);
  }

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
    // There are as many qualifiers as the server tells of.
    if (round && day === Day.tuesday && count > round.matchs.length) {
      const matchs = Array<MatchRecord>(count);
      this.setMatchStartTime(matchs, round.startTime, this.matchGapTime, this.resultTime);
      round.matchs.push(...matchs.slice(round.matchs.length));
      round.resultTime = matchs.at(-1)!.resultTime;
    }
    const match = round?.matchs[count - 1];
    if (match) this.setMatchInfo(match, fight);
    else if (round) console.log(`unkown match ${day}_${group} ${count}`);
  }

  /** The player stands first, on whichever side he fights. */
  setMatchInfo(match: MatchRecord, { att, def, winId }: LeagueFight): void {
    const { playerid } = userModel;
    const result = winId ? (winId === playerid ? 0 : 1) : undefined;
    const other = def?.id === playerid ? att : def;
    Object.assign(match, { ...ownSide(), ...sideOf(other), result } satisfies MatchSides);
  }

  // ---- any match of the week ----

  /** Nothing for Monday and for days to come. */
  getMatchStartTime(day: number, round: number, index: number): number | undefined {
    const { weekIndex, now } = this;
    if (day > weekIndex || day === Day.monday) return undefined;
    return atClock(now, this.beginHours[round - 1]!, 0, day - weekIndex) + (index - 1) * this.matchGapTime;
  }
  /** Its result is known. */
  matchIsStart(day: number, round: number, index: number): boolean | undefined {
    const start = this.getMatchStartTime(day, round, index);
    return start === undefined ? undefined : this.now >= start + this.resultTime;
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

  /** Today's round that is fought or comes next; after the last one, that one. */
  get currentRound(): RoundRecord | undefined {
    const { now, rounds } = this;
    return rounds.find(({ resultTime }) => resultTime > now) ?? rounds.at(-1);
  }

  /** Another one whenever bets open or close, or a round ends. */
  get guessPhase(): string {
    const over = this.rounds.filter(({ resultTime }) => this.now > resultTime).length;
    return `${this.weekIndex}:${this.guessRound?.roundIndex ?? 0}:${over}`;
  }

  /** 1 not yet this week, 2 bets are taken, 3 matches run, 4 a round is over; nothing before today's first round. */
  getGuessState(): 1 | 2 | 3 | 4 | undefined {
    const { now, rounds } = this;
    if (this.weekIndex < Day.thursday) return 1;
    for (const { guessStartTime = Infinity, startTime, resultTime } of rounds) {
      if (guessStartTime <= now && now <= startTime) return 2;
      if (startTime < now && now <= resultTime) return 3;
    }
    return rounds.some(({ resultTime }) => now > resultTime) ? 4 : undefined;
  }

  // ---- what the screens show ----

  get showRegist(): boolean {
    return this.weekIndex === Day.monday;
  }
  /** The final is over. */
  get showFinal(): boolean {
    const final = this.weekIndex === Day.sunday && this.current?.roundMatch[3];
    return !!final && this.now >= final.resultTime;
  }
  get showGuess(): boolean {
    return this.getGuessState() !== 1;
  }
  /** The present moment, so many days later. */
  dayFrom(days: number): number {
    return this.now + days * DateUtil.PerDay_MS;
  }
}

function ownSide() {
  const { playerid, name, totalLvl, sex, combat } = userModel;
  const { bodyId, weponId, wingId } = ResNameUtil.getMyAvatarRes();
  return {
    atkerId: playerid,
    atkerName: name,
    atkerLvl: totalLvl,
    atkerSex: sex,
    atkerFight: combat,
    atkerHead: dressupModel.head,
    atkerHeadFrame: dressupModel.headFrame,
    atkerBody: bodyId,
    atkerWing: wingId,
    atkerWeapon: weponId,
  };
}

/** All is 0 or empty while the opponent isn't known. */
const sideOf = (other: LeagueFight['def']) => ({
  defId: other?.id ?? 0,
  defName: other?.name ?? '',
  defLvl: other?.level ?? 0,
  defSex: other?.sex ?? 0,
  defHead: other?.head ?? 0,
  defHeadFrame: other?.headFrame ?? 0,
  defBody: other?.clothes ?? 0,
  defFbody: other?.fClothes ?? 0,
  defWing: other?.wingId ?? 0,
  defWeapon: other?.weapon ?? 0,
  defFight: other?.powerNum ?? 0,
  defShowStand: other?.showStand ?? null,
});
