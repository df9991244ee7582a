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
    ],
    states: { down: { imgBg: { src: 'x_png' }, imgBG: { alpha: 0 } } },
  };
  const source = ['export const ASkin =', ...ASkin.kids, ASkin.states].map((line) => JSON.stringify(line));
  const skins = { ASkin, BSkin: { kids: [], states: { up: {} } } };
  const classes = new Set(['image', 'list', 'button']);
  const faults = findSkinFaults({ skins, classes, placeOf: () => 'ASkin.ts:1' }, () => source.join('\n'));
  expect(faults).toEqual([
    'ASkin.ts:2: ASkin: two parts are called "imgBg"',
    'ASkin.ts:3: ASkin: no picture "bag bg"',
    'ASkin.ts:4: ASkin: there is no class "BagVeiw"',
    'ASkin.ts:5: ASkin: there is no layout "RowSkin"',
    'ASkin.ts:5: ASkin: there is no class "NoRender"',
    'ASkin.ts:6: ASkin: BSkin has no state "open"',
    'ASkin.ts:7: ASkin: a state changes the missing part "imgBG"',
  ]);
});
