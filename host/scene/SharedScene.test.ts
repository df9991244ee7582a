import { afterEach, expect, test, vi } from 'vitest';
import type { NetVO } from '../../src/pub/net/NetVO.ts';
import type { MapRow } from '#scene/map/mapRow';
import type { Msg } from '#protocol/wire';
import { random } from '../art/kit/random.ts';
import { tables } from '../content/maps.ts';
import { Player } from '../Player.ts';
import { Ground } from './Ground.ts';
import { SharedScene } from './SharedScene.ts';

const map = (tables!.map as readonly MapRow[]).find(({ id }) => id === 3)!;
const point = (kind: number) => map.points[1]![kind]![0] as { x: number; y: number };

afterEach(() => void vi.restoreAllMocks());

test('players meet, fight the boss together, and each gets what it leaves', () => {
  vi.spyOn(Math, 'random').mockImplementation(random(7));
  const won: [player: Player, id: number][] = [];
  const places = { born: point(4), boss: point(6) };
  const looks = ['a', 'b', 'c', 'd', 'e'].map((name) => ({ name, sex: 0, level: 80 }));
  const scene = new SharedScene(9, map, places, 500, looks, (player, id) => void won.push([player, id]));
  const join = (name: string, id: number, now: number) => {
    const player = new Player(name);
    const sent: NetVO[] = [];
    player.connection = { send: (messages) => void sent.push(...messages), close: () => {} };
    scene.enter(player, id, { name, sex: 1, level: 1 }, now);
    return {
      player,
      of: <T extends number>(type: T) => sent.filter(({ command }) => command === String(type)) as Msg<T>[],
    };
  };
  const ann = join('ann', 1, 0);
  const bob = join('bob', 2, 0);
  const seen = ann
    .of(1061)
    .flatMap(({ players }) => players!.map(({ fighter }) => fighter!.player!.playerInfo!.name));
  expect([seen.length, seen.at(-1)]).toEqual([6, 'bob']);
  for (let now = 0; now < 120_000; now += 250) scene.tick(now);

  const ground = new Ground(map.walk);
  const walks = ann.of(1063);
  expect(walks.length).toBeGreaterThan(5);
  for (const { x, y, positions } of walks) expect(ground.isFree({ x, y }, positions![0]!)).toBe(true);
  const [drops] = ann.of(1064);
  for (const { player } of [ann, bob]) {
    const own = won.filter(([who]) => who === player).map(([, id]) => id);
    expect(own.slice(0, 8)).toEqual(drops!.drops!.map(({ id }) => id));
  }
  // The dead boss goes, and the next one has an id of its own.
  const bosses = ann.of(1061).flatMap(({ monsters }) => monsters?.map(({ id }) => id) ?? []);
  expect(new Set(bosses).size).toBe(bosses.length);
  expect(ann.of(1062)[0]!.id).toEqual([bosses[0]]);
  bob.player.connection = null;
  scene.tick(120_000);
  expect(ann.of(1062).at(-1)!.id).toEqual([2]);
});
