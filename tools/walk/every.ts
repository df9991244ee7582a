import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { unopened } from '#test/walk/unopened';
import { root } from '../gen/files.ts';
import { doAll, runTask } from '../workers.ts';
import { states, TESTER } from './states.ts';

const SEEDS = ['', '2', '3'];
const PHONES = ['--short', '--tall'];
/** The late-game player's walk is split into this many parts, so that none takes long. */
const PARTS = 8;
/** Each walk needs a processor and more than a gigabyte of memory. */
const PROCESSES = 3;
const RECORD = join(root, 'dist/walk/every.json');

/** The walks of one process: either for each of these players, or as one player through each of these parts. */
interface Order {
  players: readonly string[];
  parts?: readonly number[];
  phone?: string;
  seed?: string;
}
/** What a walk reports at its end. */
export interface Result {
  player: string;
  /** The part's number, or 0 for the whole game. */
  part: number;
  isClean: boolean;
  /** All views that this walk hasn't seen. */
  unseen: readonly string[];
}

const ALL_PARTS = Array.from({ length: PARTS }, (_, i) => i + 1);
const late: readonly Order[] = PHONES.flatMap((phone) =>
  SEEDS.map((seed) => ({ players: ['late'], parts: ALL_PARTS, phone, seed })),
);
const others = Object.keys(states).filter((name) => name !== 'late' && name !== TESTER);

const nameOf = (player: string, part: number, { phone, seed }: Order): string =>
  [player, part && `${part}/${PARTS}`, phone, seed && `with seed ${seed}`].filter(Boolean).join(' ');

/** The results so far. They are kept in a file, because all walks together take hours. */
class Results {
  private readonly byName: Map<string, Result>;

  constructor(isAnew: boolean) {
    const isKept = !isAnew && existsSync(RECORD);
    this.byName = new Map(isKept ? (JSON.parse(readFileSync(RECORD, 'utf8')) as [string, Result][]) : []);
  }
  add(name: string, result: Result): void {
    this.byName.set(name, result);
    mkdirSync(dirname(RECORD), { recursive: true });
    writeFileSync(RECORD, JSON.stringify([...this.byName]));
  }
  isClean(name: string): boolean {
    return !!this.byName.get(name)?.isClean;
  }
  /** The views that no walk has seen. */
  get unseen(): string[] {
    const [first, ...rest] = [...this.byName.values()].map(({ unseen }) => new Set(unseen));
    return [...(first ?? [])].filter((view) => rest.every((unseen) => unseen.has(view)));
  }
}

/** Runs the walks of an order in a process of its own, because a walk replaces the clock and the network. */
async function walkOnce(order: Order, results: Results): Promise<void> {
  const { players, parts, phone, seed = '' } = order;
  const args = parts
    ? [`--part=${parts.join()}/${PARTS}`, phone!]
    : // Each of the other players also looks for the views that nobody has seen so far.
      [`--missing=${results.unseen.join()}`];
  const hear = (result: Result): void => results.add(nameOf(result.player, result.part, order), result);
  await runTask(['walk', `--state=${players.join()}`, ...args], hear, { SEED: seed });
}

/**
 * The long walk. First it plays as the late-game player, with several seeds, on a short and a tall phone. Then it plays
 * in all other states, through the features that differ there and the views that no walk has seen yet. The last state
 * also plays the gallery's scenes of these views. At the end only the views that nothing opens may be left. The walk can
 * be stopped at any time; the next call continues, and repeats the walks with findings.
 */
export async function walkEverything(isAnew: boolean, processes = PROCESSES): Promise<boolean> {
  const results = new Results(isAnew);
  const walkAll = (orders: Order[]) => doAll(orders, processes, (order) => walkOnce(order, results));
  const partsLeft = (order: Order) => {
    const parts = ALL_PARTS.filter((part) => !results.isClean(nameOf('late', part, order)));
    return parts.length ? [{ ...order, parts }] : [];
  };
  await walkAll(late.flatMap(partsLeft));
  const rest = others.filter((player) => !results.isClean(player));
  const groups = Array.from({ length: processes }, (_, at) => rest.filter((_, i) => i % processes === at));
  await walkAll(groups.flatMap((players) => (players.length ? [{ players }] : [])));
  if (!results.isClean(TESTER)) await walkAll([{ players: [TESTER] }]);
  const names = [
    ...late.flatMap((order) => ALL_PARTS.map((part) => nameOf('late', part, order))),
    ...others,
    TESTER,
  ];
  const failed = names.filter((name) => !results.isClean(name));
  const { unseen } = results;
  const missed = unseen.filter((name) => !unopened.includes(name));
  if (failed.length) console.log(`not ok  with findings, or broken off: ${failed.join(', ')}`);
  if (missed.length) console.log(`not ok  no walk has reached ${missed.join(', ')}`);
  return !failed.length && !missed.length;
}
