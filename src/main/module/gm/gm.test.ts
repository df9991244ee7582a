/*
 * Tests the testers' tools mostly through their views: fields are filled, buttons tapped, and the
 * requests in `game.sent` or the shown texts are compared. `useGame` supplies the running game
 * with its player and simulated time, which `game.frames` advances by milliseconds. Commands are
 * run through `runCommand` or the view, and the editor of players through the `changeFun` of its
 * rows. Where a test replaces a shared object such as `WxminiModel.ins`, it has to put it back
 * itself.
 */
import { expect, test, vi } from 'vitest';
import { Img } from '#engine';
import { app, netSender, observer } from '#pub';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { itemModel } from '#core/items/ItemModel';
import { ui } from '#core/views/UIMgr';
import { DAMAGE_DEALT } from '#battle/events';
import { asks } from '#scene/asks';
import { WxminiModel } from '#module/miniGame/WxminiModel';
import { portModel } from '#module/stage/PortModel';
import { findById, findByName, gmTabs } from './browser.ts';
import { runCommand } from './commands.ts';
import { GM } from './GM.ts';
import { gmModel, summaryOf } from './GMModel.ts';
import { GMPKRoleAddView } from './GMPKAddView.ts';
import { GMPKView } from './GMPKView.ts';
import { GMPKZBView } from './GMPKZBView.ts';
import { GMView } from './GMView.ts';
import type { GMPKKVRender } from './rows.ts';
import { TestDpsView } from './TestDpsView.ts';

const game = useGame(import.meta.dirname);
useField();

/**
 * Gives whole messages in the order of sending, with the name first and the arguments after it.
 */
const requests = (...names: string[]): unknown[][] => game.sent.filter(([id]) => names.includes(String(id)));

test('only a host that allows it has a way to the tools, and one', () => {
  GM.init();
  expect(GM.gmBtn).toBeNull();
  js_gameVars.openGm = 1;
  // Called twice on purpose: the second call must not put another button on the stage.
  GM.init();
  GM.init();
  expect(app.stage.children.filter((child) => child === GM.gmBtn).length).toBe(1);
  game.tap(GM.gmBtn!);
  const view = ui.getViewByName(GMView)!;
  expect(view.stage).not.toBeNull();

  const row = view.listItem.dataProvider!.getItemAt(20)!;
  // The leading zeros show that ids are compared as numbers and not as text.
  view.txtInputID.text = `00${row.id}`;
  view.txtInputID.post('change');
  view.txtInputCount.text = 7;
  const before = itemModel.getCountById(row.id);
  game.tap(view.btnOk);
  expect(itemModel.getCountById(row.id)).toBe(before + 7);
  view.close();
  // Opening again must bring an empty filter and the whole list, although the view was closed with
  // an id typed in.
  game.tap(GM.gmBtn!);
  expect({ filter: view.txtInputID.text, isWhole: view.listItem.itemCount > 1 }).toEqual({
    filter: '',
    isWhole: true,
  });
});

test('names are found by how many of the typed characters they hold', () => {
  const names = ['银剑(大)', '长剑', '木盾', '大剑银'];
  withTable(
    'item',
    names.map((name, i) => ({ id: i + 1, name, quality: 1, itemType: 2, icon: '', describe: '' })),
  );
  const found = (typed: string) => findByName(gmTabs[0], typed).map(({ id }) => id);
  // `银剑` finds 1 and 4 with two characters each, in table order, then 2 with one. The bracket
  // shows that typed text isn't read as a pattern.
  expect([found('银剑'), found('('), found('x')]).toEqual([[1, 4, 2], [1], []]);
  const closed = gmTabs.find(({ index }) => index === 36);
  // Tab 36 names no column, so an id finds nothing there, yet empty input still lists its rows.
  expect([findById(closed, '1').length, findById(closed, '').length > 0]).toEqual([0, true]);
});

test('a command comes from the field, or else from the list', () => {
  const view = ui.popup(GMView);
  const send = (type: string, first = ''): void => {
    view.txt2.text = type;
    view.txt1.text = first;
    game.tap(view.btnSend);
  };
  // With the first field empty, command 13 falls back to wave 148.
  send('13');
  expect(requests('c_1022')).toEqual([['c_1022', 13, portModel.getDGByXG(148), 148]]);
  expect(portModel.getDGByXG(148)).toBeGreaterThan(1);
  // Longer than the 2200 milliseconds after which the command closes the views.
  game.frames(2500);
  expect(view.stage).toBeNull();

  ui.popup(GMView);
  view.typeList.selectedIndex = view.typeList.dataProvider!.source.findIndex(({ type }) => type === 102);
  // `abc` is no type, so the selected entry, 102, runs and switches the numbers on. Typing 102
  // then switches them off.
  send('abc');
  expect(asks.showsMonsterHp()).toBe(true);
  send('102');
  expect(asks.showsMonsterHp()).toBe(false);
});

test('the meter counts what one target takes, until it is closed', () => {
  const hit = (onlyId: number, damage: number) =>
    observer.post(DAMAGE_DEALT, null, { basicInfo: { onlyId } }, damage);
  runCommand(108, '', '', ui.mainLayer);
  const { txtDps } = TestDpsView.cls!;
  // The first hit starts the clock and leaves the text empty at the first tick. The second hit
  // makes 600 in 2 seconds, hence 300.
  hit(5, 300);
  game.frames(1000);
  expect(txtDps.text).toBe('');
  hit(5, 300);
  game.frames(1000);
  expect(txtDps.text).toBe('DPS:300');
  // A hit on another target clears the text at once, since the old average doesn't belong to it.
  hit(6, 100);
  expect(txtDps.text).toBe('');
  runCommand(108, '', '', ui.mainLayer);
  // Damage after closing must leave no text, even when the loop's time has passed.
  hit(6, 900);
  game.frames(2000);
  expect([txtDps.text, game.toasts]).toEqual(['', ['open DPS', 'close DPS']]);
});

test('a membership of the game hall can be tried on any channel', () => {
  runCommand(109, '', '', ui.mainLayer);
  expect(requests('c_11820')).toEqual([]);
  // The three parts arrive in the request in the typed order; the empty text above sends none.
  runCommand(109, '3,0,1', '', ui.mainLayer);
  expect(requests('c_11820')).toEqual([['c_11820', 3, 0, 1]]);
});

test('the canvas of friends comes into the hub and leaves it', () => {
  const hub = ui.popup(GMView);
  const view = new Img();
  const openDataContext = { getContextView: () => view, postMessage: vi.fn() };
  WxminiModel.ins = { openDataContext } as never;
  // The same command runs twice: the first run puts the view into the hub, the second takes it
  // out.
  for (const parent of [hub, null]) {
    runCommand(105, '', '', hub);
    expect(view.parent).toBe(parent);
  }
  runCommand(106, 'rank', '3', hub);
  expect(openDataContext.postMessage).toHaveBeenCalledWith('rank', '3');
  WxminiModel.ins = null;
});

/**
 * Finds a row by its label among the rendered children; a wrong label gives undefined in spite of
 * the cast.
 */
const rowOf = (view: GMPKView, name: string) =>
  view.listNS.children.find((row) => (row as GMPKKVRender).data.name === name) as GMPKKVRender;

test('a player is edited: what shows is what is saved', () => {
  const view = ui.popup(GMPKView);
  expect(requests('c_10401', 'c_10403', 'c_10409').map(([id]) => id)).toEqual([
    'c_10401',
    'c_10403',
    'c_10409',
  ]);
  expect(view.jsName.text).toContain(game.player.world.robots[0]!.name);
  const edit = (name: string, choice: number, chosen: unknown) =>
    rowOf(view, name).data.changeFun!(0, choice, chosen);
  const suits = rowOf(view, '首饰').data.vals!;
  edit('等级', 0, '77');
  // Text that isn't a number must not replace the 77 typed before it.
  edit('等级', 0, '7x');
  edit('首饰', 1, suits[1]);
  edit('首饰等级', 2, 3);
  // The other set can't keep level 3, so both the row and the saved data show 1.
  edit('首饰', 0, suits[0]);
  expect(rowOf(view, '首饰等级').data.val).toBe(1);
  const saved = () => {
    // Saving sends all goddesses as JSON in the third argument; the edits are looked up in the
    // first of them.
    game.tap(view.btnSure);
    return (JSON.parse(String(requests('c_10407').at(-1)![3])) as Record<string, unknown>[])[0];
  };
  expect(saved()).toMatchObject({ level: 77, ssLevel: 1 });
  // Going back to the set brings back the level 3 that was chosen for it.
  edit('首饰', 1, suits[1]);
  expect(saved()).toMatchObject({ ssLevel: 3 });
});

test('a player who changes sides while another one is on his way reaches the battlefield after him', () => {
  // Keeps the player's data from arriving by itself, so that the change of side happens while it
  // is still awaited.
  game.withhold('c_10403');
  const view = ui.popup(GMPKView);
  view.comBoxTI.data.changeFun!(0, 1, '战场配置');
  game.player.send(10405, { value: '测试角色1', playerId: 0, gods: null });
  expect(requests('c_10403')).toEqual([
    ['c_10403', 2, '测试角色1'],
    ['c_10403', 1, '默认战场'],
  ]);
});

test('a new player is asked of nobody, and keeps his name', () => {
  const view = ui.popup(GMPKView);
  // Drops the requests made on opening, so the comparison below proves that saving was the only
  // one for the new name.
  game.sent.length = 0;
  view.comBoxJS.data.changeFun!(0, 0, '新人');
  game.tap(view.btnSure);
  expect(game.sent).toEqual([['c_10407', '新人', 0, '[]']]);
  // After this message the first robot is gone from the list, while the unsaved newcomer must
  // still have his data.
  game.player.send(10410, { playerId: game.player.world.robots[0]!.id, level: 0, own: null, propInfo: null });
  expect(gmModel.players).toEqual(['测试角色2']);
  expect(gmModel.getPKRoleInfo('新人')).toBeDefined();
});

test('adding a player under a name that exists keeps his goddesses', async () => {
  const view = ui.popup(GMPKView);
  const before = rowOf(view, '等级').data.val;
  game.tap(view.btnJSAdd);
  const popup = ui.getViewByName(GMPKRoleAddView)!;
  popup.inputName.txtInput.text = '测试角色1';
  game.tap(popup.btnAdd);
  // Adding finishes asynchronously, so the rows can be compared only after this.
  await game.settle();
  expect(rowOf(view, '等级').data.val).toBe(before);
  game.tap(view.btnSure);
  // Three goddesses in the saved data show that the existing player wasn't replaced by an empty
  // one.
  expect(JSON.parse(String(requests('c_10407')[0]![3]))).toHaveLength(3);
});

test('fights are simulated once all is known, and not again within ten seconds', () => {
  // The result of the simulation is swallowed, as only the requests matter here.
  vi.spyOn(gmModel, 'n_10411').mockImplementation(() => {});
  game.player.send(10402, { battles: ['默认战场'], players: ['测试角色1', '测试角色2'] });
  const view = ui.popup(GMPKZBView);
  game.tap(view.btnZB);
  // This second tap comes within the ten seconds and must give the message instead of a request.
  game.tap(view.btnZB);
  expect([requests('c_10408').length, game.toasts.at(-1)]).toEqual([
    1,
    '不能生成战报，至少间隔10秒可再次生成',
  ]);
  game.frames(10_000);
  game.tap(view.btnZB);
  expect(requests('c_10408').length).toBe(2);
});

test('a simulated fight is over sooner if both sides begin with full anger', () => {
  const received = vi.spyOn(gmModel, 'n_10411').mockImplementation(() => {});
  const [one, other] = game.player.world.robots.map(({ id }) =>
    JSON.stringify({ value: '', playerId: id, gods: [] }),
  );
  // Everything but the anger is equal in the two fights, so a difference in time comes from it or
  // from chance in the fight.
  for (const anger of [0, 1000]) netSender.c_10408(1, anger, [0], [1], one!, other!);
  const [calm, angry] = received.mock.calls.map(([{ fightTime }]) => fightTime);
  expect(angry).toBeLessThan(calm!);
});

test('the summary names sides, winner and rates', () => {
  const detail = [{ side: 1, type: 1, name: 'Eve', hurt: 5, cure: 2 }];
  // Rates are given in hundredths of a percent, so 5050 reads 50.5%. Side 1 is the defender, both
  // as the winner and in the details.
  const text = summaryOf({
    count: 1,
    attWinRate: 5050,
    defWinRate: 4950,
    fightTime: 9,
    longestTime: 9,
    shortestTime: 9,
    reports: [{ fightTime: 9, winSide: 1, overHp: 3, detail }],
  } as never);
  expect(text).toContain('攻击方胜率：50.5%\n');
  expect(text).toContain(
    '最短战斗耗时：9秒\n\t\t\t\t---------------第 1场---------------\n战斗耗时：9秒\n胜利方：防守方\n',
  );
  expect(text.endsWith('防守方女神Eve 伤害值（5） 治疗值（2）\n\t\t')).toBe(true);
});
