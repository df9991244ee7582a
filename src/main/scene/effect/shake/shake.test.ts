/*
 * Checks shakes by the place of the map layer at given times, with chance fixed at one half so
 * that each swing is known. `ShakeMgr` keeps its running shake in static fields, so each test is
 * followed by a stop.
 */
import { ui } from '#core/views/UIMgr';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { useScene } from '#test/scene';
import { asks } from '#scene/asks';
import { map } from '#scene/world';
import { ShakeMgr } from './ShakeMgr.ts';

const scene = useScene();
const { setting } = asks;
beforeEach(() => {
  // Straight up, and in a circle to the left at three quarters of the swing.
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  scene.pass(20);
});
afterEach(() => {
  ShakeMgr.stopShakeScene();
  asks.setting = setting;
});

const view = ui.mapLayer;
/** Where the scene is after each of these times. */
const places = (...times: number[]): number[][] => {
  let at = 0;
  return times.map((time) => {
    scene.pass(time - at);
    at = time;
    // `|| 0` turns -0 into 0, as `toEqual` tells them apart.
    return [view.x, view.y].map((v) => Math.round(v * 10) / 10 || 0);
  });
};
const REST = [0, 0];

test('a jolt goes up and down along a line, weaker each time, and ends at rest', () => {
  map.shakeScene(1);
  // The first 8 pixels take 25 ms, so 20 ms show 8 * 20 / 25 = 6.4.
  const heights = places(20, 50, 70, 120, 170, 190, 200, 300).map(([, y]) => y);
  expect(heights).toEqual([-6.4, 0, 6.4, -2.8, 3.2, 1.6, 0, 0]);
});

test('a rumble jolts as often and as long as it is told', () => {
  ShakeMgr.shakeScene(3, 2000, 20);
  // Each jolt takes 100 ms and goes 15 * 0.75 = 11.25 to the left in 25, thus 9 in 20.
  expect(places(20, 100, 120, 1920, 2000, 2020)).toEqual([[-9, 0], REST, [-9, 0], [-9, 0], REST, REST]);
});

test('one shake at a time; a forced one begins at rest, and stops the other one even when shakes are off', () => {
  ShakeMgr.shakeScene(3);
  expect(places(20)).toEqual([[-9, 0]]);
  ShakeMgr.shakeScene(2);
  expect(places(10)).toEqual([[-9, 0]]);
  ShakeMgr.shakeScene(2, 0, 0, true);
  expect([view.x, view.y]).toEqual(REST);
  expect(places(10)).toEqual([[0, -8]]);
  asks.setting = (id) => id === 2;
  ShakeMgr.shakeScene(2, 0, 0, true);
  expect(places(0, 50)).toEqual([REST, REST]);
  asks.setting = setting;
  // Types without a shake leave the scene at rest.
  for (const type of [0, 4]) ShakeMgr.shakeScene(type);
  expect(places(20)).toEqual([REST]);
});
