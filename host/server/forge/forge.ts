import { WHOLE } from '#core/tables/rates';
import { Module } from '#core/jumps/modules';
import type { ForgeInfo, GemSlotInfo } from '#protocol/forge';
import { costs, type KVData } from '#core/items/costs';
import { gemId, tables } from '../../content/forge.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { attributesIn, pairsIn } from '../../world/formulas.ts';
import { countTask } from '../../world/tasks.ts';
import { keepers, spend, stock } from '../bag.ts';
import { clothLevelOf } from '../constellation.ts';
import { powerParts, sendAttributes } from '../player.ts';

const { equipForge = [], strengthenMaster = [], gemStone = [] } = tables!;
const PARTS = [1, 2, 3, 4, 5, 6, 7, 8];
const [STRENGTHEN, SOUL, GEMS, CLOTH] = [1, 2, 3, 4];
const [STONE, SOUL_STONE] = [1003, 1051];

interface State {
  forges: Map<number, ForgeInfo>;
  masters: Map<number, number>;
  gems: Map<number, number>;
}

const stateOf = (player: Player): State =>
  player.part<State>('forge', (isLateGame) => {
    if (player.profile === 'new') {
      const bare = PARTS.map((pos) => ({ pos, strengthenLevel: 0, soulInjectLevel: 0, gems: [] }));
      return {
        forges: new Map(bare.map((forge) => [forge.pos, forge])),
        masters: new Map(),
        gems: new Map(),
      };
    }
    stock(player, `${STONE}:400,${SOUL_STONE}:120`);
    const forges = PARTS.map((pos): [number, ForgeInfo] => [
      pos,
      {
        pos,
        strengthenLevel: (pos <= 4 ? 6 : 5) + (isLateGame ? 14 : 0),
        soulInjectLevel: (pos <= 2 ? 2 : 1) + (isLateGame ? 4 : 0),
        gems: pos === 1 ? [1, 5].map((type) => ({ type, gemId: gemId(type, 3) })) : [],
      },
    ]);
    const gems = [1, 2, 3, 4, 5].flatMap((type) =>
      [1, 2, type + 1].map((level): [number, number] => [gemId(type, level), 7 - level]),
    );
    return {
      forges: new Map(forges),
      masters: new Map([[STRENGTHEN, isLateGame ? 3 : 1]]),
      gems: new Map(gems),
    };
  });

keepers.push({
  keeps: (id) => gemStone.some((gem) => gem.id === id),
  count: (player, id) => stateOf(player).gems.get(id) ?? 0,
  change(player, id, change) {
    const { gems } = stateOf(player);
    gems.set(id, (gems.get(id) ?? 0) + change);
    player.send(1156, { gems: [{ id, count: gems.get(id)! }] });
  },
});

const gemLevel = (id: number): number => gemStone.find((gem) => gem.id === id)?.level ?? 0;
const sum = (values: number[]): number => values.reduce((all, value) => all + value, 0);

function totals(player: Player) {
  const forges = [...stateOf(player).forges.values()];
  return {
    strengthen: sum(forges.map(({ strengthenLevel }) => strengthenLevel)),
    gem: sum(forges.flatMap(({ gems }) => (gems ?? []).map((slot) => gemLevel(slot.gemId)))),
  };
}
export const soulLevelOf = (player: Player): number =>
  sum([...stateOf(player).forges.values()].map(({ soulInjectLevel }) => soulInjectLevel));

/** The attributes of one part's gems. An amplifier raises those of the others. */
function gemProps(slots: readonly GemSlotInfo[]): KVData<string, number>[] {
  const rows = slots.flatMap((slot) => gemStone.find(({ id }) => id === slot.gemId) ?? []);
  const amplifier = rows.find(({ addProp }) => addProp);
  return rows.flatMap((row) => {
    const rise = row === amplifier ? 0 : (amplifier?.addProp ?? 0);
    return costs<KVData<string, number>>(row.prop).map(({ key, value }) => ({
      key,
      value: value + Math.floor((value * rise) / WHOLE),
    }));
  });
}

/** What a level of a part costs, or what the part gains with it. */
function atLevel(type: number, pos: number, column: 'cost' | 'prop', level: number) {
  const row = equipForge.find((one) => one.type === type && one.equipPart === pos);
  return pairsIn(row?.[column], { FORGE_LEVEL: level, SOUL_LEVEL: level });
}

powerParts.equipPower.attributes.push((player) => {
  const { forges, masters } = stateOf(player);
  return attributesIn([
    ...[...masters].flatMap(([type, level]) => pairsIn(masterRow(type, level)?.prop)),
    ...[...forges.values()].flatMap(({ pos, strengthenLevel, soulInjectLevel, gems }) => [
      ...atLevel(STRENGTHEN, pos, 'prop', strengthenLevel),
      ...atLevel(SOUL, pos, 'prop', soulInjectLevel),
      ...gemProps(gems ?? []),
    ]),
  ]);
});

const masterRow = (type: number, level: number) =>
  strengthenMaster.find((row) => row.type === type && row.score === level);
const nextMaster = (player: Player, type: number) =>
  masterRow(type, (stateOf(player).masters.get(type) ?? 0) + 1);
/** Whether the total that a master counts has reached the master's next level. */
function isReached(player: Player, type: number): boolean {
  const { strengthen, gem } = totals(player);
  const next = nextMaster(player, type);
  const total = { [GEMS]: gem, [CLOTH]: clothLevelOf(player) }[type] ?? strengthen;
  return !!next && total >= next.level;
}

/** Raises a part by one level, if the player can pay for it. */
function raise(player: Player, type: number, forge: ForgeInfo): boolean {
  const column = type === STRENGTHEN ? 'strengthenLevel' : 'soulInjectLevel';
  const isHeldUp = type === STRENGTHEN && isReached(player, type);
  if (isHeldUp || !spend(player, atLevel(type, forge.pos, 'cost', forge[column] + 1))) return false;
  forge[column]++;
  return true;
}

export const entered: ServerModule['entered'] = (player) => {
  const { forges, masters, gems } = stateOf(player);
  player.send(1154, { masters: [...masters].map(([type, level]) => ({ type, level })) });
  player.send(1156, { gems: [...gems].map(([id, count]) => ({ id, count })) });
  player.send(1152, { forges: [...forges.values()] });
};

export const answers: ServerModule['answers'] = {
  c_1151(player, type, pos, oneKey) {
    const { forges } = stateOf(player);
    const level = (forge: ForgeInfo) => (type === STRENGTHEN ? forge.strengthenLevel : forge.soulInjectLevel);
    const risen = new Set<ForgeInfo>();
    // `oneKey` raises as many levels as there are parts, always that of the lowest part.
    const most = oneKey ? PARTS.length : 1;
    let levels = 0;
    let next = forges.get(pos);
    for (; levels < most && next && raise(player, type, next); levels++) {
      risen.add(next);
      next = [...forges.values()].reduce((low, forge) => (level(forge) < level(low) ? forge : low));
    }
    if (!risen.size) return;
    player.send(1152, { forges: [...risen] });
    sendAttributes(player);
    countTask(player, type === STRENGTHEN ? Module.strengthen : Module.soul, levels);
  },

  c_1153(player, type) {
    const next = nextMaster(player, type);
    if (!next || !isReached(player, type) || !spend(player, next.cost)) return;
    stateOf(player).masters.set(type, next.score);
    player.send(1154, { masters: [{ type, level: next.score }] });
    sendAttributes(player);
  },

  c_1155(player, pos, type, id) {
    const { forges, gems } = stateOf(player);
    const forge = forges.get(pos);
    const isGem = gemStone.some((gem) => gem.id === id && gem.type === type);
    if (!forge || (id && (!isGem || !gems.get(id)))) return;
    const old = forge.gems?.find((slot) => slot.type === type)?.gemId ?? 0;
    const others = (forge.gems ?? []).filter((slot) => slot.type !== type);
    forge.gems = id ? [...others, { type, gemId: id }] : others;
    if (id) gems.set(id, gems.get(id)! - 1);
    if (old) gems.set(old, (gems.get(old) ?? 0) + 1);
    const changed = [...new Set([id, old])].filter(Boolean);
    player.send(1156, { gems: changed.map((one) => ({ id: one, count: gems.get(one)! })) });
    player.send(1152, { forges: [forge] });
    sendAttributes(player);
    if (id) countTask(player, Module.gem);
  },
};
