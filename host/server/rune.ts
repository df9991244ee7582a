/*
 * Keeps the runes that a player wears in numbered slots, his spare ones in a bag, and the level of
 * the rune core. Each spare rune is an object of its own, so handlers pick runes by id and level
 * and then remove exactly those objects. The keeper registered here lets general costs and grants
 * deal in runes as well. Changes go through `setBag` and `setSlot`, which store the new state and
 * tell the client. Worn runes, resonances and the core are turned into attributes and passive
 * skills by the sources registered here.
 */
import { Module } from '#core/jumps/modules';
import { costs } from '#core/items/costs';
import { WHOLE } from '#core/tables/rates';
import type { BonusData } from '#protocol/item';
import type { RuneBagInfo, RuneSlotInfo } from '#protocol/rune';
import { SLOTS } from '#module/rune/tables';
import { runeId, tables } from '../content/rune.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { attributesIn, pairsIn } from '../world/formulas.ts';
import { constant, rowsById } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import { grant, keepers, spend, stock } from './bag.ts';
import { equipsOf } from './equip/equip.ts';
import { attributeSources, passiveAt, passiveSources, powerParts, sendAttributes } from './player.ts';
import { towerFloorOf } from './tower.ts';

const { runeUp, runeResonance } = tables;
const rows = rowsById('rune');

/** The floors of the tower that open the slots. If the table names fewer, the last one counts for the others, too. */
function slotFloors(): number[] {
  const floors = constant(203).split(',').map(Number);
  return SLOTS.map((pos) => floors[pos - 1] ?? floors.at(-1)!);
}

interface State {
  slots: Map<number, RuneSlotInfo>;
  bag: RuneBagInfo[];
  /** How many runes of each quality the player has ever got. */
  got: Map<number, number>;
  /**
   * 0 means no core yet. Level n belongs to row n - 1 of `runeUp`, so the level itself is the
   * index of the next row.
   */
  heartLv: number;
}
const made = (type: number, quality: number, runeLv = 1): RuneBagInfo => ({
  runeId: runeId(type, quality),
  runeLv,
});

/** The late-game player lacks one orange rune for a resonance, and has it in his bag. */
const stateOf = (player: Player): State =>
  player.part('rune', (isLateGame) => {
    stock(player, '1017:60,1231:5');
    // Types run from 1 to 10 and qualities from 2 to 4, each in a circle: the twelfth rune, with i
    // = 11, has type 2 and quality 4.
    const spare = Array.from({ length: isLateGame ? 24 : 6 }, (_, i) => made((i % 10) + 1, 2 + (i % 3)));
    const bag =
      player.profile === 'new'
        ? []
        : [...spare, made(1, 5, 8), ...(isLateGame ? [made(6, 5, 3), made(10, 6)] : [])];
    const worn = isLateGame
      ? [made(1, 4, 12), made(2, 5, 10), made(3, 5, 9), made(4, 4, 6), made(5, 3, 34)]
      : [];
    const got = new Map<number, number>();
    for (const rune of [...bag, ...worn]) count(got, rune.runeId, 1);
    // The position is both the key and a field of the slot, and the two must agree, because
    // messages send only the values.
    const slots = new Map(worn.map((rune, i) => [i + 1, { ...rune, pos: i + 1 }]));
    return { slots, bag, got, heartLv: isLateGame ? 2 : 0 };
  });

/**
 * The id must be in the rune table. Callers pass only gains, so losing or splitting a rune never
 * lowers these numbers.
 */
function count(got: State['got'], id: number, more: number): void {
  const { quality } = rows.get(id)!;
  got.set(quality, (got.get(quality) ?? 0) + more);
}
/**
 * At level 0 the index is -1, which gives undefined, so callers must allow for a missing core.
 */
const coreOf = (player: Player) => runeUp[stateOf(player).heartLv - 1];
/**
 * Without a level, runes of every level match. The result holds the bag's own objects, which is
 * why callers can remove them by identity.
 */
const alike = (bag: readonly RuneBagInfo[], id: number, level?: number): RuneBagInfo[] =>
  bag.filter((rune) => rune.runeId === id && (level === undefined || rune.runeLv === level));

function setBag(player: Player, runes: RuneBagInfo[]): void {
  // The list is replaced and not edited, so a bag that a caller read before still shows the old
  // runes.
  stateOf(player).bag = runes;
  player.send(2022, { runes });
}
export const wornRunesOf = (player: Player): readonly RuneSlotInfo[] => [...stateOf(player).slots.values()];
export const spareRunesOf = (player: Player): readonly RuneBagInfo[] => stateOf(player).bag;
/** Takes spare runes, and gives back what their levels have cost. */
export function takeRunes(player: Player, taken: readonly RuneBagInfo[]): BonusData[] {
  // The bag is replaced before the refund, so that runes granted through the keeper would join the
  // new bag and not be overwritten.
  setBag(
    player,
    spareRunesOf(player).filter((rune) => !taken.includes(rune)),
  );
  // Level 1 costs nothing. A rune at level 4 gives back the prices of levels 2, 3 and 4.
  const levelCosts = taken.flatMap(({ runeId: id, runeLv }) =>
    Array.from({ length: runeLv - 1 }, (_, i) => pairsIn(rows.get(id)!.cost, { RUNE_LV: i + 2 })).flat(),
  );
  return grant(player, levelCosts);
}
function sendGot(player: Player): void {
  player.send(2011, { runeGetInfo: [...stateOf(player).got].map(([quality, num]) => ({ quality, num })) });
}
function setSlot(player: Player, slot: RuneSlotInfo): void {
  stateOf(player).slots.set(slot.pos, slot);
  player.send(2025, { slot });
  sendAttributes(player);
}

// Costs take the lowest levels first.
keepers.push({
  keeps: (id) => rows.has(id),
  count: (player, id) => alike(stateOf(player).bag, id).length,
  change(player, id, change) {
    const { bag, got } = stateOf(player);
    if (change < 0) {
      // `alike` returns a new array, so sorting it leaves the bag's order alone. If the bag holds
      // levels 5, 1 and 1 and two are needed, both runes of level 1 go.
      const taken = alike(bag, id)
        .sort((a, b) => a.runeLv - b.runeLv)
        .slice(0, -change);
      return void takeRunes(player, taken);
    }
    // Every new rune needs its own object. With a shared one, removing a single rune would remove
    // them all.
    setBag(player, [...bag, ...Array.from({ length: change }, () => ({ runeId: id, runeLv: 1 }))]);
    count(got, id, change);
    sendGot(player);
  },
});

/** What a worn rune adds to the attributes of its part of the equipment. */
function equipProps(player: Player, { runeId: id, runeLv }: RuneSlotInfo) {
  // Only the first pair counts: its key is the part of the equipment and its value the share in
  // WHOLE. A twentieth of WHOLE turns a piece's attribute of 400 into 20 more.
  const [addition] = pairsIn(rows.get(id)!.equipAddition, { RUNE_LV: runeLv });
  if (!addition) return [];
  return equipsOf(player)
    .worn.flatMap((set) => pairsIn(rowsById('equip').get(set.get(Number(addition.key))?.equipId ?? 0)?.prop))
    .map(({ key, value }) => ({ key, value: (value * addition.value) / WHOLE }));
}

powerParts.runePower.attributes.push((player) => {
  const worn = [...stateOf(player).slots.values()];
  const core = coreOf(player);
  const bonuses = pairsIn(core?.runeUp);
  // The core strengthens only the attributes that it names. With a bonus of a tenth of WHOLE, 300
  // becomes 330, while the others stay as they are.
  const ofRunes = worn
    .flatMap((slot) => pairsIn(rows.get(slot.runeId)!.prop, { RUNE_LV: slot.runeLv }))
    .map(({ key, value }) => ({
      key,
      value: value * (1 + (bonuses.find((bonus) => bonus.key === key)?.value ?? 0) / WHOLE),
    }));
  // Better runes count for lower qualities, too, so several resonances can work at once. With two
  // runes of quality 5 and one of quality 4, three count for quality 4 and two for quality 5.
  const resonances = runeResonance.filter(
    ({ quality, openNum }) =>
      worn.filter((slot) => rows.get(slot.runeId)!.quality >= quality).length >= openNum,
  );
  return attributesIn([...ofRunes, ...resonances.flatMap(({ prop }) => pairsIn(prop))]);
});
// The runes' power on the screens counts neither these attributes nor the core's skills.
attributeSources.push((player) =>
  attributesIn([
    ...wornRunesOf(player).flatMap((slot) => equipProps(player, slot)),
    ...pairsIn(coreOf(player)?.prop),
  ]),
);
passiveSources.push((player) =>
  costs(coreOf(player)?.skillId).map(({ key, value }) => passiveAt(key, value)),
);

export const entered: ServerModule['entered'] = (player) => {
  const { slots, bag, heartLv } = stateOf(player);
  player.send(2010, { heartLv });
  player.send(2021, { slots: [...slots.values()] });
  player.send(2022, { runes: bag });
  sendGot(player);
};

export const answers: ServerModule['answers'] = {
  c_2004(player, id, level, pos) {
    const { slots, bag } = stateOf(player);
    const [rune] = alike(bag, id, level);
    // A position that doesn't exist needs an infinite floor, so it is refused like a closed slot.
    if (!rune || towerFloorOf(player) < (slotFloors()[pos - 1] ?? Infinity)) return;
    const { type } = rows.get(id)!;
    // No two slots may hold the same type. The target slot is left out of the test, so a rune can
    // replace another of its own type.
    if ([...slots.values()].some((slot) => slot.pos !== pos && rows.get(slot.runeId)!.type === type)) return;
    const old = slots.get(pos);
    // The rune worn before returns to the bag with its level but without a position.
    setBag(player, [
      ...bag.filter((other) => other !== rune),
      ...(old ? [{ runeId: old.runeId, runeLv: old.runeLv }] : []),
    ]);
    setSlot(player, { ...rune, pos });
  },
  c_2007(player, pos) {
    const slot = stateOf(player).slots.get(pos);
    if (!slot) return;
    const { maxLevel, cost } = rows.get(slot.runeId)!;
    const runeLv = slot.runeLv + 1;
    if (
      runeLv > maxLevel + (coreOf(player)?.levelUp ?? 0) ||
      !spend(player, pairsIn(cost, { RUNE_LV: runeLv }))
    )
      return;
    setSlot(player, { ...slot, runeLv });
    countTask(player, Module.rune);
  },
  c_2003(player, ids, levels, counts) {
    const { bag } = stateOf(player);
    // The three lists belong together by index. The set keeps a repeated entry from counting
    // twice: two entries for 2 runes of the same id and level take 2, not 4. Missing or negative
    // counts take none.
    const taken = new Set(
      ids.flatMap((id, i) => alike(bag, id, levels[i]).slice(0, Math.max(0, counts[i] ?? 0))),
    );
    if (!taken.size) return;
    setBag(
      player,
      bag.filter((rune) => !taken.has(rune)),
    );
    const left = [...taken].flatMap((rune) =>
      pairsIn(rows.get(rune.runeId)!.split, { RUNE_LV: rune.runeLv }),
    );
    player.send(2035, { rewards: grant(player, left) });
  },
  c_2009(player) {
    const state = stateOf(player);
    // The present level is the index of the next row, so at the top there is none and the request
    // ends.
    const next = runeUp[state.heartLv];
    if (!next || !spend(player, next.cost)) return;
    player.send(2010, { heartLv: ++state.heartLv });
    sendAttributes(player);
  },
};
