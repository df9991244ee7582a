import { Module } from '#core/jumps/modules';
import type { NodeCfg } from '#activity/records/rows';

export const FESTIVAL_BOSS = 'FestivalBoss';
/** The modules of its halls. */
export const BossHall = {
  festival: Module.festivalBoss,
  spring: Module.springFestivalBoss,
  christmas: Module.christmasBoss,
} as const;
/** Types of reward rows: for damage of the player or of all players, for the top player of a boss, and drops. */
export const RewardFor = { own: 1, server: 2, top: 3, drop: 4 } as const;
/** Marks payments for the privilege card. */
export const CARD_PAYMENT = 13;

/** The only row of its table: how the boss is fought. */
export interface BossCfg extends NodeCfg {
  /** The ticket for a fight. */
  readonly itemId: number;
  /** Challenges without and with the card. */
  readonly maxNum: number;
  readonly privilegeNum: number;
  /** The card's order id. */
  readonly rechargeId?: number;
}
export interface BossRewardCfg extends NodeCfg {
  readonly type: number;
  /** The damage that is needed. */
  readonly score?: string;
  readonly item: string;
  /** With {0} for the damage, or the boss's number. */
  readonly desc?: string;
}
/** A range of places. */
export interface BossRankCfg extends NodeCfg {
  readonly score: string;
  /** The least damage for one of them. */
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
