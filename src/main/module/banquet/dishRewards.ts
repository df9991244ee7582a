import type { DishCount } from '#protocol/banquet';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { sumRewards } from '#core/items/sumRewards';
import { config } from '#core/tables/config';
import { Who } from './WedDinnerModel.ts';

/** The rewards of the dishes for the host or a guest, with one cell for each kind of item. */
export function dishRewards(dishes: readonly DishCount[], who: number): (GridVo | undefined)[] {
  const rewards = dishes.map(({ id, count }) => {
    const row = config.dish.get(id);
    const reward = (who === Who.host ? row?.hostReward : row?.guestReward) ?? [];
    return reward.map((one) => ({ ...one, value: one.value * count }));
  });
  const sums = sumRewards(rewards).sort((a, b) => a.key - b.key);
  return gridModel.getGridVoList(sums, false, false) ?? [];
}
