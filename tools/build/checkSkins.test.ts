/*
 * Runs the layout check on one made-up layout full of wrong names and compares the complete list
 * of faults, so wording, line numbers and order all count. The source text is passed in as well,
 * in place of the file.
 */
import { expect, test } from 'vitest';
import { findSkinFaults } from './checkSkins.ts';

test('each name that leads nowhere is reported with its line', () => {
  const ASkin = {
    kids: [
      { is: 'image', src: 'bag_bg_png', id: 'imgBg' },
      { is: 'image', src: 'bag bg', id: 'imgBg' },
      { is: 'BagVeiw', skin: 'BSkin', state: 'up' },
      { is: 'list', row: 'RowSkin', rowClass: 'NoRender' },
      { is: 'button', skin: 'BSkin', state: 'open', icon: 'avatarres/x.png' },
      { is: 'button', skin: 'PlainSkin', state: 'dark' },
      { is: 'button', skin: { kids: [], states: { up: {} } }, state: 'light' },
      { is: 'button', skin: 'BSkin', id: 'btn' },
      { is: 'scroller', verticalBar: 'BarSkin' },
    ],
    states: { down: { imgBg: { src: 'x_png' }, imgBG: { alpha: 0 }, btn: { state: 'shut' } } },
  };
  const source = ['export const ASkin =', ...ASkin.kids, ASkin.states].map((line) => JSON.stringify(line));
  const skins = { ASkin, BSkin: { kids: [], states: { up: {} } }, PlainSkin: { kids: [] } };
  const classes = new Set(['image', 'list', 'button', 'scroller']);
  const faults = findSkinFaults({ skins, classes, placeOf: () => 'ASkin.ts:1' }, () => source.join('\n'));
  // Repeated ids come first, then the parts in order, then the states. `shut` is looked up in
  // BSkin, because `btn` wears that layout outside the state.
  expect(faults).toEqual([
    'ASkin.ts:2: ASkin: two parts are called "imgBg"',
    'ASkin.ts:3: ASkin: no picture "bag bg"',
    'ASkin.ts:4: ASkin: there is no class "BagVeiw"',
    'ASkin.ts:5: ASkin: there is no layout "RowSkin"',
    'ASkin.ts:5: ASkin: there is no class "NoRender"',
    'ASkin.ts:6: ASkin: BSkin has no state "open"',
    'ASkin.ts:7: ASkin: PlainSkin has no state "dark"',
    'ASkin.ts:8: ASkin: its layout has no state "light"',
    'ASkin.ts:10: ASkin: there is no layout "BarSkin"',
    'ASkin.ts:11: ASkin: a state changes the missing part "imgBG"',
    'ASkin.ts:11: ASkin: BSkin has no state "shut"',
  ]);
});
