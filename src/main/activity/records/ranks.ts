import { type CostSource, costs } from '#core/items/costs';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { readRank } from '#common/players/RankItemView';
import { ActivityNode } from './ActivityNode.ts';
import type { DataActivity } from './DataActivity.ts';
import type { NodeCfg } from './rows.ts';

/** A row of a ranking: a range of places with their rewards. Without `score`: a reward for reaching a value. */
export interface RankCfg extends NodeCfg {
  /** The number of places. Only the first row has it. */
  readonly rankSize?: number;
  /** The item whose spending counts. */
  readonly itemId?: number;
  readonly itemName?: string;
  /** The reward of the places. Rankings by spending use the second name, rows without places use `reward`. */
  readonly rankReward?: CostSource;
  readonly rankRewardKvs?: CostSource;
  /** The unit of what an open-server ranking compares. */
  readonly typeDesc?: string;
  /** A further condition, as text. */
  readonly smg?: string;
  /** Number of the tier's picture. */
  readonly order?: number;
  /** The row only applies to servers that were merged this often: "2,3". */
  readonly mergeSiphon?: string;
}

export class RankActivityNode extends ActivityNode<RankCfg, RankActivity> {
  get type(): number {
    return this.cfg.type ?? 0;
  }
  get rankReward(): GridVo[] {
    const { rankRewardKvs, rankReward, reward } = this.cfg;
    const cells = gridModel.getGridVoList(costs(rankRewardKvs ?? rankReward ?? reward), false);
    return cells!.filter((cell) => !!cell);
  }
}

/** A ranked player, as the server sends him. */
export interface RankHolder {
  readonly playerId: number;
  readonly playerName: string;
  readonly value: number;
  readonly head: number;
  readonly headFrame: number;
}

/** The entries of a server's list, which may be absent or have gaps. */
export const withoutGaps = <E>(list: readonly (E | null)[] | null | undefined): E[] =>
  (list ?? []).filter((entry): entry is E => !!entry);

/** One place of a ranking. */
export class DataRank {
  /** The index in the ranking, from 0. */
  rank = 0;
  /** The value that a player needs for this place. */
  limit = 0;
  /** 0 while the place is vacant. */
  playerId = 0;
  playerName = '';
  value = 0;
  head = 0;
  headFrame = 0;

  constructor(readonly parent: DataActivity) {}
}

export interface RankActivity extends DataActivity<RankActivityNode> {
  /** The places from the first on. Places that no row describes are undefined. */
  readonly rankList: readonly (DataRank | undefined)[];
  /** What the ranking compares, as text. */
  readonly rankName: string;
  readonly rankType: number | undefined;
}

/** Creates the places that the rows of a ranking describe, all vacant. */
export function placesOf(
  activity: DataActivity<RankActivityNode>,
  size = activity.children[0]?.cfg.rankSize,
): (DataRank | undefined)[] {
  const places: (DataRank | undefined)[] = [];
  for (const { cfg } of activity.children) {
    if (!cfg.score) continue;
    const [first, last] = readRank(cfg.score);
    for (let place = first; place <= last; place++)
      places.push(
        Object.assign(new DataRank(activity), { rank: places.length, limit: Number(cfg.limit) || 0 }),
      );
  }
  return Array.from({ length: size ?? places.length }, (_, i) => places[i]);
}

/** Removes the first entry that reaches `limit` from the list, and returns it. */
export function findPlayer<E extends { readonly value: number }>(entries: E[], limit: number): E | undefined {
  const at = entries.findIndex(({ value }) => value >= limit);
  return at < 0 ? undefined : entries.splice(at, 1)[0];
}

/** Gives each player the best free place whose limit he reaches. Places that nobody reaches stay vacant. */
export function seat(places: readonly (DataRank | undefined)[], entries: readonly RankHolder[]): void {
  const left = [...entries];
  for (const place of places) {
    if (!place) continue;
    const holder = findPlayer(left, place.limit);
    if (!holder || holder.playerId <= 0) {
      place.playerId = 0;
      continue;
    }
    const { playerId, playerName, value, head, headFrame } = holder;
    Object.assign(place, { playerId, playerName, value, head, headFrame });
  }
}
