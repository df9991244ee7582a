import { createHash } from 'node:crypto';
import { posix } from 'node:path';

/** A finished build: the content of each file by its address on the content server. */
export type Files = Map<string, Uint8Array | string>;

/** Eight hexadecimal digits that change with the content, so that the client's caches notice a new version. */
export const hashOf = (...parts: (Uint8Array | string)[]): string => {
  const hash = createHash('sha256');
  for (const part of parts) hash.update(part).update('\0');
  return hash.digest('hex').slice(0, 8);
};

/** Puts the content's hash into the file name (`config/a.json` becomes `config/a_1dbcc439.json`) and adds the file. */
export function addHashed(
  files: Files,
  path: string,
  content: Uint8Array | string,
  hash = hashOf(content),
): string {
  const { dir, name, ext } = posix.parse(path);
  const hashed = posix.join(dir, `${name}_${hash}${ext}`);
  files.set(hashed, content);
  return hashed;
}
