/*
 * Chooses a panel class for a tab by a series of early returns, so the order of the checks decides
 * which lookup wins. Numeric types go to the cross-server model, and the rest go to the activity
 * model or to the `tabs` of the tab's kind.
 */
import { lanTxt, StringUtil } from '#pub';
import type { ActivityPanelClass } from '../ActivityBasePanel.ts';
import { activityModel } from '../ActivityModel.ts';
import { ActivityType } from '../ActivityType.ts';
import { crossActModel } from '../CrossActModel.ts';
import type { DataActivity } from '../records/DataActivity.ts';

/** The class of a tab's panel, and the key by which a hall finds the panel that it has created. */
export function panelOf(tab: DataActivity): { key: string; cls: ActivityPanelClass | undefined } {
  const { id, activityType, activityPanelType, moduleId, sortId } = tab;
  const key = activityPanelType || activityType;
  if (!key) {
    console.error(`活动id>>${id}没有activityType`);
    return { key: '', cls: undefined };
  }
  if (StringUtil.checkNumber(activityType))
    return { key, cls: crossActModel.getCrossActViewByType(Number(activityType), moduleId) };
  if (!activityPanelType) console.warn(StringUtil.substitute(lanTxt.k_1229, activityType));
  // The id serves as key here unless it equals `FakeActivityId`, so fake activities of one type
  // don't share a panel.
  if (activityType === ActivityType.FakeActivity)
    return {
      key: id === activityModel.FakeActivityId ? key : String(id),
      cls: activityModel.getPanelClassByActivityId(id),
    };
  const { tabs } = tab.kind;
  // Tabs of one type differ by module and place: type `Shop`, module 40 and sortId 2 give
  // `Shop402`.
  if (tabs) return { key: `${activityType}${moduleId}${sortId}`, cls: tabs.panel(moduleId, sortId) };
  return { key, cls: activityModel.getPanelClassByKey(key, moduleId) };
}
