import { Module } from '#core/jumps/modules';
import type { NodeCfg } from '#activity/records/rows';

export const FESTIVAL_BOSS = 'FestivalBoss';
/** The modules with the halls of the festivals' bosses. */
export const BossHall = {
  festival: Module.festivalBoss,
  spring: Module.springFestivalBoss,
  christmas: Module.christmasBoss,
} as const;
/** Types of reward rows: for damage of the player or of all players, for the top player of a boss, and drops. */
export const RewardFor = { own: 1, server: 2, top: 3, drop: 4 } as const;

/** The rules for fights against the boss. Each activity has one such row. */
export interface BossCfg extends NodeCfg {
  /** The ticket for a fight. */
  readonly itemId: number;
  /** The number of challenges without the privilege card. */
  readonly maxNum: number;
  /** The number of challenges with the privilege card. */
  readonly privilegeNum: number;
  /** The order id of the privilege card. */
  readonly rechargeId?: number;
}
export interface BossRewardCfg extends NodeCfg {
  readonly type: number;
  /** The damage that earns the reward. */
  readonly score?: string;
  readonly item: string;
  /** The text of the row. {0} stands for the damage, or for the boss's number. */
  readonly desc?: string;
}
/** A range of places in the ranking, with its reward. */
export interface BossRankCfg extends NodeCfg {
  readonly score: string;
  /** The least damage for a place in this range. */
  readonly limit: number;
  readonly desc: string;
  readonly rankReward: string;
}
export interface BossGoodsCfg extends NodeCfg {
  readonly item: string;
  readonly price: string;
  readonly limitBuy: number;
  /** The price with the privilege card, in percent of the full one. */
  readonly discount: number;
}
export interface BossTables {
  festivalBoss: BossCfg;
  festivalBossReward: BossRewardCfg;
  festivalBossRank: BossRankCfg;
  festivalBossShop: BossGoodsCfg;
}

/** The price with the privilege card. */
export const discounted = (price: number, { discount }: BossGoodsCfg): number =>
  Math.floor((price * discount) / 100);
