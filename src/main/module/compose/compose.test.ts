/*
 * Plays through the compose pages with a simulated host: a test sets the stock, opens a page, taps
 * its controls and compares labels, counts and sent messages. Stock is mostly set before the page
 * opens, and changes made afterwards check that an open page follows them. The host answers
 * requests unless a message is withheld, which is how the tests reach the time between a request
 * and its answer. Random rolls and table rows are replaced where a result depends on them.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { openPage } from '#test/composePage';
import { runeId } from '#host/content/rune';
import { grant } from '#host/server/bag';
import { countTask } from '#host/world/tasks';
import { jumpForItem } from '#common/tips/getWay/jumpForItem';
import { conditionValue } from '#core/conditions/conditionValues';
import { Currency } from '#core/items/currencies';
import { itemModel } from '#core/items/ItemModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { roleModel } from '#module/role/RoleModel';
import { GodEquipMaterialComposeView, GodEquipTuZhiComposeView } from './combinePages.ts';
import { ComposeGodJewelryMaterialRender, ComposeGodJewelryView } from './ComposeGodJewelryView.ts';
import { composeModel } from './ComposeModel.ts';
import { ComposeTagView } from './accordion.ts';
import { ComposeView } from './ComposeView.ts';
import type { RuneComposeRender } from './RuneComposeRender.ts';
import { RuneComposeView } from './RuneComposeView.ts';
import { runeReturns } from './runeReturn.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['bag', 'rune', 'goddessGear', 'forge'] });

/**
 * Leaves out c_7601, so that the tests can compare the remaining messages exactly.
 */
const paid = () => game.sent.filter(([name]) => name !== 'c_7601');
const tagsOf = (page: ComposeView) => page.boxTag.children.filter((child) => child instanceof ComposeTagView);

test('a link with a recipe opens its kind, its tag and its variant', () => {
  // The second of its group, so index 1 is expected in the small list of four variants. A page
  // that merely opened the first variant would fail.
  const recipe = composeModel.getItemListByType(1, 102)[1]!;
  const page = openPage(ComposeView, Module.compose, recipe.id);
  expect([page.composeItem.info?.id, page.lstSmall.itemCount, page.lstSmall.selectedIndex]).toEqual([
    recipe.id,
    4,
    1,
  ]);
  expect(tagsOf(page).map(({ label, selected }) => [label, selected])).toEqual([
    ['星辰首饰', false],
    ['月影首饰', true],
  ]);
  // One row stands for all variants, and only the first of them selects it.
  expect([page.itemList.lstItem.itemCount, page.itemList.lstItem.selectedIndex]).toEqual([4, -1]);
});

test('the accordion makes room for the open tag, and folds it on a second tap', () => {
  const page = openPage(ComposeView, Module.compose);
  game.tap(tagsOf(page)[1]!);
  // Folded, the heads lie 56 apart. Opening the second one leaves the first two in place and
  // pushes the third from 112 down by 320, to 432.
  expect([page.itemList.y, ...tagsOf(page).map(({ y }) => y)]).toEqual([110, 0, 56, 112 + 5 * 64]);
  game.tap(tagsOf(page)[1]!);
  expect(tagsOf(page).map(({ y }) => y)).toEqual([0, 56, 112]);
  game.tap(tagsOf(page)[2]!);
  // With the last head open the list gets the height that three heads leave over: the scroller
  // less 168.
  expect(page.itemList.height).toBe(page.ScrollerTag.height - 3 * 56);
});

test('as many are made as the materials allow, and paid once', () => {
  // Ten are used for each item, so 54 allow five, cost 50 and leave 4 over. One step down makes
  // four: 54 - 40 leaves 14, and the counter returns to 1.
  game.hold(1001, 54);
  const page = openPage(ComposeView, Module.compose, 1002);
  const before = itemModel.getCountById(1002);
  game.tap(page.btnMax);
  expect([page.lblCount.text, page.material0.lblCount.text, page.btnAdd.enabled]).toEqual([
    '5',
    '54/50',
    false,
  ]);
  game.tap(page.btnSub);
  game.tap(page.btnCompose);
  expect([itemModel.getCountById(1002) - before, itemModel.getCountById(1001), page.lblCount.text]).toEqual([
    4,
    14,
    '1',
  ]);
  // With the answer held back the first request stays open, so the second tap must not send
  // another. The 14 left are enough for the single item asked for.
  game.withhold('c_7603');
  game.tap(page.btnCompose);
  game.tap(page.btnCompose);
  expect(paid()).toEqual([
    ['c_7603', 1002, 4],
    ['c_7603', 1002, 1],
  ]);
});

test('gold that arrives while a page is open counts at once', () => {
  game.hold(1003, 20);
  // Too little for the price of 2000, so the button starts without its glow. The 5000 granted
  // later make 5100, and the page has to show that without being opened again.
  game.hold(Currency.gold, 100);
  const recipes = openPage(ComposeView, Module.compose, 1006);
  expect({ count: recipes.material1.lblCount.text, glows: recipes.btnCompose.showEffect }).toEqual({
    count: '100/2000',
    glows: false,
  });
  grant(game.player, `${Currency.gold}:5000`);
  expect({ count: recipes.material1.lblCount.text, glows: recipes.btnCompose.showEffect }).toEqual({
    count: '5100/2000',
    glows: true,
  });
  // Back to little gold, so that the material list starts short. The grant then raises the number
  // of rows, which makes purseChanged rebuild the list.
  game.hold(Currency.gold, 100);
  const materials = openPage(GodEquipMaterialComposeView, Module.materialCompose);
  const before = materials.list_items.itemCount;
  grant(game.player, `${Currency.gold}:5000`);
  expect(materials.list_items.itemCount).toBeGreaterThan(before);
});

test('what may fail is made one at a time, until failures have made it certain', () => {
  // A roll this high fails as long as the chance is short of certain.
  vi.spyOn(Math, 'random').mockReturnValue(0.99);
  const page = openPage(ComposeView, Module.compose, 1009);
  const before = itemModel.getCountById(1009);
  const buttons = () => [page.btnSub, page.btnAdd, page.btnMax].map(({ enabled }) => enabled);
  expect(buttons()).toEqual([false, false, false]);
  // Four failures bring the chance to 100% without yielding an item. Then the amount can be
  // raised, while the minus button stays off because the counter is still at 1.
  for (let i = 0; i < 4; i++) game.tap(page.btnCompose);
  expect([itemModel.getCountById(1009), ...buttons()]).toEqual([before, false, true, true]);
  expect(page.lblSucP.text).toContain('100%');
});

test('the levels of the first runes are shown as a return, and paid', () => {
  // The rune that the opened recipe uses up. Its levels come back as 20 dust, and once it is spent
  // there is nothing left to return, so the box disappears.
  const orange = runeId(6, 5);
  const page = openPage(ComposeView, Module.compose, runeId(6, 6));
  const dust = itemModel.getCountById(1017);
  expect([page.boxBack.visible, page.lblItem.text]).toEqual([true, '合成返还：符文之尘 x20']);
  game.tap(page.btnCompose);
  expect([itemModel.getCountById(1017) - dust, itemModel.getCountById(orange), page.boxBack.visible]).toEqual(
    [20, 0, false],
  );
});

test('a rune that a recipe names twice gives its levels back once', () => {
  const green = runeId(1, 2);
  // Two runes of the same id at different levels. Naming the id in two pairs must give the same
  // single return as naming it in one.
  game.player.send(2022, { runes: [4, 1].map((runeLv) => ({ runeId: green, runeLv })) });
  const once = runeReturns([{ key: green, value: 1 }], 1);
  const pair = { key: green, value: 1 };
  expect([once.length, runeReturns([pair, pair], 1)]).toEqual([1, once]);
});

test('an unknown recipe leaves a note; one whose skill is missing refuses the jump', () => {
  // Keeps the expected warning about the unknown recipe out of the test output.
  vi.spyOn(console, 'warn').mockReturnValue();
  expect(openPage(ComposeView, Module.compose, 999_999).lblNone.visible).toBe(true);
  ui.closeAllModule();
  // Gives recipe 1002 two required skills that have not been learned. The refusal names the first,
  // 77, and the recipe shows no dot.
  withTable('compose', [{ ...config.compose.get(1002)!, skillId: '77,78' }]);
  jumpForItem(Module.compose, 1002);
  expect([game.toasts, composeModel.getItemRed(1002)]).toEqual([['需要先学会77'], false]);
});

test('jewelry is made, and the list keeps its choice', () => {
  const page = openPage(ComposeGodJewelryView, Module.jewelryCompose);
  // A row other than the first, so that a list falling back to the start after the item is made
  // would be noticed.
  game.tap(page.list_items.rowAt(4)!);
  const { id } = page.item_result.info!;
  const before = itemModel.getCountById(id);
  game.tap(page.btn_compose);
  expect([itemModel.getCountById(id) - before, page.list_items.selectedIndex, page.item2.visible]).toEqual([
    1,
    4,
    false,
  ]);
});

test("a clone's piece is red until it lies in the bag", () => {
  // Takes the piece from the table by the level of the clone's own equipment, so the test does not
  // depend on a fixed id.
  const level = roleModel.clones.rowOf(2)!.equip;
  const { id: equipId } = config.equip.list.findLast(({ lv, quality }) => lv === level && quality === 5)!;
  const row = new ComposeGodJewelryMaterialRender();
  // Sets the data anew at each call, since that is what makes the row work out its dot again.
  const isRed = () => ((row.data = { cloneType: 2, equipId }), row.img_red.visible);
  expect(isRed()).toBe(true);
  grant(game.player, `${equipId}:1`);
  expect(isRed()).toBe(false);
});

test('the shown material is the one that is made, when the list before it shrinks', () => {
  const page = openPage(GodEquipMaterialComposeView, Module.materialCompose);
  game.tap(page.list_items.rowAt(1)!);
  const { id } = page.item_result.info!;
  // Takes away what the first row needs, and the chosen second row moves up to index 0. The choice
  // itself survived, so the button is not paused and the tap right after it goes through.
  game.hold(1003, 0);
  expect([page.list_items.itemCount, page.item_result.info?.id]).toEqual([1, id]);
  game.tap(page.btn_compose);
  expect(paid()).toEqual([['c_1520', id, 1]]);
});

test('the last blueprints go without a prompt, and the dot with them', () => {
  // Just enough for one combination. Afterwards the list is empty, and neither a message nor the
  // view with ways to get the item may appear.
  game.hold(46_103, 3);
  const page = openPage(GodEquipTuZhiComposeView, Module.blueprintCompose);
  expect(redMgr.getKeyState(236, 1, 4)).toBe(true);
  game.tap(page.btn_compose);
  expect([page.group_none.visible, page.btn_compose.showEffect, redMgr.getKeyState(236, 1, 4)]).toEqual([
    true,
    false,
    false,
  ]);
  // A view that was not created and one that is off the stage both come out as null here.
  expect([game.toasts, ui.getViewByName('ItemRoadTipsView')?.stage ?? null]).toEqual([[], null]);
});

test('rune research opens by its task', () => {
  // Replaces the late profile by one in which the research is not yet claimed, as the first check
  // needs the recipes hidden.
  game.login('stocked');
  game.unlock();
  const page = openPage(RuneComposeView, Module.runeCompose);
  expect([page.grpInfo.visible, page.lblLimit.text, page.btn_goto.visible]).toEqual([
    false,
    '升级符文(0/3)',
    true,
  ]);
  // Brings the task from 0/3 to 3/3 on the host; the frames after it let the progress reach the
  // open page.
  countTask(game.player, 6, 3);
  game.frames(300);
  expect([page.imgHas.visible, page.btnOpen.showEffect, redMgr.getKeyState(179, 3)]).toEqual([
    true,
    true,
    true,
  ]);
  game.tap(page.btnOpen);
  expect([page.grpInfo.visible, redMgr.getKeyState(282)]).toEqual([true, false]);
});

test('a research task that asks for items takes them', () => {
  withTable('taskFunction', [
    { id: 150_001, module: 150, taskType: 1, target: 1003, param: 2, taskTxt: '上交强化石' },
  ]);
  // Makes the task from the replaced table the current one. Its progress is 0, so the hand-in
  // label comes from the items held and not from progress.
  game.player.send(4011, { tasks: [{ id: 150_001, progress: 0, state: 0 }], opened: [] });
  const page = openPage(RuneComposeView, Module.runeCompose);
  expect([page.btn_goto.label, page.imgHas.visible]).toEqual(['提交', false]);
  game.tap(page.btn_goto);
  expect(paid()).toEqual([['c_4012', 150_001, 2]]);
});

test('a recipe of two equal runes takes two, and names the level of the first', () => {
  const green = runeId(1, 2);
  // One of the two runes needed: the first place counts as filled, the second does not, and the
  // tap ends in a message with nothing sent.
  game.hold(green, 1);
  const page = openPage(RuneComposeView, Module.runeCompose);
  const row = () => page.list.rowAt(0) as RuneComposeRender;
  expect([row().boxCount1.visible, row().boxCount2.visible, row().imgIcon0.filters]).toEqual([
    true,
    false,
    null,
  ]);
  game.tap(row().btnHc);
  expect([game.toasts, paid()]).toEqual([['合成所需的符文不足'], []]);

  game.hold(green, 2);
  const blue = itemModel.getCountById(runeId(1, 3));
  // The spare runes have levels 4 and 1, yet the request names 4 twice, the level of the first for
  // both. Both runes are used up.
  game.player.send(2022, { runes: [4, 1].map((runeLv) => ({ runeId: green, runeLv })) });
  game.tap(row().btnHc);
  expect(paid()).toEqual([['c_2012', runeId(1, 3), [4, 4]]]);
  expect([itemModel.getCountById(green), itemModel.getCountById(runeId(1, 3))]).toEqual([0, blue + 1]);
  expect(ui.getViewByName('AlertRwdGetView')?.stage).toBeTruthy();
});

test('better runes count towards a condition, too', () => {
  game.player.send(2011, {
    runeGetInfo: [
      [3, 5],
      [4, 2],
      [5, 1],
    ].map(([quality = 0, num = 0]) => ({ quality, num })),
  });
  // Quality 4 counts the two of its own and the one of quality 5, which makes 3. The five of
  // quality 3 are left out, and nothing reaches quality 6.
  expect([4, 6].map((quality) => conditionValue('RUNE', quality))).toEqual([3, 0]);
});
