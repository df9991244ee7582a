import { lanTxt, StringUtil } from '#pub';
import type { LeagueFight, LeaguePlayer } from '#protocol/league';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { dressupModel } from '#module/dress/DressupModel';
import { atClock, atText, weekdayOf } from './calendar.ts';

// The league's week: sign-up on Monday, qualifiers on Tuesday, then rounds of three matches up to Sunday's final.

export const Day = { monday: 1, tuesday: 2, wednesday: 3, thursday: 4, sunday: 7 } as const;
/** The hours at which the rounds of a day begin. */
export const BEGIN_HOURS = [13, 16, 19];
export const MATCH_GAP_MS = 30 * 60_000;
/** Bets on a round are open for this long before it begins. */
export const GUESS_GAP_MS = 60 * 60_000;
/** A match's result is known this long after its start. */
export const RESULT_DELAY_MS = 5000;
const MATCHES_PER_ROUND = 3;

/** The player's side and his opponent's, once the pairing is known. */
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
  /** 0 if the player has won, 1 if he has lost; `undefined` before the match. */
  result: 0 | 1 | undefined;
}
export interface MatchRecord extends Partial<MatchSides> {
  readonly index: number;
  readonly startTime: number;
  /** The result is known from this moment on. */
  readonly resultTime: number;
}
export interface RoundRecord {
  readonly roundIndex: number;
  readonly title: string;
  readonly startTime: number;
  /** Bets are open from this moment on. Qualifiers have no bets. */
  readonly guessStartTime?: number;
  resultTime: number;
  readonly matchs: MatchRecord[];
}
export interface MatchDay {
  weekIndex: number;
  firstStartTime: number;
  /** The day's rounds by number, from 1 on. */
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
/** The data of Monday, when the players sign up. */
export interface MondayRecord {
  hasRegist: boolean;
  /** The best three of last week. */
  ranks: (PodiumPlace | undefined)[];
  register: { weekIndex: number; startTime: number; endTime: number };
  beginMatch: { weekIndex: number; startTime: number };
}

// ---- rounds and matches ----

/** The number of rounds on a weekday. */
export const roundsOn = (day: number): number => (day === Day.tuesday ? 1 : day === Day.sunday ? 3 : 2);

export function roundTitle(day: number, round: number): string {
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

/** Fills every slot of a round with a match that has only its times. */
export function fillMatchTimes(matchs: MatchRecord[], start: number, gap: number, resultDelay: number): void {
  for (let i = 0; i < matchs.length; i++) {
    const startTime = start + i * gap;
    matchs[i] = { index: i + 1, startTime, resultTime: startTime + resultDelay };
  }
}

/** The rounds of a day from Tuesday to Sunday, without players yet. */
export function scheduleOf(now: number): MatchDay {
  const weekIndex = weekdayOf(now);
  const rounds = Array.from({ length: roundsOn(weekIndex) }, (_, i): RoundRecord => {
    const startTime = atClock(now, BEGIN_HOURS[i]!);
    const isQualifier = weekIndex === Day.tuesday;
    const matchs = Array<MatchRecord>(isQualifier ? 1 : MATCHES_PER_ROUND);
    fillMatchTimes(matchs, startTime, MATCH_GAP_MS, RESULT_DELAY_MS);
    return {
      roundIndex: i + 1,
      title: roundTitle(weekIndex, i + 1),
      startTime,
      ...(!isQualifier && { guessStartTime: startTime - GUESS_GAP_MS }),
      resultTime: matchs.at(-1)!.resultTime,
      matchs,
    };
  });
  return {
    weekIndex,
    firstStartTime: atClock(now, BEGIN_HOURS[0]!),
    roundMatch: Object.fromEntries(rounds.map((round) => [round.roundIndex, round])),
  };
}

/** Monday's sign-up, and the first match of the week. */
export function signUpOf(now: number): Pick<MondayRecord, 'register' | 'beginMatch'> {
  const { startTime1, endTime1 } = config.leagueFightTimer.get(1) ?? {};
  return {
    register: {
      weekIndex: Day.monday,
      startTime: atText(now, startTime1),
      endTime: atText(now, endTime1),
    },
    beginMatch: { weekIndex: Day.tuesday, startTime: atClock(now, BEGIN_HOURS[0]!, 0, 1) },
  };
}

/** The server decides how many qualifiers there are, so the round grows up to match `count`. */
export function addQualifiers(round: RoundRecord, count: number): void {
  const matchs = Array<MatchRecord>(count);
  fillMatchTimes(matchs, round.startTime, MATCH_GAP_MS, RESULT_DELAY_MS);
  round.matchs.push(...matchs.slice(round.matchs.length));
  round.resultTime = matchs.at(-1)!.resultTime;
}

// ---- bets ----

/** The state of the bets. There is none before the bets of the day's first round are open. */
export const GuessState = { notThisWeekYet: 1, betsOpen: 2, matchesRun: 3, roundOver: 4 } as const;
export type GuessState = (typeof GuessState)[keyof typeof GuessState];

export function guessStateAt(
  now: number,
  day: number,
  rounds: readonly RoundRecord[],
): GuessState | undefined {
  if (day < Day.thursday) return GuessState.notThisWeekYet;
  for (const { guessStartTime = Infinity, startTime, resultTime } of rounds) {
    if (guessStartTime <= now && now <= startTime) return GuessState.betsOpen;
    if (startTime < now && now <= resultTime) return GuessState.matchesRun;
  }
  return rounds.some(({ resultTime }) => now > resultTime) ? GuessState.roundOver : undefined;
}

// ---- players of a match ----

/** Both sides of a match of the player, with himself first, and its result. */
export function matchSides({ att, def, winId }: LeagueFight): MatchSides {
  const { playerid } = userModel;
  const result = winId ? (winId === playerid ? 0 : 1) : undefined;
  const opponent = def?.id === playerid ? att : def;
  return { ...ownSide(), ...sideOf(opponent), result };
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

/** Everything is 0 or empty while the opponent isn't known. */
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
