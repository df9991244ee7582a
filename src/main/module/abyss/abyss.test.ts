/*
 * Plays through the equipment, star and tip screens with a simulated game: a test sends server
 * messages or taps buttons, then compares the texts shown, the model, the toasts and the requests
 * sent. Expected numbers follow from the star costs and material values given at `feedHelmet`, so
 * a change to the test content changes them too. Values that an action will alter, such as dots
 * and combat power, are read before it.
 */
import { Module } from '#core/jumps/modules';
import { expect, test } from 'vitest';
import { useGame } from '#test/game';
import { observer } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { redMgr } from '#core/red/RedMgr';
import { ui } from '#core/views/UIMgr';
import { pieceId, STAR_CORE, STAR_SAND } from '#host/content/abyss';
import { AbyssEquipMainView } from './AbyssEquipMainView.ts';
import { ABYSS_RED } from './AbyssChecks.ts';
import { abyssEquip } from './AbyssEquipModel.ts';
import { AbyssEquipStarOperateView } from './AbyssEquipStarOperateView.ts';
import { AbyssEquipTipsView } from './AbyssEquipTipsView.ts';
import type { AbyssEquipView } from './AbyssEquipView.ts';
import { ABYSS_STAR_FED } from './events.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['life'] });

/** The helmet, whose stage allows seven stars; star n costs 100 n, and the first material gives 60. */
function feedHelmet(star: number, starExp: number) {
  // The star must be set before the popup opens, because the view is handed the worn piece as it
  // stands at that moment.
  game.player.send(11552, { operate: 2, wearChange: [{ equipId: pieceId(3, 4, 3), star, starExp }] });
  return ui.popup(AbyssEquipStarOperateView, { params: [abyssEquip.getWearEquipByPos(3)!] });
}

test('the other tabs stay closed until the task is claimed', () => {
  game.login('stocked');
  game.player.send(1021, { level: 80 });
  linkModel.doLinkTo(Module.abyssStars);
  const hub = ui.getViewByName(AbyssEquipMainView)!;
  const page = hub.stackView.children[0] as AbyssEquipView;
  expect([hub.tabBtn.selectIndex, page.grpPre.visible]).toEqual([0, true]);
  game.tap(page.btnCall);
  expect([page.grpDress.visible, page.grpNo.visible, page.btnOneDress.visible]).toEqual([true, true, true]);
  game.tap(hub.tabBtn.getTabBtn(1)!);
  expect(hub.tabBtn.selectIndex).toBe(1);
});

test('one key changes exactly the parts that had a dot', () => {
  // The dots are read before the key is tapped, since dressing the parts makes them go out.
  const dotted = [1, 2, 3, 4, 5, 6, 7, 8].filter((pos) => redMgr.getKeyState(ABYSS_RED.dress, pos));
  const power = abyssEquip.getFightTotal();
  linkModel.doLinkTo(Module.abyssEquipment);
  const page = ui.getViewByName(AbyssEquipMainView)!.stackView.children[0] as AbyssEquipView;
  game.tap(page.btnOneDress);
  expect(dotted).toEqual([3, 8]);
  expect(abyssEquip.wearEquips).toMatchObject({
    3: { jie: 4, star: 7, openHole: 2 },
    8: { star: 2, openHole: 1 },
  });
  expect([page.btnOneDress.visible, page.linkGet.visible]).toEqual([false, true]);
  expect(itemModel.getCountById(pieceId(3, 4, 3))).toBe(1);
  expect(abyssEquip.getFightTotal()).toBeGreaterThan(power);
});

test('the dot of a star follows every star item', () => {
  // Without pieces in the bag, star items are the only material left that could light a dot.
  for (const { id } of abyssEquip.bagEquips) game.hold(id, 0);
  game.hold(STAR_SAND, 1);
  const isRedWith = (cores: number) => {
    game.hold(STAR_CORE, cores);
    game.frames(250);
    return [5, 3].map((pos) => redMgr.getKeyState(ABYSS_RED.star, pos));
  };
  // Part 5 needs 100 more, part 3 is at its highest star.
  expect([isRedWith(0), isRedWith(1)]).toEqual([
    [false, false],
    [true, false],
  ]);
});

// With two taps the experience is 30 + 2 × 60 = 150. Star 1 takes 100 of it, so 50 remain towards
// the 200 of star 2, and the button lights up because one star is sure.
test.each([
  [0, ['0星', '1星', '30/100', false]],
  [2, ['1星', '2星', '50/200', true]],
])('%i chosen star items show how far they carry the star', (taps, shown) => {
  const view = feedHelmet(0, 30);
  for (let i = 0; i < taps; i++) game.tap(view.lstItem.rowAt(0)!.btnAdd);
  expect([view.lblCurLv.text, view.lblNextLv.text, view.lblProgress.text, view.btnUp.showEffect]).toEqual(
    shown,
  );
});

// Star 7 costs 700 and 530 are there, so 170 are needed. Three items give 180, which leaves 10
// over; the second key and the tap then add nothing and bring one toast each.
test('nothing is added beyond the highest star, by tap or by one key', () => {
  const view = feedHelmet(6, 530);
  game.tap(view.btnKeyAdd);
  game.tap(view.btnKeyAdd);
  game.tap(view.lstItem.rowAt(0)!.btnAdd);
  expect([view.lstItem.rowAt(0)!.data.selectCount, view.lblProgress.text]).toEqual([3, '10/700']);
  expect(game.toasts).toEqual(Array(2).fill('已达到当前阶数的星级上限'));
});

// `StarFeeding` reads the list once, when it is constructed, so the list is emptied before the
// view opens.
test('without materials, both buttons tell the player what he lacks', () => {
  abyssEquip.starEquips = [];
  const view = ui.popup(AbyssEquipStarOperateView, { params: [abyssEquip.getWearEquipByPos(5)!] });
  game.tap(view.btnKeyAdd);
  game.tap(view.btnUp);
  expect(game.toasts).toEqual(['没有可添加的材料', '请先选择升星材料']);
});

// The first 60 fall short of the 100 that star 1 costs. The second feeding brings the sum to 110,
// so the star rises and 10 are left.
test('a feeding is sent once, raises the star and clears the choice', () => {
  const view = ui.popup(AbyssEquipStarOperateView, { params: [abyssEquip.getWearEquipByPos(5)!] });
  const rose: boolean[] = [];
  observer.on(ABYSS_STAR_FED, (flag: boolean) => rose.push(flag), view);
  for (const row of [0, 2]) {
    game.tap(view.lstItem.rowAt(row)!.btnAdd);
    game.tap(view.btnUp);
  }
  expect([rose, view.lblCurLv.text, view.lblProgress.text]).toEqual([[false, true], '1星', '10/200']);
  // With the answer held back, the second tap on `btnUp` comes while the first request is still
  // under way.
  game.withhold('c_11553');
  game.sent.length = 0;
  game.tap(view.btnKeyAdd);
  game.tap(view.btnUp);
  game.tap(view.btnUp);
  // 190 are missing for star 2: three items give 180, so the key takes four. The empty lists are
  // the ids and counts of pieces, which go before those of the star items.
  expect(game.sent).toEqual([['c_11553', 5, [], [], [STAR_SAND], [4]]]);
});

test('the player is asked before a piece is fed that its part would rather wear', async () => {
  game.player.send(11566, { code: 0, equips: [{ id: pieceId(3, 6, 3), star: 0, num: 1 }] });
  const view = feedHelmet(0, 0);
  // The rows keep the order of `starEquips`, so the index in that list is also the row to tap.
  const better = abyssEquip.starEquips.findIndex(({ id }) => id === pieceId(3, 6, 3));
  game.tap(view.lstItem.rowAt(better)!.btnAdd);
  game.tap(view.btnUp);
  await game.answer(false);
  expect(game.sent).toEqual([]);
});

test("a piece in the bag shows neither holes nor the worn one's inscriptions", () => {
  const { id, star } = abyssEquip.getWearEquipByPos(1)!;
  linkModel.linkItemTips(gridModel.getGridVo(`${id}:1:${star}`), true);
  const tip = ui.getViewByName(AbyssEquipTipsView)!;
  // A function, because the same tip is read twice: first for the piece in the bag, then for the
  // worn one.
  const shown = () =>
    [tip.grpHoles.visible, tip.lstStar.itemCount, Number(tip.combatTipsView.fntCombat.text)] as const;
  const [hasHoles, holes, combat] = shown();
  ui.popup(AbyssEquipTipsView, { params: [abyssEquip.getWearEquipByPos(1)!, true] });
  expect([hasHoles, holes, ...shown().slice(0, 2)]).toEqual([false, 0, true, 5]);
  expect(shown()[2]).toBeGreaterThan(combat);
});

test('after a break of the connection open screens show the star that was reached, and follow the next one', () => {
  const view = ui.popup(AbyssEquipStarOperateView, { params: [abyssEquip.getWearEquipByPos(5)!] });
  const tell = (star: number) => [{ equipId: abyssEquip.getWearEquipByPos(5)!.id, star, starExp: 0 }];
  const rest = { holes: null, equips: null, boxes: null, parts: null, usePage: 0, fails: null };
  game.player.send(11565, { wears: tell(1), ...rest });
  expect([view.lblCurLv.text, view.boxEmpty.visible]).toEqual(['1星', false]);
  // After the full reload an ordinary change must still reach the open screen, which shows that it
  // follows the part and not the data it was opened with.
  game.player.send(11552, { operate: 2, wearChange: tell(2) });
  expect(view.lblCurLv.text).toBe('2星');
});
