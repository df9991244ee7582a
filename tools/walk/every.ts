import { spawn } from 'node:child_process';
import { unopened } from '#test/walk/unopened';
import { states } from './states.ts';

const SEEDS = ['', '2', '3'];
const NEVER_SEEN = 'Never seen: ';
const SUMMARY = / steps through /;

interface Walked {
  passed: boolean;
  /** Missing where the walk broke off: then it has shown nothing. */
  unseen: string[] | undefined;
}

/** One walk in a process of its own, as each takes over clock and network. */
function walkOnce(args: string[], seed: string): Promise<Walked> {
  const run = spawn(process.execPath, ['tools/run.mjs', 'walk', ...args], {
    env: { ...process.env, SEED: seed },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  let output = '';
  run.stdout.on('data', (text) => (output += text));
  return new Promise((resolve) => {
    run.on('close', (code) => {
      const lines = output.split('\n');
      const unseen = lines.find((line) => line.startsWith(NEVER_SEEN))?.slice(NEVER_SEEN.length);
      console.log(
        `== ${args.filter((arg) => arg.startsWith('--')).join(' ')} ${seed && `with seed ${seed}`}`,
      );
      console.log(lines.filter((line) => !line.startsWith(NEVER_SEEN)).join('\n'));
      const ended = lines.some((line) => SUMMARY.test(line));
      resolve({ passed: code === 0 && ended, unseen: ended ? (unseen?.split(', ') ?? []) : undefined });
    });
  });
}

/**
 * The long walk: the late player with several seeds on a short and a tall phone, then everybody else whom the host can
 * play, through what nobody has seen so far. In the end only those views may be left that nothing opens.
 */
export async function walkEverything(): Promise<boolean> {
  let passed = true;
  let left: string[] | undefined;
  for (const phone of ['--short', '--tall']) {
    for (const seed of SEEDS) {
      const walk = await walkOnce([phone], seed);
      const { unseen } = walk;
      passed &&= walk.passed;
      if (unseen) left = left?.filter((name) => unseen.includes(name)) ?? unseen;
    }
  }
  if (!left) return false;
  for (const state of Object.keys(states)) {
    const wanted = left.filter((name) => !unopened.includes(name));
    if (!wanted.length) break;
    const walk = await walkOnce([`--state=${state}`, ...wanted], '');
    const { unseen } = walk;
    passed &&= walk.passed;
    if (unseen) left = left.filter((name) => unseen.includes(name) || unopened.includes(name));
  }
  const missed = left.filter((name) => !unopened.includes(name));
  const found = unopened.filter((name) => !left.includes(name));
  if (missed.length) console.log(`not ok  no walk has reached ${missed.join(', ')}`);
  if (found.length)
    console.log(`not ok  they can be reached, whatever test/walk/unopened.ts says: ${found.join(', ')}`);
  return passed && !missed.length && !found.length;
}
