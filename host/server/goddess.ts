import { Module } from '#core/jumps/modules';
import type { GoddessInfo } from '#protocol/goddess';
import type { GoddessMaterialRow } from '#module/goddess/tables';
import { HAS_GODDESS, PACT, tables } from '../content/goddess.ts';
import { BUSY, PLACE_LOCKED } from '../content/lineUp.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { attributesIn, pairsIn } from '../world/formulas.ts';
import { lookSources } from '../world/people.ts';
import { rowsById } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import { grant, spend, stock } from './bag.ts';
import { refuse } from './chat.ts';
import { growthOf } from './guide/growth.ts';
import { choiceWatchers, roleOf } from './login.ts';
import { passiveAt, powerParts, scoreOf, sendAttributes } from './player.ts';

declare module '../Server.ts' {
  interface News {
    goddessAdded(id: number): void;
  }
}

const {
  goddess = [],
  goddessLevel = [],
  goddessStar = [],
  goddessMaterial = [],
  goddessStarLight = [],
  goddessPlace = [],
  goddessSkill = [],
} = tables!;
const PLACES = 3;
const FIRST = 1;
const [TAGGED, UNIVERSAL] = [1, 3];
/** The `type` of skills that rise with a goddess's stars. They are passive. */
const GROWS_WITH_STARS = 2;
/** The late-game player's further goddesses, with level and star. A new player gets his first goddess with her pact. */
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

/** Flowers for levels, and shards: for a star, for a new goddess, and almost enough for another one. */
const gifts = '1014:240,3321:25,3322:30,3324:12,3329:35';
/** A goddess's card that can be recycled, and further material for stars: tagged and universal. */
const starGifts = '3301:1,3343:12,3344:6,3353:4,3354:6';
const lateGifts = '3310:2,3330:34,3345:20,3356:12';

interface State {
  gods: Map<number, GoddessInfo>;
  /** The team, by place; 0 for an empty one. */
  team: number[];
  /** The last point of the star chart that is lit. */
  lightId: number;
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

/**
 * Functions that give a new goddess her first gear. `place` is her place in the team of a late-game player, or
 * `NO_PLACE`.
 */
export const dressers: ((god: GoddessInfo, place: number) => void)[] = [];
const NO_PLACE = -1;

/** Functions that give the power of a goddess's gear. */
export const powerSources: ((god: GoddessInfo) => number)[] = [];

function firstState(player: Player): State {
  const first = roleOf(player).goddessId || FIRST;
  if (player.profile === 'new') return { gods: new Map(), team: [0, 0, 0], lightId: 0 };
  const isLateGame = player.profile === 'late';
  const gods = new Map([[first, made(first, 18, 1)]]);
  for (const [id, level, star] of [...others, ...(isLateGame ? lateOnes : [])])
    if (id !== first) gods.set(id, made(id, level, star));
  const team = [first, first === 7 ? 4 : 7, isLateGame ? 10 : 0];
  for (const god of gods.values()) for (const dress of dressers) dress(god, team.indexOf(god.configId));
  return { gods, team, lightId: isLateGame ? 4 : 0 };
}

const stateOf = (player: Player): State =>
  player.part('goddess', (isLateGame) => {
    stock(player, [gifts, starGifts, ...(isLateGame ? [lateGifts] : [])].join(','));
    return firstState(player);
  });

const starOf = (id: number, star: number) =>
  goddessStar.find((row) => row.goddessId === id && row.star === star);

type PropPair = ReturnType<typeof pairsIn>[number];
/** Functions that give the attributes that a goddess's gear gives the hero. */
export const heroPropSources: ((god: GoddessInfo) => readonly PropPair[])[] = [];

/**
 * Functions that give a goddess's own attributes, from her gear and all else that strengthens her. They count in her
 * attack and her power, by which she fights where goddesses fight alone.
 */
export const ownPropSources: ((god: GoddessInfo, player: Player) => readonly PropPair[])[] = [];

/** The attributes that a goddess gives the hero: her own, those of her level, her star and her gear. */
function heroPropsOf(god: GoddessInfo): PropPair[] {
  const { configId, level, star } = god;
  const rows = [goddess.find(({ id }) => id === configId), goddessLevel[level - 1], starOf(configId, star)];
  return [...rows.flatMap((row) => pairsIn(row?.prop)), ...heroPropSources.flatMap((source) => source(god))];
}

/** Updates the values in a goddess's record that follow from others, such as her power. Returns the record. */
function refreshed(player: Player, god: GoddessInfo): GoddessInfo {
  const row = goddess.find(({ id }) => id === god.configId)!;
  const { att = 0, ...others } = attributesIn(ownPropSources.flatMap((source) => source(god, player)));
  const godAtt = Math.floor((goddessLevel[god.level - 1]!.attack! * row.attackRate!) / 100) + Number(att);
  const own = godAtt * 2 + god.level * 160 + god.star * 1200 + row.quality ** 2 * 500 + scoreOf(others);
  const power = powerSources.reduce((sum, source) => sum + source(god), own);
  god.info = { godAtt, power, powerOrigin: scoreOf(attributesIn(heroPropsOf(god))) };
  god.isPlayer = stateOf(player).team.includes(god.configId) ? 1 : 0;
  return god;
}

/** The ids of the team by place; 0 for an empty one. */
export const teamOf = (player: Player): readonly number[] => stateOf(player).team;
/** The player's goddesses by id. Whoever changes a record must send it. */
export const goddessesOf = (player: Player): ReadonlyMap<number, GoddessInfo> => stateOf(player).gods;
export function tellGoddess(player: Player, god: GoddessInfo, addType = 0): void {
  player.send(1403, { info: refreshed(player, god), addType });
  sendAttributes(player);
}

/** Sends all goddesses again, after a change that strengthens each of them. */
export const tellGoddesses = (player: Player): void => {
  const { gods, team } = stateOf(player);
  player.send(1401, {
    info: [...gods.values()].map((god) => refreshed(player, god)),
    playGodInfo: team.map((godId, i) => ({ index: i + 1, godId, assistGods: [] })),
  });
};

powerParts.godPower.attributes.push((player) => {
  const { gods, lightId } = stateOf(player);
  const ofPoints = goddessStarLight.slice(0, lightId).flatMap(({ prop }) => pairsIn(prop));
  return attributesIn([...[...gods.values()].flatMap(heroPropsOf), ...ofPoints]);
});

/** Gives the player a goddess; with an `addType`, no popup presents her. Gives false if he has her already. */
export function addGoddess(player: Player, id: number, addType = 0): boolean {
  const { gods, team } = stateOf(player);
  if (gods.has(id) || !goddess.some((row) => row.id === id)) return false;
  const god = made(id);
  for (const dress of dressers) dress(god, NO_PLACE);
  gods.set(id, god);
  // The first goddess joins the team at once.
  if (gods.size === 1) team[0] = id;
  tellGoddess(player, god, addType);
  if (gods.size === 1) {
    player.send(1470, { configIds: team });
    player.tell('followersChanged');
  }
  player.tell('goddessAdded', id);
  countTask(player, Module.goddesses);
  return true;
}

/** Gives the player a goddess as a reward. If he has her already, he gets her pact, which he can recycle. */
export function rewardGoddess(player: Player, id: number): void {
  if (addGoddess(player, id)) return;
  grant(player, `${PACT + id}:1`);
  refuse(player, HAS_GODDESS, rowsById('item').get(PACT + id)!.name);
}

/**
 * The items as a cost, if their number is right and each is suitable, or a universal one of at least this quality; else
 * null.
 */
function slotPrice(
  ids: number[],
  counts: number[],
  needed: number,
  fits: (row: GoddessMaterialRow) => boolean,
  quality: number,
) {
  const serves = (id: number): boolean => {
    const row = goddessMaterial.find((one) => one.id === id);
    return !!row && (row.type === UNIVERSAL ? rowsById('item').get(id)!.quality >= quality : fits(row));
  };
  const price = ids.map((key, i) => ({ key, value: counts[i] ?? 0 }));
  const sum = price.reduce((all, { value }) => all + value, 0);
  return sum === needed && price.every(({ key, value }) => value > 0 && serves(key)) ? price : null;
}

function isPlaceOpen(player: Player, place: number): boolean {
  const { vip = 0, growUp = 0 } = goddessPlace[place] ?? {};
  return roleOf(player).vipLv >= vip || growthOf(player) >= growUp;
}

/** Functions that give the goddesses who are busy elsewhere and can't join the team. */
export const busySources: ((player: Player) => readonly number[])[] = [];

/**
 * Functions that give the goddesses who can't explore a secret realm because a play needs them. They can still join the
 * team.
 */
export const errandSources: ((player: Player) => readonly number[])[] = [];

/** Sets the team. Goddesses whom the player lacks or names twice are left out, and so are those for locked places. */
export function setTeam(player: Player, ids: readonly number[]): void {
  const state = stateOf(player);
  const wanted = ids.slice(0, PLACES).map((id, i) => (state.gods.has(id) && ids.indexOf(id) === i ? id : 0));
  const locked = wanted.findIndex(
    (id, place) => id && id !== state.team[place] && !isPlaceOpen(player, place),
  );
  if (locked >= 0) return refuse(player, PLACE_LOCKED, locked + 1);
  if (busySources.some((busy) => busy(player).some((id) => wanted.includes(id)))) return refuse(player, BUSY);
  state.team = Array.from({ length: PLACES }, (_, i) => wanted[i] ?? 0);
  player.send(1470, { configIds: state.team });
  player.tell('followersChanged');
  if (state.team.filter(Boolean).length > 1) countTask(player, Module.lineUp);
}

/** A goddess's passive skill, which grows with her stars. */
function giftOf({ configId, star }: GoddessInfo) {
  const row = goddessSkill.find(({ goddessId, type }) => goddessId === configId && type === GROWS_WITH_STARS);
  const steps = row?.skillLevel.split(',').map(Number) ?? [];
  return passiveAt(row?.skillID ?? 0, steps.filter((step) => step <= star).length);
}
// Each goddess of the team has a talent and a passive skill.
powerParts.godPower.passives.push((player) =>
  teamOf(player).flatMap((id) => {
    const god = goddessesOf(player).get(id);
    const { talentSkill = 0 } = goddess.find((row) => row.id === id) ?? {};
    return god ? [passiveAt(talentSkill, 1), giftOf(god)] : [];
  }),
);

/** What decides how hard a goddess strikes beside her player. */
function attackerOf(player: Player, god: GoddessInfo) {
  const { getCharaterProp } = goddess.find(({ id }) => id === god.configId)!;
  const { godAtt } = (god.info ?? refreshed(player, god).info)!;
  return { inherits: getCharaterProp / 100, attack: Number(godAtt) };
}
lookSources.push((player) => {
  const { gods, team } = stateOf(player);
  const goddesses = [...gods].map(([id, god]) => [id, attackerOf(player, god)]);
  return { team: team.filter(Boolean), goddesses: Object.fromEntries(goddesses) };
});

export const entered: ServerModule['entered'] = (player) => {
  player.send(1461, { lightId: stateOf(player).lightId });
  tellGoddesses(player);
};

choiceWatchers.push((player) => {
  if (player.profile === 'new') return;
  const { team } = Object.assign(stateOf(player), firstState(player));
  entered(player);
  // The message with all goddesses doesn't update their figures on the map; this one does.
  player.send(1470, { configIds: team });
  sendAttributes(player);
});

export const answers: ServerModule['answers'] = {
  c_1406(player, id) {
    const { gods } = stateOf(player);
    const row = goddess.find((one) => one.id === id);
    const isContract = id === roleOf(player).goddessId;
    if (!row || gods.has(id) || !(isContract || row.cost.some((cost) => spend(player, [cost])))) return;
    addGoddess(player, id);
  },

  c_1407(player, id, oneKey, levels) {
    const god = stateOf(player).gods.get(id);
    if (!god) return;
    const highest = starOf(id, god.star)?.levelUp ?? goddess.find((one) => one.id === id)!.levelHighest;
    const { level } = god;
    const last = oneKey ? highest : Math.min(highest, level + levels);
    while (god.level < last && spend(player, goddessLevel[god.level]!.cost)) god.level++;
    if (god.level === level) return;
    tellGoddess(player, god);
    countTask(player, Module.goddess, god.level - level);
  },

  c_1408(player, id, cost1, num1, cost2, num2) {
    const god = stateOf(player).gods.get(id);
    const next = god && starOf(id, god.star + 1);
    if (!next) return;
    const { quality } = goddess.find((one) => one.id === id)!;
    const { key: tag = 0, value: count = 0 } = next.cost2?.[0] ?? {};
    const own = slotPrice(cost1, num1, next.number, (row) => row.id === next.cost[0]!.key, quality);
    const other = slotPrice(cost2, num2, count, (row) => row.type === TAGGED && row.tag === tag, tag);
    if (!own || !other || !spend(player, [...own, ...other])) return;
    god.star++;
    tellGoddess(player, god);
  },

  c_1447(player) {
    const state = stateOf(player);
    const next = goddessStarLight[state.lightId];
    const stars = [...state.gods.values()].reduce((sum, { star }) => sum + star, 0);
    if (next && stars >= next.star) state.lightId++;
    player.send(1461, { lightId: state.lightId });
    sendAttributes(player);
  },

  c_1469: setTeam,
};
