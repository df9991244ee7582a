import { spawn } from 'node:child_process';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { unopened } from '#test/walk/unopened';
import { root } from '../gen/files.ts';
import { states } from './states.ts';

const SEEDS = ['', '2', '3'];
const PHONES = ['--short', '--tall'];
/** Parts of the late-game player's game, so that none takes long. */
const PARTS = 8;
/** Each walk takes a processor and more than a gigabyte. */
const AT_ONCE = 3;
const RECORD = join(root, 'dist/walk/every.json');

/** What one process walks: the same way as each of these players, or as one through each of these parts. */
interface Order {
  players: readonly string[];
  parts?: readonly number[];
  phone?: string;
  seed?: string;
}
/** What it tells after each of them. */
export interface Result {
  player: string;
  /** 0 for the whole game. */
  part: number;
  isClean: boolean;
  /** All views that this walk has not seen. */
  unseen: readonly string[];
}

const ALL_PARTS = Array.from({ length: PARTS }, (_, i) => i + 1);
const late: readonly Order[] = PHONES.flatMap((phone) =>
  SEEDS.map((seed) => ({ players: ['late'], parts: ALL_PARTS, phone, seed })),
);
const others = Object.keys(states).filter((name) => name !== 'late');

const nameOf = (player: string, part: number, { phone, seed }: Order): string =>
  [player, part && `${part}/${PARTS}`, phone, seed && `with seed ${seed}`].filter(Boolean).join(' ');

/** The results so far. They outlive the process, as all walks together take hours. */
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

/** A process of its own for each order, as a walk takes over clock and network. */
function walkOnce(order: Order, results: Results): Promise<void> {
  const { players, parts, phone, seed = '' } = order;
  const args = parts
    ? [`--part=${parts.join()}/${PARTS}`, phone!]
    : // What nobody has seen so far is tried by all.
      [`--missing=${results.unseen.join()}`];
  const run = spawn(process.execPath, ['tools/run.mjs', 'walk', `--state=${players.join()}`, ...args], {
    env: { ...process.env, SEED: seed },
    stdio: ['ignore', 'inherit', 'inherit', 'ipc'],
  });
  run.on('message', (result: Result) => results.add(nameOf(result.player, result.part, order), result));
  return new Promise((resolve) => run.on('close', () => resolve()));
}

/**
 * The long walk: the late-game player with several seeds on a short and a tall phone, then everybody else whom the host can
 * play, through what is different for them and what nobody has seen so far. In the end only those views may be left
 * that nothing opens. Stopped at any time, it goes on where it was; what had findings is walked again.
 */
export async function walkEverything(isAnew: boolean, atOnce = AT_ONCE): Promise<boolean> {
  const results = new Results(isAnew);
  const walkAll = async (orders: Order[]): Promise<void> => {
    const work = async (): Promise<void> => {
      for (let order = orders.shift(); order; order = orders.shift()) await walkOnce(order, results);
    };
    await Promise.all(Array.from({ length: atOnce }, work));
  };
  const partsLeft = (order: Order) => {
    const parts = ALL_PARTS.filter((part) => !results.isClean(nameOf('late', part, order)));
    return parts.length ? [{ ...order, parts }] : [];
  };
  await walkAll(late.flatMap(partsLeft));
  const rest = others.filter((player) => !results.isClean(player));
  const groups = Array.from({ length: atOnce }, (_, at) => rest.filter((_, i) => i % atOnce === at));
  await walkAll(groups.flatMap((players) => (players.length ? [{ players }] : [])));
  const names = [...late.flatMap((order) => ALL_PARTS.map((part) => nameOf('late', part, order))), ...others];
  const failed = names.filter((name) => !results.isClean(name));
  const { unseen } = results;
  const missed = unseen.filter((name) => !unopened.includes(name));
  if (failed.length) console.log(`not ok  with findings, or broken off: ${failed.join(', ')}`);
  if (missed.length) console.log(`not ok  no walk has reached ${missed.join(', ')}`);
  return !failed.length && !missed.length;
}
