import { costs } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { PortBossRewardRow } from '#module/boss/tables';
import { LUCKY_DROPS } from '../../content/crossBoss.ts';

const LUCK = 0.5;

/** The drops of a defeated boss, for its owner or for a helper. */
export const dropsOf = ({ ownerReward, reward }: PortBossRewardRow, isOwner: boolean): Pair[] => [
  ...costs<Pair>(isOwner ? ownerReward : ''),
  ...costs<Pair>(reward),
  ...costs<Pair>(LUCKY_DROPS).filter(() => Math.random() < LUCK),
];
