import type { Row } from '#core/tables/Table';

export const BossReward = { rank: 1, finalBlow: 2 } as const;

export interface BossRewardRow extends Row {
  /** One of `BossReward`. */
  readonly type: number;
  /** The first and the last place that get the reward. */
  readonly rank: readonly [first: number, last: number];
  readonly reward: string;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    marriageBossReward: BossRewardRow;
  }
}

/** The first parameter of `c_9170`: a share on the channel, or an invitation of one friend. */
export const Invitation = { share: 3, friend: 4 } as const;

/** Rows of `common`. */
export const BossConst = {
  /** Seconds of double damage after inviting a friend. */
  inviteBonus: 6138,
  fullHp: 6139,
  /** The price of a strike. */
  strike: 6144,
  skeleton: 6145,
  monster: 6146,
  /** Seconds for which the button can be held. */
  hold: 6147,
  /** The buff of double damage. */
  double: 6148,
  /** The prices of the first, second, … purchase of a strike. */
  prices: 6149,
  purchases: 6158,
  /** The lowest and highest power in each zone of the gauge. */
  powers: 6164,
  rankRewards: 6165,
  killRewards: 6166,
} as const;
