/*
 * Runs the fault finders on small trees made up in memory, so no test depends on the real sources.
 * A tree is a map from path to text, the form that the checks take. Most expectations compare
 * whole lists, so they also prove that the harmless lines beside a fault are not reported, and
 * they fix the order of the results.
 */
import { expect, test } from 'vitest';
import { cycleFaults } from './cycles.ts';
import { eventFaults } from './events.ts';
import { featureFaults } from './features.ts';
import { numberFaults } from './numbers.ts';
import { reachOf } from './reach.ts';

const M = 'src/main/module';
const treeOf = (files: Record<string, string>) => new Map(Object.entries(files));

/**
 * Each feature from zoo on depends on pet in another way: by an import, by a type import through
 * zoo, by a table's name, a message number, a layout's name or a text's key.
 */
const project = treeOf({
  'src/protocol/pet.ts': '    n_4403: { id: int };',
  'src/resource/skin/module/pet/PetSkin.ts': 'export const PetSkin = {};',
  'host/content/pet.ts': '',
  [`${M}/pet/PetModel.ts`]: "declare module 'x' {\n  interface ConfigRows {\n    pet: PetRow;\n  }\n}",
  [`${M}/zoo/ZooModel.ts`]: "import { petModel } from '../pet/PetModel.ts';",
  [`${M}/fair/FairView.ts`]: "import type { Zoo } from '../zoo/ZooModel.ts';",
  [`${M}/table/a.ts`]: 'config.pet.get(1);',
  [`${M}/message/a.ts`]: 'let message: Msg<4403>;',
  [`${M}/layout/a.ts`]: "View('PetSkin');",
  [`${M}/text/a.ts`]: 'lanTxt.k_7;',
});

// The second value holds the changed lines. The last two rows need it: k_7 is not in the project's
// content file, and Deleted.ts is not in the project at all, yet their dependents must be found.
test.each([
  [`${M}/pet/PetModel.ts`, '', ['pet', 'zoo', 'fair', 'table']],
  ['src/protocol/pet.ts', '', ['pet', 'message']],
  ['src/resource/skin/module/pet/PetSkin.ts', '', ['pet', 'layout']],
  ['host/content/pet.ts', "  k_7: 'gone',", ['pet', 'text']],
  [`${M}/zoo/Deleted.ts`, 'export class PetSkin {}', ['zoo', 'layout']],
])('a change of %s is followed to whoever depends on it', (file, lines, features) => {
  const reached = reachOf(project, new Map([[file, lines]])).filter((one) => one.startsWith(M));
  // The fourth part of a path is the feature's folder: src/main/module/pet/PetModel.ts gives pet.
  expect(reached.map((one) => one.split('/')[3])).toEqual(features);
});

test('two constants for one event are found, other numbers are left alone', () => {
  const faults = eventFaults(
    treeOf({
      [`${M}/a/aEvents.ts`]: 'export const A_CHANGED = 10_001;',
      [`${M}/b/BModel.ts`]: 'export const B_RED = 10001;\nexport const B_CHANGED = 10001;',
      [`${M}/b/BView.ts`]: 'const WIDTH = 10001;\nobserver.on(B_CHANGED, show);',
    }),
  );
  expect(faults).toEqual([expect.stringMatching(/BModel.ts:2: B_CHANGED.*A_CHANGED/)]);
});

test('a module or a play has one name, and its number stands nowhere else', () => {
  const faults = numberFaults(
    treeOf({
      'src/main/core/jumps/modules.ts': 'export const Module = {\n  bag: 2,\n  sack: 2,\n};',
      [`${M}/a/AView.ts`]: 'linkModel.doLinkTo(Module.bag);\nlinkModel.doLinkTo(2, true);',
      [`${M}/a/a.test.ts`]: 'linkModel.doLinkTo(2);',
      [`${M}/a/AModel.ts`]: 'const BAG = Module.bag;\nconst LAST = Module.bag + 1;',
      'host/server/a.ts': 'if (userModel.playsType === 11) countTask(player, 105);',
    }),
  );
  // The call in a.test.ts and the sum Module.bag + 1 are missing here on purpose: tests may use
  // bare numbers, and only a plain second name for a module is a fault.
  expect(faults).toEqual([
    expect.stringContaining('sack: 2 is bag already'),
    expect.stringMatching(/AView.ts:2: doLinkTo\(2: 2 has a name: Module/),
    expect.stringMatching(/AModel.ts:1: const BAG/),
    expect.stringContaining('countTask(player, 105'),
    expect.stringContaining('playsType === 11'),
  ]);
});

// AModel leads to BModel and on to help.ts, so only a real import of AModel closes the circle. A
// type import is gone at run time, and aEvents.ts imports nothing.
test.each([
  ["import { a } from '../a/AModel.ts';", 1],
  ["import type { A } from '../a/AModel.ts';", 0],
  ["import { A } from '../a/aEvents.ts';", 0],
])('a way back by %s makes %i cycles', (back, count) => {
  const tree = treeOf({
    [`${M}/a/aEvents.ts`]: '',
    [`${M}/a/AModel.ts`]: "import { b } from '../b/BModel.ts';",
    [`${M}/b/BModel.ts`]: "import { help } from './help.ts';",
    [`${M}/b/help.ts`]: back,
  });
  expect(cycleFaults(tree)).toHaveLength(count);
});

// Here two files of one folder are enough, without a second feature.
test('in the core any two files make a cycle', () => {
  const tree = treeOf({
    'src/main/core/items/a.ts': "import { b } from './b.ts';",
    'src/main/core/items/b.ts': "import { a } from './a.ts';",
  });
  expect(cycleFaults(tree)).toHaveLength(1);
});

test('a new feature needs its line in the list, and a removed one loses it', () => {
  const tree = treeOf({ [`${M}/mail/MailModel.ts`]: '', [`${M}/pet/PetModel.ts`]: '' });
  const list = '| folder | what |\n| `mail` | mail |\n| `zoo` | animals |';
  // The mail line matches its folder and gives no fault, and neither does the table's heading.
  expect(featureFaults(tree, list)).toEqual([
    expect.stringContaining('pet needs a line'),
    expect.stringContaining('no feature zoo'),
  ]);
});
