/*
 * Runs pairs of paths through `brokenRule`, which judges by the paths alone, so the files needn't
 * exist.
 */
import { expect, test } from 'vitest';
import { brokenRule } from './layers.ts';

// `qufu` isn't in the layer order and gets the height of `main/core`, 3: `protocol` at 2 is
// allowed, `main/core` itself isn't.
test.each([
  ['pub/bus.ts', 'engine/index.ts', true],
  ['engine/a.ts', 'pub/index.ts', false],
  ['main/core/a.ts', 'main/common/b.ts', false],
  ['main/common/a.ts', 'main/core/b.ts', true],
  ['main/activity/a.ts', 'main/common/b.ts', true],
  ['main/common/a.ts', 'main/activity/b.ts', false],
  ['main/module/bag/a.ts', 'main/activity/b.ts', true],
  ['main/module/bag/a.ts', 'main/module/goddess/GoddessModel.ts', true],
  ['main/module/bag/a.ts', 'main/module/goddess/GoddessView.ts', false],
  ['main/module/bag/a.ts', 'main/module/bag/b.ts', true],
  ['main/module/bag/a.ts', 'resource/skin/module/bag/BagSkin.ts', false],
  ['main/Main.ts', 'main/core/a.ts', true],
  ['main/core/a.ts', 'main/Main.ts', false],
  ['qufu/a.ts', 'protocol/login.ts', true],
  ['qufu/a.ts', 'main/core/Ui.ts', false],
  ['main/core/a.ts', 'qufu/b.ts', false],
  ['gameapi/index.ts', 'pub/index.ts', false],
  ['plts/local/index.ts', 'pub/index.ts', true],
])('%s may take code from %s: %s', (file, target, allowed) => {
  // Without the `src/` prefix both layers would be empty and equal, and every pair would pass as
  // allowed.
  expect(brokenRule(`src/${file}`, `src/${target}`) === undefined).toBe(allowed);
});
