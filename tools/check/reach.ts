import { spawnSync } from 'node:child_process';
import { findExports } from '../gen/exports.ts';
import { root } from '../gen/files.ts';
import { featureOf, importsOf, type Tree } from './tree.ts';

/** The changed files, each with its removed and added lines. */
export type Changes = ReadonlyMap<string, string>;

function git(...args: string[]): string | undefined {
  const { status, stdout } = spawnSync('git', args, { cwd: root, encoding: 'utf8', maxBuffer: 2 ** 28 });
  return status === 0 ? stdout : undefined;
}

/**
 * The changes since main. Undefined if everything has to be checked: on main itself, without changes, or if settings or
 * packages have changed.
 */
export function changesSinceMain(tree: Tree): Changes | undefined {
  if (git('branch', '--show-current')?.trim() === 'main') return undefined;
  const diff = git(
    'diff',
    '--merge-base',
    'main',
    '--unified=0',
    '--no-renames',
    '--no-prefix',
    '--no-color',
  );
  if (diff === undefined) return undefined;
  const changes = new Map<string, string>();
  for (const part of diff.split(/^diff --git /m).slice(1)) {
    changes.set(part.slice(0, part.indexOf(' ')), part.replace(/^@@.*|^[+-]/gm, ''));
  }
  for (const file of git('ls-files', '--others', '--exclude-standard')?.split('\n') ?? []) {
    if (file) changes.set(file, tree.get(file) ?? '');
  }
  const settings = [...changes.keys()].some((file) => /^[^/]+\.json$|^tools\/gen\/|\.d\.ts$/.test(file));
  return changes.size && !settings ? changes : undefined;
}

const found = (text: string, pattern: RegExp): string[] =>
  [...text.matchAll(pattern)].map(([, word]) => word!);
const KEY = /^\s+(?:readonly )?(\w+)\??:/gm;

/**
 * The names by which other files can use a file without importing it: classes, layouts, messages, tables, kinds and
 * changed texts.
 */
function namesGiven(file: string, text: string, changed: string): string[] {
  const whole = `${text}\n${changed}`;
  if (file.startsWith('src/protocol/')) return found(whole, /\b[cn]_(\d+)/g);
  if (file.startsWith('host/content/')) return found(changed, KEY).map((key) => `Txt.${key}`);
  const exported = findExports(whole).filter(({ name, kind }) => kind === 'class' || name.endsWith('Skin'));
  const declared = found(whole, /^declare (?:module|global)(.*?)^}/gms).flatMap((block) => found(block, KEY));
  const lost = /^declare /m.test(text) ? found(changed, /^ {4}(\w+): [A-Z]/gm) : [];
  return [...exported.map(({ name }) => name), ...declared, ...lost];
}

const NAMED = /'(\w+)'|(Txt\.\w+)|\bconfig\.(\w+)|(?:\b[cn]_|[<(]\s*)(\d{3,})|^ {4}(\w+): [A-Z]/gm;

function namesAny(text: string, names: ReadonlySet<string>): boolean {
  for (const [, ...words] of text.matchAll(NAMED)) if (names.has(words.find(Boolean)!)) return true;
  return false;
}

/** These generated files check the types of what the host's files export. The others only list names. */
const CHECKING = /^\.gen\/(content|server|texts)\.ts$/;

/**
 * The files in which the changes may cause a type error: those that import a changed file, directly or through others,
 * those that use one of its names, and the other files of their features.
 */
export function reachOf(tree: Tree, changes: Changes): string[] {
  const importers = new Map<string, string[]>();
  for (const [file, text] of tree) {
    for (const { target } of importsOf(file, text)) {
      if (importers.has(target)) importers.get(target)!.push(file);
      else importers.set(target, [file]);
    }
  }
  const reached = new Set(changes.keys());
  for (const file of reached) {
    if (!file.startsWith('.gen/')) for (const other of importers.get(file) ?? []) reached.add(other);
  }

  const names = new Set(
    [...changes].flatMap(([file, lines]) => namesGiven(file, tree.get(file) ?? '', lines)),
  );
  const naming = new Set([...tree.keys()].filter((file) => namesAny(tree.get(file)!, names)));
  const features = new Set([...changes.keys(), ...naming].map(featureOf).filter(Boolean));
  return [...tree.keys()].filter((file) =>
    file.startsWith('.gen/')
      ? CHECKING.test(file) && reached.has(file)
      : reached.has(file) ||
        naming.has(file) ||
        (file.startsWith('src/main/') && features.has(featureOf(file))),
  );
}
