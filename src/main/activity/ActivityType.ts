// oxfmt-ignore
const keys = [
  'discountShop', 'openBoss', 'openRank', 'levelReward', 'lianchongfanli', 'leichongfanli', 'dayleichong',
  'dayfanli', 'levelInvest', 'cheapShop', 'show', 'openRankRecharge', 'redBag', 'rookiesBuy', 'growFund',
  'investPlan', 'requiteGift', 'openServiceGift', 'limitGift', 'mergeLogin', 'mergeBuy', 'mergeTotalCharge',
  'mergeCharge', 'mergerConsumeRank', 'mergerTreasure', 'DirectBuyGift', 'ManyConsumeGold',
  'LuckyTurntable', 'ChargeLuckyTurn', 'GoldTurntable', 'ChargeGoldTurn', 'OfferLadderDouble',
  'MysteryShopCount', 'ContinueCharge', 'GoddessBuyGift', 'PuzzleTask', 'Cornucopia', 'DiyGift',
  'ScoreTurntable', 'ScoreTurntableShop', 'ConsumeRank', 'ManyCharge', 'InitialShop', 'RmbContinueCharge',
  'LimitShop', 'SingleCharge', 'LuckyStar', 'LuckyTurntableGroup', 'LoginGift', 'LimitReach',
  'FestivalGift', 'FirstChargeReset', 'ActivityLimitChange', 'LimitDrop', 'RechargeMailPush',
  'WholeLottery', 'WishBox', 'ContinueRebate', 'SpeedTurntable', 'SpeedTurntableRank',
  'SpeedTurntableStore', 'ManyChargeTwo', 'HolidayWish', 'GoddessMaze', 'LimitTreasure', 'FestivalBoss',
  'LimitJigsaw', 'SpeedTurntableCardShop', 'GoldOrChargeGift', 'LuckyBox', 'TreasureTargetTask',
  'TreasureTargetTaskShop', 'DUZSummon', 'PointReward', 'RechargeGift', 'Honour', 'HonourTask',
  'fourteenDayLogin', 'limitPuzzle', 'limitPuzzle1', 'limitPuzzle2', 'aWeekLogin',
] as const;

/** The types of activities, as tables and server name them. */
export const ActivityType = {
  ...(Object.fromEntries(keys.map((key) => [key, key])) as { readonly [K in (typeof keys)[number]]: K }),
  FakeActivity: 'fakeActivity',
} as const;

/** The type of an activity between servers is a number. */
export type ActivityKey = (typeof keys)[number] | 'fakeActivity' | `${number}`;

/** The state of a reward row. `Complete` means claimed or sold out. Rows with any other number can't be claimed. */
export const ActivityStateType = { No: 0, Can: 1, Complete: 2 } as const;

/** What an open-server ranking compares. */
export const OpenRankType = {
  STONE: 1,
  RUNE_POWER: 2,
  LEVEL: 3,
  GODDESS: 4,
  WING: 5,
  POWER: 6,
  EQUIP_POWER: 7,
  PASS: 8,
  PEERAGE: 9,
  HEART_POWER: 10,
  RELIC_POWER: 11,
  HEAVENLY_POWER: 12,
  BLESSING_POWER: 13,
  WING_LEVEL: 14,
  STARMAP_POWER: 15,
  ABYSSEQUIP_POWER: 16,
  CARD_POWER: 17,
  RING_POWER: 18,
} as const;

/** Rows of limited shops: goods, or the reward for buying all goods of a group. */
export const LimitShopRwdType = { Normal: 0, GroupRwd: 1 } as const;

export const ActivityKingFightTaskType = {
  GuildLevel: 1,
  GuildMemberNum: 2,
  JoinWar: 3,
  DayLogin: 4,
} as const;

/** Whether a group needs one of its tasks or all of them. */
export const RelationDecoType = { OR: 1, AND: 2 } as const;

/** The puzzle tasks that have rules of their own. */
export const PuzzleTaskType = { Task_TotalRecharge: 12, Task_All: 98, Task_LimitTime: 99 } as const;

export const ActivityDiamondType = {
  Consume_Multi: 1,
  Consume_Single: 2,
  Recharge_Multi: 3,
  Recharge_Single: 4,
  Recharge_MailGet: 5,
  Recharge_AutoGet: 6,
} as const;

/** What a payment is for, as the server numbers it. */
export const PaySource = {
  directBuy: 1,
  superGift: 2,
  battlePass: 3,
  diyGift: 4,
  invest: 5,
  rookieBuy: 6,
  speedTurn: 11,
  festivalBoss: 13,
  giftShop: 19,
} as const;
