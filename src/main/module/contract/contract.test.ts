/*
 * Checks the contract pages, their models and their red dots together in a running test game. A
 * test usually unlocks what it needs, opens a view, then taps it or lets `game.player.send`
 * deliver a server message, and compares labels, model values and toasts in one array. Red dots
 * are read through `isRed`, which first lets frames pass. Expected numbers such as 360 come from
 * the game's tables, so a change there can break a test although the code is the same.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { addGoddess } from '#host/server/goddess';
import { setLevel } from '#host/server/player';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { mainAsks } from '#core/mainScreen/asks';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import type { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { STAR_LIGHT_RED } from './events.ts';
import { GodContractView } from './GodContractView.ts';
import { BONDS_RED, goddessJiBan } from './GoddessJiBanModel.ts';
import { GodDessJiBanView } from './GodDessJiBanView.ts';
import { GodDessStoryView } from './GodDessStoryView.ts';
import { goddessStoryModel, STORY_RED } from './GodessStroyModel.ts';
import { godHuiJuanModel } from './GodHuiJuanModel.ts';
import { GodHuiJuanView } from './GodHuiJuanView.ts';
import { BOARD_RED, godKanBanModel } from './GodKanBanModel.ts';
import { GodKanBanView } from './GodKanBanView.ts';
import type { GodQiYueMain } from './GodQiYueMain.ts';

const game = useGame(import.meta.dirname, { also: ['goddess'] });

/**
 * Half a second of frames passes before the key is read, so checks that wait for a later frame
 * have run. With a parameter the answer is for one goddess or entrance, without one for the whole
 * key.
 */
function isRed(key: number, ...params: number[]): boolean {
  game.frames(500);
  return redMgr.getKeyState(key, ...params);
}

test('stars that can be lit have a dot only once the contract, where they are, can be opened', () => {
  const dotAt = (level: number): boolean => {
    setLevel(game.player, level);
    return isRed(STAR_LIGHT_RED);
  };
  // 38 and 39 are the two sides of the threshold. The calls run from left to right, so the
  // player's level rises between them.
  expect([dotAt(38), dotAt(39)]).toEqual([false, true]);
});

test('a tap unlocks a chapter when the goddess has its level', () => {
  game.unlock(87);
  const flowers = itemModel.getCountById(1014);
  const { list_story } = ui.show(GodDessStoryView, { params: [7] });
  const [first, second] = [list_story.rowAt(0)!, list_story.rowAt(1)!];
  expect([first.lbl_lock.text, second.lbl_lock.text, isRed(STORY_RED, 7)]).toEqual([
    '点击解锁',
    '冰霜女神15级解锁',
    true,
  ]);
  // The locked chapter is tapped first. It must send nothing, so the single request for goddess 7
  // and chapter 0 can come from the first row alone.
  game.tap(second.group_lockMsg);
  game.tap(first.group_lockMsg);
  expect([game.sent, game.toasts]).toEqual([[['c_1432', 7, 0]], ['女神等级不足，无法解锁']]);
  expect(first.lbl_des.text).toMatch(/^希雅诞生于极北冰原/);
  // The chapter pays 5 of item 1014 and takes the dot from goddess 7. The key as a whole stays
  // red.
  expect([itemModel.getCountById(1014) - flowers, isRed(STORY_RED, 7), isRed(STORY_RED)]).toEqual([
    5,
    false,
    true,
  ]);
});

test('a level without a text has no row and no dot; a goddess without a story has no profile', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  game.unlock(87);
  // Two levels but one text: chapter 1 has no counterpart in `story`. Chapter 0 is then sent as
  // unlocked, so the chapter without a text is the one left that could wrongly cause a dot.
  withTable('goddessStory', [{ ...config.goddessStory.get(1)!, level: '1,2', story: '10' }]);
  game.player.send(1433, { storyList: { configId: 1, storys: [0] } });
  const view = ui.show(GodDessStoryView, { params: [1] });
  expect([
    view.list_story.itemCount,
    goddessStoryModel.checkGoddessStoryRed(1),
    warn.mock.calls.length,
  ]).toEqual([1, false, 1]);
  // The table now holds goddess 1 alone, so goddess 7 has no story. The result is read through the
  // first `view`, which relies on `ui.show` using the same instance again.
  ui.show(GodDessStoryView, { params: [7] });
  expect([view.list_story.itemCount, view.group_profile.visible]).toEqual([0, false]);
  warn.mockRestore();
});

test.each(['goddess_halfBody_1', 'goddess_halfBody_1_png'])(
  'a story shows its goddess if the table names her picture %s',
  (halfPng) => {
    // The column may hold the name with or without its ending `_png`. The source must have it
    // exactly once in both cases.
    withTable('goddess', [{ ...config.goddess.get(1)!, halfPng }]);
    expect(ui.show(GodDessStoryView, { params: [1] }).img_half.source).toBe('goddess_halfBody_1_png');
  },
);

test('an entrance needs its chapter, is activated, and then shows on the main screen', () => {
  game.unlock();
  linkModel.doLinkTo(Module.goddessBoard);
  // The pages are nested: GodDessMain holds the hub, and the hub holds the board. That is the path
  // which the link from contractHooks.ts opens.
  const hub = (ui.getViewByName('GodDessMain') as Component & Pick<GodQiYueMain, 'stackView'>).stackView
    .children[0] as GodQiYueMain;
  const view = hub.stackView.children[0] as GodKanBanView;
  expect(view).toBeInstanceOf(GodKanBanView);
  game.tap(view.btn_oper);
  expect([game.toasts, isRed(BOARD_RED.entrance)]).toEqual([['需要[烈焰女神]故事达成履历1'], false]);
  // Chapters count from 0 on the wire, so this 0 is the chapter that the toast calls 履历1. It meets
  // the need of entrance 1 and leaves goddess 7 without a dot.
  game.player.send(1433, { storyList: { configId: 1, storys: [0] } });
  expect([isRed(BOARD_RED.entrance, 1), isRed(BOARD_RED.goddess, 1), isRed(BOARD_RED.goddess, 7)]).toEqual([
    true,
    true,
    false,
  ]);
  game.login('late');
  const board = ui.show(GodKanBanView);
  game.tap(board.list_items.rowAt(6)!);
  // The first tap activates the entrance, the second puts it on the main screen. `shownGoddess`
  // then finds the `head` of the row for `wearId`.
  game.tap(board.btn_oper);
  game.tap(board.btn_oper);
  expect([mainAsks.shownGoddess(), board.img_dress.visible, godKanBanModel.hadDressIdDic.has(7)]).toEqual([
    'godHead_7_png',
    true,
    false,
  ]);
});

test('a bond rises as far as the stars of its goddesses allow', () => {
  const view = ui.popup(GodDessJiBanView, { params: [1] });
  // A row counts as ready while its button is visible, otherwise its state text is taken. One
  // array thus covers both forms of a row.
  const states = () =>
    [0, 1]
      .map((i) => view.list_jiban.rowAt(i)!)
      .map((row) => (row.btn_active.visible ? 'ready' : row.lbl_godState.text));
  expect([states(), view.lbl_godValue.text, isRed(BONDS_RED, 1)]).toEqual([
    ['ready', '女神未集齐'],
    '0',
    true,
  ]);
  // Two taps gain two levels. After them the row asks for stars and no longer offers its button.
  game.tap(view.list_jiban.rowAt(0)!.btn_active);
  game.tap(view.list_jiban.rowAt(0)!.btn_active);
  expect(states()[0]).toBe('星级1/3');
  // The goddess's own line is the sum of both levels. The total only counts the higher level.
  expect([view.lbl_godValue.text, view.list_curAttr.dataProvider!.source.map(({ value }) => value)]).toEqual([
    '360',
    [240, 0, 0],
  ]);
  // 12 and 13 are both active, and the list must show the higher one. For the id 99 the check has
  // to answer false.
  game.player.send(1426, { bondageIds: [12, 13] });
  expect([states()[0], goddessJiBan.getGodJiBanList(1)[0]!.id, goddessJiBan.checkCanJiBan(99)]).toEqual([
    '已满级',
    13,
    false,
  ]);
});

test('the contract is raised until the next level needs stronger goddesses', () => {
  game.unlock(173);
  const view = ui.show(GodContractView);
  const shown = () => view.lstActProp.dataProvider!.source.map(({ name, value }) => `${name}${value}`);
  expect([shown(), view.thumb.width, godHuiJuanModel.getGoddessPropByLv()]).toEqual([
    ['女神攻击0'],
    536,
    [{ key: 'ATT', value: 0 }],
  ]);
  // The first two taps raise the contract to level 2, and the third is refused with the toast.
  for (let i = 0; i < 3; i++) game.tap(view.btn_up);
  expect([godHuiJuanModel.curLv, shown(), game.toasts]).toEqual([
    2,
    ['女神攻击100'],
    ['女神总战力不足，无法提升契约'],
  ]);
  // The bar was 536 wide while the power was sufficient. It is shorter now that the goddesses fall
  // short of the next level.
  expect(view.thumb.width).toBeLessThan(536);
  // At level 20 the button gives way to `img_ymj`, yet the label still names a requirement. The
  // pattern leaves the power before the slash open.
  game.player.send(1458, { contractLv: 20 });
  expect([view.btn_up.visible, view.img_ymj.visible, view.lblProg.text]).toEqual([
    false,
    true,
    expect.stringMatching(/\/1300000$/),
  ]);
});

test('the scroll marks the tab of a new goddess until it is opened again', () => {
  game.unlock(172);
  addGoddess(game.player, 9, 1);
  const view = ui.show(GodHuiJuanView);
  const marks = () => [view.img_0, view.img_1, view.img_2, view.img_3].map(({ visible }) => visible);
  expect([marks(), view.group_items.children.length]).toEqual([[false, false, true, false], 2]);
  // The new goddess 9 has marked the third tab, index 2, while the first one was open. Opening the
  // marked tab must clear both the picture and the flag in the model.
  game.tap(view.tabBtn.getTabBtn(2)!);
  expect([marks()[2], view.group_items.children.length, godHuiJuanModel.getQualityHasNew()]).toEqual([
    false,
    4,
    false,
  ]);
});
