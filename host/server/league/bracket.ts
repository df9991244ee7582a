/** A player who takes part, with the strength of his teams. */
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
  /** The rounds in their order. Tuesday's round has only the qualifiers of the player himself. */
  readonly rounds: readonly Round<C>[];
  /** The best eight. */
  readonly ranks: readonly C[];
}

export const FIELD = 64;
const QUALIFIERS = { matches: 5, wins: 2 };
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
const MATCHES = 3;

const shuffled = <C>(list: readonly C[]): C[] =>
  list
    .map((one) => [Math.random(), one] as const)
    .sort(([a], [b]) => a - b)
    .map(([, one]) => one);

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

/** Works out a whole week among the strongest players. `own` is the player himself, who first has to qualify. */
export function drawWeek<C extends Contender>(others: readonly C[], own?: C): Week<C> {
  const rounds: Round<C>[] = [];
  let field = [...others].sort((a, b) => b.strength - a.strength).slice(0, FIELD);
  if (own) {
    const rivals = [...field]
      .sort((a, b) => Math.abs(a.strength - own.strength) - Math.abs(b.strength - own.strength))
      .slice(0, QUALIFIERS.matches);
    const pairings = rivals.map((rival) => pairingOf([own, rival], 1));
    rounds.push({ day: 2, group: 1, pairings });
    const isIn = pairings.filter(({ winner }) => winner === own).length >= QUALIFIERS.wins;
    if (isIn) field = [...field.slice(0, FIELD - 1), own];
  }
  const play = (day: number, group: number, pairs: readonly Sides<C>[]): C[] => {
    const pairings = pairs.map((sides) => pairingOf(sides));
    rounds.push({ day, group, pairings });
    return pairings.map(({ winner }) => winner);
  };
  for (const [day, group] of KNOCKOUT) field = play(day, group, pairsOf(shuffled(field)));

  const wins = new Map(field.map((one) => [one, 0]));
  const [first, ...circle] = shuffled(field);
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
