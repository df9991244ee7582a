/*
 * Checks which picture ids a player's clothes, weapon and wing lead to, and the path built for a
 * figure. Screens and the map use different ids for the same thing, so the table rows give both.
 * The own look is read through functions on the shared `looks` object, which tests replace and
 * `afterEach` puts back.
 */
import { afterEach, beforeAll, expect, test } from 'vitest';
import { setConfig } from '../tables/config.ts';
import { looks } from '../player/looks.ts';
import { ResNameUtil } from './ResNameUtil.ts';

beforeAll(() => {
  setConfig({
    tables: {
      equipcoordinates: [{ id: 1, res: '2005,5', showui: '12005,10005' }] as never,
      equip: [{ id: 301, res: 2006, showRes: 12006 }] as never,
      fashion: [{ id: 1, res: 8, showRes: 10008 }] as never,
      wing: [{ id: 1, res: 3001, showRes: 13001 }] as never,
      wingUp: [{ id: 2, res: 3002, showRes: 13002 }] as never,
      resBody: [{ id: 500, resMenu: 'monster' }] as never,
    },
  });
});
afterEach(() => {
  looks.ownStand = () => null;
  looks.ownWingId = () => 0;
});

/**
 * In each pair the first number selects the source and the second the row: 1 a suit, 2 equipment,
 * 3 fashion. The suit's strings name the weapon before the body, while the expectations below list
 * the body first.
 */
const suit = { clothInfo: [1, 1], weaponInfo: [1, 1] };

test.each([
  ['a suit', suit, [10005, 12005], [5, 2005]],
  ['fashion over equipment', { clothInfo: [3, 1], weaponInfo: [2, 301] }, [10008, 12006], [8, 2006]],
  ['nothing special', { clothInfo: [0, 0] }, [10001, 12001], [1, 2001]],
])('a player wears %s on screens and on the map', (_, showStand, screen, map) => {
  const look = ResNameUtil.getShowAvatarInfo({ showStand, wingId: 2 });
  expect([look.bodyResId, look.weaponResId, look.wingResId]).toEqual([...screen, 13002]);
  const figure = ResNameUtil.transPlayerFeature({ name: 'a' }, { showStand });
  expect(figure).toEqual({ name: 'a', bodyResId: map[0], weaponResId: map[1], wingResId: 0 });
});

test('the own look comes from what the player wears, or from a record that shows another one', () => {
  looks.ownStand = () => suit;
  looks.ownWingId = () => 1;
  expect(ResNameUtil.getMyAvatarRes()).toEqual({ bodyId: 5, weponId: 2005, wingId: 3001 });
  // The record has clothes only. Its weapon becomes the default 12001, not the 12005 of the worn
  // suit, whereas the missing wing is filled in from the own one.
  const tried = ResNameUtil.getShowAvatarInfo({ showStand: { clothInfo: [3, 1] } }, true);
  expect(tried).toEqual({ bodyResId: 10008, weaponResId: 12001, wingResId: 13001 });
});

test('only people have figures for both sexes', () => {
  // 5 has no `resBody` row, so the folder falls back to `body` and sex 1 adds `_1`. The
  // placeholders stay for the caller to fill.
  expect(ResNameUtil.getResPath(5, 1)).toBe('body/5_1_{0}_{1}');
  expect(ResNameUtil.getResPath(500, 1)).toBe('monster/500_{0}_{1}');
});
