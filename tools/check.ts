import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync } from 'node:fs';
import { cycleFaults } from './check/cycles.ts';
import { changesSinceMain, reachOf } from './check/reach.ts';
import { readTree, type Tree } from './check/tree.ts';
import { typeFaults } from './check/types.ts';
import { read, writeChanged } from './gen/files.ts';
import { generate } from './gen/index.ts';
import { layerFaults } from './layers.ts';

/** Holds the mark of the sources that passed last. */
const PASSED = 'node_modules/.cache/checked';
const PROMISES = ['--type-aware', '-A', 'all', '-D', 'typescript/no-floating-promises'];

/** Runs a program of node_modules; its output shows only when it fails. */
function program(name: string, args: string[]): Promise<string> {
  return new Promise((resolve) => {
    const child = spawn(`node_modules/.bin/${name}`, args, { stdio: ['ignore', 'pipe', 'pipe'] });
    let output = '';
    child.stdout.on('data', (chunk) => (output += chunk));
    child.stderr.on('data', (chunk) => (output += chunk));
    child.on('error', (error) => resolve(String(error)));
    child.on('close', (code) => resolve(code === 0 ? '' : output || `${name} ended with ${code}`));
  });
}

function markOf(tree: Tree): string {
  const hash = createHash('sha1');
  for (const file of ['tsconfig.json', 'package.json', 'package-lock.json', '.oxlintrc.json'])
    hash.update(read(file));
  for (const [file, text] of tree) hash.update(file).update(text);
  return hash.digest('hex');
}

/** The checks that cost much. Main has passed them, so a branch needs them only where its changes reach. */
function dearChecks(tree: Tree, all: boolean): Record<string, Promise<string>> {
  const changes = all ? undefined : changesSinceMain(tree);
  if (!changes) {
    return {
      types: program('tsc', ['-p', '.', '--checkers', '1']),
      lint: program('oxlint', ['--threads', '2']),
      promises: program('oxlint', PROMISES),
    };
  }
  const reached = reachOf(tree, changes);
  const changed = [...changes.keys()].filter((file) => tree.has(file));
  if (!reached.length) return {};
  return {
    [`types (${reached.length} of ${tree.size} files)`]: typeFaults(reached),
    ...(changed.length && {
      [`lint (${changed.length} files)`]: program('oxlint', ['--threads', '1', ...changed]),
      [`promises (${changed.length} files)`]: program('oxlint', [...PROMISES, ...changed]),
    }),
  };
}

/**
 * Everything that reads the sources without running them. Each check counts as one test. Without `all`, what can't
 * have changed is left out.
 */
export async function runChecks(all: boolean): Promise<{ passed: number; failed: number }> {
  try {
    generate();
  } catch (error) {
    console.log(`not ok  names\n${(error as Error).message}`);
    return { passed: 0, failed: 1 };
  }
  // The compiler's collector keeps every core busy that it is given, for next to no gain in time.
  process.env['GOMAXPROCS'] ??= '2';
  const tree = readTree();
  const mark = markOf(tree);
  const known = !all && existsSync(PASSED) && read(PASSED) === mark;
  const checks: Record<string, Promise<string> | string> = {
    ...(known ? { 'types, lint, promises (unchanged since they passed)': '' } : dearChecks(tree, all)),
    format: program('oxfmt', ['--check', '--threads', '2']),
  };
  // The programs get under way before this process is busy.
  await new Promise((resolve) => setTimeout(resolve, 20));
  checks['layers'] = layerFaults().join('\n');
  checks['cycles'] = cycleFaults(tree).join('\n');

  const counts = { passed: 1, failed: 0 };
  let sound = true;
  for (const [name, result] of Object.entries(checks)) {
    const faults = await result;
    counts[faults ? 'failed' : 'passed']++;
    if (faults && /^(types|lint|promises)/.test(name)) sound = false;
    console.log(faults ? `not ok  ${name}\n${faults}` : `ok      ${name}`);
  }
  writeChanged(PASSED, sound ? mark : '');
  return counts;
}
