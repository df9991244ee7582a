import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = join(dirname(fileURLToPath(import.meta.url)), '../..');

/** All files below a folder of the project, in a fixed order. */
export function everyFile(folder: string): string[] {
  const start = join(root, folder);
  if (!existsSync(start)) return [];
  return readdirSync(start, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => `${folder}${join(entry.parentPath, entry.name).slice(start.length)}`)
    .sort();
}

/** The source files below a folder, without tests and type declarations. */
export const sources = (folder: string): string[] =>
  everyFile(folder).filter((file) => file.endsWith('.ts') && !/\.(test|d)\.ts$/.test(file));

export const read = (file: string): string => readFileSync(join(root, file), 'utf8');

/** Writes a file only if its text changes, so that programs that compare file times don't run needlessly. */
export function writeChanged(file: string, text: string): boolean {
  const path = join(root, file);
  if (existsSync(path) && readFileSync(path, 'utf8') === text) return false;
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(path, text);
  return true;
}
