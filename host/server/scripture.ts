/*
 * Keeps the books that a player has learned, each with its level in a numbered slot, and feeds
 * them into the heart power as passive skills. Learning, raising and forgetting a book change the
 * slots and then send them with the attributes. Merging three books into a random one leaves the
 * slots alone and works only on what the player holds.
 */
import { Module } from '#core/jumps/modules';
import type { LearnedScripture } from '#protocol/scripture';
import { FIRST_BOOK, tables } from '../content/scripture.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { countTask } from '../world/tasks.ts';
import { grant, spend, stock } from './bag.ts';
import { peerageOf } from './nobility.ts';
import { powerParts, sendAttributes } from './player.ts';

const { passive, passiveSlot, passiveskill } = tables;
const FEE = tables.common[0]!.value;
/** Each high book among the three adds to the chance of a high one. */
const HIGH_CHANCE = { plain: 0.25, each: 0.25 };

/** The late-game player has a book to raise, one at its top, a high one, and a free slot. */
const slotsOf = (player: Player) =>
  player.part('scripture', (isLateGame) => {
    stock(
      player,
      [6, 3, 4, 2, 3, 0, 1].flatMap((value, i) => (value ? [{ key: FIRST_BOOK + i, value }] : [])),
    );
    const learned = isLateGame
      ? ([
          [0, 2],
          [1, 5],
          [8, 1],
        ] as const)
      : [];
    return new Map<number, LearnedScripture>(
      learned.map(([book, level], i) => [i + 1, { index: i + 1, itemId: FIRST_BOOK + book, level }]),
    );
  });

const bookOf = (itemId: number) => passive.find(({ itemID }) => itemID === itemId);
/**
 * Callers use a level as an index into this list, so the table must hold the rows of a skill in
 * order from level 1.
 */
const levelsOf = (itemId: number) =>
  passiveskill.filter(({ skillId }) => skillId === bookOf(itemId)?.skillId);

powerParts.heartPower.passives.push((player) =>
  [...slotsOf(player).values()].map(({ itemId, level }) => levelsOf(itemId)[level - 1]),
);

function send(player: Player): void {
  player.send(1743, { slots: [...slotsOf(player).values()] });
}
function changed(player: Player): void {
  send(player);
  sendAttributes(player);
}

export const entered: ServerModule['entered'] = send;

export const answers: ServerModule['answers'] = {
  c_1706(player, index, itemId) {
    const slots = slotsOf(player);
    const old = slots.get(index);
    // A slot that the table doesn't know needs an infinite peerage and stays closed.
    const isOpen = peerageOf(player).level >= (passiveSlot[index - 1]?.peerage ?? Infinity);
    const isNew = [...slots.values()].every((slot) => slot.itemId !== itemId);
    // The present level is the index of the next row: an empty slot gives row 0, which is level 1,
    // and level 2 gives the row of level 3.
    const next = levelsOf(itemId)[old?.level ?? 0];
    // An occupied slot accepts only its own book, to raise it. An empty one must be open, and the
    // book must not be in another slot.
    if (!(old ? old.itemId === itemId : isOpen && isNew) || !next || !spend(player, next.cost)) return;
    slots.set(index, { index, itemId, level: next.skillLevel });
    changed(player);
    countTask(player, Module.scripture);
  },
  c_1707(player, index) {
    const slots = slotsOf(player);
    const old = slots.get(index);
    if (!old || !spend(player, FEE)) return;
    slots.delete(index);
    // Everything paid for the levels comes back, but not the fee: a book at level 3 returns the
    // costs of the first three rows.
    for (const { cost } of levelsOf(old.itemId).slice(0, old.level)) grant(player, cost);
    changed(player);
  },
  c_1708(player, itemIds) {
    if (itemIds.length !== 3 || !itemIds.every(bookOf)) return;
    // Equal books are joined into one price with their number, so A, A and B cost two of A and one
    // of B.
    const price = [...new Set(itemIds)].map((key) => ({
      key,
      value: itemIds.filter((id) => id === key).length,
    }));
    if (!spend(player, price)) return;
    const high = itemIds.filter((id) => bookOf(id)!.array === 2).length;
    // Two high books give 0.25 + 2 * 0.25 = 0.75. Three give 1, which is certain, as `Math.random`
    // stays below 1.
    const group = Math.random() < HIGH_CHANCE.plain + HIGH_CHANCE.each * high ? 2 : 1;
    const choices = passive.filter(({ array }) => array === group);
    const { itemID } = choices[Math.floor(Math.random() * choices.length)]!;
    grant(player, [{ key: itemID, value: 1 }]);
    player.send(1744, { itemId: itemID });
  },
};
