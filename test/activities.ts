import { beginHall } from '#host/server/activity/Run';
import { allPlayers } from '#host/world/World';
import { activityModel } from '#activity/ActivityModel';
import type { ActivityKey } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { Hall } from '#activity/hall/Hall';
import { BackplaneView } from '#common/frame/BackplaneView';

/** Opens an activity in its hall, and returns its panel. Begins the hall if it waits for its day. */
export function panelOn<P>(moduleId: number, type: ActivityKey): P {
  if (!activityModel.getShowList(moduleId).length) beginHall(allPlayers()[0]!.world, moduleId);
  ActivityUtils.linkActivity(moduleId, type);
  return (BackplaneView.ins().moduelView as Hall).panel as P;
}
