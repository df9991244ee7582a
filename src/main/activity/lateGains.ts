import { observer } from '#pub';
import type { Pair } from '#core/tables/config';
import { ACTIVITY_CHANGED } from './events.ts';
import type { DataActivity } from './records/DataActivity.ts';
import { showActivityRewards } from './rewardPopups.ts';

type Gains = (activity: DataActivity) => readonly Pair[];
/** By the activities' ids. */
const awaited = new Map<number, Gains>();

/**
 * For a panel that closes: a draw may still be under way. The player is told what he has won as soon as `gainsOf` finds it
 * in the activity's news.
 */
export const tellLateGains = ({ id }: DataActivity, gainsOf: Gains): void => void awaited.set(id, gainsOf);
/** For a panel that opens, and shows the draws itself. */
export const dropLateGains = ({ id }: DataActivity): void => void awaited.delete(id);

observer.on(
  ACTIVITY_CHANGED,
  (activity: DataActivity) => {
    const gains = awaited.get(activity.id)?.(activity) ?? [];
    if (!gains.length) return;
    dropLateGains(activity);
    showActivityRewards(gains);
  },
  awaited,
);
