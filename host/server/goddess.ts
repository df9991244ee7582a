import type { GoddessInfo } from '#protocol/goddess';
import { tables } from '../content/goddess.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { lookSources } from '../world/people.ts';
import { countTask } from '../world/tasks.ts';
import { spend, stock } from './bag.ts';
import { choiceWatchers, roleOf } from './login.ts';

const { goddess = [], goddessLevel = [], goddessStar = [] } = tables!;
const PLACES = 3;
const FIRST = 1;
const MODULE = 20;
/** Who else is there from the beginning, with level and star; a new player has only his first one. */
const others = [
  [7, 12, 1],
  [4, 1, 0],
  [5, 20, 0],
] as const;
const lateOnes = [
  [2, 40, 2],
  [6, 35, 2],
  [10, 55, 3],
  [12, 20, 1],
] as const;

/** Flowers for levels; shards for a star of the first one, for a new goddess and for most of another one. */
const gifts = '1014:240,3321:25,3322:30,3324:12,3329:35';

interface State {
  gods: Map<number, GoddessInfo>;
  /** Who goes with the hero, by place. */
  team: number[];
}

const made = (configId: number, level = 1, star = 0): GoddessInfo => ({
  configId,
  level,
  star,
  skins: [],
  skin: 0,
  wearTarots: null,
  equipInfo: null,
  godEquipInfo: null,
  info: null,
  isPlayer: 0,
});

function firstState(player: Player): State {
  const first = roleOf(player).goddessId || FIRST;
  if (player.profile === 'new') return { gods: new Map([[first, made(first)]]), team: [first, 0, 0] };
  const late = player.profile === 'late';
  const gods = new Map([[first, made(first, 18, 1)]]);
  for (const [id, level, star] of [...others, ...(late ? lateOnes : [])])
    if (id !== first) gods.set(id, made(id, level, star));
  return { gods, team: [first, first === 7 ? 4 : 7, late ? 10 : 0] };
}

const stateOf = (player: Player): State =>
  player.part('goddess', () => {
    stock(player, gifts);
    return firstState(player);
  });

const starOf = (id: number, star: number) =>
  goddessStar.find((row) => row.goddessId === id && row.star === star);

/** The record with what follows from it. */
function worked(player: Player, god: GoddessInfo): GoddessInfo {
  const row = goddess.find(({ id }) => id === god.configId)!;
  const godAtt = Math.floor((goddessLevel[god.level - 1]!.attack * row.attackRate) / 100);
  const power = godAtt * 2 + god.level * 160 + god.star * 1200 + row.quality ** 2 * 500;
  god.info = { godAtt, power, powerOrigin: power };
  god.isPlayer = stateOf(player).team.includes(god.configId) ? 1 : 0;
  return god;
}
const tell = (player: Player, god: GoddessInfo): void =>
  player.send(1403, { info: worked(player, god), addType: 0 });

lookSources.push((player) => ({ team: stateOf(player).team.filter(Boolean) }));

export const entered: ServerModule['entered'] = (player) => {
  const { gods, team } = stateOf(player);
  player.send(1401, {
    info: [...gods.values()].map((god) => worked(player, god)),
    playGodInfo: team.map((godId, i) => ({ index: i + 1, godId, assistGods: [] })),
  });
};

choiceWatchers.push((player) => {
  const { team } = Object.assign(stateOf(player), firstState(player));
  entered(player);
  // The list alone leaves those on the map who stand there.
  player.send(1470, { configIds: team });
});

export const answers: ServerModule['answers'] = {
  c_1406(player, id) {
    const { gods } = stateOf(player);
    const row = goddess.find((one) => one.id === id);
    if (!row || gods.has(id) || !row.cost.some((cost) => spend(player, [cost]))) return;
    const god = made(id);
    gods.set(id, god);
    tell(player, god);
    countTask(player, MODULE);
  },

  c_1407(player, id, oneKey, levels) {
    const god = stateOf(player).gods.get(id);
    if (!god) return;
    const highest = starOf(id, god.star)?.levelUp ?? goddess.find((one) => one.id === id)!.levelHighest;
    const { level } = god;
    const last = oneKey ? highest : Math.min(highest, level + levels);
    while (god.level < last && spend(player, goddessLevel[god.level]!.cost)) god.level++;
    if (god.level > level) tell(player, god);
  },

  c_1408(player, id) {
    const god = stateOf(player).gods.get(id);
    const next = god && starOf(id, god.star + 1);
    if (!next || !spend(player, next.cost)) return;
    god.star++;
    tell(player, god);
  },

  c_1469(player, ids) {
    const state = stateOf(player);
    const wanted = ids
      .slice(0, PLACES)
      .map((id, i) => (state.gods.has(id) && ids.indexOf(id) === i ? id : 0));
    state.team = Array.from({ length: PLACES }, (_, i) => wanted[i] ?? 0);
    player.send(1470, { configIds: state.team });
  },
};
