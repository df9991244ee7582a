import { ArpgTypes } from '#core/play/playTypes';
import type { PortGroupRow } from '#core/tables/rows';
import type { MapRow } from '#scene/map/mapRow';
import { tables } from '../content/maps.ts';
import type { Player } from '../Player.ts';
import type { Look } from '../scene/Body.ts';
import type { Spot } from '../scene/Ground.ts';
import { SharedScene } from '../scene/SharedScene.ts';
import type { ServerModule } from '../Server.ts';
import { idOn, type Person } from '../world/cast.ts';
import { type Cancel, clock } from '../world/clock.ts';
import type { World } from '../world/World.ts';
import { give } from './bag.ts';
import { roleOf } from './login.ts';
import { playWatchers } from './player.ts';

const STEP = 250;
const CITY = 3;
/** Kinds of map points. */
const BORN = 4;
const BOSS = 6;
const ROBOTS = 5;
const ROBOTS_FROM = 900_000;

const scenesOf = (world: World): Map<number, SharedScene> => world.part('scenes', () => new Map());
/** Where the player is, if in a shared scene. */
const stayOf = (player: Player): { scene?: SharedScene | undefined } => player.part('scene', () => ({}));

const lookOf = ({ name, sex, level, cloth, weapon, guild }: Person): Look => ({
  name,
  sex,
  level,
  cloth,
  weapon,
  ...(guild && { guild: guild.name }),
});

/** The scene of a play, on its own map or else in the city. */
function open(world: World, playType: number): SharedScene {
  const scenes = scenesOf(world);
  let scene = scenes.get(playType);
  if (scene) return scene;
  const groups = tables!.portGroup as readonly PortGroupRow[];
  const group = [playType, CITY].map((type) => groups.find(({ mapType }) => mapType === type)).find(Boolean)!;
  const [place] = group.mapId;
  const map = (tables!.map as readonly MapRow[]).find(({ id }) => id === place!.key)!;
  const point = (kind: number) => map.points[place!.value]?.[kind]?.[0] as Spot;
  const places = { born: point(BORN), boss: playType === CITY ? undefined : point(BOSS) };
  const firstId = idOn(world.server, ROBOTS_FROM + playType * 100);
  scene = new SharedScene(group.id, map, places, firstId, world.locals.slice(0, ROBOTS).map(lookOf), give);
  scenes.set(playType, scene);
  return scene;
}

/** The scenes go on as long as somebody is in one. */
function run(world: World): void {
  const beat = world.part<{ stop?: Cancel }>('sceneBeat', () => ({}));
  beat.stop?.();
  beat.stop = clock.every(STEP, () => {
    const visited = [...scenesOf(world).values()].filter((scene) => !scene.isEmpty);
    for (const scene of visited) scene.tick(clock.now);
    if (!visited.length) beat.stop?.();
  });
}

playWatchers.push((player, playType) => {
  const stay = stayOf(player);
  stay.scene?.leave(player);
  stay.scene = ArpgTypes.includes(playType) ? open(player.world, playType) : undefined;
  if (!stay.scene) return;
  const { id, name, sex, level } = roleOf(player);
  stay.scene.enter(player, id, { name, sex, level }, clock.now);
  run(player.world);
});

/** The points of a way, as the client wrote them down. */
function readWay(text: string): Spot[] {
  const way: unknown = JSON.parse(text);
  return Array.isArray(way) ? way.map(({ x, y }: Spot) => ({ x: Number(x) || 0, y: Number(y) || 0 })) : [];
}

export const answers: ServerModule['answers'] = {
  c_1075: (player, _x, _y, path) => stayOf(player).scene?.walk(player, readWay(path), clock.now),
  // Nobody else sees the companions.
  c_1091: () => {},
  c_12216: () => {},
};
