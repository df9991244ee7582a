import { getSkin, setReporter, Stage, stepFrame, UIComponent } from '#engine';
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { watchLeaks } from './leaks.ts';

test('every layout opens, goes through its states and leaves nothing behind', async () => {
  // Layouts name classes of all packages.
  await import('../.gen/qufu.ts');
  await import('../.gen/main.ts');
  // Read, not imported: the compiler would make a type of two thousand layouts.
  const layouts = JSON.parse(readFileSync('.gen/skins.json', 'utf8')) as object;
  const stage = new Stage();
  const faults: string[] = [];
  let name = '';
  const reporter = setReporter((error) => faults.push(`${name}: ${String(error)}`));
  for (name of Object.keys(layouts)) {
    const left = watchLeaks(stage);
    const screen = new UIComponent();
    screen.skinName = name;
    stage.addChild(screen);
    stepFrame();
    for (const state of Object.keys(getSkin(name).states ?? {})) {
      screen.currentState = state;
      stepFrame();
    }
    screen.removeSelf();
    for (const [kind, count] of Object.entries(left())) faults.push(`${name}: ${count} more ${kind}`);
  }
  setReporter(reporter);
  expect(faults).toEqual([]);
}, 180_000);
