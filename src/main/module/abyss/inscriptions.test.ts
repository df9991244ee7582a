/*
 * Tests inscriptions from the bag to the hole: which ones a hole accepts, opening and filling
 * holes, pages, washing, resolving and fusing. Most tests open a screen through its link, tap, and
 * compare what is shown with the model and the requests sent. Requests sent directly through
 * `netSender` skip the questions that a screen would ask. In requests, pages and holes count from
 * 0 and parts from 1; an inscription is named by its place in the bag.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { netSender } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { inscriptionId, WASH_STONE } from '#host/content/abyss';
import { AbyssEquipMainView } from './AbyssEquipMainView.ts';
import { abyssEquip } from './AbyssEquipModel.ts';
import { AbyssEquipOpenHoleView } from './AbyssEquipOpenHoleView.ts';
import type { AbyssEquipXiLianView } from './AbyssEquipXiLianView.ts';
import { AbyssMingwenPageView } from './AbyssMingwenPageView.ts';
import { AbyssMingWenTipsView } from './AbyssMingWenTipsView.ts';
import type { AbyssMingwenView } from './AbyssMingwenView.ts';
import { AbyssMingwenWearView } from './AbyssMingwenWearView.ts';
import { MingWenResolveView } from './MingWenResolveView.ts';
import { inscriptionRow } from './tables.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['life'] });

/**
 * The cast is unchecked, so the caller has to name the view of the tab that is open.
 */
const shownPage = <Page>() => ui.getViewByName(AbyssEquipMainView)!.stackView.children[0] as Page;
function open<Page>(moduleId: number): Page {
  linkModel.doLinkTo(moduleId);
  // The page is read after these frames, when the link has had time to show it.
  game.frames(600);
  return shownPage();
}

/** The entry of attack on an inscription of the best quality, and its limit. */
const [ATTACK, MOST] = [610, 300];
/** Gives the inscription in the weapon's first hole other values of attack; 0 is an empty slot. */
function setAttack(current: number, pending?: number): void {
  // Undefined gives no slots at all, as for an inscription without a result. 0 gives one slot with
  // id 0, which `entryOf` turns into `{}`.
  const slots = (value?: number) => (value === undefined ? [] : [{ id: value ? ATTACK : 0, value }]);
  const inscription = {
    id: inscriptionId(6, 1, 1),
    costNum: 25,
    enchants: slots(current),
    backEnchants: slots(pending),
  };
  game.player.send(11559, { boxes: [{ index: 1, inscription }] });
}

test('a hole takes its type, what the page does not use, and no second of a kind', () => {
  const candidates = (page: number, hole: number) => abyssEquip.getMingWensByNoPage(page, 1, 1, hole);
  const kinds = (hole: number) => new Set(candidates(0, hole).map((info) => inscriptionRow(info)!.type1));
  // Hole 0 may take kind 1, since the new inscription would replace its own. Hole 2 may not,
  // because kind 1 is already in another hole of the part.
  expect([kinds(0), kinds(2)]).toEqual([new Set([1, 2, 3]), new Set([2, 3])]);
  // Rows without a kind must not exclude one another, though their `type1` are equally undefined.
  withTable(
    'equipHuntingInscription',
    config.equipHuntingInscription.list.map((row) => (row.type1 === 3 ? { ...row, type1: undefined } : row)),
  );
  expect(kinds(2)).toEqual(new Set([2, undefined]));
  // Inscription 1 is in use on page 0, so it is offered on page 1 but not on page 0.
  expect([0, 1].map((page) => candidates(page, 0).some(({ index }) => index === 1))).toEqual([false, true]);
});

test('empty slots and unknown places harm neither the list nor the dots', () => {
  const count = abyssEquip.allMingwens.length;
  // A null inscription clears its place. The first index removes the last inscription, the second
  // has nothing to remove, so the list shrinks by one.
  game.player.send(11559, { boxes: [count, 999].map((index) => ({ index, inscription: null })) });
  setAttack(0);
  expect([abyssEquip.allMingwens.length, abyssEquip.allMingwens[0]!.index]).toEqual([count - 1, 1]);
  expect([
    abyssEquip.checkMwPosIndexRed(0, 1, 1),
    abyssEquip.getMwFight(abyssEquip.inscriptions.details[0]),
  ]).toEqual([true, 0]);
});

test('holes open in order, and the chosen inscription goes into the selected one', () => {
  const page = open<AbyssMingwenView>(Module.inscriptions);
  game.tap(page.equip8);
  // Row 4 is the fifth hole while the fourth is still closed, hence the second toast.
  game.tap(page.mwGridLst.rowAt(4)!);
  expect(game.toasts).toEqual(['该部位尚未穿戴装备', '请先开启上一个孔位']);
  game.tap(page.mwGridLst.rowAt(3)!);
  game.tap(ui.getViewByName(AbyssEquipOpenHoleView)!.btnOpen);
  game.frames(400);
  game.tap(page.mwGridLst.rowAt(3)!);
  expect(page.btnExtra.label).toBe('镶嵌');
  game.tap(page.btnExtra);
  const best = ui.getViewByName(AbyssMingwenWearView)!.mwLst.rowAt(0)!;
  const { index } = best.data.info;
  game.tap(best.btnUse);
  // Row 3 is hole 4 on screen and index 3 in the request, after the operation, the page and the
  // part.
  expect(game.sent.at(-1)).toEqual(['c_11556', 1, 0, 1, 3, index]);
  expect([page.btnExtra.label, abyssEquip.getPosByBagIndex(index)]).toEqual(['更换', 1]);
});

test('the choice of pages fills the page that it shows, and puts it in use', () => {
  const page = open<AbyssMingwenView>(Module.inscription);
  game.tap(page.btnPageSelect);
  const pages = ui.getViewByName(AbyssMingwenPageView)!;
  game.tap(pages.tabBtn.getTabBtn(1)!);
  game.tap(pages.mwLst.rowAt(1)!.lstHole.rowAt(1)!);
  game.tap(ui.getViewByName(AbyssMingwenWearView)!.mwLst.rowAt(0)!.btnUse);
  // The bag index at the end is cut off, as it depends on the content of the bag.
  expect(game.sent.at(-1)!.slice(0, 5)).toEqual(['c_11556', 1, 1, 2, 1]);
  game.tap(pages.btnUse);
  expect([page.txtNowPage.text, pages.imgUse.x]).toEqual(['当前使用：铭文页[2]', 157]);
  // The inscriptions of part 1 belong to the first page, so its holes are empty once the second
  // page is in use.
  expect(abyssEquip.getPosMwInfos(1).some(Boolean)).toBe(false);
});

test('the page shows what the server tells after a break of the connection', () => {
  const page = open<AbyssMingwenView>(Module.inscription);
  const wears = [{ equipId: abyssEquip.getWearEquipByPos(1)!.id, star: 0, starExp: 0 }];
  const holes = [{ pos: 1, openHole: 2 }];
  const empty = { equips: null, boxes: null, parts: null, fails: null };
  // `usePage` counts from 0, so 1 is shown as page 2.
  game.player.send(11565, { ...empty, wears, holes, usePage: 1 });
  expect([page.txtNowPage.text, page.mwProLst.itemCount, page.btnExtra.label]).toEqual([
    '当前使用：铭文页[2]',
    0,
    '开启孔位',
  ]);
});

test("an entry's link leads to its inscription, which is washed and takes the result", async () => {
  const page = open<AbyssMingwenView>(Module.inscription);
  game.tap(page.mwGridLst.rowAt(1)!);
  game.tap(page.mwProLst.rowAt(0)!.btnLink);
  // The link has changed the tab, so the page is fetched again; `page` is still the inscription
  // view.
  const wash = shownPage<AbyssEquipXiLianView>();
  const stones = itemModel.getCountById(WASH_STONE);
  game.tap(wash.btnXilian);
  const { refreshEnchants, costNum } = abyssEquip.getMingWenDetailInfo(2)!;
  // One wash cost 12 stones, and `costNum` records the same 12 for the inscription.
  expect([refreshEnchants.length, costNum, stones - itemModel.getCountById(WASH_STONE)]).toEqual([3, 12, 12]);
  netSender.c_11558(2);
  await game.settle();
  expect(abyssEquip.getMingWenDetailInfo(2)!.enchants).toEqual(refreshEnchants);
  expect([wash.btnReplace.visible, wash.txtXilianPro.text]).toEqual([false, '暂无洗练结果']);
});

// A warning comes when something of worth would be lost: washing away a result of 200 over a
// current 100, or replacing 200 by 100. Equal values bring no question, and neither does washing
// while no result is waiting.
test.each([
  ['btnXilian', MOST, undefined, ''],
  ['btnXilian', MOST, 100, '最大值'],
  ['btnXilian', 100, 200, '战力高于'],
  ['btnXilian', 200, 100, ''],
  ['btnReplace', MOST, 100, '最大值'],
  ['btnReplace', 200, 100, '战力低于'],
  ['btnReplace', 200, 200, ''],
] as const)('%s with attack %i and a result of %s warns "%s"', async (button, current, pending, warning) => {
  setAttack(current, pending);
  const wash = open<AbyssEquipXiLianView>(Module.inscriptionWashing);
  game.sent.length = 0;
  game.tap(wash[button]);
  // The number of requests is taken before the answer is given, so the 0 shows that nothing was
  // sent until the player agreed.
  const asked = warning ? [game.sent.length, await game.answer(true)] : [0, ''];
  await game.settle();
  // In the cases without a warning both strings are empty, and the matcher accepts that.
  expect(asked).toEqual([0, expect.stringContaining(warning)]);
  expect(game.sent).toEqual([[button === 'btnXilian' ? 'c_11562' : 'c_11558', 1]]);
});

test('a double tap washes once, as the player has not seen the result yet', async () => {
  setAttack(200);
  // The lowest roll: no better result, about which he would be asked.
  vi.spyOn(Math, 'random').mockReturnValue(0);
  // The screen is opened first, as the argument is evaluated before the double tap.
  game.doubleTap(open<AbyssEquipXiLianView>(Module.inscriptionWashing).btnXilian);
  await game.settle();
  expect(game.sentOf('c_11562')).toHaveLength(1);
});

test('while a wash is under way the result that it replaces is not adopted', async () => {
  setAttack(200, 200);
  const wash = open<AbyssEquipXiLianView>(Module.inscriptionWashing);
  // The held answer keeps the wash under way while `btnReplace` is tapped, so the old result of
  // 200 must not be adopted.
  game.withhold('c_11562');
  game.sent.length = 0;
  for (const button of [wash.btnXilian, wash.btnReplace]) {
    game.tap(button);
    await game.settle();
  }
  expect(game.sent).toEqual([['c_11562', 1]]);
});

test('the tip of an unwashed inscription lists what it can roll, and leaves it as it is', () => {
  setAttack(0);
  const cell = gridModel.getGridVo(abyssEquip.getMingWenDetailInfo(1))!;
  // The tip is opened twice with the same cell, because filling the list of possible rolls must
  // not write into `cell.enchants`.
  for (const _ of [1, 2]) linkModel.linkItemTips(cell, true);
  const tip = ui.getViewByName(AbyssMingWenTipsView)!;
  expect([tip.lstcurProp.itemCount, tip.lstcurProp.rowAt(0)!.lblProValue.text]).toEqual([5, '+???']);
  expect([tip.combatTipsView.fntCombat.text, tip.grpBtn.visible, cell.enchants]).toEqual(['0', false, [{}]]);
  // The `costNum` of 25 set by `setAttack` is shown as two washes and 24 stones, which fits whole
  // washes of 12.
  expect(tip.lblRecover.text).toBe('已洗练2次，分解可获得洗练石×24');
});

test('a full bag leads to resolving, which pays what it showed', async () => {
  const [count, stones] = [abyssEquip.allMingwens.length, itemModel.getCountById(WASH_STONE)];
  // The argument is the number of inscriptions to come: the bag counts as full when they bring it
  // to 500. With true the player is also shown the message box that is closed next.
  expect([abyssEquip.isBagFull(499 - count), abyssEquip.isBagFull(500 - count, true)]).toEqual([false, true]);
  ui.getViewByName('MsgBoxView')!.close(2);
  await game.settle();
  const view = ui.getViewByName(MingWenResolveView)!;
  game.tap(view.lstMingWen.rowAt(0)!);
  expect(view.lblName0.text).toMatch(/4$/);
  game.tap(view.btnResolve);
  await game.settle();
  // The 4 stones paid are the 4 that `lblName0` announced before the tap.
  expect([abyssEquip.allMingwens.length, itemModel.getCountById(WASH_STONE)]).toEqual([
    count - 1,
    stones + 4,
  ]);
});

test('the player is asked before he resolves an inscription that he has washed', async () => {
  const view = ui.popup(MingWenResolveView);
  const { index } = view.lstMingWen.rowAt(0)!.data as { index: number };
  view.close();
  // Washing raises `costNum` above 0, which makes even an inscription of low quality precious. The
  // view was closed before, so that opening it again builds its candidates from the new values.
  netSender.c_11562(index);
  game.sent.length = 0;
  ui.popup(MingWenResolveView);
  game.tap(view.lstMingWen.rowAt(0)!);
  game.tap(view.btnResolve);
  await game.answer(false);
  expect(game.sent).toEqual([]);
});

test('a fusion turns three spare inscriptions into one, but takes none from a hole', () => {
  const count = abyssEquip.allMingwens.length;
  // These three sit in holes, so the request changes nothing.
  netSender.c_11564([3, 4, 5]);
  expect(abyssEquip.allMingwens).toHaveLength(count);
  netSender.c_11564(abyssEquip.bagMingwens.slice(0, 3).map(({ index }) => index));
  // Three go and one comes, so the bag loses two. The new inscription stands at the end of the
  // list.
  expect([
    abyssEquip.allMingwens.length,
    inscriptionRow(abyssEquip.inscriptions.details.at(-1)!)!.quality,
  ]).toEqual([count - 2, 3]);
});
