/*
 * Tells the item grid, the links and the text links about activities, once, when the module is
 * imported. They get functions that query the activity model or `ActivityUtils` when called, so
 * the answers follow the activities visible at that moment.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { textLinks } from '#core/jumps/textLinks';
import { ui } from '#core/views/UIMgr';
import { activityModel } from './ActivityModel.ts';
import type { ActivityKey } from './ActivityType.ts';
import { ActivityUtils } from './ActivityUtils.ts';

gridModel.groupOfActivity = (type) => activityModel.findVisibleDataByType(type as ActivityKey)?.groupId;

/** Modules that are only open while their activity runs. */
const NEEDS: readonly (readonly [moduleId: number, type: ActivityKey])[] = [
  [Module.requiteGift, 'requiteGift'],
  [Module.godMaze, 'GoddessMaze'],
  [Module.speedTurn, 'SpeedTurntable'],
];
// Asks at each check, so a link closes when its activity ends, without being registered again.
for (const [moduleId, type] of NEEDS)
  linkModel.linkChecks.add(moduleId, () => !!activityModel.findVisibleDataByType(type));

linkModel.jumps.add('activityCheapShop', () => {
  const shop = ActivityUtils.getLimitShop();
  if (shop) ActivityUtils.linkToActivityByData(shop);
  else ui.showMsg(lanTxt.k_384);
});

textLinks.add('recharge', () => ActivityUtils.linkToRechargeActivity());
