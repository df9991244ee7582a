/*
 * Checks how monsters are shaped by their rows, which heads they show, and how they are pushed,
 * die, stroll, rise again and grow. Each test enters a scene first, since many of these rules
 * depend on the play, then makes its monsters and lets time run with `scene.pass` where movement
 * matters.
 */
import { Play } from '#core/play/playTypes';
import { expect, test, vi } from 'vitest';
import { OPEN, useScene } from '#test/scene';
import { confMgr, setConfig } from '#core/tables/config';
import { asks } from '../asks.ts';
import { Head } from '../head/RoleTitlePart.ts';
import { DirUtil } from '../move/DirUtil.ts';
import { map } from '../world.ts';
import { Monster } from './Monster.ts';
import type { MonsterRow } from './rows.ts';

const scene = useScene();
const row = (id: number, more: Partial<MonsterRow> = {}): MonsterRow => ({
  id,
  name: 'm',
  res: 501,
  ...more,
});
/**
 * The ids are not the types: row 3 has type 4, a boss, and row 4 has type 3, which no blow moves.
 */
const rows = [
  row(1),
  row(2, { type: 2 }),
  row(3, { type: 4, margin: 40, dir: 3 }),
  row(4, { type: 3 }),
  row(5, { type: 5 }),
  row(6, { type: 6, res: 901 }),
  row(7, { die: 'boom' }),
  row(8, { beatBack: 1 }),
];

/** A monster on the map. */
function monster(id: number, x = 352, y = 352): Monster {
  // The rows must be in place before `create`, which looks the id up there. The usual place, 352,
  // is the middle of the sixth column: 5 * 64 + 32.
  setConfig({ tables: { monster: rows } });
  const unit = Monster.create({ basicInfo: { id, hp: 9, maxhp: 9 }, avatarInfo: { bodyResId: 501 } });
  unit.setBornPoint({ x, y });
  map.units.addMapObj(unit);
  return unit;
}

// The looks are role type, margin, direction and full hit points. Row 3 brings its own margin 40
// and direction 3, where row 2 falls back to 64 and 5; the statue's 9 points become 1.
test.each([
  ['a common monster', 1, 2, [3, 32, 5, 9]],
  ['a boss, wider without being told so', 2, 2, [4, 64, 5, 9]],
  ['a boss as its row has it', 3, 2, [4, 40, 3, 9]],
  ['an unknown one', 99, 2, [3, 32, 5, 9]],
  ['a statue, which nobody fights', 5, 22, [9, 32, 5, 1]],
])('%s', (_name, id, play, looks) => {
  scene.enter(OPEN, play);
  const { roleType, margin, curDir, maxHp } = monster(id);
  expect([roleType, margin, curDir, maxHp]).toEqual(looks);
});

test('what stands over a head depends on the play', () => {
  const heads = (play: number, id: number, policy?: number[]): number[] => {
    scene.enter(OPEN, play);
    setConfig({ tables: { monster: rows } });
    const unit = Monster.create({ name: 'm', basicInfo: { id, hp: 1, maxhp: 1 } }, policy);
    return [Head.hp, Head.name].filter((head) => unit.head.getHead(head));
  };
  expect(heads(Play.stage, 1)).toEqual([]);
  expect(heads(Play.eternalBattle, 1)).toEqual([Head.name]);
  expect(heads(Play.goddessGuard, 3)).toEqual([Head.hp]);
  expect(heads(Play.goddessGuard, 5)).toEqual([Head.name]);
  expect(heads(Play.limitedTrial, 1)).toEqual([Head.hp, Head.name]);
  // A policy that is handed over replaces what the play would show.
  expect(heads(Play.limitedTrial, 1, [Head.name])).toEqual([Head.name]);
});

/** Where a push by 150 pixels from the left brings a monster that stands in the sixth column. */
test.each([
  ['as far as the skill has it', '....................', 1, 2, 502],
  ['up to what stands behind it', '.......#............', 1, 2, 416],
  ['nowhere before a wall', '......#.............', 1, 2, 352],
  ['nowhere as a boss', '....................', 2, 2, 352],
  ['nowhere as one that nothing moves', '....................', 4, 2, 352],
  ['nowhere by its own strength', '....................', 8, 2, 352],
  ['nowhere where the server decides', '....................', 1, 7, 352],
])('a blow pushes a monster %s', (_name, line, id, play, x) => {
  scene.enter(
    OPEN.map(() => line),
    play,
  );
  const unit = monster(id);
  // The reach grows by nodes of 64 pixels and is then cut to 150: 64, 128, 192 gives 352 + 150 =
  // 502. A wall in the eighth column leaves one free node: 352 + 64 = 416.
  unit.playRepel({ beatBack: 150 }, { x: 100, y: 352 });
  scene.pass(200);
  expect(unit.x).toBeCloseTo(x);
  expect([unit.y, unit.isRepel]).toEqual([352, false]);
});

test('a monster dies once: thrown back, fading, without anything over its head', () => {
  scene.enter();
  const unit = monster(1);
  unit.showHead(Head.name);
  unit.setDead(true);
  unit.playDiedEff(null, { x: 100, y: 352 });
  expect([unit.isRepel, unit.head.getHead(Head.name)]).toEqual([true, undefined]);
  // Its hit points run out while it flies.
  unit.setHp(0);
  // This outlasts the flight of 300 ms, the fade of 400 and the timer of 550 that clears
  // `isRepel`. The monster lands one node back, at 352 + 64.
  scene.pass(600);
  const { x } = unit;
  expect([x, unit.isRepel, unit.avatar.alpha]).toEqual([expect.closeTo(416), false, 0.7]);
  unit.playDiedEff(null, { x: 100, y: 352 });
  scene.pass(600);
  expect(unit.x).toBe(x);
  const bang = monster(7);
  bang.setHp(0);
  // Row 7 names a `die` effect, so the body takes no dying action and keeps standing.
  expect([bang.isDead, bang.avatar.curAct]).toEqual([true, 'stand']);
});

test('it strolls around its place in small steps, until it dies', () => {
  scene.enter();
  const unit = monster(1);
  unit.roam(true);
  const seen = new Set<string>();
  let [fastest, last] = [0, { x: unit.x, y: unit.y }];
  for (let i = 0; i < 400; i++) {
    scene.pass(50);
    fastest = Math.max(fastest, DirUtil.getDistance(unit, last) / 50);
    last = { x: unit.x, y: unit.y };
    // Each axis strays by at most 40 pixels, so the farthest corner is about 56.6 away.
    expect(DirUtil.getDistance(unit, { x: 352, y: 352 })).toBeLessThan(60);
    seen.add(unit.avatar.curAct);
  }
  expect([...seen].sort()).toEqual(['move', 'stand']);
  expect(fastest).toBeGreaterThan(0);
  expect(fastest).toBeLessThan(unit.speed / 2);
  unit.setHp(0);
  const { x } = unit;
  // Longer than the longest pause of 6000 ms, so a stroll still waiting would show itself.
  scene.pass(8000);
  expect(unit.x).toBe(x);
});

test('a boss of the two camps leaves a tombstone until it rises', () => {
  scene.enter(OPEN, 35);
  const title = { destroy: vi.fn() };
  vi.spyOn(asks, 'fallenBoss').mockReturnValue({ status: 1, rebirthTime: 5 });
  vi.spyOn(asks, 'fallenTitle').mockReturnValue(title);
  const unit = monster(6);
  const look = () => [unit.roleInfo.avatarInfo.bodyResId, unit.avatar.curAct];
  unit.changeAct('act0');
  unit.setHp(0);
  unit.checkCrossTitle();
  // A dead boss of this type ignores other actions, so the tombstone stays.
  unit.changeAct('act');
  expect([...look(), unit.curDir, unit.isDead]).toEqual([1999, 'stand', 3, true]);
  unit.relive();
  unit.checkCrossTitle();
  unit.changeAct('act1');
  expect(look()).toEqual([901, 'act1']);
  expect(title.destroy).toHaveBeenCalledOnce();
});

test('a scale that is set grows the figure, and is gone in its next life', () => {
  scene.enter();
  // Id 0 has no row, so the scale comes from the test alone; the height becomes 100 * 1.5 = 150.
  const unit = Monster.create({ basicInfo: { id: 0 }, avatarInfo: { bodyResId: 901 } });
  vi.spyOn(confMgr, 'getBodyHeight').mockReturnValue(100);
  unit.scale = 1.5;
  unit.updateInfo(unit.roleInfo);
  expect([unit.avatar.bodyPart!.parent!.scaleY, unit.roleInfo.avatarHeight]).toEqual([1.5, 150]);
  unit.destroy();
  expect(unit.scale).toBe(1);
});
