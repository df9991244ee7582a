import type { DataActivity } from '#activity/records/DataActivity';
import type { ActivityContent } from '#activity/records/rows';
import type { Pair } from '#core/tables/config';

/** What a player has drawn last. The wheel turns when the number is a new one. */
export interface Draw {
  readonly no: number;
  /** The slot at which the pointer stops, from 0; of several draws the last one's. */
  readonly slot: number;
  readonly rewards: readonly Pair[];
  /** A share of the pool that all players fill: its rank from 1, and the diamonds. */
  readonly prize?: { readonly rank: number; readonly diamonds: number };
}
const none: Draw = { no: 0, slot: 0, rewards: [] };

const draws = new WeakMap<DataActivity, Draw>();

export const lastDraw = (activity: DataActivity): Draw => draws.get(activity) ?? none;

/** The `read` of every kind that has a wheel. */
export function readDraw(activity: DataActivity, { draw }: ActivityContent & { readonly draw?: Draw }): void {
  draws.set(activity, draw ?? none);
}
