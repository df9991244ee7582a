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
/** Every key follows these. */
const CHANGES = [ACTIVITY_STATE_CHANGED, ACTIVITY_TAB_SEEN, ACTIVITIES_ARRIVED, PROMOTIONS_ARRIVED];
const DICE: RedTrigger = [ITEMS_CHANGED, () => common(7106), () => common(7128)];

/** A key is red while one of its activities is. */
const checks: Readonly<Record<string, readonly [key: number, which: Which, ...triggers: RedTrigger[]]>> = {
  checkLobbyRed: [
    LOBBY,
    inHall(122),
    LOGIN_DAYS_CHANGED,
    HALL_RED_CHANGED,
    CLIENT_TABS_CHANGED,
    REBATE_POINTS_CHANGED,
  ],
  checkTHRed: [21, inHall(131), LOGIN_DAYS_CHANGED, REBATE_POINTS_CHANGED],
  checkDirectBuyRed: [149, inHall(130)],
  checkHotSellRed: [155, inHall(137)],
  checkPuzzleTaskRed: [170, ofType('PuzzleTask')],
  checkMergeRed: [215, inHall(500)],
  checkRed: [241, ({ source }) => source === 'promotion'],
  checkSuperRechargeRed: [242, ofType('RechargeGift')],
  checkRequiteGiftRed: [290, ofType('requiteGift')],
  checkFestivalRed: [296, inHall(700)],
  checkDaylyFanliRedRed: [300, ofType('dayfanli')],
  checkInvestPlanRed: [301, ofType('investPlan'), LEVEL_CHANGED],
  checkSpeedTurnRed: [359, inHall(501), CARD_SHOP_CHANGED, POINTS_MALL_CHANGED, DICE],
  checkOpenActRed: [389, inHall(402)],
  checkThemeTreasureRed: [403, inHall(220)],
  checkDuzLimitCallRed: [416, inHall(380)],
  checkHotSellRankShopRed: [420, ofType('cheapShop', 'InitialShop')],
  checkConsumeRankActivityRed: [421, inHall(400)],
  checkMonthActivityRed: [422, inHall(230, 231, 232, 233)],
  checkChristmasRed: [424, inHall(702)],
  checkNewYearRed: [425, inHall(703)],
  checkSpringFestivalRed: [427, inHall(704)],
  checkLanternFestivalRed: [428, inHall(705)],
  checkWhiteLoveRed: [437, inHall(706)],
  checkQMRed: [438, inHall(707)],
  checkYHRed: [439, inHall(708)],
  checkLDRed: [440, inHall(709)],
  checkCFRed: [441, inHall(713)],
  checkJSRed: [442, inHall(710)],
  checkDWRed: [443, inHall(711)],
  checkSDRed: [444, inHall(712)],
};

export function bindActivityReds(model: ActivityModel): void {
  redMgr.bindCheck(LOBBY_BUTTON, [LOBBY]);
  for (const [key, which, ...triggers] of Object.values(checks)) {
    const isRed = () => model.everything.some((one) => which(one) && one.visible && model.isTabRed(one));
    redMgr.bindCheck(key, [...CHANGES, ...triggers], isRed);
  }
}
