/*
 * Handles the jewelry and attires of goddesses: what they add to power and attributes, and the
 * requests to wear, move, choose or buy them. Unworn jewelry is a number per item id, and a keeper
 * for these ids lets the bag's functions change it. Worn pieces are in a goddess's `equipInfo`,
 * while `skins` lists the attires she owns and `skin` is the one she shows. Requests that change a
 * record end by sending the goddess, which also computes her figures again.
 */
import { Module } from '#core/jumps/modules';
import { WHOLE } from '#core/tables/rates';
import type { GoddessInfo } from '#protocol/goddess';
import { attireId, attireItem, jewelryId } from '../../content/goddessGear.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { pairsIn } from '../../world/formulas.ts';
import { rowsById, rowsOf } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import { give, keepers, spend, stock } from '../bag.ts';
import {
  dressers,
  goddessesOf,
  heroPropSources,
  ownPropSources,
  powerSources,
  tellGoddess,
} from '../goddess.ts';

// Jewelry and attires. Cast equipment has a file of its own.

const jewelry = rowsById('goddessJewelry');
const sets = rowsOf('goddessJewelrySet');
const levels = rowsById('goddessLevel');
const attires = rowsById('goddessAttire');

const piece = (set: number, pos: number, quality: number) => ({ pos, id: jewelryId(set, pos, quality) });

// Each goddess starts with her basic attire, owned and worn; jewelry is added just for the first
// two places of the team.
dressers.push((god, place) => {
  god.skin = attireId(god.configId, 0);
  god.skins = [god.skin];
  if (place === 0) god.equipInfo = [piece(1, 1, 4), piece(1, 2, 5)];
  if (place === 1) god.equipInfo = [piece(2, 1, 5), piece(2, 2, 3), piece(2, 4, 4)];
});
// A piece of quality 5 gives 60 * 25 = 1500. An attire gives 2000 if it has attributes for the
// hero, even while she shows another one.
powerSources.push(({ equipInfo, skins }) => {
  const ofJewelry = (equipInfo ?? []).reduce((sum, { id }) => sum + 60 * jewelry.get(id)!.quality ** 2, 0);
  return ofJewelry + 2000 * skins.filter((id) => attires.get(id)?.prop).length;
});
/**
 * All owned attires count, not just the one she shows, so buying one strengthens her at once.
 */
const gearOf = ({ equipInfo, skins }: GoddessInfo) => [
  ...(equipInfo ?? []).map(({ id }) => jewelry.get(id)),
  ...skins.map((id) => attires.get(id)),
];
heroPropSources.push((god) => gearOf(god).flatMap((row) => pairsIn(row?.prop)));
// `prop` goes to the hero, whereas `goddessProp` goes into the goddess's own attack and power.
ownPropSources.push((god) => gearOf(god).flatMap((row) => pairsIn(row?.goddessProp)));

/** Jewelry and its sets also raise the attributes that the goddess's level gives. */
heroPropSources.push(({ level, equipInfo }) => {
  const worn = (equipInfo ?? []).map(({ id }) => jewelry.get(id)!);
  // The number must match exactly: if a set has rows for two and for four pieces, four pieces give
  // the second row alone.
  const whole = sets.filter(
    ({ type, number }) => worn.filter((piece) => piece.set === type).length === number,
  );
  const boosts = [...worn, ...whole].flatMap(({ goddessLevelUp }) => pairsIn(goddessLevelUp));
  return pairsIn(levels.get(level)?.prop).map(({ key, value }) => {
    // Boosts of the same attribute are added up before they apply. Two pieces with 5 % each and a
    // set with 6 % make 16 %, so 900 from the level gives 144 more.
    const boost = boosts.reduce((sum, one) => sum + (one.key === key ? one.value : 0), 0);
    // This is the extra part alone; the level's own attributes are counted with the goddess's
    // other rows.
    return { key, value: Math.floor((value * boost) / WHOLE) };
  });
});

/** The number of each kind of jewelry in the bag. */
const spareOf = (player: Player): Map<number, number> =>
  player.part('goddessJewelry', (isLateGame) => {
    stock(
      player,
      [1, ...(isLateGame ? [7, 10] : [])].map((id) => ({ key: attireItem(id, 1), value: 1 })),
    );
    const few = [piece(1, 1, 3), piece(1, 3, 4), piece(1, 4, 4), piece(2, 1, 5)];
    const more = [piece(1, 1, 6), piece(2, 2, 6), piece(2, 3, 5), piece(2, 4, 6)];
    const pieces = player.profile === 'new' ? [] : [...few, ...(isLateGame ? more : [])];
    // The first piece comes twice, the others once.
    return new Map(pieces.map(({ id }, i) => [id, i ? 1 : 2]));
  });
const tellSpare = (player: Player): void =>
  player.send(1413, { items: [...spareOf(player)].map(([itemId, itemNum]) => ({ itemId, itemNum })) });

keepers.push({
  keeps: (id) => jewelry.has(id),
  count: (player, id) => spareOf(player).get(id) ?? 0,
  change(player, id, change) {
    const spare = spareOf(player);
    const count = (spare.get(id) ?? 0) + change;
    if (count > 0) spare.set(id, count);
    else spare.delete(id);
    tellSpare(player);
  },
});

/** Takes off the piece in a slot, and gives its id; 0 for an empty slot. */
function takeOff(god: GoddessInfo, pos: number): number {
  const worn = god.equipInfo?.find((one) => one.pos === pos);
  // This leaves an array even if the goddess had null, so `putOn` can push to it.
  god.equipInfo = (god.equipInfo ?? []).filter((one) => one !== worn);
  return worn?.id ?? 0;
}
/** Puts a piece on a goddess. The piece that she wore goes back to the bag. */
function putOn(player: Player, god: GoddessInfo, pos: number, id: number): void {
  const before = takeOff(god, pos);
  // The old piece returns through the bag, whose keeper above raises its number and sends the
  // list.
  if (before) give(player, before, 1);
  god.equipInfo!.push({ pos, id });
}
function tell(player: Player, god: GoddessInfo): void {
  player.send(1412, { goddessId: god.configId, equipInfo: god.equipInfo });
  tellGoddess(player, god);
}

export const entered: ServerModule['entered'] = tellSpare;

export const answers: ServerModule['answers'] = {
  c_1411(player, godId, slots, ids) {
    const god = goddessesOf(player).get(godId);
    // `slots` and `ids` belong together by index. The length is checked because `every` accepts an
    // empty list.
    const fit = ids.length > 0 && ids.every((id, i) => jewelry.has(id) && jewelry.get(id)!.pos === slots[i]);
    if (
      !god ||
      !fit ||
      !spend(
        player,
        ids.map((key) => ({ key, value: 1 })),
      )
    )
      return;
    // All new pieces are paid for before old ones return, so a piece that is still worn can't
    // serve as payment.
    ids.forEach((id, i) => putOn(player, god, slots[i]!, id));
    tell(player, god);
    countTask(player, Module.jewelry);
  },

  c_1414(player, godId, pos, fromId) {
    const [god, from] = [godId, fromId].map((id) => goddessesOf(player).get(id));
    // The piece is taken off only if both goddesses exist; an empty slot gives 0 and ends the
    // request.
    const id = god && from && takeOff(from, pos);
    if (!id) return;
    // The slot stays the same, so it needs no check. The piece skips the bag, but the one it
    // replaces goes there.
    putOn(player, god, pos, id);
    for (const one of [from, god]) tell(player, one);
  },

  c_1459(player, id) {
    const god = goddessesOf(player).get(attires.get(id)?.goddessId ?? 0);
    if (!god?.skins.includes(id)) return;
    god.skin = id;
    tellGoddess(player, god);
  },

  c_1460(player, id) {
    const row = attires.get(id);
    const god = row && goddessesOf(player).get(row.goddessId);
    // Paying comes last, so nothing is spent on an attire she already has or for a goddess the
    // player lacks.
    if (!god || god.skins.includes(id) || !spend(player, row.cost)) return;
    // Buying doesn't change `skin`: she shows the new attire after a separate request.
    god.skins.push(id);
    tellGoddess(player, god);
    countTask(player, Module.goddessAttire);
  },
};
