import type { ActivityKey } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { Hall } from '#activity/hall/Hall';
import { BackplaneView } from '#common/frame/BackplaneView';

/** Opens an activity in its hall, and returns its panel. */
export function panelOn<P>(moduleId: number, type: ActivityKey): P {
  ActivityUtils.linkActivity(moduleId, type);
  return (BackplaneView.ins().moduelView as Hall).panel as P;
}
