import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import type { DataActivity } from '#activity/records/DataActivity';
import { type FestivalBossInfo, festivalBossModel } from './FestivalBossModel.ts';
import type { BossTables } from './tables.ts';

/**
 * The base of the panels of a festival's boss. Each panel shows its own activity, even if another one has changed
 * since.
 */
export abstract class ActivityFestivalBossBaseView extends ActivityBasePanel {
  get activityId(): number {
    return this.activity?.id ?? 0;
  }
  get activityData(): DataActivity | undefined {
    return this.activity;
  }
  get boss(): FestivalBossInfo | undefined {
    return festivalBossModel.getFestivalBossInfoByActId(this.activityId);
  }
  getCfgList<K extends keyof BossTables>(key: K): BossTables[K][] {
    return festivalBossModel.getCfgList(key, this.activityId);
  }
}
