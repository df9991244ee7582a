import { ComUtil } from '#core/util/ComUtil';
import type { ActivityKey } from '../ActivityType.ts';
import { type ActivityTimeOMSvrCfg, timeOfText } from '../promotions/ActivityTimeOMSvrCfg.ts';
import type { ActivityRow, CrossActivityRow, FakeTab } from './rows.ts';

/** The picture that a column names, for all groups or for each. */
function pictureOf(column: string | undefined, group: number): string {
  const name = ComUtil.stringSwitchMapGetName(column, group);
  return name && `${name}_png`;
}

/** What an activity is and when it runs. All sources fill the same members. Times are those of the server's clock. */
export class ActivityDefinition {
  source?: 'table' | 'promotion' | 'cross' | 'client';
  activityType!: ActivityKey;
  /** The key of its panel. */
  activityPanelType = '';
  moduleId = 0;
  relationId = 0;
  /** Selects the activity's rows in its table, and its pictures. */
  groupId = 0;
  /** The table of the activity's rows. */
  cfgName = '';
  /** Further tables of the activity. */
  subCfgList?: string[];
  sortId = 0;
  activityName = '';
  activityBtnName = '';
  /** The description, with markup. */
  des = '';
  icon = '';
  mainIcon = '';
  enterIcon = '';
  mainTitle = '';
  startTime = 0;
  /** The end of the play. */
  activeTime = 0;
  /** The end of the time in which rewards can be claimed. */
  endTime = 0;
  recordTime = 0;
  dailyReset = 0;
  duration = 0;
  rwdDuration = 0;
  startDay = 0;
  /** The module that its panel leads to. */
  linkId = 0;
  isClose = false;

  constructor(readonly id: number) {}

  /** The times come with the server's list. */
  createDataByActivity(row: ActivityRow): void {
    this.source = 'table';
    this.takeShared(row, row.cfgName, 0);
    this.activityPanelType = row.activityType;
    this.des = row.desc;
    this.mainIcon = row.mainIcon ? `${row.mainIcon}_png` : '';
    this.dailyReset = row.dailyReset ?? 0;
    this.duration = row.duration ?? 0;
    this.rwdDuration = row.rewardDuration ?? 0;
    this.startDay = row.startDay;
    this.linkId = row.menuID ?? 0;
    this.isClose = row.close === 1;
  }

  createDataByPromotion(record: ActivityTimeOMSvrCfg): void {
    this.source = 'promotion';
    this.takeShared(record, record.activityExcel, record.activityGroup);
    this.activityPanelType = record.uiType ?? '';
    this.des = record.des ?? '';
    this.dailyReset = record.activityReset;
    this.startTime = record.startTime;
    this.activeTime = record.activeTime;
    this.endTime = record.endTime;
  }

  createFakeDataByActivity({ icon, moduleId, activityType, sortId }: FakeTab): void {
    Object.assign(this, { icon, moduleId, activityType, sortId });
    this.source = 'client';
    this.activityPanelType = activityType;
  }

  protected takeCrossRow(row: CrossActivityRow): void {
    this.source = 'cross';
    this.activityType = `${row.activityType}`;
    this.sortId = 1;
    this.moduleId = row.moduleId;
    this.groupId = row.activityGroup;
    this.activityName = row.activityName ?? '';
    this.des = row.des ?? '';
    this.icon = pictureOf(row.icon, this.groupId);
    this.mainTitle = pictureOf(row.mainTitle, this.groupId);
    this.startTime = timeOfText(row.activityStartTime);
    this.endTime = this.activeTime = timeOfText(row.activityEndTime);
  }

  private takeShared(
    from: ActivityRow | ActivityTimeOMSvrCfg,
    tables: string | undefined,
    group: number,
  ): void {
    const [first = '', ...further] = tables?.split(',') ?? [];
    this.cfgName = first;
    if (further.length) this.subCfgList = further;
    this.groupId = group;
    this.activityType = from.activityType;
    this.activityName = from.activityName;
    this.activityBtnName = from.btnName ?? '';
    this.moduleId = from.moduleId;
    this.relationId = from.relationId ?? 0;
    this.sortId = from.sortId ?? 0;
    this.icon = pictureOf(from.icon, group);
    this.enterIcon = pictureOf(from.enterIcon, group);
    this.mainTitle = pictureOf(from.mainTitle, group);
  }
}
