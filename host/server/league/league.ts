import type { LeagueBet, LeagueFight, LeagueTeam } from '#protocol/league';
import { Play } from '#core/play/playTypes';
import { GODDESS_UNIT } from '../../content/goddess.ts';
import { LEAGUE_GROUP, Refusal, tables } from '../../content/league.ts';
import {
  type Contender,
  drawWeek,
  FIELD,
  MATCHES,
  type Pairing,
  QUALIFIERS,
  QUALIFYING_DAY,
  redrawFrom,
  type Round,
  type Week,
  withLatecomer,
} from './bracket.ts';
import { momentIn, nextMidnight, weekdayOf, weekStart } from './calendar.ts';
import { recordOf } from './records.ts';
import type { Player } from '../../Player.ts';
import { type Combatant, strengthOf } from '../../scene/combatants.ts';
import { monsterOf } from '../../scene/opponents.ts';
import { reportsOf } from '../../scene/reports.ts';
import type { ServerModule } from '../../Server.ts';
import type { Person } from '../../world/Person.ts';
import { robotsOn } from '../../world/robots.ts';
import { clock, DAY, HOUR, MINUTE, MONDAY, SECOND } from '../../world/clock.ts';
import { isPlaceIn } from '../../world/places.ts';
import { personOf } from '../../world/people.ts';
import { passTime, type World } from '../../world/World.ts';
import { countOf, grant, spend, stock } from '../bag.ts';
import { refuse } from '../chat.ts';
import { goddessesOf } from '../goddess.ts';
import { roleOf } from '../login.ts';
import { postMail } from '../mail.ts';
import { enterPlay, testSetters } from '../player.ts';

const { leagueBet = [], leagueRankReward = [], leagueShop = [], crossCommon = [] } = tables!;
const COIN = 87;
const [TEAMS, PLACES, GODDESSES] = [3, 3, 12];
const FINAL = { day: 7, group: 3 };
const ROUND_HOURS = [13, 16, 19];
const MATCH_GAP = 30 * MINUTE;
/** A match's result is known this long after its start. */
const RESULT_DELAY = 5 * SECOND;
/** The power of each goddess of a robot, as a share of the robot's own power. */
const GODDESS_SHARE = 0.006;
/** In fights goddesses have only this share of their power. */
const FIGHT_STRENGTH = 0.6;
const UNBEATABLE = 1e15;
/** A bet that was won returns this multiple of the stake. */
const BET_RETURN = 2;
/** Frames between the fall of a team and the first blow of the next one. */
const PAUSE = 14;
/** Names of further contenders, from other servers: this one has too few robots. */
const GUESTS = '苍狼 望舒 凌霜 白露 孤星 烟雨 长风 清欢 夜阑 流萤 云归 踏歌 听雪 秋水'.split(' ');
const GUEST_SERVER = 10;

interface Entrant extends Contender {
  readonly person: Person;
  /** Missing for a robot. */
  readonly player?: Player;
}

/** The league of a server, in which all its players meet. */
interface League {
  /** The midnight at which the week began. */
  week: number;
  /** The players who have signed up. */
  readonly signed: Set<Player>;
  /** The week's matches, worked out once the sign-up is over. Only those of past days and today are final. */
  bracket?: Week<Entrant> | undefined;
  /** Last week's best eight. */
  ranks: readonly Entrant[];
}
interface State {
  /** Goddesses by team and place; 0 for a free one. */
  teams: number[][];
  /** Lets the player win all matches, for tests. */
  isFavourite: boolean;
}

// ---- who takes part ----

const robotsIn = (world: World): Entrant[] => {
  const far = robotsOn(world.server + GUEST_SERVER).slice(20, 20 + GUESTS.length);
  const guests = far.map((person, i): Person => ({ ...person, name: GUESTS[i]! }));
  return [...world.robots, ...guests]
    .slice(0, FIELD)
    .map((person) => ({ id: person.id, person, strength: person.power * GODDESS_SHARE * TEAMS * PLACES }));
};

const powerOf = (player: Player, id: number): number => goddessesOf(player).get(id)?.info?.power ?? 0;

function entrantOf(player: Player): Entrant {
  const person = personOf(player);
  return {
    id: person.id,
    person,
    player,
    get strength() {
      const { teams, isFavourite } = stateOf(player);
      const power = teams.flat().reduce((sum, id) => sum + powerOf(player, id), 0);
      return isFavourite ? UNBEATABLE : Math.max(1, power);
    },
  };
}

/** Teams of the strongest goddesses, beginning with the first team. */
function strongestTeams(player: Player): number[][] {
  const ids = [...goddessesOf(player).keys()].sort((a, b) => powerOf(player, b) - powerOf(player, a));
  return Array.from({ length: TEAMS }, (_, team) =>
    Array.from({ length: PLACES }, (_, place) => ids[team * PLACES + place] ?? 0),
  );
}
/** The teams of a contender. Those of a robot follow from its id. */
const teamsOf = ({ id, player }: Entrant): number[][] =>
  player
    ? stateOf(player).teams
    : Array.from({ length: TEAMS }, (_, team) =>
        Array.from({ length: PLACES }, (_, place) => 1 + ((id + team * PLACES + place) % GODDESSES)),
      );
const goddessPower = ({ person, player }: Entrant, goddess: number): number =>
  player ? powerOf(player, goddess) : Math.round(person.power * GODDESS_SHARE * (0.9 + 0.02 * goddess));

// ---- the state of the week ----

const newTeams = (): number[][] => Array.from({ length: TEAMS }, () => Array<number>(PLACES).fill(0));

const stateOf = (player: Player): State =>
  player.part('league', (isLateGame): State => {
    stock(player, `${COIN}:600`);
    return { teams: isLateGame ? strongestTeams(player) : newTeams(), isFavourite: false };
  });
/** What the player has done this week. */
function weekOf(player: Player): { changes: number; bets: LeagueBet[]; bought: Map<number, number> } {
  const { week } = leagueOf(player.world);
  const begin = (isLateGame = false) => ({
    week,
    changes: Number(isLateGame),
    bets: [],
    bought: new Map<number, number>(),
  });
  const own = player.part('leagueWeek', begin);
  return own.week === week ? own : Object.assign(own, begin());
}

/** The league, brought up to date: a new week begins, and the matches are worked out after the sign-up. */
function leagueOf(world: World): League {
  const week = weekStart(clock.now);
  const league = world.part('league', (): League => {
    awaitNextDay(world);
    return { week, signed: new Set(), ranks: drawWeek(robotsIn(world), []).ranks };
  });
  const draw = (): Week<Entrant> =>
    (league.bracket ??= drawWeek(robotsIn(world), [...league.signed].map(entrantOf)));
  if (league.week !== week) {
    const last = draw();
    for (const player of league.signed) payWeek(player, last);
    league.signed.clear();
    Object.assign(league, { week, ranks: last.ranks, bracket: undefined });
    for (const player of world.enteredPlayers) send(player);
  }
  if (weekdayOf(clock.now) !== MONDAY) draw();
  return league;
}

/**
 * At midnight the matches to come are drawn anew, because the players may have changed their teams. A week also ends on
 * time then, so that players who are online get its rewards without opening the league.
 */
function awaitNextDay(world: World): void {
  clock.at(nextMidnight(clock.now), () => {
    const league = leagueOf(world);
    if (league.bracket) league.bracket = redrawFrom(league.bracket, weekdayOf(clock.now));
    awaitNextDay(world);
  });
}

function fillTeams(player: Player): void {
  const state = stateOf(player);
  if (!state.teams.flat().some(Boolean)) state.teams = strongestTeams(player);
}
function signUp(player: Player): void {
  const league = leagueOf(player.world);
  if (league.signed.has(player)) return;
  league.signed.add(player);
  fillTeams(player);
  if (league.bracket) league.bracket = withLatecomer(league.bracket, entrantOf(player), (one) => !one.player);
}

// ---- what is known by now ----

const startOf = (week: number, day: number, group: number, count: number): number =>
  momentIn(week, day, `${ROUND_HOURS[group - 1]}:00`) + (count - 1) * MATCH_GAP;
const isKnown = ({ week }: League, day: number, group: number, count: number): boolean =>
  clock.now >= startOf(week, day, group, count) + RESULT_DELAY;
const matchesIn = ({ day }: Round<Entrant>): number =>
  day === QUALIFYING_DAY ? QUALIFIERS.matches : MATCHES;
const isOver = (league: League, round: Round<Entrant>): boolean =>
  isKnown(league, round.day, round.group, matchesIn(round));

const hasPlayer = (player: Player, { sides }: Pairing<Entrant>): boolean =>
  sides.some(({ id }) => id === roleOf(player).id);

const fightOf = (
  { day, group }: Round<Entrant>,
  { sides: [att, def] }: Pairing<Entrant>,
  count: number,
  winner: Entrant | undefined,
): LeagueFight => {
  const attBets = 20 + (att.id % 83);
  const defBets = 20 + (def.id % 79);
  return {
    day,
    group,
    count,
    att: recordOf(att.person),
    def: recordOf(def.person),
    winId: winner?.id ?? 0,
    attBets,
    defBets,
  };
};

/** The player's matches so far, with the next one as soon as the one before is over. */
function ownFights(player: Player, league: League): LeagueFight[] {
  const rounds = league.bracket?.rounds ?? [];
  return rounds.flatMap((round, i) => {
    const before = rounds[i - 1];
    const today = weekdayOf(clock.now);
    if (round.day > today || (before && !isOver(league, before))) return [];
    const pairings = round.pairings.filter((pairing) => hasPlayer(player, pairing));
    // Each qualifier is a pairing of its own, and appears when the one before is over.
    const isQualifier = round.day === QUALIFYING_DAY;
    const matches = isQualifier
      ? pairings.map((pairing) => ({ pairing, winner: pairing.winner }))
      : pairings.flatMap((pairing) => pairing.winners.map((winner) => ({ pairing, winner })));
    return matches.flatMap(({ pairing, winner }, at) => {
      if (isQualifier && at && !isKnown(league, round.day, round.group, at)) return [];
      const isDecided = isKnown(league, round.day, round.group, at + 1);
      return [fightOf(round, pairing, at + 1, isDecided ? winner : undefined)];
    });
  });
}

/** Whether the player has no more matches this week. */
function hasFailed(player: Player, league: League): boolean {
  const { rounds = [] } = league.bracket ?? {};
  const own = rounds.filter(({ pairings }) => pairings.some((pairing) => hasPlayer(player, pairing)));
  const last = own.at(-1);
  if (!league.signed.has(player) || !last || !isOver(league, last)) return false;
  const isFinal = last.day === FINAL.day && last.group === FINAL.group;
  return !isFinal || last.pairings[0]!.winner.id !== roleOf(player).id;
}

/** This week's ranking once the final is over, last week's before. */
const finalRanks = (league: League): readonly Entrant[] => {
  const final = league.bracket?.rounds.at(-1);
  return final && isOver(league, final) ? league.bracket!.ranks : league.ranks;
};

function sendWeek(player: Player): void {
  const league = leagueOf(player.world);
  const fights = ownFights(player, league);
  const today = weekdayOf(clock.now);
  player.send(12506, {
    today: fights.filter(({ day }) => day === today),
    week: fights.filter(({ winId }) => winId),
    ranks: league.ranks.map((entrant, i) => recordOf(entrant.person, i + 1)),
    isOut: Number(hasFailed(player, league)),
  });
}

const teamInfo = (teams: readonly (readonly number[])[]): LeagueTeam[] =>
  teams.map((ids, i) => ({
    teamId: i + 1,
    info: ids.flatMap((value, place) => (value ? [{ key: place + 1, value }] : [])),
  }));

function send(player: Player): void {
  player.send(12501, {
    apply: Number(leagueOf(player.world).signed.has(player)),
    coin: countOf(player, COIN),
    updateCount: weekOf(player).changes,
    teamInfo: teamInfo(stateOf(player).teams),
  });
}

// ---- rewards and bets ----

/** The player's place, or the worst one of those who have reached the same round. */
function placeOf(player: Player, { rounds, ranks }: Week<Entrant>): number {
  const rank = ranks.findIndex(({ id }) => id === roleOf(player).id) + 1;
  if (rank) return rank;
  const reached = rounds.filter(({ pairings }) => pairings.some((pairing) => hasPlayer(player, pairing)));
  return [65, 64, 32, 16][reached.length - 1] ?? 65;
}
function payWeek(player: Player, bracket: Week<Entrant>): void {
  const place = placeOf(player, bracket);
  const row = leagueRankReward.find(({ rank }) => isPlaceIn(rank.slice(1, -1), place));
  if (!row) return;
  const message = `上周女神联赛中你获得第${place <= 8 ? place : row.rank.slice(1, -1).replace(',', '-')}名，请领取奖励。`;
  postMail(player, { title: '女神联赛奖励', message, rewards: row.reward });
}

const roundAt = ({ bracket }: League, day: number, group: number): Round<Entrant> | undefined =>
  bracket?.rounds.find((round) => round.day === day && round.group === group);

/** The pairings of a round, once those of the one before are over. */
function pairingsOf(league: League, day: number, group: number): LeagueFight[] {
  const round = roundAt(league, day, group);
  const before = round && league.bracket!.rounds[league.bracket!.rounds.indexOf(round) - 1];
  if (!round || day === QUALIFYING_DAY || day > weekdayOf(clock.now) || (before && !isOver(league, before)))
    return [];
  const begun = [3, 2].find((count) => isKnown(league, day, group, count)) ?? 1;
  return round.pairings.map((pairing) =>
    fightOf(round, pairing, begun, isOver(league, round) ? pairing.winner : undefined),
  );
}

function betOn(player: Player, day: number, group: number, playerId: number, betType: number): void {
  const league = leagueOf(player.world);
  const { bets } = weekOf(player);
  const start = startOf(league.week, day, group, 1);
  const row = leagueBet.find((one) => one.day === day && one.group === group);
  const pairing = roundAt(league, day, group)?.pairings.find(({ sides }) =>
    sides.some(({ id }) => id === playerId),
  );
  const times = Number(crossCommon.find(({ id }) => id === 6301 + betType)?.value.split(':')[1]);
  if (!row || !pairing || !times) return;
  if (clock.now < start - HOUR || clock.now >= start) return refuse(player, Refusal.betsClosed);
  const ids = pairing.sides.map(({ id }) => id);
  if (bets.some((bet) => bet.day === day && bet.group === group && ids.includes(bet.playerId))) {
    return refuse(player, Refusal.hasBet);
  }
  const stake = Number(row.base) * times;
  if (!spend(player, `${COIN}:${stake}`)) return refuse(player, Refusal.coins);
  bets.push({ day, group, playerId, betType });
  if (pairing.winner.id === playerId) {
    const [title, message] = ['女神联赛竞猜奖励', '你支持的选手赢得了比赛，投注双倍返还。'];
    clock.at(startOf(league.week, day, group, 3) + RESULT_DELAY, () =>
      postMail(player, { title, message, rewards: `${COIN}:${BET_RETURN * stake}` }),
    );
  }
  player.send(12508, { fights: pairingsOf(league, day, group), bets });
}

// ---- replays ----

function partyOf(entrant: Entrant, edge: number): Combatant[] {
  const teams = teamsOf(entrant)
    .map((ids) => ids.filter(Boolean))
    .filter(({ length }) => length);
  return teams.flatMap((ids, team) =>
    ids.map((id): Combatant => {
      const { name, skills } = monsterOf(GODDESS_UNIT + id, 1);
      const strength = strengthOf(goddessPower(entrant, id) * FIGHT_STRENGTH * edge);
      return { name, skills, ...strength, gap: 1200, rowId: GODDESS_UNIT + id, ownerId: entrant.id, team };
    }),
  );
}

/** Replays a match. The winner is known already, so his teams get stronger until the fight ends that way. */
function replay(player: Player, sides: readonly Entrant[], winner: Entrant): void {
  const wanted = sides.indexOf(winner);
  for (let edge = 1; edge < 1e6; edge *= 1.3) {
    const [attackers, defenders] = sides.map((one) => partyOf(one, one === winner ? edge : 1));
    // A player without goddesses can't fight.
    if (!attackers?.length || !defenders?.length) break;
    const fight = { playType: Play.goddessMatch, attackers, waves: [defenders], pause: PAUSE };
    const [report] = reportsOf(fight, 1);
    if (report?.battleResult !== wanted) continue;
    enterPlay(player, Play.goddessMatch, LEAGUE_GROUP);
    return player.send(12515, { fightReport: report });
  }
  refuse(player, Refusal.noFight);
}

/**
 * `test/player?account=ann&league=2`: 0 takes the player out of this week's league, 1 signs him up, 2 also lets him
 * win.
 */
testSetters['league'] = (player, value) => {
  const league = leagueOf(player.world);
  fillTeams(player);
  if (value) league.signed.add(player);
  else league.signed.delete(player);
  stateOf(player).isFavourite = value > 1;
  league.bracket = undefined;
  send(player);
  sendWeek(player);
};

/** Milliseconds until the given time of the given weekday. */
export function untilMatch(weekday: number, time: string): number {
  const week = weekStart(clock.now);
  const moment = momentIn(week, weekday, time);
  return (moment < clock.now ? momentIn(week + 7 * DAY, weekday, time) : moment) - clock.now;
}
export const services: ServerModule['services'] = {
  /** `test/league?day=7&time=20:30` lets time pass until Sunday evening, on the machine's own clock. */
  'test/league': ({ query }) => {
    const day = Number(query.get('day'));
    const time = query.get('time') ?? '12:00';
    if (!(day >= 1 && day <= 7) || !/^\d{1,2}:\d\d$/.test(time)) return 400;
    passTime(untilMatch(day, time));
    return { time: clock.now, weekday: weekdayOf(clock.now) };
  },
};

// ---- messages ----

export const entered: ServerModule['entered'] = (player) => {
  player.part('leagueSignUp', (isLateGame) => {
    if (isLateGame && weekdayOf(clock.now) !== MONDAY) signUp(player);
    return {};
  });
  send(player);
};
export const hears: ServerModule['hears'] = { newDay: send };

export const answers: ServerModule['answers'] = {
  c_12502(player) {
    if (weekdayOf(clock.now) !== MONDAY) return refuse(player, Refusal.signUp);
    signUp(player);
    send(player);
  },
  c_12503(player, ids) {
    const state = stateOf(player);
    const own = goddessesOf(player);
    const wanted = ids.map((id, i) => (own.has(id) && ids.indexOf(id) === i ? id : 0));
    const teams = newTeams().map((team, t) => team.map((_, place) => wanted[t * PLACES + place] ?? 0));
    if (teams.join() !== state.teams.join()) weekOf(player).changes++;
    state.teams = teams;
    send(player);
  },
  c_12505: sendWeek,
  c_12507(player, day, group) {
    const fights = pairingsOf(leagueOf(player.world), day, group);
    player.send(12508, { fights, bets: weekOf(player).bets });
  },
  c_12509: betOn,
  c_12510(player, day, group) {
    const fights = pairingsOf(leagueOf(player.world), day, group);
    player.send(12511, { fights, bets: weekOf(player).bets });
  },
  c_12512(player, playerId) {
    const { bracket } = leagueOf(player.world);
    const all = bracket?.rounds.flatMap(({ pairings }) => pairings.flatMap(({ sides }) => sides)) ?? [];
    const entrant = all.find(({ id }) => id === playerId);
    if (!entrant) return;
    const teams = teamsOf(entrant);
    const godsInfo = teams
      .flat()
      .filter(Boolean)
      .map((id) => ({ id, power: goddessPower(entrant, id) }));
    player.send(12513, { playerId, teamInfo: teamInfo(teams), godsInfo });
  },
  c_12514(player, playerId, day, group, count) {
    const league = leagueOf(player.world);
    const pairings = roundAt(league, day, group)?.pairings.filter(({ sides }) =>
      sides.some(({ id }) => id === playerId),
    );
    const pairing = pairings?.[day === QUALIFYING_DAY ? count - 1 : 0];
    const winner = pairing?.winners[day === QUALIFYING_DAY ? 0 : count - 1];
    if (!winner || !isKnown(league, day, group, count)) return refuse(player, Refusal.noFight);
    replay(player, pairing!.sides, winner);
  },
  c_12516: (player) =>
    player.send(12517, {
      ranks: finalRanks(leagueOf(player.world)).map((one, i) => recordOf(one.person, i + 1)),
    }),
  c_12518: (player) => player.send(12519, { infos: purchasesOf(player) }),
  c_12520(player, id, count) {
    const { bought } = weekOf(player);
    const row = leagueShop.find((one) => one.id === id);
    const before = bought.get(id) ?? 0;
    if (!row || count < 1 || before + count > row.buyNum || !spend(player, row.cost, count)) return;
    bought.set(id, before + count);
    player.send(12521, { infos: purchasesOf(player), rewards: grant(player, row.reward, count) });
  },
};

const purchasesOf = (player: Player) => [...weekOf(player).bought].map(([key, value]) => ({ key, value }));
