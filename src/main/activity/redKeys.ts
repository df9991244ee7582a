/*
 * Connects the red dots of activity entrances to the activities behind them. A table gives each
 * red key a predicate that picks its activities, by hall, type or source, and the extra events
 * that can change the result. `bindActivityReds` turns each entry into a check registered with
 * `redMgr`, which looks through the model's activities whenever it runs. Nothing is bound until
 * that function is called.
 */
import { Module } from '#core/jumps/modules';
import { ACTIVITIES_ARRIVED, ACTIVITY_STATE_CHANGED, ITEMS_CHANGED, LEVEL_CHANGED } from '#core/events';
import { redMgr, type RedTrigger } from '#core/red/RedMgr';
import { common } from '#core/tables/config';
import {
  ACTIVITY_TAB_SEEN,
  CARD_SHOP_CHANGED,
  CLIENT_TABS_CHANGED,
  HALL_RED_CHANGED,
  LOGIN_DAYS_CHANGED,
  POINTS_MALL_CHANGED,
  PROMOTIONS_ARRIVED,
  REBATE_POINTS_CHANGED,
} from './events.ts';
import type { ActivityModel } from './ActivityModel.ts';
import type { ActivityKey } from './ActivityType.ts';
import type { DataActivity } from './records/DataActivity.ts';

type Which = (activity: DataActivity) => boolean;
const inHall =
  (...modules: number[]): Which =>
  ({ moduleId }) =>
    modules.includes(moduleId);
const ofType =
  (...types: ActivityKey[]): Which =>
  ({ activityType }) =>
    types.includes(activityType);

const LOBBY_BUTTON = 309;
const LOBBY = 20;
/** All keys are checked again after these events. */
const CHANGES = [ACTIVITY_STATE_CHANGED, ACTIVITY_TAB_SEEN, ACTIVITIES_ARRIVED, PROMOTIONS_ARRIVED];
/**
 * A single trigger made of an event and two functions. The functions put off reading the `common`
 * values until they are called, so loading this module doesn't look them up.
 */
const DICE: RedTrigger = [ITEMS_CHANGED, () => common(7106), () => common(7128)];

/** A key is red while one of its activities has a red dot. */
const checks: Readonly<Record<string, readonly [key: number, which: Which, ...triggers: RedTrigger[]]>> = {
  checkLobbyRed: [
    LOBBY,
    inHall(Module.activities),
    LOGIN_DAYS_CHANGED,
    HALL_RED_CHANGED,
    CLIENT_TABS_CHANGED,
    REBATE_POINTS_CHANGED,
  ],
  checkTHRed: [21, inHall(Module.bargains), LOGIN_DAYS_CHANGED, REBATE_POINTS_CHANGED],
  checkDirectBuyRed: [149, inHall(Module.directGifts)],
  checkHotSellRed: [155, inHall(Module.openingRanks)],
  checkPuzzleTaskRed: [170, ofType('PuzzleTask')],
  checkMergeRed: [215, inHall(Module.mergedServers)],
  checkRed: [241, ({ source }) => source === 'promotion'],
  checkSuperRechargeRed: [242, ofType('RechargeGift')],
  checkRequiteGiftRed: [290, ofType('requiteGift')],
  checkFestivalRed: [296, inHall(Module.festival)],
  checkDaylyFanliRedRed: [300, ofType('dayfanli')],
  checkInvestPlanRed: [301, ofType('investPlan'), LEVEL_CHANGED],
  checkSpeedTurnRed: [359, inHall(Module.speedTurn), CARD_SHOP_CHANGED, POINTS_MALL_CHANGED, DICE],
  checkOpenActRed: [389, inHall(Module.openingContests)],
  checkThemeTreasureRed: [403, inHall(Module.themeTreasure)],
  checkDuzLimitCallRed: [416, inHall(Module.summonHall)],
  checkHotSellRankShopRed: [420, ofType('cheapShop', 'InitialShop')],
  checkConsumeRankActivityRed: [421, inHall(Module.spendingRanks)],
  checkMonthActivityRed: [
    422,
    inHall(Module.monthHonour, Module.firstSnow, Module.springSun, Module.summerDays),
  ],
  checkChristmasRed: [424, inHall(Module.christmas)],
  checkNewYearRed: [425, inHall(Module.newYear)],
  checkSpringFestivalRed: [427, inHall(Module.springFestival)],
  checkLanternFestivalRed: [428, inHall(Module.lanternFestival)],
  checkWhiteLoveRed: [437, inHall(Module.whiteDay)],
  checkQMRed: [438, inHall(Module.springOuting)],
  checkYHRed: [439, inHall(Module.cherryBlossom)],
  checkLDRed: [440, inHall(Module.labourDay)],
  checkCFRed: [441, inHall(Module.summerFestival)],
  checkJSRed: [442, inHall(Module.godsDay)],
  checkDWRed: [443, inHall(Module.dragonBoat)],
  checkSDRed: [444, inHall(Module.carnival)],
};

export function bindActivityReds(model: ActivityModel): void {
  // The button has no check function of its own; it is bound to the key `LOBBY` instead of to
  // events.
  redMgr.bindCheck(LOBBY_BUTTON, [LOBBY]);
  // Only the values are used, so the property names in `checks` have no effect on the binding.
  for (const [key, which, ...triggers] of Object.values(checks)) {
    // `everything` is read anew at each check, so activities that arrive after the binding count
    // too. A hidden activity can't turn the key red, and the search stops at the first match.
    const isRed = () => model.everything.some((one) => which(one) && one.visible && model.isTabRed(one));
    // The shared events come first, then the entry's own: key 301 also reacts to `LEVEL_CHANGED`,
    // while 149 has just the shared four. A predicate or tab state that depends on something else
    // needs its own trigger in the table, or the dot may stay out of date.
    redMgr.bindCheck(key, [...CHANGES, ...triggers], isRed);
  }
}
