/*
 * Hatches pets from eggs: an egg is paid into an open slot, waits for its time, and is then
 * exchanged for a drawn pet and experience for the hatch master. Slots are changed in place, since
 * `findSlot` returns the stored objects, and are sent after each change.
 */
import type { Pair } from '#core/tables/config';
import type { PetHatchMasterInfo, PetHatchSlotInfo } from '#protocol/pet';
import type { PetAwakenRow } from '#module/pet/tables';
import { NO_PET, rows } from '../../content/pet.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { pick } from '../../world/chance.ts';
import { clock, MINUTE, SECOND } from '../../world/clock.ts';
import { grant, spend, stock } from '../bag.ts';
import { isUseless } from '../shop.ts';

const eggs = new Map(rows.petAwaken.map((row) => [row.id, row]));
const TAKEN = 1;

interface State {
  /** The open slots. */
  slots: PetHatchSlotInfo[];
  master: PetHatchMasterInfo;
}

/**
 * Also makes an empty slot: without a known egg both times are 0, and an item id of 0 marks the
 * slot as free.
 */
function slotWith(slotId: number, itemId = 0, start = clock.now): PetHatchSlotInfo {
  const egg = eggs.get(itemId);
  return {
    slotId,
    itemId,
    hatchStartTime: egg ? start : 0,
    hatchEndTime: egg ? start + egg.time * SECOND : 0,
  };
}

const stateOf = (player: Player): State =>
  player.part('petHatch', (isLateGame) => {
    stock(player, '17001:3,1013:2');
    const free = rows.petSlot.filter(({ cost }) => !cost.length).map(({ id }) => slotWith(id));
    // The first egg was laid ten minutes ago, the second starts now, and the last two slots are
    // empty.
    const used = [slotWith(1, 1013, clock.now - 10 * MINUTE), slotWith(2, 17_002), slotWith(3), slotWith(4)];
    return {
      slots: isLateGame ? used : free,
      master: { level: isLateGame ? 3 : 1, exp: isLateGame ? 90 : 0, takeState: 0 },
    };
  });

const findSlot = (player: Player, id: number) => stateOf(player).slots.find(({ slotId }) => slotId === id);
const sendSlots = (player: Player): void => player.send(10356, { slots: stateOf(player).slots });

/** Sends the hatch master. He only rises to the next level once the player has claimed the reward of this one. */
function sendMaster(player: Player): void {
  const { master } = stateOf(player);
  const needed = rows.petMaster[master.level - 1]!.exp;
  // Experience above the need carries over: 130 with a need of 100 leaves 30. Since the claim is
  // reset, one call rises by one level at most. At the last level he stays and keeps collecting.
  if (master.takeState === TAKEN && master.exp >= needed && master.level < rows.petMaster.length)
    Object.assign(master, { level: master.level + 1, exp: master.exp - needed, takeState: 0 });
  player.send(10376, { master });
}

/** Draws one of the egg's pets that the player has a use for. */
function hatch(player: Player, { pets = [] }: PetAwakenRow): Pair {
  // Useless pets are removed before drawing, so their weight is shared among the rest. With
  // weights 50, 30 and 20 and the first one useless, the others have 30 and 20 out of 50.
  const useful = pets.filter(({ key }) => !isUseless(player, key));
  if (!useful.length) return NO_PET;
  const { key } = useful[pick(useful.map(({ value }) => value))]!;
  return { key, value: 1 };
}

export const entered: ServerModule['entered'] = (player) => {
  sendSlots(player);
  sendMaster(player);
};

export const answers: ServerModule['answers'] = {
  c_10358(player, slotId, itemId) {
    const slot = findSlot(player, slotId);
    if (!slot || slot.itemId || !eggs.has(itemId) || !spend(player, itemId)) return;
    Object.assign(slot, slotWith(slotId, itemId));
    sendSlots(player);
  },
  c_10359(player, slotId) {
    const slot = findSlot(player, slotId);
    const egg = slot && eggs.get(slot.itemId);
    if (!egg || clock.now < slot.hatchEndTime) return;
    // The slot is emptied before the reward is granted, so one egg can't be collected twice.
    Object.assign(slot, slotWith(slotId));
    stateOf(player).master.exp += egg.exp;
    player.send(10361, { rewards: grant(player, [hatch(player, egg)]) });
    sendSlots(player);
    sendMaster(player);
  },
  c_10360(player, slotId) {
    const row = rows.petSlot.find(({ id }) => id === slotId);
    // Paying comes last, so a slot that is unknown or already open costs nothing.
    if (!row || findSlot(player, slotId) || !spend(player, row.cost)) return;
    stateOf(player).slots.push(slotWith(slotId));
    sendSlots(player);
  },
  c_10386(player) {
    const { master } = stateOf(player);
    if (master.takeState === TAKEN) return;
    // This reward needs no experience. `sendMaster` may raise the level right away if enough has
    // been collected.
    master.takeState = TAKEN;
    player.send(10361, { rewards: grant(player, rows.petMaster[master.level - 1]!.reward) });
    sendMaster(player);
  },
};
