/*
 * Turns recyclable items into experience, which raises a level that gives attributes. The reply to
 * a request has the level and the experience left towards the next one. The attributes are scaled
 * by a factor from the awakening skills, so they can grow without a new level.
 */
import { firstCost } from '#core/items/costs';
import { RECYCLE_ADDITION } from '#module/awaken/tables';
import { AwakenItem, tables } from '../../content/awaken.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { attributesIn, pairsIn } from '../../world/formulas.ts';
import { additionOf } from './awaken.ts';
import { spend, stock } from '../bag.ts';
import { attributeSources, sendAttributes } from '../player.ts';

const levels = tables.recycleLevel;
const expByItem = new Map<number, number>(
  tables.recycleItem.map(({ id, recycle }) => [id, firstCost(recycle)!.value]),
);

const stateOf = (player: Player) =>
  player.part('recycle', (isLateGame) => {
    stock(player, `${AwakenItem.page}:24,${AwakenItem.book}:8,${AwakenItem.tome}:3`);
    return isLateGame ? { level: 6, exp: 240 } : { level: 0, exp: 0 };
  });

attributeSources.push((player) => {
  const factor = additionOf(player, RECYCLE_ADDITION);
  // The row of level n is at index n - 1, so level 0 finds none. By the same rule,
  // `levels[state.level]` is the row of the next level.
  const pairs = pairsIn(levels[stateOf(player).level - 1]?.prop);
  return attributesIn(pairs.map(({ key, value }) => ({ key, value: value * factor })));
});

export const entered: ServerModule['entered'] = (player) =>
  player.send(1713, { ...stateOf(player), recycled: 0 });

export const answers: ServerModule['answers'] = {
  c_1712(player, itemIds, counts) {
    const state = stateOf(player);
    // An item named twice counts once, with its first count: ids 7, 7 with counts 2, 5 give two of
    // item 7.
    const given = [...new Set(itemIds)]
      .map((key) => ({ key, value: counts[itemIds.indexOf(key)] ?? 0 }))
      .filter(({ key, value }) => expByItem.has(key) && value > 0);
    if (state.level < levels.length && spend(player, given)) {
      for (const { key, value } of given) state.exp += value * expByItem.get(key)!;
      // One request can raise several levels: 260 experience against costs of 100 and 150 gives
      // two levels and leaves 10. After the last row, Infinity ends the loop.
      while (state.exp >= (levels[state.level]?.recycle ?? Infinity))
        state.exp -= levels[state.level++]!.recycle;
    }
    player.send(1713, { ...state, recycled: 1 });
    sendAttributes(player);
  },
};
