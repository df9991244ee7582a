import { everyFile, read } from '../gen/files.ts';
import { importedFile } from '../imports.ts';

/** The texts of source files by their paths. */
export type Tree = ReadonlyMap<string, string>;

export function readTree(): Tree {
  const files = ['src', 'host', 'art', 'tools', 'test', '.gen'].flatMap(everyFile);
  return new Map(files.filter((file) => file.endsWith('.ts')).map((file) => [file, read(file)]));
}

export const isTest = (file: string): boolean => file.endsWith('.test.ts');
export const lineAt = (text: string, index: number): number => text.slice(0, index).split('\n').length;

/**
 * The feature to which a file belongs, in any of the five folders with one file or folder per feature; "" for all other
 * files.
 */
export const featureOf = (file: string): string =>
  /^(?:src\/(?:main|resource\/skin)\/module|src\/protocol|host\/(?:content|server))\/([^/.]+)/.exec(
    file,
  )?.[1] ?? '';

const statement = /^(?:import|export)\s+(type\s)?(?:[^'"=;]*?\sfrom\s+)?'([^']+)'|\bimport\('([^']+)'\)/gm;

/**
 * The project files that a file imports. `runs` is false for types and for dynamic imports, which aren't loaded before
 * it.
 */
export function importsOf(file: string, text: string): { target: string; runs: boolean }[] {
  return [...text.matchAll(statement)].flatMap(([, type, from, later]) => {
    const target = importedFile(file, from ?? later!);
    return target ? [{ target, runs: !type && !later }] : [];
  });
}
