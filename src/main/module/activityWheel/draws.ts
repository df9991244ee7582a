import type { DataActivity } from '#activity/records/DataActivity';
import type { ActivityContent } from '#activity/records/rows';
import type { Pair } from '#core/tables/config';

/** The player's last draw. A higher `no` means a new draw. */
export interface Draw {
  readonly no: number;
  /** The index of the slot at which the pointer stops. Of ten draws, it is the last one's slot. */
  readonly slot: number;
  readonly rewards: readonly Pair[];
  /** A share of the common pool: its rank from 1, and the diamonds. */
  readonly prize?: { readonly rank: number; readonly diamonds: number };
}
const none: Draw = { no: 0, slot: 0, rewards: [] };

const draws = new WeakMap<DataActivity, Draw>();

export const lastDraw = (activity: DataActivity): Draw => draws.get(activity) ?? none;

/** Use this as `read` of kinds with a wheel. */
export function readDraw(activity: DataActivity, { draw }: ActivityContent & { readonly draw?: Draw }): void {
  draws.set(activity, draw ?? none);
}
