import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { root } from '../gen/files.ts';
import type { Site } from './index.ts';

/** Only the local page has these: they open single screens and play other channels. */
const LOCAL = 'host/';

/** Writes a build to dist/www, as a content server would hold it. */
export function writeSite(site: Site): void {
  rmSync(join(root, 'dist/www'), { recursive: true, force: true });
  for (const [path, content] of site.files) {
    if (path.startsWith(LOCAL)) continue;
    const file = join(root, 'dist/www', path);
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(file, content);
  }
}
