import { Module } from '#core/jumps/modules';
import { lanTxt, observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, MAIN_VIEW_READY } from '#core/events';
import { RED_CHECKED, redMgr } from '#core/red/RedMgr';
import { CLIENT_TABS_CHANGED, HALL_RED_CHANGED } from './events.ts';
import { DataActivity } from './records/DataActivity.ts';
import { DataTable } from './records/DataTable.ts';

/** The client's own tabs. Their records have these ids negated. */
export const FakeActIds = {
  fourteenDayLogin: 1,
  limitPuzzle: 3,
  limitPuzzle1: 4,
  limitPuzzle2: 5,
  aWeekLogin: 6,
} as const;

const TABS: readonly (readonly [type: keyof typeof FakeActIds, icon: string, sortId: number])[] = [
  ['fourteenDayLogin', 'fldt_btn_dlhl_png', -1],
  ['limitPuzzle', 'activity_btn_xszb_png', 2],
  ['limitPuzzle1', 'activity_btn_xszb_png', 2],
  ['limitPuzzle2', 'activity_btn_xszb_png', 2],
  ['aWeekLogin', 'xsdl_btn_xsdl_png', -1],
];

/**
 * Tabs of the activity hall for features that aren't activities of the server. Such a feature adds a kind with
 * `visible`, `red` and `panel`. It posts `CLIENT_TABS_CHANGED` when its tab comes or goes, and `HALL_RED_CHANGED` for
 * its red dot.
 */
export class FakeActivityModel extends BaseModel {
  readonly activityModuleId = Module.activities;
  readonly table = new DataTable<DataActivity>('FakeActivity');
  /** The red keys of tabs of the type "fakeActivity", by the ids of their activities. */
  readonly pointKeys: Record<number, number> = {};

  constructor() {
    super();
    observer.on(MAIN_VIEW_READY, this.mainOpen, this);
    observer.on(CLIENT_TABS_CHANGED, this.mainOpen, this);
    observer.on(CONDITIONS_CHANGED, this.conditonChange, this);
    redMgr.on(RED_CHECKED, this.redChecked, this);
  }

  mainOpen(): void {
    for (const [activityType, icon, sortId] of TABS) {
      const id = -FakeActIds[activityType];
      if (this.table.find(id)) continue;
      const tab = new DataActivity(id);
      tab.createFakeDataByActivity({ id, icon, moduleId: this.activityModuleId, activityType, sortId });
      tab.activityName = lanTxt[`tab_${activityType}`];
      this.table.insert(id, tab);
    }
  }

  conditonChange(): void {
    this.mainOpen();
    // The puzzle tasks are the last of these tabs to be unlocked, so later changes don't matter.
    if (ModuleOpenUtil.checkModuleOpenById(Module.limitedPuzzle))
      observer.off(CONDITIONS_CHANGED, this.conditonChange, this);
  }

  /** Further tabs of the hall that aren't in `table`. */
  getFakeBtn(): DataActivity[] {
    return [];
  }

  private redChecked(key: number): void {
    if (Object.values(this.pointKeys).includes(key)) observer.post(HALL_RED_CHANGED);
  }
}

export const fakeActivityModel = new FakeActivityModel();
