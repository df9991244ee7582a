import {
  assets,
  type DisplayObject,
  getSkin,
  setAssetSource,
  setReporter,
  Stage,
  stepFrame,
  UIComponent,
} from '#engine';
import { readFileSync } from 'node:fs';
import { beforeAll, expect, test } from 'vitest';
import type { Content } from '#host/Content';
import { setConfig } from '#core/tables/config';
import { tablesOf } from '../tools/build/content.ts';
import { watchLeaks } from './leaks.ts';

beforeAll(async () => {
  // Layouts name classes of all packages.
  await import('../.gen/qufu.ts');
  await import('../.gen/main.ts');
  // Controls in layouts may read tables, which are loaded before any screen in the game.
  const { content } = (await import('../.gen/content.ts')) as { content: Record<string, Content> };
  setConfig({ tables: tablesOf(content) });
}, 180_000);

test('every layout opens, goes through its states and leaves nothing behind', () => {
  // The layouts are read as JSON. If they were imported, the compiler would compute a type for two thousand layouts.
  const layouts = JSON.parse(readFileSync('.gen/skins.json', 'utf8')) as object;
  const stage = new Stage();
  // A part that still counts as a user of a picture would keep both in memory.
  let shown = 0;
  setAssetSource({ ...assets, use: (_name, _target, on) => (shown += on ? 1 : -1) });
  const faults: string[] = [];
  let name = '';
  const reporter = setReporter((error) => faults.push(`${name}: ${String(error)}`));
  for (name of Object.keys(layouts)) {
    const left = watchLeaks(stage, { 'pictures in use': () => shown });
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

/** If two controls stand closer together, a finger that just misses one hits the other. */
const ROOM = 12;

const edgesOf = (part: DisplayObject) => ({
  top: part.localToGlobal(0, 0).y,
  bottom: part.localToGlobal(0, part.height).y,
});

test.each([
  // The check box is as high as its picture, which isn't loaded here.
  { layout: 'GodHeightCallSkin', control: 'select_skipAnimation', height: 42, button: 'img_one' },
  { layout: 'MakeMargeTipsSkin', control: 'lblNo', button: 'btnAgree' },
  { layout: 'CrossSingleBossSkin', control: 'btnJia', button: 'btnChallenge' },
])(
  'in $layout, a finger that just misses $control spares $button, which acts without a question',
  ({ layout, control, height, button }) => {
    const screen = new UIComponent();
    screen.skinName = layout;
    new Stage().addChild(screen);
    const parts = screen as unknown as Record<string, DisplayObject>;
    if (height) parts[control]!.height = height;
    const [missed, spared] = [edgesOf(parts[control]!), edgesOf(parts[button]!)];
    const gap = Math.max(missed.top - spared.bottom, spared.top - missed.bottom);
    expect(gap).toBeGreaterThanOrEqual(ROOM);
  },
);
