import { type CostSource, costs } from '#core/items/costs';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { readRank } from '#common/players/RankItemView';
import { ActivityNode } from './ActivityNode.ts';
import type { DataActivity } from './DataActivity.ts';
import type { NodeCfg } from './rows.ts';

/** A row of a ranking: a range of places with their rewards, or without a `score` a value that anybody can reach. */
export interface RankCfg extends NodeCfg {
  /** How many places there are; the first row says it. */
  readonly rankSize?: number;
  /** The item whose spending counts. */
  readonly itemId?: number;
  readonly itemName?: string;
  /** What its places bring; a ranking by spending has it under the second name. A value to reach has a `reward`. */
  readonly rankReward?: CostSource;
  readonly rankRewardKvs?: CostSource;
  /** The unit of an open-server rank's measure, and what else a row asks for. */
  readonly typeDesc?: string;
  readonly smg?: string;
  /** Number of the tier's picture. */
  readonly order?: number;
  /** The counts of merges with which it applies: "2,3". */
  readonly mergeSiphon?: string;
}

export class RankActivityNode extends ActivityNode<RankCfg> {
  get type(): number {
    return this.cfg.type ?? 0;
  }
  get rankReward(): GridVo[] {
    const { rankRewardKvs, rankReward, reward } = this.cfg;
    const cells = gridModel.getGridVoList(costs(rankRewardKvs ?? rankReward ?? reward), false);
    return cells!.filter((cell) => !!cell);
  }
}

/** Who holds a place, as the server tells it. */
export interface RankHolder {
  readonly playerId: number;
  readonly playerName: string;
  readonly value: number;
  readonly head: number;
  readonly headFrame: number;
}

/** What a server's list has; one that is absent is empty, and it may have gaps. */
export const withoutGaps = <E>(list: readonly (E | null)[] | null | undefined): E[] =>
  (list ?? []).filter((entry): entry is E => !!entry);

/** One place of a ranking. */
export class DataRank {
  /** The index in the ranking, from 0. */
  rank = 0;
  /** The least value that holds it. */
  limit = 0;
  /** 0 while it is vacant. */
  playerId = 0;
  playerName = '';
  value = 0;
  head = 0;
  headFrame = 0;

  constructor(readonly parent: DataActivity) {}
}

export interface RankActivity extends DataActivity<RankActivityNode> {
  /** The places from the first on; nothing for those that no row describes. */
  readonly rankList: readonly (DataRank | undefined)[];
  /** The name of what is compared. */
  readonly rankName: string;
  readonly rankType: number | undefined;
}

/** The places that the rows of a ranking describe, all vacant. */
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

/** Takes the first one out who reaches a place's limit. */
export function findPlayer<E extends { readonly value: number }>(entries: E[], limit: number): E | undefined {
  const at = entries.findIndex(({ value }) => value >= limit);
  return at < 0 ? undefined : entries.splice(at, 1)[0];
}

/** Everybody gets the best place whose limit he reaches; the places that he skips stay vacant. */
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
