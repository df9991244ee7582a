import type { FestivalBossRank } from '#protocol/festivalBoss';
import { findPlayer } from '#activity/records/ranks';
import { readRank } from '#common/players/RankItemView';
import { userModel } from '#core/player/UserModel';
import type { BossRankCfg } from './tables.ts';

/** A place in the ranking of the whole activity. */
export interface BossPlace {
  readonly rankLvl: number;
  /** The row of the range of places that includes this one. `min` and `max` are the range's first and last place. */
  readonly cfg: BossRankCfg;
  readonly min: number;
  readonly max: number;
  readonly data: FestivalBossRank | undefined;
}

/** Gives each player the best free place whose damage limit he has reached. Places that nobody reaches stay empty. */
export function assignPlaces(
  bands: readonly BossRankCfg[],
  ranks: readonly FestivalBossRank[] | null,
): BossPlace[] {
  const left = (ranks ?? []).map((entry) => ({ entry, value: entry.rankValue }));
  return bands.flatMap((cfg) => {
    const [min, max] = readRank(cfg.score);
    return Array.from({ length: max - min + 1 }, (_, i) => {
      const data = findPlayer(left, cfg.limit)?.entry;
      return { rankLvl: min + i, cfg, min, max, data };
    });
  });
}

/** The player's place; 0 for none. */
export const ownPlaceIn = (places: readonly BossPlace[]): number =>
  places.find(({ data }) => data?.playerId === userModel.playerid)?.rankLvl ?? 0;

/** How many places there are. */
export function placeCount(bands: readonly BossRankCfg[]): number {
  const last = [...bands].sort((a, b) => a.id - b.id).at(-1);
  return last ? readRank(last.score)[1] : 0;
}
