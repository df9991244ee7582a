import { ActivityStateType } from '../ActivityType.ts';
import { taskProgress } from '../checkers/taskCheckers.ts';
import type { DataActivity } from '../records/DataActivity.ts';
import type { ActivityContent, RowState } from '../records/rows.ts';

// Several kinds share these forms of content. Each function can be the `read` of a kind.

/** How often a row was bought and claimed. */
export interface Purchase {
  readonly id: number;
  readonly buyCount?: number;
  readonly recCount?: number;
}
type Listing<Name extends string, Entry> = ActivityContent & {
  readonly [K in Name]?: readonly Entry[] | null;
};

function paidStates(activity: DataActivity, list: readonly Purchase[], limit: 'limit' | 'times'): RowState[] {
  const { No, Can, Complete } = ActivityStateType;
  return list.flatMap(({ id, buyCount = 0, recCount = 0 }) => {
    const node = activity.getNode(id);
    if (!node) return [];
    return { id, state: recCount >= Number(node.cfg[limit]) ? Complete : buyCount > recCount ? Can : No };
  });
}

const rmbGift =
  (progressOf: (purchase: Purchase) => number | undefined) =>
  (activity: DataActivity, { info }: Listing<'info', Purchase>): RowState[] => {
    const list = info ?? [];
    activity.setProgressMap(
      list.map((purchase) => ({ id: purchase.id, progress: progressOf(purchase) ?? 0 })),
    );
    return paidStates(activity, list, 'limit');
  };

/**
 * For rows that are paid for and then claimed. The progress of a row is the number of purchases; `setRmbGift1` takes
 * the number of claims instead, once there are some.
 */
export const setRmbGift = rmbGift(({ buyCount }) => buyCount);
export const setRmbGift1 = rmbGift(({ buyCount, recCount }) => recCount || buyCount);

/** Like `setRmbGift`, for packs whose content the player chooses. `info` has his choices. */
export function setDiyGift(
  activity: DataActivity & { setPosInfo?(info: never): void },
  { buyInfo, info }: Listing<'buyInfo', Purchase> & { readonly info?: unknown },
): RowState[] {
  for (const node of activity.children)
    node.currValue = buyInfo?.find(({ id }) => id === node.subId)?.buyCount ?? 0;
  activity.setPosInfo?.(info as never);
  return paidStates(activity, buyInfo ?? [], 'times');
}

function setTasks(activity: DataActivity, counted: (type?: number) => number | undefined): void {
  for (const node of activity.children) {
    node.currValue = counted(node.cfg.type) ?? 0;
    taskProgress.set(node, node.currValue);
  }
}

/** For tasks that the server counts by type. */
export function setPuzzleTask(
  activity: DataActivity,
  { info }: Listing<'info', { type: number; progress?: number }>,
): void {
  setTasks(activity, (type) => info?.find((entry) => entry.type === type)?.progress);
}
export function setReachTask(
  activity: DataActivity,
  { task }: Listing<'task', { type: number; value?: number }>,
): void {
  setTasks(activity, (type) => task?.find((entry) => entry.type === type)?.value);
}

export function setExchangeShop(
  activity: DataActivity,
  { info }: Listing<'info', { id: number; count: number }>,
): void {
  activity.clearProgress();
  activity.setProgressMap((info ?? []).map(({ id, count }) => ({ id, progress: count })));
}
