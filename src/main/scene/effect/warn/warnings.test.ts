/*
 * Steps a test scene through time and reads the marks from the ground layer. Each test gets its
 * own `WarnSkills` and a replaced skill table with two areas. After each test, `destroy` must
 * leave neither marks nor a pending `clearAll`.
 */
import { newTexture } from '#engine';
import { loopMgr } from '#pub';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { useScene } from '#test/scene';
import { skillFacts, type SkillRow } from '#common/tips/skill/skillFacts';
import { map } from '#scene/world';
import { ShakeMgr } from '../shake/ShakeMgr.ts';
import { WarnSkills } from './WarnSkills.ts';

const scene = useScene();
const { row } = skillFacts;
/**
 * Shape first, then sizes: a circle of radius 150, and a sector of 90 degrees with radius 200.
 */
const areas: Record<number, string> = { 1: '1,150', 2: '2,90,200' };
let warnings: WarnSkills;
beforeEach(() => {
  scene.enter();
  warnings = new WarnSkills();
  skillFacts.row = (id) => ({ aoeParam: areas[id] }) as unknown as SkillRow;
});
afterEach(() => {
  warnings.destroy();
  skillFacts.row = row;
  expect([marks(), loopMgr.has(warnings.clearAll, warnings)]).toEqual([[], false]);
});

const positions = [
  { x: 300, y: 300 },
  { x: 500, y: 300 },
];
const marks = () => map.scene.downEffScene.children;
const picture = () => newTexture({ width: 100, height: 50 });

test('waves of one boss end each at its own time, whatever else is warned of meanwhile', () => {
  const info = { skill: 2, time: 2000, positions, id: 7, angle: 45 };
  warnings.drawWarnSkill(info);
  scene.pass(500);
  warnings.drawWarnSkill({ ...info, skill: 1 });
  expect(marks().map(({ rotation }) => rotation)).toEqual([45, 45, 0, 0]);
  warnings.setWarnSkills(picture(), { skill: 1, time: 300, positions });
  // Now at 810 ms: the pictures ended at 800, and `clearAll` does not touch the four shapes.
  scene.pass(310);
  expect(marks().length).toBe(4);
  // At 2010 ms the first wave is over; the second began at 500 and lasts until 2500.
  scene.pass(1200);
  expect(marks().map(({ rotation }) => rotation)).toEqual([0, 0]);
  scene.pass(500);
  expect(marks()).toEqual([]);

  warnings.drawWarnSkill(info);
  warnings.drawWarnSkill({ ...info, id: 8 });
  warnings.removeDrawSkill(7);
  expect(marks().length).toBe(2);
});

test('pictures are as wide as the circle that is hit, and the scene rumbles until shortly before', () => {
  const shake = vi.spyOn(ShakeMgr, 'shakeScene');
  warnings.setWarnSkills(picture(), { skill: 1, time: 800, positions });
  warnings.setWarnSkills(picture(), { skill: 1, time: 2500, positions: positions.slice(1) });
  expect(shake.mock.calls).toEqual([
    [3, 0, 20, true],
    [3, 1500, 20, true],
  ]);
  const [mark] = marks();
  // The second call cleared the first one's marks. Radius 150 gives scale 300 / 100 = 3, so the
  // anchor (50, 25) puts the box at 500 - 150 and 300 - 75.
  expect([marks().length, mark!.boxX, mark!.boxY, mark!.width * mark!.scaleX]).toEqual([1, 350, 225, 300]);
  scene.pass(2510);
  expect(marks()).toEqual([]);
  // The spy calls through, so a real rumble was started.
  ShakeMgr.stopShakeScene();
});

test('without time nothing is shown', () => {
  // Both methods must return before they set a timer.
  const count = loopMgr.count;
  warnings.drawWarnSkill({ skill: 1, time: 0, positions });
  warnings.setWarnSkills(picture(), { skill: 1, time: 0, positions });
  expect([marks(), loopMgr.count]).toEqual([[], count]);
});
