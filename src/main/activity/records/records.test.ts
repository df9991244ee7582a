/*
 * Checks how activity records are stored and parsed, and how remaining times are shown, in a
 * simulated game. Parsing tests mostly send messages 5801 and 5865 through `game.player`, then
 * read `DataBase.ins` or `crossActModel`. Broken input must be reported as well as skipped, so
 * those tests take the reports out of `game.faults` with `splice(0)`.
 */
import { Label } from '#engine';
import { loopMgr } from '#pub';
import { expect, test } from 'vitest';
import { useGame } from '#test/game';
import { svrTmModel } from '#core/time/SvrTmModel';
import { LAYER, ui } from '#core/views/UIMgr';
import { ActivityTicker } from '../ActivityTicker.ts';
import { convertLvlStr } from '../amounts.ts';
import { crossActModel } from '../CrossActModel.ts';
import { ActivityDiamondsTurntableSvrCfg } from '../promotions/ActivityDiamondsTurntableSvrCfg.ts';
import type { ActivityTimeOMSvrCfg } from '../promotions/ActivityTimeOMSvrCfg.ts';
import { recordKeys } from '../promotions/recordKeys.ts';
import { countDown, leftTimeStr, showTimeLine } from '../timeLabel.ts';
import { DataBase } from './DataBase.ts';
import { DataTable } from './DataTable.ts';

const game = useGame(import.meta.dirname);

test('a table walks whole ids first, and has each id once', () => {
  const table = new DataTable<{ id: number | string }>('test');
  for (const id of [5, -2, 1, 'x', '5']) table.insert(id, { id });
  expect(table.insert(7, null)).toBeNull();
  // The order is that of a JavaScript object's keys: whole numbers from 0 ascending, then the
  // others as inserted. The text '5' has replaced the number 5, so five inserts leave four
  // records.
  expect(table.toArray().map(({ id }) => id)).toEqual([1, '5', -2, 'x']);
  expect(table.findOn('id', 5)).toBe(table.find(5));
});

test("the server's texts hold a list or one record; one without an id is dropped", () => {
  const promotion = { id: 77, activityEndTime: '2025-06-12 00:00:00', activityStartTime: '13:30:00' };
  // The position of a text decides its table: the first goes to `activityTimerOM`, the second to
  // `activityTimeTask`.
  const texts = [JSON.stringify(promotion), '[{"id":1,"own":3},{"id":0}]'];
  game.player.send(5801, { texts });
  // A start without a date is placed before the end: 13:30 on 12 June would come after the
  // midnight that ends it, so it becomes 11 June, in UTC+8.
  const { startTime, endTime, sortId } = DataBase.ins.findData<ActivityTimeOMSvrCfg>('activityTimerOM', 77)!;
  expect([startTime, endTime, sortId]).toEqual([
    Date.parse('2025-06-11T13:30+08:00'),
    Date.parse('2025-06-12T00:00+08:00'),
    0,
  ]);
  expect(DataBase.ins.findData('activityTimeTask', 1)).toMatchObject({ id: 1, own: 3 });
  expect(game.faults.splice(0)).toEqual(['{"id":0}']);
});

test('rewards and prices of records can be read as texts and as pairs, whichever of them the server sends', () => {
  const pairs = [{ key: 1003, value: 5 }];
  const records = [{ id: 1, reward: '1003:5', price: '1003:5' }, null, { id: 2, rewardKV: pairs }, { id: 3 }];
  game.player.send(5801, {
    texts: recordKeys.map((key) => (key === 'directBuyGift' ? JSON.stringify(records) : '')),
  });
  const [text, list, none] = [1, 2, 3].map((id) => DataBase.ins.findData('directBuyGift', id));
  expect(text).toMatchObject({ reward: '1003:5', rewardKv: pairs, priceKv: pairs });
  expect(list).toMatchObject({ reward: pairs, rewardKv: pairs, priceKv: [] });
  expect(none).toMatchObject({ rewardKv: [], priceKv: [] });
  expect(game.faults.splice(0)).toEqual(['null']);
});

test("a broken text of the server doesn't lose the others", () => {
  game.player.send(5801, { texts: ['{', '{"id":2}'] });
  game.player.send(5865, { activities: ['{', '{"id":3}'] });
  expect(DataBase.ins.findData('activityTimeTask', 2)).toMatchObject({ id: 2 });
  expect(crossActModel.activities).toHaveLength(1);
  expect(game.faults.splice(0)).toHaveLength(2);
});

test("a wheel's broken weight is left out, and one without a place gets the first", () => {
  // The index counts dropped entries: `2` has no weight, yet `3:5` keeps index 2. Places are
  // matched by rate, so 1.5 gets 4, and 3, which `posIndex` lacks, gets 0.
  const wheel = new ActivityDiamondsTurntableSvrCfg().create({ weight: '1.5:10,2,3:5', posIndex: '1.5:4' });
  expect(wheel.weightArr).toEqual([
    { index: 0, posIndex: 4, rate: 1.5, weight: 10 },
    { index: 2, posIndex: 0, rate: 3, weight: 5 },
  ]);
  expect(game.faults.splice(0)).toHaveLength(2);
});

test.each<[Parameters<typeof convertLvlStr>, string]>([
  [[2005], '二阶5级'],
  [[2000], '二阶'],
  [[35], '35级'],
  [[2005, false, false], '2阶'],
  [[-1], '0级'],
])('the level %j reads %s', (values, text) => expect(convertLvlStr(...values)).toBe(text));

test("a record that is added in a tick waits for the next one; a record that leaves in a tick doesn't hold up the others", () => {
  const { ins } = ActivityTicker;
  const seen: string[] = [];
  const [stays, comes] = ['stays', 'comes'].map((name) => ({ updateNow: () => seen.push(name) }));
  const leaves = {
    updateNow() {
      seen.push('leaves');
      ins.remove(leaves);
      ins.add(comes!);
    },
  };
  for (const object of [leaves, stays!, stays!]) ins.add(object);
  // Two ticks pass: the first calls `leaves` and `stays`, the second `stays` and `comes`. Though
  // added twice, `stays` runs once per tick.
  game.frames(2000);
  expect(seen).toEqual(['leaves', 'stays', 'stays', 'comes']);
});

test('the time that is left runs on while it is seen', () => {
  const label = new Label();
  ui.addChild(label, LAYER.tip);
  const end = svrTmModel.serverTime + 62_000;
  showTimeLine(label, { getLeastTimeStr: () => leftTimeStr(end - svrTmModel.serverTime) });
  // The steps add up to 0, 5 and 65 seconds, which leaves 62, 57 and -3.
  const texts = [0, 5000, 60_000].map((ms) => (game.frames(ms), label.text));
  expect(texts).toEqual(['剩余时间：1分2秒', '剩余时间：57秒', '剩余时间：已结束']);
  // Counted before the label goes: leaving the stage must free its timer, or it would keep running
  // for an unseen label.
  const timers = loopMgr.count;
  label.removeSelf();
  expect(loopMgr.count).toBe(timers - 1);
});

test('a countdown ends by saying that the activity is closed', () => {
  const label = new Label();
  ui.addChild(label, LAYER.tip);
  // 1500 ms round up to 2 seconds, so the closing text is due within the 2500 ms below.
  countDown(label, 1500);
  expect(label.text).toBe('剩余时间：2秒');
  game.frames(2500);
  expect(label.text).toBe('活动已关闭');
  label.removeSelf();
});
