import type { ActivityInfo } from '#protocol/activity';
import { config, tableOf } from '#core/tables/config';
import { ActivityChecker } from '../ActivityChecker.ts';
import { ActivitySvrDataManager } from '../promotions/ActivitySvrDataManager.ts';
import { ActivityTimeOMSvrCfg } from '../promotions/ActivityTimeOMSvrCfg.ts';
import { DataActivity } from './DataActivity.ts';
import { DataBase } from './DataBase.ts';
import type { NodeCfg } from './rows.ts';

const recordOf = (type: string, id: number): DataActivity =>
  new (ActivityChecker.getDataCls(type) ?? DataActivity)(id);

/** The record of an activity of the client's table, with its rows. Undefined for an id that the table lacks. */
export function createDataById({
  id,
  startTime,
  rewardTime,
  endTime,
  recordTime,
}: ActivityInfo): DataActivity | undefined {
  const row = config.activity?.get(id);
  if (!row) return undefined;
  const activity = recordOf(row.activityType, id);
  activity.createDataByActivity(row);
  Object.assign(activity, { startTime, endTime: rewardTime, activeTime: endTime, recordTime });
  if (activity.cfgName)
    activity.createNodeList(tableOf(activity.cfgName)?.getCfgListByProp('activityId', id));
  return activity;
}

/** What a promotion's record was created from: its definition and the rows of all its tables. */
interface Definition {
  readonly record: ActivityTimeOMSvrCfg;
  readonly tables: readonly (readonly NodeCfg[])[];
}
const definitions = new WeakMap<DataActivity, Definition>();

const recordWith = (id: number): ActivityTimeOMSvrCfg | null =>
  DataBase.ins.findData<ActivityTimeOMSvrCfg>(ActivityTimeOMSvrCfg.CfgKey, id);
const definitionOf = (record: ActivityTimeOMSvrCfg): Definition => ({
  record,
  tables: (record.activityExcel?.split(',') ?? []).map(
    (name) => DataBase.ins.getTable<NodeCfg>(name)?.filterOn('activityGroup', record.activityGroup) ?? [],
  ),
});

/** The record of an activity that the server describes itself. */
export function createPromotionDataById(id: number): DataActivity | undefined {
  const record = recordWith(id);
  if (!record) return undefined;
  const activity = recordOf(record.activityType, id);
  activity.createDataByPromotion(record);
  const definition = definitionOf(record);
  definitions.set(activity, definition);
  if (activity.cfgName) activity.createNodeList(definition.tables[0]);
  return activity;
}

/** Whether the server has sent other rows or times for a promotion since its record was created. */
export function isRedefined(activity: DataActivity): boolean {
  const before = definitions.get(activity);
  const record = recordWith(activity.id);
  if (!before || !record || record === before.record) return false;
  const now = definitionOf(record);
  const isSame =
    timesOf(record) === timesOf(before.record) &&
    ActivitySvrDataManager.areEqual(record, before.record) &&
    now.tables.every((rows, table) => {
      const old = before.tables[table]!;
      return (
        rows.length === old.length && rows.every((row, i) => ActivitySvrDataManager.areEqual(row, old[i]))
      );
    });
  if (isSame) definitions.set(activity, now);
  return !isSame;
}
/** Compared as numbers: a text with only a time of day means another time each day. */
const timesOf = ({ startTime, activeTime, endTime }: ActivityTimeOMSvrCfg): string =>
  `${startTime} ${activeTime} ${endTime}`;
