/*
 * Runs the searcher on skills read from a one-row table, so the parsing of aoeParam is tested
 * along with the geometry. The first table asks about single units at the borders of an area, the
 * later tests about the choice among several.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { config, setConfig } from '#core/tables/config';
import type { FightSkillRow } from './rows.ts';
import { SkillVO } from './SkillVO.ts';
import { type Body, Order, TargetSearcher } from './TargetSearcher.ts';

const tables = { ...config };
beforeEach(() => void vi.spyOn(console, 'error').mockReturnValue());
afterEach(() => void Object.assign(config, tables));

function skillOf(row: Partial<FightSkillRow>): SkillVO {
  // The lookup goes by skillId 7 and level 1, the level that create uses; the row's own id plays
  // no part.
  setConfig({ tables: { skill: [{ id: 1, skillId: 7, skillLevel: 1, name: 's', ...row }] } as never });
  return SkillVO.create(7);
}
/**
 * The margin of 10 moves the borders: an area of 100 reaches a body at 110, but not at 111.
 * Direction 2 looks right, and y grows downwards.
 */
const at = (x: number, y: number, curDir = 2): Body => ({ x, y, curDir, margin: 10 });
const caster = at(0, 0);

test.each<[string, Partial<FightSkillRow>, number, Body, boolean]>([
  ['a circle around the caster reaches bodies', { aoeParam: '1,100', aoeCenter: 1 }, 2, at(110, 0), true],
  ['and no further', { aoeParam: '1,100', aoeCenter: 1 }, 2, at(111, 0), false],
  ['a circle around the target holds it', { aoeParam: '1,5', aoeCenter: 2 }, 2, at(900, 0), true],
  ['a sector reaches as far to the side as half its angle', { aoeParam: '2,90,100' }, 2, at(70, 70), true],
  ['and not behind', { aoeParam: '2,90,100' }, 2, at(-50, 0), false],
  ['a sector that looks up knows no seam', { aoeParam: '2,90,100' }, 0, at(10, -50), true],
  ['a line to the right ends with the body', { aoeParam: '3,100,40' }, 2, at(110, 0), true],
  ['one pixel behind that nobody is hit', { aoeParam: '3,100,40' }, 2, at(111, 0), false],
  ['it has no back', { aoeParam: '3,100,40' }, 2, at(-20, 0), false],
  ['its edge is half its width away', { aoeParam: '3,100,40' }, 4, at(20, 50), true],
  ['a line can run aslant', { aoeParam: '3,100,40' }, 3, at(60, 60), true],
])('%s', (_, row, dir, target, hit) => {
  // The copy turns the caster for this case only and leaves the shared one as it is.
  expect(TargetSearcher.checkContains({ ...caster, curDir: dir }, target, skillOf(row))).toBe(hit);
});

/**
 * Deliberately unsorted, so that a kept order differs from a sorted one. The unit at 500 is the
 * only one outside the circle of 100.
 */
const near = [at(50, 0), at(20, 0), at(40, 0), at(500, 0), at(30, 0), at(10, 0)];
const circle = { aoeParam: '1,100', aoeCenter: 1 };
test.each([
  ['no target', 0, Order.nearest, []],
  ['one is the main one, wherever it stands', 1, Order.nearest, [500]],
  ['the nearest first', 3, Order.nearest, [10, 20, 30]],
  ['the others in their order', 2, 9, [50, 20]],
  ['room for all leaves the order alone', 9, Order.nearest, [50, 20, 40, 30, 10]],
])('who is hit: %s', (_, count, order, hit) => {
  // The main target is the unit at 500: it is hit when the count is 1, and drops out as soon as
  // the area is tested.
  const found = TargetSearcher.getContains(caster, count, skillOf(circle), near[3], near, order);
  expect(found.map(({ x }) => x)).toEqual(hit);
});
test('the main target comes first, if it is within the area', () => {
  const hit = (main: Body) =>
    TargetSearcher.getContains(caster, 2, skillOf(circle), main, near, Order.mainFirst).map(({ x }) => x);
  // The unit at 30 moves ahead of 50, and the cut to two drops 20. With the one at 500 nothing
  // moves.
  expect([hit(near[4]!), hit(near[3]!)]).toEqual([
    [30, 50],
    [50, 20],
  ]);
});

test('an unknown shape is an error of the tables, and a skill of the pool keeps its level', () => {
  const skill = skillOf({ aoeParam: '8,1' });
  expect(() => TargetSearcher.checkContains(caster, caster, skill)).toThrow(/7 shape8/);
  skill.level = 3;
  skill.destroy();
  // Neither destroy nor create touches the level, so a reused record brings its old one along
  // while its cfg is that of level 1.
  expect(SkillVO.create(7).level).toBe(3);
});
