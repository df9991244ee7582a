import { Module } from '#core/jumps/modules';
import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A wish: the goddess with a higher chance in the summons. */
export interface LimitWishRow extends Row {
  readonly goddessId: number;
  /** The goddess's card. */
  readonly card: readonly Pair[];
  /** The goddess's shard. */
  readonly piece: readonly Pair[];
  /** One summons: the ticket, then the diamonds that replace it. */
  readonly cost1: readonly Pair[];
  /** Ten summons: the tickets, then the diamonds that replace them. */
  readonly cost10: readonly Pair[];
  /** The number of summons that guarantees the goddess while her wish is the featured one. */
  readonly newMustOut: number;
  /** The number of summons that guarantees the goddess while another wish is featured. */
  readonly oldMustOut: number;
  /** The reward for the first victory over the goddess in the trial. */
  readonly killReward: readonly Pair[];
}

export const PoolType = { card: 1, piece: 2, other: 3 } as const;

/** What a summons can bring. */
export interface LimitPoolRow extends Row {
  /** A `PoolType`: the current wish's card or shard, or `item`. */
  readonly type: number;
  /** 1: the summon page shows it. */
  readonly show?: number;
  readonly item: readonly Pair[];
  readonly num: number;
  /** The chance of the items, in hundredths of a percent. */
  readonly showWeight: number;
}

/** A place where the event's points drop. */
export interface LimitDropRow extends Row {
  /** Unless this is 0, the place is only listed while its module (`typeId`) is open. */
  readonly opentype?: number;
  readonly typeId: number;
  readonly name: string;
  readonly desc: string;
  readonly icon: string;
}

export interface AssistPackRow extends Row {
  readonly item: readonly Pair[];
  /** The period for which the limit `buyNum` holds: 1 for a day, any other value for the whole event. */
  readonly buyType: number;
  readonly buyNum: number;
  /** The order id under which the pack is paid; 0 for a free pack. */
  readonly rechargeId: number;
}

/** A reward for accumulated damage. */
export interface TrialTierRow extends Row {
  readonly hurt: number;
  readonly reward: readonly Pair[];
}

declare module '#core/tables/config' {
  interface ConfigRows {
    LimitSummonActivity: LimitWishRow;
    LimitSummon: LimitPoolRow;
    LimitSummonDrop: LimitDropRow;
    limitSummonPack: AssistPackRow;
    limitSummonHurt: TrialTierRow;
  }
}

/** The limited summon, and what belongs to it: its tabs, in their order. */
export const LIMIT_MODULES = [
  Module.limitedSummon,
  Module.limitedTrial,
  Module.limitedSummonPacks,
  Module.limitedSummonShop,
  Module.limitedSummonDrops,
] as const;

/** Rows of the table `common`. */
export const LimitCommon = {
  /** Prices of the day's challenges, joined by commas. */
  prices: 7009,
  /** How many summons a player can make per day. */
  summons: 7012,
  /** How many of these summons he can pay with diamonds. */
  diamondSummons: 7023,
  /** The event's points. */
  points: 7028,
} as const;

export const TEAM = 3;
/** The type of a team's bonus, by the combat role that all three goddesses share. */
const BONUS_OF_PART: Readonly<Record<number, number>> = { 1: 1, 3: 2, 2: 3 };
const ALL_DIFFERENT = 4;

/** The bonus of a team in the trial, by the combat roles of its goddesses; 0 for none. */
export function bonusTypeOf(parts: readonly number[]): number {
  const kinds = new Set(parts);
  if (parts.length < TEAM) return 0;
  if (kinds.size === TEAM) return ALL_DIFFERENT;
  return kinds.size === 1 ? (BONUS_OF_PART[parts[0]!] ?? 0) : 0;
}
/** The types of a team's bonus. `id` is the constant that names the bonus's passive skill. */
export const BONUSES = [
  { id: 1313, type: 1 },
  { id: 1314, type: 2 },
  { id: 1315, type: 3 },
  { id: 1316, type: 4 },
] as const;
