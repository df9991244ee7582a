/*
 * Pairs lists of activity kinds with the checker that sets the states of their rows. One checker
 * instance serves all kinds of an entry, so it must keep no state and tells kinds apart by the
 * node's `activityType`. `careEvts` names events that alter what a checker reads besides the
 * server's data: the purse and VIP level for the discount shop, the purse for wheels, and the
 * clock for puzzle tasks with a time limit.
 */
import { CURRENCY_CHANGED, ITEMS_CHANGED, NEXT_DAY, NEXT_HOUR, VIP_CHANGED } from '#core/events';
import type { ActivityKind } from '../ActivityChecker.ts';
import type { ActivityKey } from '../ActivityType.ts';
import { SummonCountStateChecker, TurntableStateChecker } from './drawCheckers.ts';
import { LimitShopStateChecker, redWhileSelling, VipCostStateChecker } from './shopCheckers.ts';
import { ConsumeStateChecker, RankStateChecker, RechargeStateChecker } from './tallyCheckers.ts';
import { PuzzleTaskStateChecker } from './taskCheckers.ts';

/**
 * A price can be in items or in currency, so both events are needed.
 */
const PURSE = [ITEMS_CHANGED, CURRENCY_CHANGED];

/** The checkers that belong to fixed kinds. Features register all other kinds with their checkers. */
export const standardCheckers: readonly (readonly [readonly ActivityKey[], ActivityKind])[] = [
  [
    ['discountShop'],
    { checker: new VipCostStateChecker(), careEvts: [...PURSE, VIP_CHANGED], red: redWhileSelling },
  ],
  [['cheapShop', 'InitialShop'], { checker: new LimitShopStateChecker() }],
  [
    ['openRank', 'ConsumeRank', 'mergerConsumeRank', 'SpeedTurntableRank'],
    { checker: new RankStateChecker() },
  ],
  [['ManyConsumeGold', 'Cornucopia'], { checker: new ConsumeStateChecker() }],
  [
    [
      'GoldTurntable',
      'LuckyTurntable',
      'LuckyTurntableGroup',
      'WholeLottery',
      'ChargeLuckyTurn',
      'ChargeGoldTurn',
    ],
    { checker: new TurntableStateChecker(), careEvts: PURSE },
  ],
  [['DUZSummon'], { checker: new SummonCountStateChecker() }],
  [['PuzzleTask'], { checker: new PuzzleTaskStateChecker(), careEvts: [NEXT_DAY, NEXT_HOUR] }],
  [
    ['ManyCharge', 'SingleCharge', 'mergeTotalCharge', 'ContinueCharge', 'ManyChargeTwo'],
    { checker: new RechargeStateChecker() },
  ],
];
