/*
 * Tests the bar and the model through the one shared angerModel. Its anger outlasts a test, so
 * each test first sets the state it starts from.
 */
import { observer } from '#pub';
import { expect, test } from 'vitest';
import { useGame } from '#test/game';
import { ui } from '#core/views/UIMgr';
// Importing this module creates the map.
import '#scene/map/MapModule';
import { ANGER_FIRED, AngerSide, angerModel } from './AngerModel.ts';
import { AngryBarView } from './AngryBarView.ts';

useGame(import.meta.dirname);

const lit = (bar: AngryBarView): number => bar.grp.numChildren;

test('the bar shows the anger of its side, a fire for each fifth, and a side that has none in grey', () => {
  const bar = ui.popup(AngryBarView);
  angerModel.updateAnger([{ teamId: 1, anger: 590 }]);
  expect([lit(bar), bar.imgPro.scrollRect!.width, bar.txtValue.text.includes('590/1000')]).toEqual([
    2,
    59,
    true,
  ]);
  angerModel.updateAnger([{ teamId: 1, anger: 5000 }]);
  expect([lit(bar), bar.filters]).toEqual([5, null]);
  // Clears the sides, so getAnger gives -1: no fire, one filter, and 0 in the text.
  angerModel.reset(false);
  expect([lit(bar), bar.filters?.length, bar.txtValue.text.includes('0/1000')]).toEqual([0, 1, true]);
});

test('full anger is let out, and gathered anew', () => {
  const fired: unknown[] = [];
  observer.on(ANGER_FIRED, (side: number) => fired.push(side), fired);
  angerModel.reset(true);
  const hit = { target: 1, type: 1, hurt: -1, attributeHurt: 0, remain: 1, state: 0 };
  // Without a row each hit gives 4, so the loop makes 250 hits: the last reaches 1000, which posts
  // the event once and sets the anger back to 0.
  for (let sum = 0; sum < angerModel.maxAnger; sum += 4) angerModel.calculateAtkAnger(hit);
  observer.rmvByTar(fired);
  expect([fired, angerModel.getAnger(AngerSide.own)]).toEqual([[AngerSide.own], 0]);
});
