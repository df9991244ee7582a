/*
 * Keeps each player's card codex: his active cards with their stars, his active fetters and the
 * card items he holds. The requests raise a card, raise a fetter or turn chips into a card item.
 * Every raise ends in `grown`, which sends the codex, then the attributes, and counts the task.
 * Card items and chips stay in this state instead of the bag: the entry in `keepers` lets `spend`
 * and `award` reach them.
 */
import { Module } from '#core/jumps/modules';
import { costs, firstCost } from '#core/items/costs';
import { cardIdsOf, CHIP_OFFSET } from '#module/codex/tables';
import { cardItem } from '../content/codex.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { amountOf, attributesIn, pairsIn } from '../world/formulas.ts';
import { constant, rowsById, rowsOf } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import { award, keepers, spend } from './bag.ts';
import { attributeSources, sendAttributes } from './player.ts';

const cards = new Map(rowsOf('card').map((row) => [row.cardId, row]));
const fetters = rowsById('cardFetter');
const items = rowsById('cardChip');
const CHIPS = costs(constant(3701));
const ACTIVATE = 1;

const FIRST_ITEMS = `${cardItem(101)}:2,${cardItem(102)}:1,${cardItem(103)}:1,${cardItem(113) + CHIP_OFFSET}:12`;
const LATE_ITEMS = `${cardItem(106)}:1,${cardItem(108)}:4,${cardItem(113)}:1,${cardItem(124) + CHIP_OFFSET}:14`;
const LATE_STARS = [
  [101, 10],
  [102, 7],
  [103, 2],
  [104, 0],
  [107, 3],
  [108, 1],
  [113, 1],
  [119, 0],
] as const;

const stateOf = (player: Player) =>
  player.part('codex', (isLateGame) => {
    const held =
      player.profile === 'new' ? [] : costs(isLateGame ? `${FIRST_ITEMS},${LATE_ITEMS}` : FIRST_ITEMS);
    return {
      /** The active cards with their stars. */
      stars: new Map<number, number>(isLateGame ? LATE_STARS : []),
      /** For each active fetter, the row of its level. */
      fetterIds: new Set(isLateGame ? [111] : []),
      held: new Map(held.map(({ key, value }) => [key, value])),
    };
  });

function tellCodex(player: Player): void {
  const { stars, fetterIds } = stateOf(player);
  player.send(7200, { actIds: [...stars].map(([id, star]) => ({ id, star })), fetterIds: [...fetterIds] });
}
const tellHeld = (player: Player): void =>
  player.send(7205, {
    items: [...stateOf(player).held].map(([itemId, count]) => ({ itemId, count, lastUseTime: 0 })),
  });

function grown(player: Player): void {
  tellCodex(player);
  sendAttributes(player);
  countTask(player, Module.codex);
}

keepers.push({
  keeps: (id) => items.has(id),
  count: (player, id) => stateOf(player).held.get(id) ?? 0,
  change(player, id, change) {
    const { held } = stateOf(player);
    // A count that falls to zero stays in the map, so the client is told 0 for that item.
    held.set(id, (held.get(id) ?? 0) + change);
    tellHeld(player);
  },
});

attributeSources.push((player) => {
  const { stars, fetterIds } = stateOf(player);
  // The parts of `rate` belong to the pairs of `prop` by position, so a card's row needs one rate
  // for each pair. Each rate is worked out with the card's star as CARD_LV.
  const ofCards = [...stars].flatMap(([id, star]) => {
    const { prop, rate = '' } = cards.get(id)!;
    const rates = rate.split(',').map((one) => amountOf(one, { CARD_LV: star }));
    return pairsIn(prop).map(({ key, value }, i) => ({ key, value: value * rates[i]! }));
  });
  return attributesIn([...ofCards, ...[...fetterIds].flatMap((id) => pairsIn(fetters.get(id)!.prop))]);
});

export const entered: ServerModule['entered'] = (player) => {
  tellHeld(player);
  tellCodex(player);
};

export const answers: ServerModule['answers'] = {
  c_7202(player, kind, cardId) {
    const row = cards.get(cardId);
    const { stars } = stateOf(player);
    // A second tap on "activate" must not raise the card.
    if ((kind === ACTIVATE) === stars.has(cardId)) return;
    // A card that is not active counts as -1, so activation gives star 0 and a later raise adds
    // one.
    const star = (stars.get(cardId) ?? -1) + 1;
    // The price depends on the star to be reached, not on the present one. It is taken last, so an
    // unknown card or one at its highest star costs nothing.
    if (!row || star > row.star || !spend(player, pairsIn(row.cost, { CARD_LV: star }))) return;
    stars.set(cardId, star);
    grown(player);
  },

  c_7203(player, id) {
    const row = fetters.get(id);
    const { stars, fetterIds } = stateOf(player);
    // A missing card counts as -1 and so fails even a fetter that asks for star 0.
    if (!row || cardIdsOf(row).some((cardId) => (stars.get(cardId) ?? -1) < row.star)) return;
    const had = [...fetterIds]
      .map((one) => fetters.get(one)!)
      .find(({ group, fetterId }) => group === row.group && fetterId === row.fetterId);
    // Levels can't be skipped: without an active row of this fetter only level 1 passes, and with
    // level 2 active only level 3.
    if (row.fetterLv !== (had?.fetterLv ?? 0) + 1) return;
    // The new level replaces the old one; if both stayed, the attributes of both would be added
    // up.
    fetterIds.delete(had?.id ?? 0);
    fetterIds.add(id);
    grown(player);
  },

  c_7204(player, itemId, count) {
    const row = [...cards.values()].find(({ cost }) => firstCost(cost)?.key === itemId);
    // The number of chips depends on the card's quality. An item that is no card's first cost
    // finds no row, so `need` is undefined and nothing happens.
    const need = CHIPS.find(({ key }) => key === row?.quality)?.value;
    if (need && spend(player, [{ key: itemId + CHIP_OFFSET, value: need }], count))
      award(player, itemId, count);
  },
};
