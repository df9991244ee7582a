import { posix } from 'node:path';
import { read } from './gen/files.ts';

const names = Object.entries(
  (JSON.parse(read('package.json')) as { imports: Record<string, string> }).imports,
);

/** The project file that an import refers to, by its path or its `#` name. Undefined for an npm package. */
export function importedFile(file: string, from: string): string | undefined {
  if (from.startsWith('.')) return posix.join(posix.dirname(file), from);
  for (const [name, path] of names) {
    const fits = name.endsWith('*') ? from.startsWith(name.slice(0, -1)) : from === name;
    if (fits) return posix.normalize(path.replace('*', from.slice(name.length - 1)));
  }
  return undefined;
}
