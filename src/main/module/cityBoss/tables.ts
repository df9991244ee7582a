import { config } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A boss who attacks the city, in the order in which they come. */
export interface CityBossRow extends Row {
  /** Its row of `monster`. */
  readonly monsterId: number;
  /** World bosses that have to be killed on the same day. */
  readonly need: number;
  readonly reward: string;
}

/** What a fight in the city gives. */
export interface CityRewardRow extends Row {
  /** One of `Enemy`. */
  readonly enemy: number;
  /** Places by damage, or words for another way to win it. */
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
