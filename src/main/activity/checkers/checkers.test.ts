/*
 * Runs the checkers through a whole activity record instead of calling them one by one. Each case
 * gives table rows and the content that would come from the server; the test builds a
 * `DataActivity` from the rows, feeds it the content as JSON and compares the states of its
 * children, in row order, with the expected list. The kinds must be registered before the cases
 * run, because a case names its checker only by `activityType`.
 */
import { expect, test } from 'vitest';
import { useGame } from '#test/game';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ActivityChecker } from '../ActivityChecker.ts';
import type { ActivityKey } from '../ActivityType.ts';
import { DataActivity } from '../records/DataActivity.ts';
import { setPuzzleTask, setRmbGift } from '../promotions/contentReaders.ts';
import type { PricedCfg } from './drawCheckers.ts';
import { DualTrackInvestStateChecker, InvestStateChecker } from './investCheckers.ts';
import { CostLimitStateChecker } from './shopCheckers.ts';
import { ContinueRechargeStateChecker } from './tallyCheckers.ts';
import { KingFightTaskStateChecker } from './taskCheckers.ts';

useGame(import.meta.dirname);

ActivityChecker.addKind('ActivityLimitChange', { checker: new CostLimitStateChecker() });
ActivityChecker.addKind('growFund', { checker: new InvestStateChecker() });
// In the cases for this kind, a negated id in `states` is the free track. With `rechargeNum` 30
// and `{ 3: 2 }`, row 3 has only its paid track claimed and needs level 101, so its state is -1.
ActivityChecker.addKind('levelInvest', { checker: new DualTrackInvestStateChecker() });
// With `finishDay` 2 and `rechargeNum` 6, a tier of 2 days can be claimed, a tier of 3 days can't,
// and a tier without `reachDay` compares its value 6 with the money.
ActivityChecker.addKind('dayfanli', { checker: new ContinueRechargeStateChecker() });
ActivityChecker.addKind('show', { checker: new KingFightTaskStateChecker() });
// The checker of this kind is in the standard list, so only the reader of its `info` is added.
ActivityChecker.addKind('PuzzleTask', { read: setPuzzleTask });
ActivityChecker.addKind('DirectBuyGift', { read: setRmbGift });

type Rows = Omit<PricedCfg, 'id'>[];
const TOO_MUCH = '1003:99999';
const [MET, UNMET] = [{ condition: 'LEVEL:100' }, { condition: 'LEVEL:101' }];
/**
 * The first two rows share group 1, so claiming row 1 is enough to open the third row, which is
 * limited to 1 day. The last row keeps the state that the server sends.
 */
const puzzle: Rows = [
  { type: 12, need: 6, group: 1 },
  { type: 3, need: 5, group: 1 },
  { type: 99, need: 1 },
  { type: 98 },
];

// The rows have the ids 1, 2, 3 …; the player has level 100, no VIP level and no guild.
// oxfmt-ignore
const cases: [ActivityKey, Rows, content: object, states: number[]][] = [
  ['LoginGift', [{}, {}, {}], { states: { 1: 2, 2: 1 } }, [2, 1, 0]],
  ['ActivityLimitChange', [{ limit: 5 }, { limit: 5, cost: '1:99999999' }, { limit: 5, cost: TOO_MUCH }, { limit: 0, cost: '1003:1' }], { counts: { 1: 5, 2: 4 } }, [2, 1, 0, 0]],
  ['discountShop', [{ count: 1 }, { cost: '1003:1' }, { cost: TOO_MUCH }, { limitVip: 15 }], { counts: { 1: 1 } }, [2, 1, 0, 0]],
  ['cheapShop', [{ type: 1, group: 1, count: 1 }, { group: 1, count: 2 }, { group: 2, count: 2 }, { type: 1, group: 2, count: 1 }], { counts: { 2: 2, 3: 1 } }, [1, 2, 0, 0]],
  ['InitialShop', [{ count: 9 }], { counts: { 1: 1 } }, [2]],
  ['growFund', [MET, { type: 1 }, MET], { states: { 3: 2 } }, [0, 0, 2]],
  ['growFund', [MET, UNMET, { type: 1 }], { rechargeNum: 30 }, [1, 0, 2]],
  ['levelInvest', [MET, UNMET, MET], { states: { '-3': 2 } }, [1, 0, -1]],
  ['levelInvest', [MET, MET, UNMET, MET], { rechargeNum: 30, states: { 1: 2, '-1': 2, 2: 2, 3: 2, '-4': 2 } }, [2, 1, -1, 1]],
  ['ConsumeRank', [{ score: '1,1', limit: 1 }, { limit: 100 }, { limit: 101 }], { myRankValue: 100 }, [0, 1, 0]],
  ['openRank', [{ limit: 1 }, {}], { myRankValue: 100, states: { 2: 2 } }, [0, 2]],
  ['dayfanli', [{ reachDay: 2, value: 99 }, { reachDay: 3, value: 1 }, { value: 6 }], { finishDay: 2, rechargeNum: 6 }, [1, 0, 1]],
  ['show', [{ type: 1, number: 2 }, { type: 3, number: 1 }, { type: 3, number: 1 }, { type: 4, number: 1 }], { states: { 2: 1 } }, [0, 1, 0, 1]],
  ['Cornucopia', [{ consume: 10 }, { consume: 10 }, { consume: 11 }], { consumeNum: 10, states: { 1: 2 } }, [2, 1, 0]],
  ['LuckyTurntable', [{}, { cost: '24:0' }, { cost: '24:99999' }], {}, [0, 1, 0]],
  ['LuckyTurntable', [{ costItemKv: [], costItem: '24:0' }, { costItemKv: { key: 24, value: 99999 }, cost: '24:0' }], {}, [1, 0]],
  ['LuckyTurntableGroup', [{}, {}], { remainNum: 1, states: { 1: 2 } }, [2, 1]],
  ['PuzzleTask', puzzle, { info: [{ type: 12, progress: 6 }, { type: 3, progress: 4 }] }, [1, 0, 0, 0]],
  ['PuzzleTask', puzzle, { states: { 1: 2, 4: 1 } }, [2, 0, 1, 1]],
  ['DirectBuyGift', [{ limit: 5 }, { limit: 5 }, { limit: 5 }], { info: [{ id: 1, buyCount: 3, recCount: 1 }, { id: 2, buyCount: 5, recCount: 5 }, { id: 9 }] }, [1, 2, 0]],
];

test.each(cases)(
  '%s, case %#: the same states however often it is checked',
  (activityType, rows, content, states) => {
    // Starting at the current server time puts the row with the limit of 1 day inside its time.
    const activity = Object.assign(new DataActivity(1), { activityType, startTime: svrTmModel.serverTime });
    // Ids follow the position, so key 2 in a case's `states` or `counts` means its second row.
    activity.createNodeList(rows.map((row, i) => ({ ...row, id: i + 1 })));
    activity.takeContent(JSON.stringify(content));
    // Checkers write into the rows and some read other rows, so a second pass shows whether a
    // result depends on what the first one left behind.
    for (let pass = 0; pass < 2; pass++) {
      activity.checkNodes();
      expect(activity.children.map(({ state }) => state)).toEqual(states);
    }
  },
);
