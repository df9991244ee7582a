import { Module } from '#core/jumps/modules';
import { WHOLE } from '#core/tables/rates';
import { battlefieldTypes } from '#core/play/playTypes';
import type { PropInfo } from '#protocol/player';
import type { ThunderBoxVo, ThunderEquipVo, ThunderWearVo } from '#protocol/thunder';
import { EXTRACT_TIER, FULL_ENERGY, NO_CHARGE, SET_SKILL, tables, thunderId } from '../content/thunder.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { attributesIn, pairsIn } from '../world/formulas.ts';
import { countTask } from '../world/tasks.ts';
import { grant, keepers, spend, stock } from './bag.ts';
import { refuse } from './chat.ts';
import { attributeSources, playOf, sendAttributes, testSetters } from './player.ts';

const { thunderEquip, thunderEnergize, thunderPart, thunderEffect } = tables;
const rows = new Map(thunderEquip.map((row) => [row.id, row]));
const PARTS = thunderPart.map(({ id }) => id);

type Slot = ThunderWearVo & { readonly pos: number };
interface State {
  slots: Slot[];
  boxes: ThunderBoxVo[];
  lastIndex: number;
  type: number;
}

/**
 * The late-game player's equipment: type, part, quality, star, energy and extraction. The first set is complete, and
 * the second begun.
 */
const LATE = [
  [1, 1, 5, 6, 10, 3],
  [1, 2, 5, 5, 10, 2],
  [1, 3, 4, 5, 8, 0],
  [1, 4, 4, 5, 5, 0],
  [1, 5, 5, 4, 2, 0],
  [1, 6, 3, 5, 10, 0],
  [2, 1, 4, 1, 6, 0],
  [2, 2, 3, 0, 0, 0],
] as const;
/** Type, part and quality of what lies in the bag. */
// oxfmt-ignore
const SPARE = [[1, 1, 3], [1, 2, 3], [1, 3, 4], [1, 6, 6], [2, 3, 3], [2, 3, 5], [2, 4, 4], [2, 5, 4], [2, 6, 3], [3, 1, 6]] as const;

const stateOf = (player: Player): State =>
  player.part('thunder', (isLateGame) => {
    stock(player, '1241:20,1242:20,1243:5');
    const slots = thunderEffect.flatMap(({ id: type }) =>
      PARTS.map((pos): Slot => {
        const worn = isLateGame ? LATE.find(([one, part]) => one === type && part === pos) : undefined;
        if (!worn) return { type, pos, equip: null, energy: 0, extractLv: 0 };
        const [, , quality, star, energy, extractLv] = worn;
        return { type, pos, equip: { id: thunderId(type, pos, quality), star }, energy, extractLv };
      }),
    );
    const spare = player.profile === 'new' ? [] : SPARE;
    const boxes = spare.map(([type, part, quality], i) => ({
      index: i + 1,
      equip: { id: thunderId(type, part, quality), star: 0 },
    }));
    return { slots, boxes, lastIndex: boxes.length, type: isLateGame ? 1 : 0 };
  });

const setOf = (player: Player, type: number): Slot[] =>
  stateOf(player).slots.filter((slot) => slot.type === type);
const wearsOf = (slots: readonly Slot[]) => slots.map((slot) => ({ pos: slot.pos, set: [slot] }));
const boxesWith = (player: Player, id: number): ThunderBoxVo[] =>
  stateOf(player).boxes.filter(({ equip }) => equip?.id === id);

function sendSlots(player: Player, slots: readonly Slot[]): void {
  player.send(9802, { wears: wearsOf(slots) });
  sendAttributes(player);
}
function changeBag(player: Player, added: readonly ThunderEquipVo[], removed: readonly ThunderBoxVo[]): void {
  const state = stateOf(player);
  const boxes = added.map((equip) => ({ index: ++state.lastIndex, equip }));
  state.boxes = [...state.boxes.filter((box) => !removed.includes(box)), ...boxes];
  player.send(9804, { boxes, removed: removed.map(({ index }) => index) });
}

const fightingSlots = (player: Player): Slot[] =>
  setOf(player, stateOf(player).type).filter(({ equip }) => equip);

/**
 * Wears the equipment down by a fight in the battlefield: in the fighting set, the part with the most energy loses a
 * level.
 */
export function wearThunder(player: Player): void {
  const [fullest] = fightingSlots(player).sort((a, b) => b.energy - a.energy);
  if (!fullest?.energy) return;
  fullest.energy--;
  sendSlots(player, [fullest]);
}

/** Takes levels of energy from each part of the set that fights; negative ones are added. */
export function drainThunder(player: Player, levels = 1): void {
  const slots = fightingSlots(player);
  for (const slot of slots) slot.energy = Math.min(FULL_ENERGY, Math.max(0, slot.energy - levels));
  sendSlots(player, slots);
}
testSetters['drainThunder'] = drainThunder;

keepers.push({
  keeps: (id) => rows.has(id),
  count: (player, id) => boxesWith(player, id).length,
  change(player, id, change) {
    const plainest = boxesWith(player, id).sort((a, b) => a.equip!.star - b.equip!.star);
    const added = Array.from({ length: Math.max(0, change) }, () => ({ id, star: 0 }));
    changeBag(player, added, plainest.slice(0, Math.max(0, -change)));
  },
});

/**
 * The attributes of the piece in a slot, depending on its energy: those that always count, or those for the
 * battlefield.
 */
function pieceProps({ equip, energy }: Slot, column: 'prop' | 'propWar') {
  if (!equip) return [];
  const share = thunderEnergize[energy]!.modulus / WHOLE;
  const full = pairsIn(rows.get(equip.id)![column], { THUNDER_STAR: equip.star });
  return full.map(({ key, value }) => ({ key, value: Math.floor(value * share) }));
}
const wholeSets = (player: Player) =>
  thunderEffect.filter(({ id }) => setOf(player, id).every(({ equip }) => equip));

attributeSources.push((player) =>
  attributesIn([
    ...stateOf(player).slots.flatMap((slot) => [
      ...pieceProps(slot, 'prop'),
      ...(slot.equip
        ? pairsIn(thunderPart[slot.pos - 1]!.strengthenProp, { THUNDER_EXTRACT: slot.extractLv })
        : []),
    ]),
    ...wholeSets(player).flatMap(({ prop }) => pairsIn(prop)),
  ]),
);

/** What the set that fights adds to the player's attributes in the battlefield. */
export function battlefieldAttributes(player: Player): Partial<PropInfo> {
  const { type } = stateOf(player);
  const whole = wholeSets(player).find(({ id }) => id === type);
  return attributesIn([
    ...fightingSlots(player).flatMap((slot) => pieceProps(slot, 'propWar')),
    ...pairsIn(whole?.propWar),
  ]);
}

/** The share by which the skill of a set changes damage in the battlefield; 0 unless that set is whole and fights. */
export function setSkillShare(player: Player | undefined, set: number): number {
  if (!player || stateOf(player).type !== set) return 0;
  // A missing part has fewer stars than the first level needs.
  const stars = setOf(player, set).map(({ equip }) => equip?.star ?? -1);
  const level = Math.min(SET_SKILL.top, 1 + Math.floor(Math.min(...stars) / SET_SKILL.stars));
  return (level * SET_SKILL.perLevel) / 100;
}

/** Makes a set the one that fights. */
function choose(player: Player, type: number): void {
  stateOf(player).type = type;
  player.send(9812, { type });
}

export const entered: ServerModule['entered'] = (player) => {
  const { boxes, slots, type } = stateOf(player);
  player.send(9801, { boxes, wears: wearsOf(slots), type });
};

/** Answers a request about a slot with a piece in it; `change` says whether it did anything. */
const ofWorn =
  (change: (player: Player, slot: Slot, equip: ThunderEquipVo) => boolean) =>
  (player: Player, part: number, type: number): void => {
    const slot = setOf(player, type)[part - 1];
    if (slot?.equip && change(player, slot, slot.equip)) sendSlots(player, [slot]);
  };

export const answers: ServerModule['answers'] = {
  c_9803(player, _parts, ids, stars) {
    ids.forEach((id, i) => {
      const box = boxesWith(player, id).find(({ equip }) => equip!.star === stars[i]);
      if (!box) return;
      const { type, part } = rows.get(id)!;
      const slot = setOf(player, type)[part - 1]!;
      const old = slot.equip;
      slot.equip = box.equip;
      sendSlots(player, [slot]);
      changeBag(player, old ? [old] : [], [box]);
      // Otherwise the first pieces would be of no use in the battlefield, where they are found, until the player finds
      // the choice.
      if (!stateOf(player).type) choose(player, type);
      countTask(player, Module.thunder);
    });
  },
  c_9806(player, indexes) {
    const boxes = stateOf(player).boxes.filter(({ index }) => indexes.includes(index));
    if (!boxes.length) return;
    changeBag(player, [], boxes);
    const left = boxes.flatMap(({ equip }) =>
      pairsIn(rows.get(equip!.id)!.decompose, { THUNDER_STAR: equip!.star }),
    );
    player.send(9807, { rewards: grant(player, left) });
  },
  c_9808: ofWorn((player, _slot, equip) => {
    const { maxLevel, starCost } = rows.get(equip.id)!;
    if (equip.star >= maxLevel || !spend(player, pairsIn(starCost, { THUNDER_STAR: equip.star })))
      return false;
    equip.star++;
    return true;
  }),
  c_9809: ofWorn((player, slot) => {
    if (slot.energy >= FULL_ENERGY) return false;
    if (!spend(player, thunderEnergize[slot.energy]!.cost)) {
      refuse(player, NO_CHARGE);
      return false;
    }
    slot.energy++;
    countTask(player, Module.thunderEnergy);
    return true;
  }),
  c_9810: ofWorn((player, slot) => {
    const { extractLv: level } = slot;
    const { maxLevel, strengthenCost } = thunderPart[slot.pos - 1]!;
    const waits =
      level % EXTRACT_TIER === 0 && setOf(player, slot.type).some(({ extractLv }) => extractLv < level);
    if (slot.energy < FULL_ENERGY || level >= maxLevel || waits) return false;
    if (!spend(player, pairsIn(strengthenCost, { THUNDER_EXTRACT: level }))) return false;
    slot.extractLv++;
    return true;
  }),
  c_9811(player, type) {
    if (setOf(player, type).length && !battlefieldTypes.includes(playOf(player))) choose(player, type);
  },
};
