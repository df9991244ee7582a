import { costs } from '#core/items/costs';
import { config, type Pair } from '#core/tables/config';
import { BoatReward, type BoatRewardRow } from './tables.ts';

/** The chests for personal points, in their order. */
export const pointRewards = (): readonly BoatRewardRow[] =>
  config.boatReward.list.filter(({ rewardType }) => rewardType === BoatReward.points);

/** The rewards of a place in a ranking. If several rows fit, the last one counts. */
export function rewardOfPlace(type: number, place: number): readonly Pair[] {
  const row = config.boatReward.list.findLast(({ rewardType, range }) => {
    const [first = 0, last = first] = range.split(',').map(Number);
    return rewardType === type && place >= first && place <= last;
  });
  return costs(type === BoatReward.guild ? row?.guideReward : row?.ownReward);
}
