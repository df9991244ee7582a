/*
 * Checks how moves, turning effects, boss entrances and pooled clips behave as time passes in a
 * test scene. The tests start something, let time go by with `scene.pass`, and compare positions,
 * clips and callbacks before and after. Those that need units on the map call `scene.enter()`
 * first.
 */
import type { MovieClip } from '#pub';
import { expect, test, vi } from 'vitest';
import { useScene } from '#test/scene';
import { Player } from '../unit/Player.ts';
import { map } from '../world.ts';
import { BornAni } from './BornAni.ts';
import { MovePlugin } from './MovePlugin.ts';
import { FootAtkAni } from '../touch/FootAtkAni.ts';
import { Pet } from '../unit/Pet.ts';

const scene = useScene();
const unit = (): Player => {
  const player = Player.create({ basicInfo: { id: 5 } });
  map.units.addMapObj(player);
  return player;
};

test('things move by the time that passes, also while others arrive', () => {
  const ends: string[] = [];
  const thing = (name: string) => ({
    x: 0,
    y: 0,
    // `moveTo` reads x and y as the start of a new move, so they have to be written back here.
    moveChange(x: number, y: number) {
      Object.assign(this, { x, y });
    },
    moveEnd: () => void ends.push(name),
  });
  const [short, long, gone] = [thing('short'), thing('long'), thing('gone')];
  // A time of 0 ends on the first tick: the share is then Infinity, but the end branch uses only
  // the destination.
  MovePlugin.moveTo(short, 10, 0, 0);
  MovePlugin.moveTo(long, 100, 50, 100);
  MovePlugin.moveTo(gone, 100, 50, 100);
  MovePlugin.remove(gone);
  scene.pass(10);
  // After 10 of 100 ms the share is 0.1, which puts `long` at x 10 and y 5.
  expect([short.x, long.x, long.y, ends]).toEqual([10, 10, 5, ['short']]);
  // Replaces the running move, so `long` is reported as ended once, not twice.
  MovePlugin.moveTo(long, 10, 5, 20);
  scene.pass(100);
  expect([long.x, gone.x, ends]).toEqual([10, 0, ['short', 'long']]);
});

test('effects that turn with a unit keep one clip a key', () => {
  scene.enter();
  const player = unit();
  player.changeDir(2);
  player.dirMcPlugin.add('speed');
  player.dirMcPlugin.add('speed');
  const [clip, ...more] = player.upLayer.children;
  const look = () => [(clip as unknown as { url: string }).url, clip!.scaleX];
  expect([more, look()]).toEqual([[], ['Speedup_stand_2', 1]]);
  // Directions 2 and 6 share sheet 2; for 6 the clip is mirrored, hence the scaleX of -1.
  player.changeDir(6);
  expect(look()).toEqual(['Speedup_stand_2', -1]);
  player.dirMcPlugin.remove('speed');
  expect(player.upLayer.numChildren).toBe(0);
});

test('a boss falls from the sky and can fight two seconds later; asked again it just stands there', () => {
  scene.enter();
  scene.hero(600, 500);
  const [boss, point] = [unit(), { x: 500, y: 500 }];
  boss.setBornPoint(point);
  const landed = vi.fn();
  BornAni.ins.play(boss, 1, landed, null, point);
  // The fall starts 100 to the left of the point and 300 above it, at double size.
  expect([boss.avatar.x, boss.avatar.y, boss.avatar.scale, boss.curDir]).toEqual([400, 200, 2, 3]);
  scene.pass(220);
  expect([boss.avatar.x, boss.avatar.y, boss.avatar.scale]).toEqual([500, 500, 1]);
  expect(landed).not.toHaveBeenCalled();
  scene.pass(2020);
  expect(landed).toHaveBeenCalledExactlyOnceWith(point);
  BornAni.ins.play(boss, 1, landed, null, point);
  scene.pass(50);
  BornAni.ins.play(boss, 1, landed, null, point);
  // The two repeated requests add a single call between them, without another fall or wait.
  expect([landed.mock.calls.length, boss.avatar.y, boss.avatar.scale]).toEqual([2, 500, 1]);
  scene.pass(3000);
  expect(landed).toHaveBeenCalledTimes(2);
});

test('an entrance ends with its unit, and leaves the figure alone from then on', () => {
  scene.enter();
  const [boss, landed] = [unit(), vi.fn()];
  BornAni.ins.play(boss, 1, landed, null, { x: 500, y: 500 });
  scene.pass(300);
  boss.destroy();
  // Together with the 300 ms before, this goes beyond the moment when `landed` would have been
  // called.
  scene.pass(2500);
  expect([boss.avatar.x, landed.mock.calls]).toEqual([0, []]);
});

test.each([
  ['the target ring', (pet: Pet) => FootAtkAni.show(pet), () => FootAtkAni.clear()],
  ['what circles a pet', (pet: Pet) => pet.addRoundEffect(1, 1), (pet: Pet) => pet.clearRoundEffect()],
  ['a turning effect', (pet: Pet) => pet.dirMcPlugin.add(1), (pet: Pet) => pet.dirMcPlugin.remove(1)],
])('%s goes back to the pool once, also when its layer has freed it', (_name, show, end) => {
  scene.enter();
  const pet = Pet.create(scene.hero(), 1);
  map.units.addMapObj(pet);
  const clips = () => [...pet.downLayer.children, ...pet.upLayer.children];
  show(pet);
  end(pet);
  expect(clips()).toEqual([]);
  show(pet);
  // The spy must be set while the clip is still on its layer, because `clearBodyEft` takes it off.
  // A second return could let the pool hand one clip to two users.
  const taken = vi.spyOn(clips()[0] as MovieClip, 'recoverMc');
  pet.clearBodyEft();
  end(pet);
  expect(taken).toHaveBeenCalledOnce();
});
