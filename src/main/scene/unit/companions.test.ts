/*
 * Runs companion units in a test scene and checks what they show: pets, goddesses and the child
 * that floats beside a body. Each test enters the scene anew, then reads a unit at once or lets
 * time go by with scene.pass before it looks. Spies and stubs replace settings and globals or
 * record calls.
 */
import { lanTxt, observer } from '#pub';
import { expect, test, vi } from 'vitest';
import { OPEN, useScene } from '#test/scene';
import { setConfig } from '#core/tables/config';
import { asks } from '../asks.ts';
import { map } from '../world.ts';
import { Baby } from './Baby.ts';
import { Goddess } from './Goddess.ts';
import { Pet, STEERING_ENDED } from './Pet.ts';
import { Player } from './Player.ts';
import { XinShouGoddess } from './XinShouGoddess.ts';

const scene = useScene();

test('a pet never dies, and only runs while the player leads its master', () => {
  scene.enter();
  const hero = scene.hero();
  const pet = Pet.create(hero, 1);
  pet.setHp(0);
  expect([pet.curHp, pet.isDead]).toEqual([1, false]);
  // The pet is asked for 'act' while this flag is set, so it stands. It must remember the request:
  // once the flag is cleared and the event posted, 'act' shows without a second call.
  hero.keepMove = true;
  pet.changeAct('act');
  expect(pet.avatar.curAct).toBe('stand');
  hero.keepMove = false;
  observer.post(STEERING_ENDED);
  expect(pet.avatar.curAct).toBe('act');
  hero.changeSpeed(50);
  expect(pet.getMoveTime(139)).toBeCloseTo(1000);
});

test('pets that are drawn from the side turn to their target, and a missing direction is an error', () => {
  scene.enter();
  vi.stubGlobal('js_gameVars', { fivedir: 0 });
  const pet = Pet.create(scene.hero(), 1);
  // The spy starts after create, so it holds just the two later calls. Direction 4 is drawn as 2
  // at first, and as 6 once the target lies 10 pixels to the left.
  const drawn = vi.spyOn(pet.avatar, 'changeDir');
  pet.changeDir(4);
  pet.setBornPoint({ x: 300, y: 300 });
  pet.faceTo({ x: 290, y: 400 });
  expect(() => pet.changeDir(-1)).toThrow(lanTxt.k_692);
  expect([drawn.mock.calls, pet.curDir]).toEqual([[[2], [6]], 4]);
  vi.unstubAllGlobals();
});

test('the player hides his own companions, or those of others', () => {
  scene.enter();
  const hero = scene.hero();
  const other = Player.create({ basicInfo: { id: 9 } });
  // Makes exactly one setting true, then tells whether the hero's goddess and the other player's
  // are hidden, in that order.
  const hidden = (off: number): boolean[] => {
    vi.spyOn(asks, 'setting').mockImplementation((id) => id === off);
    return [hero, other].map((master) => !Goddess.create(master, 1).visible);
  };
  expect([hidden(5), hidden(8), hidden(4)]).toEqual([
    [true, false],
    [false, true],
    [false, false],
  ]);
});

test('the novice goddess leaves a footprint every seventy pixels, ahead of her', () => {
  scene.enter(OPEN);
  const goddess = XinShouGoddess.create(scene.hero(), 6);
  goddess.setBornPoint({ x: 100, y: 500 });
  const { downEffScene } = map.scene;
  const before = downEffScene.numChildren;
  goddess.search({ x: 320, y: 500 });
  const places: number[] = [];
  while (goddess.isMove) {
    scene.pass(10);
    const { x } = downEffScene.getChildAt(downEffScene.numChildren - 1)!;
    if (downEffScene.numChildren > before && !places.includes(x)) places.push(x);
  }
  // The slice shifts the list by one, so each place is paired with the one before it: 125, 197 and
  // 269 give 72 and 72.
  const steps = places.slice(1).map((x, i) => x - places[i]!);
  expect(steps.length).toBeGreaterThan(1);
  for (const step of steps) expect(step).toBeCloseTo(72, -1);
});

test('a child floats beside its unit and flies ahead to where that is going', () => {
  scene.enter();
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const body = (id: number, effectRes?: string | number) => ({ id, resMenu: 'body', height: 100, effectRes });
  setConfig({ tables: { resBody: [body(1, 'baby_4001_stand_4'), body(2), body(3, 4001)] } });
  const wearing = (bodyResId: number): Player =>
    Player.create({ basicInfo: { id: 9 }, avatarInfo: { bodyResId } });
  // Body 2 names no effect, body 3 has a bare number instead of joined pieces, and 77 has no row.
  expect([2, 3, 77].map((id) => Baby.create(wearing(id)))).toEqual([null, null, null]);
  // Two of the bodies are faulty. Each is reported twice: when the figure is dressed, and when its child is made.
  expect(warn).toHaveBeenCalledTimes(4);

  const player = wearing(1);
  map.units.addMapObj(player);
  player.setBornPoint({ x: 200, y: 300 });
  const baby = (): Baby => map.scene.avatarScene.children.find((child) => child instanceof Baby) as Baby;
  scene.pass(1000);
  expect([baby().x, baby().y]).toEqual([260, 200]);
  player.search({ x: 700, y: 300 });
  scene.pass(1000);
  // The child rests 60 pixels to the right of its unit, so it heads for 760. After one second it
  // has done half of the 500 pixels: 260 + 250 = 510.
  expect(baby().x).toBeCloseTo(510, -1);
  scene.pass(1100);
  expect([baby().x, player.isMove]).toEqual([760, false]);
  player.visible = false;
  scene.pass(10);
  expect(baby().visible).toBe(false);
  player.destroy();
  expect(baby()).toBeUndefined();
});
