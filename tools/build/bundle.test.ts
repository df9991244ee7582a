import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { bundleInSteps } from './bundle.ts';
import type { Files } from './files.ts';

/** A text that is longer than one step of the script. */
const LONGER_THAN_A_STEP = JSON.stringify('x'.repeat(700_000));

interface Namespace {
  packageRun?: Promise<void>;
  seen: string[];
}

/** Bundles a package whose first file is long, and runs it as a page would. */
async function run(zev: Namespace, first = ''): Promise<void> {
  const folder = mkdtempSync(join(tmpdir(), 'steps-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  // `first` stands before the push, so code that throws there keeps the name out of `seen`.
  writeFileSync(
    join(folder, 'first.ts'),
    `${first} window.zev.seen.push('first'); export const long = ${LONGER_THAN_A_STEP};`,
  );
  const last = `import { long } from './first.ts'; export const length = long.length; window.zev.seen.push('last');`;
  writeFileSync(join(folder, 'last.ts'), last);
  const files: Files = new Map();
  const name = await bundleInSteps(files, { input: join(folder, 'last.ts'), path: 'main.js' });
  // Returns as soon as the first step has run; later steps are awaited through `packageRun`.
  new Function('window', String(files.get(name)))({ zev });
}

test('a large package runs in steps, and what it exports is there at the end', async () => {
  const zev: Namespace = { seen: [] };
  await run(zev);
  expect(zev.seen).toEqual(['first']);
  expect(zev).not.toHaveProperty('length');
  await zev.packageRun;
  expect(zev).toMatchObject({ seen: ['first', 'last'], length: 700_000 });
});

test('a package that fails reports its error, and keeps nobody waiting', async () => {
  const zev: Namespace = { seen: [] };
  await expect(run(zev, 'window.missing();')).rejects.toThrow('missing');
  // Would hang or throw here if the failure left the promise pending or rejected.
  await zev.packageRun;
  expect(zev.seen).toEqual([]);
});
