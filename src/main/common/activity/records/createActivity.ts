/*
 * Builds activity records from two sources, the client's own table and a record held by
 * `DataBase`. Both ways stop early when the source is missing, let `recordOf` choose the class by
 * activity type and have the record take over its data. The node rows come last, because the name
 * of their table is read from the filled record.
 */
import type { ActivityInfo } from '#protocol/activity';
import { config, tableOf } from '#core/tables/config';
import { ActivityChecker } from '../ActivityChecker.ts';
import { ActivityTimeOMSvrCfg } from '../server/ActivityTimeOMSvrCfg.ts';
import { DataActivity } from './DataActivity.ts';
import { DataBase } from './DataBase.ts';
import type { NodeCfg } from './rows.ts';

/**
 * A type without a class of its own gets a plain `DataActivity`.
 */
const recordOf = (type: string, id: number): DataActivity =>
  new (ActivityChecker.getDataCls(type) ?? DataActivity)(id);

/** An activity of the client's table with its rows; nothing for an id that the table lacks. */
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
  // The names shift here: with `rewardTime` 200 and `endTime` 100 the record gets `endTime` 200
  // and `activeTime` 100.
  Object.assign(activity, { startTime, endTime: rewardTime, activeTime: endTime, recordTime });
  if (activity.cfgName)
    activity.createNodeList(tableOf(activity.cfgName)?.getCfgListByProp('activityId', id));
  return activity;
}

/** The record of an activity that the server describes itself. */
export function createPromotionDataById(id: number): DataActivity | undefined {
  const record = DataBase.ins.findData<ActivityTimeOMSvrCfg>(ActivityTimeOMSvrCfg.CfgKey, id);
  if (!record) return undefined;
  const activity = recordOf(record.activityType, id);
  activity.createDataByPromotion(record);
  const { cfgName, groupId } = activity;
  // These rows are chosen by the record's group, not by the activity's id.
  if (cfgName)
    activity.createNodeList(DataBase.ins.getTable<NodeCfg>(cfgName)?.filterOn('activityGroup', groupId));
  return activity;
}
