import { costs } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { PortBossRewardRow } from '#module/boss/tables';
import { luckyDropsOf } from '../../content/crossBoss.ts';

/** The drops of a defeated boss, for its owner or for a helper. */
export const dropsOf = ({ id, ownerReward, reward }: PortBossRewardRow, isOwner: boolean): Pair[] => [
  ...costs<Pair>(isOwner ? ownerReward : ''),
  ...costs<Pair>(reward),
  ...luckyDropsOf(id).flatMap(([key, chance]) => (Math.random() < chance ? { key, value: 1 } : [])),
];
