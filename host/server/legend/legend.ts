/*
 * Forges orange and red equipment for the hero and orange equipment for clones, and resolves
 * pieces back into material. Client messages enter through answers; the forging functions pick a
 * table row, spend its material, change the worn set and then send the new state. The hero's
 * orange pieces go into worn set 0, his red ones into set 1. The red parts seen so far are kept
 * per player, since they decide which first red pieces he may forge.
 */
import { Module } from '#core/jumps/modules';
import type { EquipRow } from '#core/items/EquipModel';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { rowsById } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import { countOf, grant, spend, stock } from '../bag.ts';
import { equipsOf, giveEquip, sendWorn, takeFromBag, wearIfBetter, wornPiece } from '../equip/equip.ts';
import { totalLevelOf } from '../login.ts';
import { sendAttributes } from '../player.ts';
import { clonesOf, sendClone, wearCapOf } from '../role.ts';

const [ORANGE, RED] = [5, 6];
/** Red weapon and body need no piece to be found first. */
const ALWAYS_FORGED = [1, 2];

const rowOf = (id = 0): EquipRow | undefined => rowsById('equip').get(id);

/** The parts of which the player has ever had a red piece. */
function obtainedOf(player: Player): Set<number> {
  const obtained = player.part('redParts', () => {
    stock(player, '1004:120,1005:60');
    return new Set<number>();
  });
  // Each call adds what the bag and the red set hold now and removes nothing, so a part stays
  // obtained after its piece is gone.
  const { bag, worn } = equipsOf(player);
  for (const { equipId } of [...bag.values(), ...worn[1].values()]) {
    const row = rowOf(equipId);
    if (row?.quality === RED) obtained.add(row.pos);
  }
  return obtained;
}
const sendObtained = (player: Player): void => player.send(9521, { parts: [...obtainedOf(player)] });

const tiersOf = (quality: number, pos: number): EquipRow[] =>
  [...rowsById('equip').values()].filter((row) => row.quality === quality && row.pos === pos);

/** Orange: the highest tier that the hero can wear and the player can pay. Red: the first tier. */
function firstPiece(player: Player, quality: number, pos: number): EquipRow | undefined {
  if (quality === RED)
    return ALWAYS_FORGED.includes(pos) || obtainedOf(player).has(pos) ? tiersOf(RED, pos)[0] : undefined;
  // findLast yields the highest tier only if the table lists the tiers of a part in ascending
  // order.
  return tiersOf(quality, pos).findLast(
    ({ lv = 0, worth = [] }) =>
      lv <= totalLevelOf(player) && worth.every(({ key, value }) => countOf(player, key) >= value),
  );
}

function forge(player: Player, quality: number, pos: number): void {
  const type = quality === RED ? 1 : 0;
  const set = equipsOf(player).worn[type];
  const old = rowOf(set.get(pos)?.equipId);
  // Only a worn piece of the same quality is raised, to its nextId. With anything else in the
  // slot, a first piece is forged.
  const raised = old?.quality === quality ? old : undefined;
  const row = raised ? rowOf(raised.nextId) : firstPiece(player, quality, pos);
  const price = row?.worth?.[0];
  if (!row || !price || (row.lv ?? 0) > totalLevelOf(player)) return;
  // Raising costs the difference: from a tier worth 100 to one worth 250 the player pays 150. A
  // first piece costs the full price.
  if (!spend(player, [{ key: price.key, value: price.value - (raised?.worth?.[0]?.value ?? 0) }])) return;
  if (raised) set.set(pos, wornPiece(pos, row.id));
  // Raising replaces the piece in its slot and leaves nothing over. After a first piece, the equip
  // id that wearIfBetter hands back, if not 0, goes to the bag.
  const spare = raised ? 0 : wearIfBetter(set, row);
  sendWorn(player, type);
  if (spare) giveEquip(player, spare);
  if (type) sendObtained(player);
  player.send(9522, { equipId: row.id });
  sendAttributes(player);
  countTask(player, type ? Module.redForge : Module.forge);
}

/** Forges the highest orange piece that a clone can wear. */
function forgeForClone(player: Player, type: number, pos: number): void {
  const clone = clonesOf(player).get(type);
  if (!clone) return;
  const cap = wearCapOf(player, type, clone);
  const row = tiersOf(ORANGE, pos).findLast(({ lv = 0 }) => lv <= cap);
  // The clone's cap alone chooses the tier, so a player who can't pay for it gets nothing, not a
  // cheaper piece.
  if (!row || !spend(player, row.worth)) return;
  const spare = wearIfBetter(clone.worn, row);
  sendClone(player, type);
  if (spare) giveEquip(player, spare);
  player.send(9522, { equipId: row.id });
  countTask(player, Module.forge);
}

/**
 * Grants the first worth entry of each row. A piece raised from 100 to 250 cost 100 + 150 and
 * returns 250.
 */
function resolved(player: Player, rows: readonly EquipRow[]): void {
  grant(
    player,
    rows.flatMap(({ worth = [] }) => worth.slice(0, 1)),
  );
  player.send(9523, { count: rows.length });
}

export const entered: ServerModule['entered'] = sendObtained;
export const hears: ServerModule['hears'] = {
  equipReceived(player, equipId) {
    if (rowOf(equipId)?.quality === RED) sendObtained(player);
  },
};

export const answers: ServerModule['answers'] = {
  c_1127: (player, pos) => forge(player, ORANGE, pos),
  c_1128: (player, pos) => forge(player, RED, pos),
  c_9527: forgeForClone,

  c_1115(player, index) {
    const row = rowOf(equipsOf(player).bag.get(index)?.equipId);
    if (!row || row.quality < ORANGE) return;
    takeFromBag(player, index);
    resolved(player, [row]);
  },

  c_1144(player, ...partsByWearer) {
    const rows: EquipRow[] = [];
    partsByWearer.forEach((parts, type) => {
      // Index 0 stands for the hero, whose red set is left alone; other indexes are clone types.
      const set = type ? clonesOf(player).get(type)?.worn : equipsOf(player).worn[0];
      if (!set || !parts.length) return;
      for (const pos of parts) {
        const row = rowOf(set.get(pos)?.equipId);
        if (row?.quality !== ORANGE) continue;
        rows.push(row);
        // Emptying the slot at once keeps a part that is listed twice from paying twice.
        set.set(pos, wornPiece(pos, 0));
      }
      if (type) sendClone(player, type);
      else sendWorn(player, 0);
    });
    if (!rows.length) return;
    resolved(player, rows);
    sendAttributes(player);
  },
};
