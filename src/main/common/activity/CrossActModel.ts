import { observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { HALL_TABS_CHANGED } from '../events.ts';
import type { ActivityPanelClass } from './ActivityBasePanel.ts';
import { ActivityChecker } from './ActivityChecker.ts';
import { DataActivity } from './records/DataActivity.ts';
import type { CrossActivityRow } from './records/rows.ts';

/** The activities that several servers share. Their kinds are numbers, and their panels stand under those. */
export class CrossActModel extends BaseModel {
  activities: readonly DataActivity[] = [];

  /** The server has named those that run. */
  setActivities(rows: readonly CrossActivityRow[]): void {
    this.activities = rows.map((row) => DataActivity.createDataByCrossActivity(row));
    observer.post(HALL_TABS_CHANGED);
  }

  getActivityListByModuleId(moduleId: number): DataActivity[] {
    return this.activities.filter((activity) => activity.moduleId === moduleId && activity.visible);
  }
  getCrossActViewByType(type: number): ActivityPanelClass | undefined {
    return ActivityChecker.getPanelDefineByKey(String(type), 0);
  }
}

export const crossActModel = new CrossActModel();
