/*
 * Runs the checks of the sources, prints a result for each and returns how many passed and failed.
 * A check's result is a text: empty means passed, anything else is the faults to show. Generation
 * comes first, because a later check needs its index, and its failure ends the run. The slow
 * checks are then started without waiting, the quick ones run directly, and the results are
 * awaited in the order in which they are listed. Stamps in node_modules/.cache/passed spare some
 * checks a second run on the same input.
 */
import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync } from 'node:fs';
import { cycleFaults } from './check/cycles.ts';
import { messageFault, pictureFaults } from './check/data.ts';
import { eventFaults } from './check/events.ts';
import { featureFaults } from './check/features.ts';
import { hostFaults } from './check/host.ts';
import { numberFaults } from './check/numbers.ts';
import { changesSinceMain, reachOf } from './check/reach.ts';
import { readTree, type Tree } from './check/tree.ts';
import { read, writeChanged } from './gen/files.ts';
import { generate, type Index } from './gen/index.ts';
import { layerFaults } from './layers.ts';

/**
 * These are hashed along with the files of a stamped check, so a changed rule or dependency makes
 * it run again.
 */
const SETTINGS = ['tsconfig.json', 'package.json', 'package-lock.json', '.oxlintrc.json'];
/**
 * The order counts: -A all first turns the rules off, then -D turns on the one that is wanted.
 */
const PROMISES = ['--type-aware', '-A', 'all', '-D', 'typescript/no-floating-promises'];

const program = (name: string, args: string[]): Promise<string> => run(`node_modules/.bin/${name}`, args);

/** Runs a program; its output shows only when it fails. */
function run(command: string, args: string[]): Promise<string> {
  // The promise never rejects. A program that can't be started resolves with the error's text,
  // which then counts as a fault.
  return new Promise((resolve) => {
    const child = spawn(command, args, { stdio: ['ignore', 'pipe', 'pipe'] });
    let output = '';
    child.stdout.on('data', (chunk) => (output += chunk));
    child.stderr.on('data', (chunk) => (output += chunk));
    child.on('error', (error) => resolve(String(error)));
    // A failure without output still needs some text, because an empty result would count as
    // passed.
    child.on('close', (code) => resolve(code === 0 ? '' : output || `${command} ended with ${code}`));
  });
}

/** Runs a check, unless it has already passed on the same files. */
async function unlessPassed(
  name: string,
  files: readonly string[],
  run: () => Promise<string>,
): Promise<string> {
  const hash = createHash('sha1');
  // The name is hashed with the content, so a renamed file also changes the mark.
  for (const file of [...SETTINGS, ...files]) hash.update(file).update(read(file));
  const mark = hash.digest('hex');
  const stamp = `node_modules/.cache/passed/${name}`;
  if (existsSync(stamp) && read(stamp) === mark) return '';
  const faults = await run();
  // Only a pass is stamped, so faults are found and shown again on the next run. There is one
  // stamp for each name, holding the latest pass.
  if (!faults) writeChanged(stamp, mark);
  return faults;
}

/** The slow checks. Main has passed them, so on a branch they only look where the changes reach. */
function slowChecks(tree: Tree, all: boolean): Record<string, Promise<string>> {
  const changes = all ? undefined : changesSinceMain(tree);
  if (!changes) {
    return {
      types: program('tsc', ['-p', '.', '--checkers', '1']),
      lint: program('oxlint', ['--threads', '2']),
      promises: program('oxlint', PROMISES),
    };
  }
  const reached = reachOf(tree, changes);
  // The changes can name deleted files, which the linter couldn't open.
  const changed = [...changes.keys()].filter((file) => /\.m?[jt]s$/.test(file) && existsSync(file));
  // Without file names oxlint would check the whole project, as in the full run above, so an empty
  // list must end here.
  const lint = async (name: string, args: string[]): Promise<string> =>
    changed.length ? unlessPassed(name, changed, () => program('oxlint', [...args, ...changed])) : '';
  // The hash covers the whole tree, not just the reached files, because their types also depend on
  // files that didn't change.
  return {
    [`types (${reached.length} of ${tree.size} files)`]: unlessPassed('types', [...tree.keys()], async () =>
      reached.length ? (await import('./check/types.ts')).typeFaults(reached) : '',
    ),
    [`lint (${changed.length} files)`]: lint('lint', ['--threads', '1']),
    [`promises (${changed.length} files)`]: lint('promises', PROMISES),
  };
}

/**
 * Runs all checks that only read the sources, and counts each as a test. Unless `all` is true, files that the branch's
 * changes can't affect are left out.
 */
export async function runChecks(all: boolean): Promise<{ passed: number; failed: number }> {
  let index: Index;
  try {
    index = generate();
  } catch (error) {
    console.log(`not ok  names\n${(error as Error).message}`);
    return { passed: 0, failed: 1 };
  }
  // The compiler's garbage collector would use every core, which hardly makes it faster.
  process.env['GOMAXPROCS'] ??= '2';
  const tree = readTree();
  const checks: Record<string, Promise<string> | string> = {
    ...slowChecks(tree, all),
    format: program('oxfmt', ['--check', '--threads', '2']),
    layers: layerFaults().join('\n'),
    events: eventFaults(tree).join('\n'),
    numbers: numberFaults(tree).join('\n'),
    cycles: cycleFaults(tree).join('\n'),
    host: hostFaults(tree).join('\n'),
    features: featureFaults(tree, read('docs/features.md')).join('\n'),
    messages: messageFault(),
    pictures: pictureFaults(index.skins),
    'loose ends': unlessPassed('loose', [...tree.keys()], () =>
      run(process.execPath, ['tools/run.mjs', 'loose']),
    ),
  };

  // Starts at 1 for the names check, which has passed if generate() didn't throw.
  const counts = { passed: 1, failed: 0 };
  for (const [name, result] of Object.entries(checks)) {
    const faults = await result;
    counts[faults ? 'failed' : 'passed']++;
    console.log(faults ? `not ok  ${name}\n${faults}` : `ok      ${name}`);
  }
  return counts;
}
