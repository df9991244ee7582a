import { spawn } from 'node:child_process';
import { unopened } from '#test/walk/unopened';
import { states } from './states.ts';

const SEEDS = ['', '2', '3'];
/** Each walk takes a processor and more than a gigabyte. */
const AT_ONCE = 3;

interface Order {
  args: readonly string[];
  seed?: string;
}
interface Report {
  passed: boolean;
  /** The views that it was to see and didn't. Missing where the walk broke off: then it has shown nothing. */
  unseen: readonly string[] | undefined;
}

/** A process of its own for each order, as a walk takes over clock and network. */
function walkOnce({ args, seed = '' }: Order): Promise<Report> {
  const run = spawn(process.execPath, ['tools/run.mjs', 'walk', ...args], {
    env: { ...process.env, SEED: seed },
    stdio: ['ignore', 'pipe', 'inherit', 'ipc'],
  });
  let output = '';
  let unseen: readonly string[] | undefined;
  run.stdout!.on('data', (text) => (output += text));
  run.on('message', (names) => (unseen = names as readonly string[]));
  return new Promise((resolve) => {
    run.on('close', (code) => {
      console.log(`==== ${args.join(' ')} ${seed && `with seed ${seed}`}\n${output}`);
      if (!unseen) console.log('not ok  the walk broke off');
      resolve({ passed: code === 0, unseen });
    });
  });
}

/** Adds the views that none of them has seen. */
async function walkAll(orders: Order[], before?: readonly string[]) {
  const waiting = [...orders];
  let left = before;
  let passed = true;
  const work = async (): Promise<void> => {
    for (let order = waiting.shift(); order; order = waiting.shift()) {
      const report = await walkOnce(order);
      const { unseen } = report;
      passed &&= report.passed;
      if (unseen) left = left?.filter((name) => unseen.includes(name)) ?? unseen;
    }
  };
  await Promise.all(Array.from({ length: AT_ONCE }, work));
  return { passed, left: left ?? [] };
}

/**
 * The long walk: the late player with several seeds on a short and a tall phone, then everybody else whom the host can
 * play, through what is different for them and what nobody has seen so far. In the end only those views may be left
 * that nothing opens.
 */
export async function walkEverything(): Promise<boolean> {
  const late = await walkAll(
    ['--short', '--tall'].flatMap((phone) => SEEDS.map((seed) => ({ args: [phone], seed }))),
  );
  const names = Object.keys(states).filter((name) => name !== 'late');
  const groups = Array.from({ length: AT_ONCE }, (_, i) => names.filter((_, at) => at % AT_ONCE === i));
  const others = await walkAll(
    groups.map((group) => ({ args: [`--state=${group.join()}`, `--missing=${late.left.join()}`] })),
    late.left,
  );
  const missed = others.left.filter((name) => !unopened.includes(name));
  const found = unopened.filter((name) => !others.left.includes(name));
  if (missed.length) console.log(`not ok  no walk has reached ${missed.join(', ')}`);
  if (found.length)
    console.log(`not ok  they can be reached, whatever test/walk/unopened.ts says: ${found.join(', ')}`);
  return late.passed && others.passed && !missed.length && !found.length;
}
