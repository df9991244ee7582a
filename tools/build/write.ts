import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { root } from '../gen/files.ts';
import type { Site } from './index.ts';

/** Files for trying things on the local page: they open single screens and stand in for other channels. */
const LOCAL_ONLY = 'host/';

/** Writes a build to dist/www, as a content server would hold it. */
export function writeSite(site: Site): void {
  rmSync(join(root, 'dist/www'), { recursive: true, force: true });
  for (const [path, content] of site.files) {
    if (path.startsWith(LOCAL_ONLY)) continue;
    const file = join(root, 'dist/www', path);
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(file, content);
  }
}
