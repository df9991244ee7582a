import type { ActivityPanelClass } from '#activity/ActivityBasePanel';
import { ActivityChecker } from '#activity/ActivityChecker';
import type { ActivityKey } from '#activity/ActivityType';

/** Sets the panel of a kind of activity in each festival's hall: `{ 713: ActivityCFDayView }`. */
export function addFestivalPanels(
  key: ActivityKey,
  panels: Readonly<Record<number, ActivityPanelClass>>,
): void {
  for (const [moduleId, panel] of Object.entries(panels))
    ActivityChecker.addPanel(key, panel, Number(moduleId));
}
