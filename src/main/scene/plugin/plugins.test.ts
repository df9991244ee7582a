import { expect, test, vi } from 'vitest';
import { useScene } from '#test/scene';
import { Player } from '../unit/Player.ts';
import { map } from '../world.ts';
import { BornAni } from './BornAni.ts';
import { MovePlugin } from './MovePlugin.ts';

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
    moveChange(x: number, y: number) {
      Object.assign(this, { x, y });
    },
    moveEnd: () => void ends.push(name),
  });
  const [short, long, gone] = [thing('short'), thing('long'), thing('gone')];
  MovePlugin.moveTo(short, 10, 0, 0);
  MovePlugin.moveTo(long, 100, 50, 100);
  MovePlugin.moveTo(gone, 100, 50, 100);
  MovePlugin.remove(gone);
  scene.pass(10);
  expect([short.x, long.x, long.y, ends]).toEqual([10, 10, 5, ['short']]);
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
  expect([boss.avatar.x, boss.avatar.y, boss.avatar.scale, boss.curDir]).toEqual([400, 200, 2, 3]);
  scene.pass(220);
  expect([boss.avatar.x, boss.avatar.y, boss.avatar.scale]).toEqual([500, 500, 1]);
  expect(landed).not.toHaveBeenCalled();
  scene.pass(2020);
  expect(landed).toHaveBeenCalledExactlyOnceWith(point);
  BornAni.ins.play(boss, 1, landed, null, point);
  scene.pass(50);
  BornAni.ins.play(boss, 1, landed, null, point);
  expect([landed.mock.calls.length, boss.avatar.y, boss.avatar.scale]).toEqual([2, 500, 1]);
  scene.pass(3000);
  expect(landed).toHaveBeenCalledTimes(2);
});
