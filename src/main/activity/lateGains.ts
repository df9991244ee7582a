import { observer } from '#pub';
import type { Pair } from '#core/tables/config';
import { ACTIVITY_CHANGED } from './events.ts';
import type { DataActivity } from './records/DataActivity.ts';
import { showActivityRewards } from './rewardPopups.ts';

type Gains = (activity: DataActivity) => readonly Pair[];
/** For each activity whose last answer is still missing, by id: finds the rewards to show. */
const awaited = new Map<number, Gains>();

/**
 * Call this when a panel with draws closes: the answer to the last draw may still be on its way. When the activity is
 * next updated, a popup shows the rewards that `gainsOf` finds.
 */
export const showLateGains = ({ id }: DataActivity, gainsOf: Gains): void => void awaited.set(id, gainsOf);
/** Call this when the panel opens again, because it shows the draws itself. */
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
