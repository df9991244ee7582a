import { RewardState } from '../items/rewardState.ts';
import type { Pair } from '../tables/config.ts';
import type { Row } from '../tables/Table.ts';

/** A reward for recharging `needNumber`, in whole units of money. */
export interface TierRow extends Row {
  readonly needNumber: number;
  readonly reward: readonly Pair[];
}
declare module '../tables/config.ts' {
  interface ConfigRows {
    rechargeDay: TierRow;
  }
}

/** The id of the channel with rewards of its own. */
export const PID_WITH_OWN_REWARDS = 8;
/** The reward for players of a channel. `reward1` is for the channel that has rewards of its own. */
export const rewardOn = (
  pid: unknown,
  { reward, reward1 }: { reward: readonly Pair[]; reward1?: readonly Pair[] },
): readonly Pair[] => (pid === PID_WITH_OWN_REWARDS && reward1?.length ? reward1 : reward);

/** What the server tells of an offer with tiers. */
export interface Tally {
  readonly cents: number;
  readonly claimed: readonly number[];
}

/** A daily tier with this amount is reached by any recharge. */
export const ANY_RECHARGE = 6;

export function statusOf(tier: TierRow | undefined, tally: Tally | undefined): number {
  if (!tier || !tally) return RewardState.unmet;
  if (tally.claimed.includes(tier.id)) return RewardState.claimed;
  return tally.cents >= Math.round(tier.needNumber * 100) ? RewardState.ready : RewardState.unmet;
}

export const dayStatusOf = (tier: TierRow | undefined, tally: Tally): number =>
  statusOf(tier?.needNumber === ANY_RECHARGE ? { ...tier, needNumber: 0.01 } : tier, tally);
