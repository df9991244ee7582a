import { config } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A boss that attacks the city. The bosses come in the order of their rows. */
export interface CityBossRow extends Row {
  /** The boss's row of `monster`. */
  readonly monsterId: number;
  /** World bosses that have to be killed on the same day before this boss comes. */
  readonly need: number;
  readonly reward: string;
}

/** A reward for the fight against an enemy in the city. */
export interface CityRewardRow extends Row {
  /** One of `Enemy`. */
  readonly enemy: number;
  /** The places in the damage ranking, or a text that says how else the reward is won. */
  readonly rank: string;
  readonly reward: string;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    cityBoss: CityBossRow;
    cityReward: CityRewardRow;
  }
}

const isPlaces = ({ rank }: CityRewardRow): boolean => /\d/.test(rank);

export const rewardsOf = (enemy: number, byPlace: boolean): CityRewardRow[] =>
  config.cityReward.list.filter((row) => row.enemy === enemy && isPlaces(row) === byPlace);
