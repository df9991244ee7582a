import { RewardState } from '#core/items/rewardState';
import type { InviteCount } from '#protocol/miniGame';
import type { Row } from '#core/tables/Table';

/** A reward for inviting friends. */
export interface InviteRow extends Row {
  readonly reward: string;
  /** How often the reward can be claimed. */
  readonly recTimes: number;
  /** 0 requires `number` friends. Otherwise it is the level that friends have to reach, one friend for each claim. */
  readonly level: number;
  readonly number?: number;
  /** Can have markup. */
  readonly dec: string;
}
/** A day of the login packet. */
export interface CashRow extends Row {
  /** 1 if the money can be taken out at once. */
  readonly canCash?: number;
  /** The most money that this day can bring, in cents. */
  readonly max: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    invite: InviteRow;
    cash: CashRow;
  }
}

const numOf = (counts: readonly InviteCount[], param: number): number =>
  counts.find((count) => count.param === param)?.num ?? 0;

/** The number of friends who have reached the level `param`; with 0, that of all friends. */
export const friendsAt = numOf;

/** The `RewardState` of a row, which can be claimed several times. */
export function inviteState(
  { id, recTimes, level, number = 0 }: InviteRow,
  claims: readonly InviteCount[],
  friends: readonly InviteCount[],
): number {
  const claimed = numOf(claims, id);
  if (claims.some(({ param }) => param === id) && claimed >= recTimes) return RewardState.claimed;
  const isDue = level ? friendsAt(friends, level) > claimed : friendsAt(friends, 0) >= number;
  return isDue ? RewardState.ready : RewardState.unmet;
}
