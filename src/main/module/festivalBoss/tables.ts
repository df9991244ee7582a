import { Module } from '#core/jumps/modules';
import type { NodeCfg } from '#activity/records/rows';

export const FESTIVAL_BOSS = 'FestivalBoss';
/** The modules of its halls. */
export const BossHall = {
  own: Module.festivalBoss,
  spring: Module.springFestivalBoss,
  christmas: Module.christmasBoss,
} as const;
/** What a row of the rewards is for. */
export const RewardFor = { own: 1, server: 2, top: 3, drop: 4 } as const;
/** Stands in a payment for the privilege card. */
export const CARD_PAYMENT = 13;

/** The only row of its table: how the boss is fought. */
export interface BossCfg extends NodeCfg {
  /** The ticket that a fight takes. */
  readonly itemId: number;
  /** Challenges without and with the card. */
  readonly maxNum: number;
  readonly privilegeNum: number;
  /** The order of the card. */
  readonly rechargeId?: number;
}
export interface BossRewardCfg extends NodeCfg {
  readonly type: number;
  /** The damage that it takes. */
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
  /** What the card leaves of the price, in percent. */
  readonly discount: number;
}
export interface BossTables {
  festivalBoss: BossCfg;
  festivalBossReward: BossRewardCfg;
  festivalBossRank: BossRankCfg;
  festivalBossShop: BossGoodsCfg;
}

/** What a good costs who has the card. */
export const discounted = (price: number, { discount }: BossGoodsCfg): number =>
  Math.floor((price * discount) / 100);
