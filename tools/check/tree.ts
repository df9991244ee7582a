import { posix } from 'node:path';
import { everyFile, read } from '../gen/files.ts';

/** The texts of source files by their paths. */
export type Tree = ReadonlyMap<string, string>;

export function readTree(): Tree {
  const files = ['src', 'host', 'tools', 'test', '.gen'].flatMap(everyFile);
  return new Map(files.filter((file) => file.endsWith('.ts')).map((file) => [file, read(file)]));
}

export const isTest = (file: string): boolean => file.endsWith('.test.ts');
export const lineAt = (text: string, index: number): number => text.slice(0, index).split('\n').length;

/** The feature that a file belongs to, in whichever of the five trees; "" for all other files. */
export const featureOf = (file: string): string =>
  /^(?:src\/(?:main|resource\/skin)\/module|src\/protocol|host\/(?:content|server))\/([^/.]+)/.exec(
    file,
  )?.[1] ?? '';

const names = Object.entries(
  (JSON.parse(read('package.json')) as { imports: Record<string, string> }).imports,
);

/** The file that an import names; nothing for a package. */
function resolve(file: string, from: string): string | undefined {
  if (from.startsWith('.')) return posix.join(posix.dirname(file), from);
  for (const [name, path] of names) {
    const [start = '', end] = name.split('*');
    if (end === undefined ? from !== name : !from.startsWith(start) || !from.endsWith(end)) continue;
    return posix.normalize(path.replace('*', from.slice(start.length, from.length - (end ?? '').length)));
  }
  return undefined;
}

const statement = /^(?:import|export)\s+(type\s)?(?:[^'"=;]*?\sfrom\s+)?'([^']+)'|\bimport\('([^']+)'\)/gm;

/** The project's files that a file imports. Those with `runs` are loaded before it. */
export function importsOf(file: string, text: string): { target: string; runs: boolean }[] {
  return [...text.matchAll(statement)].flatMap(([, type, from, later]) => {
    const target = resolve(file, from ?? later!);
    return target ? [{ target, runs: !type && !later }] : [];
  });
}
