/*
 * Checks costs, conditions, module locks and text links against small tables and a made-up player.
 * The tables are set once; a test then assigns `player`, which the mocked lookups read at the time
 * of each call, and runs the real checks on top of them. Refusals end up in `toasts` instead of on
 * the screen, so most tests compare both the answer and what the player is told. Both are emptied
 * before each test, while the tables and texts stay as they are.
 */
import { Group, Stage, stepFrame } from '#engine';
import { fillTexts, lanTxt, observer } from '#pub';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { tables as conditions, texts } from '#host/content/conditions';
import { texts as mainTexts } from '#host/content/texts/main';
import { ComUtil } from './ComUtil.ts';
import { conditionModel } from '../conditions/ConditionModel.ts';
import type { ConditionKey } from '../conditions/ConditionType.ts';
import * as values from '../conditions/conditionValues.ts';
import { setConfig } from '../tables/config.ts';
import { CONDITIONS_CHANGED, LEVEL_CHANGED, VIP_CHANGED } from '../events.ts';
import { gridModel } from '../items/GridModel.ts';
import { itemModel } from '../items/ItemModel.ts';
import { linkModel } from '../jumps/LinkModel.ts';
import { ModuleOpenUtil } from '../conditions/ModuleOpenUtil.ts';
import { svrTmModel } from '../time/SvrTmModel.ts';
import { textLinks } from '../jumps/textLinks.ts';
import { ui } from '../views/UIMgr.ts';

/** How far the player is, by condition; for items and books by "KEY_id". */
let player: Record<string, number> = {};
/**
 * A copy, because `lanTxt` itself is filled below and has to get its old texts back at the end.
 */
const before = { ...lanTxt };
const toasts: string[] = [];

beforeAll(() => {
  fillTexts(lanTxt, { ...mainTexts, ...texts });
  const item = (id: number) => ({ id, name: `I${id}`, quality: 3, itemType: id < 10 ? 1 : 9 });
  // `openParam` lists the conditions that lock the module; `more` adds the columns that only some
  // modules have.
  const menu = (id: number, openParam: object[], more: object = {}) => ({
    id,
    name: `M${id}`,
    openParam,
    ...more,
  });
  const [level, vip] = [
    { key: 'LEVEL', value: 80 },
    { key: 'VIP', value: 3 },
  ];
  // Modules 1 to 4 each stand for one case: two conditions, a preview at a lower level, closed by
  // `sign`, and tied to a task. Formula 1 is what "$1" refers to in costs.
  setConfig({
    tables: {
      ...(conditions as Record<string, never[]>),
      item: [1, 1001, 1002, 1003].map(item) as never,
      task: [11, 12, 13].map((id) => ({ id, index: id - 10, name: `T${id}` })) as never,
      menu: [
        menu(1, [level, vip]),
        menu(2, [level], { preview: [{ key: 'LEVEL', value: 50 }] }),
        menu(3, [], { sign: 1 }),
        menu(4, [], { taskFunction: '7' }),
      ] as never,
      formula: [{ id: 1, expression: 'PET_LEVEL * 10' }] as never,
    },
  });
});
beforeEach(() => {
  player = {};
  toasts.length = 0;
  // Real values come from a dozen models; the registry that they fill is what the checks read.
  const get = (key: ConditionKey) => (sub: number) => player[sub ? `${key}_${sub}` : key] ?? 0;
  vi.spyOn(values.conditionValues, 'get').mockImplementation(get);
  // Item counts are stored under the bare id, apart from the "ITEM_1001" that the ITEM condition
  // reads.
  vi.spyOn(itemModel, 'getCountById').mockImplementation((id) => player[id] ?? 0);
  // Only {0} is filled in here, with the one value that comes along; condition texts arrive
  // complete.
  vi.spyOn(ui, 'showMsg').mockImplementation(
    (text, name) => void toasts.push(String(text).replace('{0}', String(name))),
  );
});
afterEach(() => vi.restoreAllMocks());
afterAll(() => fillTexts(lanTxt, before));

// An empty list costs nothing and passes, while null is refused without a word. In an ITEM
// condition "1001_6" asks for 6 pieces, so 5 leave one missing, and "1002" without an amount asks
// for one.
test.each([
  // The first thing that is short ends the check and is the only one told.
  ['1001:5,1002:3,1003:1', false, ['I1002不足']],
  [[{ key: 1001, value: 5 }], true, []],
  [1001, true, []],
  [[], true, []],
  [null, false, []],
  [{ key: 'ITEM', value: '1001_6' }, false, ['道具数量不足，还差1个']],
  [{ key: 'ITEM', value: '1002' }, false, ['道具数量不足，还差1个']],
  [
    [
      { key: 1001, value: 1 },
      { key: 'VIP', value: 2 },
    ],
    false,
    ['VIP等级达到2级开启，还差2级'],
  ],
])('cost %j', (cost, enough, told) => {
  // The same five pieces under both names, since plain costs and ITEM conditions look them up
  // differently.
  player = { 1001: 5, ITEM_1001: 5 };
  expect(ComUtil.checkItemIsEnough(cost)).toBe(enough);
  expect(toasts).toEqual(told);
  // The second check has to give the same answer in silence, so the texts of the first must go.
  toasts.length = 0;
  expect(ComUtil.checkItemIsEnough(cost, false)).toBe(enough);
  expect(toasts).toEqual([]);
});

test('a need of its own replaces the amount, formulas are worked out', () => {
  player = { 1001: 30 };
  // The pair alone asks for 1 and would pass with 30 in the bag; the separate need of 31 makes it
  // fail.
  expect(ComUtil.checkItemIsEnough({ key: 1001, value: 1 }, 31, false)).toBe(false);
  expect(ComUtil.checkItemIsEnough(1001, 30, false)).toBe(true);
  // A need of 0 is none: it must not make everything affordable.
  expect(ComUtil.checkItemIsEnough({ key: 1001, value: 31 }, 0, false)).toBe(false);
  // "$1" is formula 1, PET_LEVEL * 10, so a level of 4 makes the cost 40, more than the 30 at
  // hand.
  const cost = ComUtil.convertFormulaKVData('1001:$1', { PET_LEVEL: 4 });
  expect(cost).toEqual([{ key: 1001, value: 40 }]);
  expect(ComUtil.checkItemIsEnough(cost, false)).toBe(false);
  // A single pair comes back as a pair, not as a list, and its text "7" becomes a number.
  expect(ComUtil.convertFormulaKVData({ key: 5, value: '7' })).toEqual({ key: 5, value: 7 });
  // "1001_3" is neither a formula nor a number, so it has to pass through unchanged.
  expect(ComUtil.convertFormulaKVData('ITEM:1001_3')).toEqual([{ key: 'ITEM', value: '1001_3' }]);
  // Factors belong to attributes by position: 3 * 2 = 6, and 2 * (1 * 10) = 20.
  expect(ComUtil.convertFormulaKVDatas('ATT:3,HP:2', '2,$1', { PET_LEVEL: 1 })).toEqual([
    { key: 'ATT', value: 6 },
    { key: 'HP', value: 20 },
  ]);
});

test('missing diamonds lead to the store, at once or after a question', async () => {
  const jump = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  const ask = vi.spyOn(ui, 'msgBox').mockResolvedValue({ result: 1, data: false });
  expect(ComUtil.checkItemIsEnough(1, 10, true, true)).toBe(false);
  await Promise.resolve();
  expect([jump.mock.calls, ask.mock.calls.length]).toEqual([[[40]], 0]);
  expect(ComUtil.checkItemIsEnough(1, 10)).toBe(false);
  await ask.mock.results[0]!.value;
  expect(jump).toHaveBeenCalledOnce();
});

test('where recharge is hidden, missing diamonds lead nowhere', () => {
  const jump = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  const ask = vi.spyOn(ui, 'msgBox').mockResolvedValue({ result: 1, data: false });
  // This flag hides recharge. The shortage is still told, but neither the store nor the question
  // may open.
  vi.stubGlobal('js_gameVars', { onlineOnOff: 1 });
  for (const atOnce of [true, false]) expect(ComUtil.checkItemIsEnough(1, 10, true, atOnce)).toBe(false);
  // Restoring the mocks does not undo stubbed globals, so this has to be done here.
  vi.unstubAllGlobals();
  expect([toasts, jump.mock.calls, ask.mock.calls]).toEqual([['I1不足', 'I1不足'], [], []]);
});

const DAY = 86_400_000;
// Levels carry the stage in the thousands: 3050 is stage 3, level 50. TASK and TOWER are met only
// once the player is past the value, so TOWER 9 with 9 floors still lacks one. MAXROLEDAY is an
// upper limit: day 7 passes and day 8 does not. OPERATOR lists whole ids, so 5 does not match the
// 15 in "3_15". "5_3" asks for 3 runes of quality 5, and an FLEVEL of 0 means that the player is
// in no guild.
test.each<[ConditionKey, number | string, Record<string, number>, string]>([
  ['LEVEL', 80, { LEVEL: 80 }, ''],
  ['LEVEL', 80, { LEVEL: 2001 }, ''],
  // The stage comes first, whatever the level.
  ['LEVEL', 3050, { LEVEL: 2099, REIN: 2 }, '职业达到3阶开启，还差1阶'],
  ['LEVEL', 3050, { LEVEL: 3040, REIN: 3 }, '角色等级达到50级开启，还差10级'],
  ['TASK', 12, { TASK: 13 }, ''],
  ['TASK', 12, { TASK: 12 }, '完成1个主线任务后开启'],
  ['TOWER', 9, { TOWER: 9 }, '通关符文之塔10层开启，还差1层'],
  ['MAXROLEDAY', 7, { MAXROLEDAY: 7 }, ''],
  ['MAXROLEDAY', 7, { MAXROLEDAY: 8 }, '创角前7天内开启'],
  ['OPERATOR', '3_15', { OPERATOR: 15 }, ''],
  ['OPERATOR', '3_15', { OPERATOR: 5 }, '在指定渠道开启'],
  ['OPERATORDAY', 9, {}, ''],
  ['RUNE', '5_3', { RUNE_5: 2 }, "需要3个<font color='#f65c20'>橙色</font>符文，还差1个"],
  ['RELICID', 12, { RELICID_12: 1 }, ''],
  ['FLEVEL', 2, {}, '您还未加入公会'],
  ['FLEVEL', 2, { FLEVEL: 1 }, '公会等级达到2级开启'],
  ['DATE', '2024-5-1', { DATE: Date.UTC(2024, 4, 3) }, ''],
])('%s %s for %j: %s', (key, need, state, refusal) => {
  player = state;
  // An empty refusal stands for a condition that is met, which must not show a toast either.
  expect(ComUtil.checkConditionIsEnough(key, need)).toBe(!refusal);
  expect(toasts).toEqual(refusal ? [refusal] : []);
});

test('dates that lie ahead, and relics that are missing, say nothing', () => {
  svrTmModel.serverTime = Date.UTC(2024, 4, 1);
  // One day before 1 May, so 1 June still lies ahead.
  player = { DATE: Date.UTC(2024, 4, 1) - DAY };
  expect([
    ComUtil.checkConditionIsEnough('DATE', '2024-6-1'),
    ComUtil.checkConditionIsEnough('RELICID', 5),
  ]).toEqual([false, false]);
  expect(toasts).toEqual([]);
});

test('requirement lines take their colour from the condition, not from the number that they show', () => {
  player = { TASK: 13, TOWER: 10 };
  // The format "{1}" leaves just the number of each line, next to the colour of its text run.
  const colours = (key: ConditionKey, value: number) =>
    ComUtil.getConditionDesArray([{ key, value }], '{1}', true).map(({ text, style }) => [
      text,
      style?.textColor,
    ]);
  // TASK shows how many quests are left to do: 0 means that the condition is met.
  expect(colours('TASK', 12)).toEqual([['0', 0x6eb84a]]);
  // TOWER shows the floor to clear, one above the value: 9 reads as 10 and is met with 10, while
  // 10 reads as 11 and is not.
  expect(colours('TOWER', 9)).toEqual([['10', 0x6eb84a]]);
  expect(colours('TOWER', 10)).toEqual([['11', 0xff0000]]);
  // A bare number is a module id; these are the two conditions of module 1 in the default format.
  expect(ComUtil.getConditionDesArray(1)).toEqual(['角色等级:80', 'VIP等级:3']);
});

test('texts that ask for conditions', () => {
  player = { GROW: 3, VIP: 5 };
  const [level, vip] = [
    { key: 'LEVEL', value: 2080 },
    { key: 'VIP', value: 4 },
  ];
  // A level with a stage is told by its stage alone: 2080 gives stage two and drops the 80.
  expect(conditionModel.getConditionMsg(level)).toBe('等级达到二阶');
  expect(conditionModel.getConditionMsg({ key: 'TASK', value: 12 })).toBe('完成T12任务');
  expect(conditionModel.getConditionMsg({ key: 'ITEM', value: '1001_3' })).toBe('I1001x3');
  expect(conditionModel.getConditionMsg({ key: 1002, value: 7 })).toBe('I1002x7');
  expect(conditionModel.getOrConditionShowMsg([vip, { key: 1002, value: 7 }])).toBe(
    '【VIP等级达到4级】或【I1002x7】',
  );
  // The colour depends on the player: VIP 5 covers 4 and is green, while the level is short and
  // red.
  expect(conditionModel.getAndConditionShowMsg([vip, level], '|')).toBe(
    "VIP等级达到<font color='#6eb84a'>4</font>级|等级达到<font color='#ff0c0c'>二阶</font>",
  );
});

// From 1000 on the thousands are the stage. A second argument of 1 asks for the stage alone, in
// Chinese numerals unless the third is false; 999 has no stage and keeps its level.
test.each([
  [[1050], '1阶50级'],
  [[1050, 1], '一阶'],
  [[1050, 1, false], '1阶'],
  [[999], '999级'],
  [[999, 1], '999级'],
  [[undefined], ''],
] as const)('level %j is %s', (args, text) => {
  expect(ComUtil.getLvstring(...(args as [number]))).toBe(text);
});

test('a module is locked by its first unmet condition, and every question gets the same answer', () => {
  // Only the first question may show a toast, so the number of toasts below is one for each locked
  // module.
  const answers = (id: number) => [
    ModuleOpenUtil.checkModuleOpenById(id, true),
    ModuleOpenUtil.checkNeedisPreview(id),
    ModuleOpenUtil.checkBeforeTask(id),
  ];
  player = { LEVEL: 60 };
  // Level 60 misses the 80 of modules 1 and 2 but reaches the preview of module 2 at 50. Module 3
  // is closed by its sign whatever the level. Module 4 is open, yet its task still holds back the
  // last answer. An id without a row, such as 99, has no lock at all.
  expect([answers(1), answers(2), answers(3), answers(4), answers(99)]).toEqual([
    [false, false, false],
    [false, true, false],
    [false, false, false],
    [true, true, false],
    [true, true, true],
  ]);
  const level = '角色等级达到80级开启，还差20级';
  expect(toasts).toEqual([level, level, '功能暂未开放，敬请期待']);
  // With the level met, the next condition in the list becomes the lock.
  player = { LEVEL: 80 };
  expect(ModuleOpenUtil.lockOf(1)).toEqual({
    condition: { key: 'VIP', value: 3 },
    text: 'VIP等级达到3级开启，还差3级',
  });
});

test('locks are checked again once after a burst of events that they depend on, VIP included', () => {
  const look = vi.fn();
  observer.on(CONDITIONS_CHANGED, look);
  for (const event of [VIP_CHANGED, LEVEL_CHANGED, VIP_CHANGED]) observer.post(event);
  // The events only mark the locks as due; the single notice goes out with the next frame.
  stepFrame();
  observer.off(CONDITIONS_CHANGED, look);
  expect(look).toHaveBeenCalledOnce();
});

test('links in texts open modules and call what is registered, with numbers alone', () => {
  const jump = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  const team = vi.fn();
  textLinks.add('team', team);
  // Three of these are good: two module ids and a registered name. The others must be refused,
  // among them "constructor", which a plain object would find on its prototype, and arguments that
  // are not numbers.
  for (const data of ['36', '12,3', 'team,5,6', 'team,<b>', 'constructor', '12,x', undefined]) {
    ComUtil.handleDoTextLink({ data });
  }
  expect(jump.mock.calls).toEqual([
    [36, false, []],
    [12, false, [3]],
  ]);
  expect(team.mock.calls).toEqual([[5, 6]]);
  // One toast for each of the four refused links.
  expect(toasts).toHaveLength(4);
});

test('a link to a locked module says why the module is locked, not that the link is invalid', () => {
  // Only module 1 has a place to jump to. The player has level 0 here, so its lock applies, while
  // 999 is unknown and gets the general text.
  vi.spyOn(linkModel, 'getEntry').mockImplementation((id) =>
    id === 1 ? { openView: 'MailView' } : undefined,
  );
  ComUtil.handleDoTextLink({ data: '1' });
  ComUtil.handleDoTextLink({ data: '999' });
  expect(toasts).toEqual([ModuleOpenUtil.lockOf(1)!.text, lanTxt.k_860]);
});

test('small things that tables and names need', () => {
  expect(ComUtil.stripscript('Ann_1+灵 🌸！a(b)')).toBe('Ann_1+灵ab');
  // The server is the five digits before the last ten: 00012 gives 12. The next id is a text
  // because it exceeds the integers that a number holds exactly. A short number is taken as the
  // server id itself.
  expect(ComUtil.getServierId(1_00012_0000000345)).toBe(12);
  expect(ComUtil.getServierId('12000450000000345')).toBe(45);
  expect(ComUtil.getServierId(7)).toBe(7);
  // "1:b" gives "b" for key 1, and a text without keys is the name for any key.
  expect(ComUtil.stringSwitchMapGetName('0:a,1:b', 1) + ComUtil.stringSwitchMapGetName('c', 1)).toBe('bc');
  expect(ComUtil.getItemDesStr('1001:2,1002:3', '{1}*{2}')).toBe('I1001*2,I1002*3');
  expect(ComUtil.compareArray([1, [2, 'a'], { b: 1 }], [1, [2, 'a'], { b: 1 }])).toBe(true);
  // Elements are compared without conversion, and two values that are not arrays count as
  // different even when equal.
  expect([
    ComUtil.compareArray([1], ['1']),
    ComUtil.compareArray([1], [1, 2]),
    ComUtil.compareArray(1, 1),
  ]).toEqual([false, false, false]);
  const box = new Group();
  const inner = box.addChild(new Group());
  // Without a stage the first check would fail, however visible the groups are.
  new Stage().addChild(box);
  expect(ComUtil.isVisbile(inner)).toBe(true);
  // Only the parent is hidden; the inner group's own flag stays true, so the check has to climb.
  box.visible = false;
  expect(ComUtil.isVisbile(inner)).toBe(false);
  expect(gridModel.getIdCfg(1001)?.name).toBe('I1001');
});
