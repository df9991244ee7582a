/*
 * Checks attack reach, ownership and report waits on units built in a test scene. The tests write
 * into the shared config and userModel; after each one the tables copied at load are assigned
 * back.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { useScene } from '#test/scene';
import { config, setConfig } from '#core/tables/config';
import { userModel } from '#core/player/UserModel';
import { Goddess } from '#scene/unit/Goddess';
import { Monster } from '#scene/unit/Monster';
import { getAtkDis, isMyTeam, isMyUnits, reportWaitTime } from './rules.ts';

const scene = useScene();
const tables = { ...config };
afterEach(() => void Object.assign(config, tables));

test('from how far units attack', () => {
  scene.enter();
  setConfig({ tables: { goddess: [{ id: 3, attckDistance: 900 }] } as never });
  const hero = scene.hero();
  const monster = Monster.create({ basicInfo: { id: 0, onlyId: 5, hp: 1, maxhp: 1 } });
  const reach = (unit: Parameters<typeof getAtkDis>[0]): number => getAtkDis(unit);
  // The hero's sum is no more than the least reach and gives 90, the monster has 32 + 32 + 50 =
  // 114, and the goddess's 900 is cut to 256.
  expect([hero, monster, Goddess.create(hero, 3)].map(reach)).toEqual([90, 114, 256]);
  scene.play(7);
  expect(reach(hero)).toBe(200);
});

test('units and companions are told apart by their owner', () => {
  scene.enter();
  const hero = scene.hero();
  const [own, lent] = [
    Goddess.create(hero, 3),
    Monster.create({ basicInfo: { id: 0, onlyId: 6, owerId: 1001 } }),
  ];
  // The monster counts through its owerId alone, so it passes only the wider check.
  const units = [hero, own, lent];
  expect([units.map(isMyUnits), units.map(isMyTeam)]).toEqual([
    [true, true, false],
    [true, true, true],
  ]);
});

test.each([
  [4, 11, 1500],
  [1, 6, 2000],
  [3, 2, 1600],
  [4, 2, 200],
])('from play %i to %i a report waits %i ms', (from, to, wait) => {
  vi.spyOn(userModel, 'playsType', 'get').mockReturnValue(to);
  userModel.oldPlaysType = from;
  expect(reportWaitTime()).toBe(wait);
});
