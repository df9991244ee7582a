import { ArpgTypes } from '#core/play/playTypes';
import type { PortGroupRow } from '#core/tables/rows';
import type { MapRow } from '#scene/map/mapRow';
import { tables } from '../content/maps.ts';
import type { Player } from '../Player.ts';
import type { Spot } from '../scene/Ground.ts';
import { SharedScene } from '../scene/SharedScene.ts';
import type { ServerModule } from '../Server.ts';
import { give } from './bag.ts';
import { roleOf } from './login.ts';
import { playWatchers } from './player.ts';

const STEP = 250;
const CITY = 3;
/** Kinds of map points. */
const BORN = 4;
const BOSS = 6;
const ROBOTS_FROM = 900_000;

const scenes = new Map<number, SharedScene>();
const sceneOf = new Map<Player, SharedScene>();
let clock: NodeJS.Timeout | undefined;

/** The scene of a play, on its own map or else in the city. */
function open(playType: number, near: number): SharedScene {
  let scene = scenes.get(playType);
  if (scene) return scene;
  const groups = tables!.portGroup as readonly PortGroupRow[];
  const group = [playType, CITY].map((type) => groups.find(({ mapType }) => mapType === type)).find(Boolean)!;
  const [place] = group.mapId;
  const map = (tables!.map as readonly MapRow[]).find(({ id }) => id === place!.key)!;
  const point = (kind: number) => map.points[place!.value]?.[kind]?.[0] as Spot;
  const places = { born: point(BORN), boss: playType === CITY ? undefined : point(BOSS) };
  // They come from the same server as the first player.
  const firstId = near - (near % 1e10) + ROBOTS_FROM + playType * 100;
  scene = new SharedScene(group.id, map, places, firstId, give);
  scenes.set(playType, scene);
  return scene;
}

function tick(): void {
  const now = Date.now();
  for (const scene of scenes.values()) if (!scene.isEmpty) scene.tick(now);
  if ([...scenes.values()].some((scene) => !scene.isEmpty)) return;
  clearInterval(clock);
  clock = undefined;
}

playWatchers.push((player, playType) => {
  sceneOf.get(player)?.leave(player);
  sceneOf.delete(player);
  if (!ArpgTypes.includes(playType)) return;
  const { id, name, sex, level } = roleOf(player);
  const scene = open(playType, id);
  sceneOf.set(player, scene);
  scene.enter(player, id, { name, sex, level }, Date.now());
  clock ??= setInterval(tick, STEP).unref();
});

/** The points of a way, as the client wrote them down. */
function readWay(text: string): Spot[] {
  const way: unknown = JSON.parse(text);
  return Array.isArray(way) ? way.map(({ x, y }: Spot) => ({ x: Number(x) || 0, y: Number(y) || 0 })) : [];
}

export const answers: ServerModule['answers'] = {
  c_1075: (player, _x, _y, path) => sceneOf.get(player)?.walk(player, readWay(path), Date.now()),
  // Nobody else sees the companions.
  c_1091: () => {},
  c_12216: () => {},
};
