import { shuffled } from '../../world/chance.ts';

/** A player who takes part, with the present strength of his teams. */
export interface Contender {
  readonly id: number;
  readonly strength: number;
}
type Sides<C> = readonly [C, C];
export interface Pairing<C> {
  readonly sides: Sides<C>;
  /** The winner of each match. */
  readonly winners: readonly C[];
  /** The player who has won most matches. */
  readonly winner: C;
}
export interface Round<C> {
  readonly day: number;
  readonly group: number;
  readonly pairings: readonly Pairing<C>[];
}
export interface Week<C> {
  /** The rounds in their order. Tuesday's round has only the qualifiers of players. */
  readonly rounds: readonly Round<C>[];
  /** The best eight. */
  readonly ranks: readonly C[];
}

export const FIELD = 64;
/** Tuesday, on which players qualify. */
export const QUALIFYING_DAY = 2;
/** The matches that a player has on the qualifying day, and how many of them he has to win. */
export const QUALIFIERS = { matches: 5, wins: 2 };
const KNOCKOUT = [
  [3, 1],
  [3, 2],
  [4, 1],
] as const;
/** The rounds in which each of the last eight meets all others. */
const LEAGUE = [
  [4, 2],
  [5, 1],
  [5, 2],
  [6, 1],
  [6, 2],
  [7, 1],
  [7, 2],
] as const;
const FINAL = [7, 3] as const;
/** The matches of a pairing after Tuesday. */
export const MATCHES = 3;

/** A random winner. A player who is twice as strong wins four of five matches. */
function matchOf<C extends Contender>([a, b]: Sides<C>): C {
  const [first, second] = [a.strength ** 2, b.strength ** 2];
  return Math.random() * (first + second) < first ? a : b;
}
function pairingOf<C extends Contender>(sides: Sides<C>, matches = MATCHES): Pairing<C> {
  const winners = Array.from({ length: matches }, () => matchOf(sides));
  const [first, second] = sides;
  const wins = winners.filter((one) => one === first).length;
  return { sides, winners, winner: 2 * wins > matches ? first : second };
}
const pairsOf = <C>(list: readonly C[]): Sides<C>[] =>
  list.flatMap((one, i) => (i % 2 ? [] : [[one, list[i + 1]!] as const]));

/** A player's matches on Tuesday, against those who are nearest to him in strength. */
const qualifiersOf = <C extends Contender>(own: C, field: readonly C[]): Pairing<C>[] =>
  nearest(own, field)
    .slice(0, QUALIFIERS.matches)
    .map((opponent) => pairingOf([own, opponent], 1));
const hasQualified = <C>(own: C, matches: readonly Pairing<C>[]): boolean =>
  matches.filter(({ winner }) => winner === own).length >= QUALIFIERS.wins;
const nearest = <C extends Contender>(own: C, field: readonly C[]): C[] =>
  field.toSorted((a, b) => Math.abs(a.strength - own.strength) - Math.abs(b.strength - own.strength));
const strongest = <C extends Contender>(all: readonly C[], count: number): C[] =>
  all.toSorted((a, b) => b.strength - a.strength).slice(0, count);

/** Works out a whole week among robots and the players who have signed up. Only these first have to qualify. */
export function drawWeek<C extends Contender>(robots: readonly C[], players: readonly C[]): Week<C> {
  const rounds: Round<C>[] = [];
  const seeded = strongest(robots, FIELD);
  const qualifiers = players.map((own) => qualifiersOf(own, seeded));
  if (players.length) rounds.push({ day: QUALIFYING_DAY, group: 1, pairings: qualifiers.flat() });
  const qualified = strongest(
    players.filter((own, i) => hasQualified(own, qualifiers[i]!)),
    FIELD,
  );
  return playOn([...seeded.slice(0, FIELD - qualified.length), ...qualified], rounds);
}

/** Works out the rest of a week anew, from today on. The qualifiers stay, since they decide who takes part. */
export function redrawFrom<C extends Contender>({ rounds }: Week<C>, today: number): Week<C> {
  const field = rounds.find(({ day }) => day !== QUALIFYING_DAY)!.pairings.flatMap(({ sides }) => sides);
  return playOn(
    field,
    rounds.filter(({ day }) => day === QUALIFYING_DAY || day < today),
  );
}

/** Works out all rounds that aren't played yet. */
function playOn<C extends Contender>(all: readonly C[], played: readonly Round<C>[]): Week<C> {
  const rounds = [...played];
  const play = (day: number, group: number, pairs: readonly Sides<C>[]): C[] => {
    let round = played.find((one) => one.day === day && one.group === group);
    if (!round) {
      round = { day, group, pairings: pairs.map((sides) => pairingOf(sides)) };
      rounds.push(round);
    }
    return round.pairings.map(({ winner }) => winner);
  };
  let field = all;
  for (const [day, group] of KNOCKOUT) field = play(day, group, pairsOf(shuffled(field)));

  const wins = new Map(field.map((one) => [one, 0]));
  // The last eight stay in their order from the knockout. So each still meets all others if later rounds are redrawn.
  const [first, ...circle] = field;
  for (const [day, group] of LEAGUE) {
    const table = [first!, ...circle];
    const pairs = table.slice(0, 4).map((one, i) => [one, table[7 - i]!] as const);
    for (const winner of play(day, group, pairs)) wins.set(winner, wins.get(winner)! + 1);
    circle.push(circle.shift()!);
  }
  const ranks = field.toSorted((a, b) => wins.get(b)! - wins.get(a)! || b.strength - a.strength);
  const [best, second, ...rest] = ranks;
  const [winner] = play(...FINAL, [[best!, second!]]);
  return { rounds, ranks: [winner!, winner === best ? second! : best!, ...rest] };
}

/** Adds a player to a week that is worked out already. If he qualifies, he has the place of one of these robots. */
export function withLatecomer<C extends Contender>(
  { rounds, ranks }: Week<C>,
  own: C,
  isRobot: (one: C) => boolean,
): Week<C> {
  const others = rounds.filter(({ day }) => day === QUALIFYING_DAY).flatMap(({ pairings }) => pairings);
  const knockout = rounds.filter(({ day }) => day !== QUALIFYING_DAY);
  const robots = knockout[0]!.pairings.flatMap(({ sides }) => sides).filter(isRobot);
  const matches = qualifiersOf(own, robots);
  const replaced = hasQualified(own, matches) ? nearest(own, robots)[0] : undefined;
  const now = (one: C): C => (one === replaced ? own : one);
  return {
    rounds: [
      { day: QUALIFYING_DAY, group: 1, pairings: [...others, ...matches] },
      ...knockout.map((round) => ({
        ...round,
        pairings: round.pairings.map(({ sides: [a, b], winners, winner }) => ({
          sides: [now(a), now(b)] as const,
          winners: winners.map(now),
          winner: now(winner),
        })),
      })),
    ],
    ranks: ranks.map(now),
  };
}
