/*
 * Checks the equipment pages and the store behind them against a simulated game, from wearing and
 * refining to casting and splitting. Most tests open a view, tap its buttons and compare the
 * requests, the store and the texts; some send a request directly to see how open views or
 * attributes follow. Pieces are compared by the last two digits of their ids, and the order of the
 * store matters because requests name pieces by place.
 */
import { expect, test } from 'vitest';
import { netSender } from '#pub';
import { useGame } from '#test/game';
import { BLUEPRINT, DUST, equipId, ORE } from '#host/content/goddessGear';
import { attributesOf } from '#host/server/player';
import { AlertRwdGetView } from '#common/rewards/AlertRwdGetView';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { goddessModel } from '#module/goddess/GoddessModel';
import { GodEquipDressView } from './GodEquipDressView.ts';
import { GodEquipMainView } from './GodEquipMainView.ts';
import { godEquipModel } from './GodEquipModel.ts';
import { GodEquipShenLianView } from './GodEquipShenLianView.ts';
import { CASTING_RED } from './GodEquipShenZhuModel.ts';
import { GodEquipShenZhuView } from './GodEquipShenZhuView.ts';
import { GodEquipSplitView } from './GodEquipSplitView.ts';
import { GodEquipTipsView } from './GodEquipTipsView.ts';
import { GodEquipTotalPropView } from './GodEquipTotalPropView.ts';

const game = useGame(import.meta.dirname, { also: ['goddess'] });

/** 51 is quality 5, slot 1. */
const codeOf = (id?: number) => (id ?? 0) % 100;
/**
 * Codes in store order, so an index in this list is also the place that a request needs.
 */
const store = () => godEquipModel.items.map(({ id }) => codeOf(id));

test('the list has the pieces of other goddesses first, then stored ones; a piece of a higher level has no button', () => {
  const { list_item } = ui.popup(GodEquipDressView, { params: [1, 1] });
  const rows = [0, 1, 2].map((i) => list_item.rowAt(i)!);
  expect(rows.map(({ data, btn_repleace }) => [codeOf(data.equipId), btn_repleace.visible])).toEqual([
    [31, true],
    [31, true],
    [51, false],
  ]);
  expect(rows[2]!.lbl_curEquip.text).toBe('30级可穿戴');
  const tip = ui.popup(GodEquipTipsView, { params: [gridModel.getGridVo(rows[0]!.data.equipId)] });
  expect(rows[0]!.lbl_zplus.text).toBe(`战力：${tip.combat.value}`);
  tip.close();
  game.frames(500);
  game.tap(rows[0]!.btn_repleace);
  // Goddess 1 takes for her slot 1 what goddess 7 wears in slot 1.
  expect(game.sent).toEqual([['c_1530', 1, 1, 7, 1]]);
  // It is a move and not a copy: goddess 7's slot is empty, and the piece that goddess 1 wore goes
  // to the end of the store with its progress of 2.
  expect([godEquipModel.getGodEquipInfo(7, 1), godEquipModel.items.at(-1)]).toMatchObject([
    undefined,
    { id: equipId(1, 4), godProgress: 2 },
  ]);
});

// Code 67 is quality 6, slot 7. Goddess 10 finds it once in her list, goddess 1 not at all.
test.each([
  [1, 0],
  [10, 1],
])('a piece that is kept for one goddess: offered to %i %i times', (godId, count) => {
  game.login('late');
  const { list_item } = ui.popup(GodEquipDressView, { params: [godId, 7] });
  expect(list_item.dataProvider!.source.filter(({ equipId: id }) => codeOf(id) === 67).length).toBe(count);
});

test('a stored piece is put on from the list and taken off from its tip', () => {
  goddessModel.godSelectId = 1;
  const { equip_item1: slot } = ui.show(GodEquipMainView);
  // The piece put on below is 42, so this is slot 2, which borrows the picture of slot 1 while it
  // is empty.
  expect(slot.img_equip.source).toBe('weapon_empty_1_png');
  game.tap(slot);
  game.tap(ui.getViewByName(GodEquipDressView)!.list_item.rowAt(0)!.btn_repleace);
  game.frames(500);
  expect([slot.lbl_name.text, store()]).toEqual(['紫电之刃', [31, 51, 35, 38]]);
  game.tap(slot);
  game.tap(ui.getViewByName(GodEquipTipsView)!.btn_unDress);
  // A piece that is taken off is added at the end of the store, not at its former place.
  expect([slot.equipId, store().at(-1)]).toEqual([0, 42]);
});

test('the two holy pieces give what their texts say', () => {
  const gains = () => {
    const { goddmg, pveres } = attributesOf(game.player);
    return { goddmg, pveres };
  };
  const { goddmg, pveres } = gains();
  const { skillDes } = config.goddessEquip.get(equipId(8, 3))!;
  netSender.c_1545(1, 7);
  // The place is looked up after the piece from slot 7 is back in the store, since the request
  // needs the present one.
  netSender.c_1525(7, 8, store().indexOf(38));
  expect(gains()).toEqual({ goddmg: goddmg - 400, pveres: pveres + 50 });
  // The text and the attribute must agree: 50 of `pveres` stands for 0.5%, so one unit is 0.01%.
  expect(skillDes).toContain('0.5%');
});

test("the attribute totals hide empty sections, and don't open for a goddess whom the player lacks", () => {
  const sections = (view: GodEquipTotalPropView) =>
    [view.group_base, view.group_suit, view.group_shenLian].map(({ parent }) => !!parent);
  const full = ui.popup(GodEquipTotalPropView, { params: [1] });
  // The difference doesn't depend on the content: the popup adds 120 to its height and the
  // background 40, which leaves 80.
  expect([sections(full), full.height - full.img_bg.height]).toEqual([[true, true, true], 80]);
  const bare = ui.popup(GodEquipTotalPropView, { params: [4] });
  // Without sections the minimum height counts: 250 + 120 = 370.
  expect([sections(bare), bare.height]).toEqual([[false, false, false], 370]);
  ui.popup(GodEquipTotalPropView, { params: [3] });
  expect(game.toasts).toEqual(['请先激活该女神']);
});

test('casting spends the blueprint, after which the red dots go out', () => {
  game.unlock(461);
  const view = ui.show(GodEquipShenZhuView);
  // Lets game time pass before reading, so that red dots which are updated with a delay have
  // settled.
  const dots = () => {
    game.frames(1000);
    return [
      [CASTING_RED.any],
      [CASTING_RED.quality, 3],
      [CASTING_RED.quality, 4],
      [CASTING_RED.piece, equipId(1, 3)],
    ].map(([key, ...params]) => redMgr.getKeyState(key!, ...params));
  };
  expect(dots()).toEqual([true, true, false, true]);
  game.tap(view.btn_cast);
  game.tap(view.btn_cast);
  // Two taps but one request: the first used up the blueprint, so the second sends nothing.
  expect([game.sent, store().at(-1), itemModel.getCountById(BLUEPRINT + 3)]).toEqual([
    [['c_1527', equipId(1, 3)]],
    31,
    0,
  ]);
  expect(dots()).toEqual([false, false, false, false]);
});

test('the refined piece stays selected', () => {
  game.login('late');
  const view = ui.show(GodEquipShenLianView, { params: [1, 3] });
  game.tap(view.btn_shenLian);
  game.tap(view.btn_shenLian);
  // Were the selection to move after the first refining, the label would show the progress of
  // another piece than slot 3 of goddess 1.
  expect([godEquipModel.getGodEquipInfo(1, 3)!.godProgress, view.lbl_shenLianProgress.text]).toEqual([
    2,
    '神炼进度 2/10',
  ]);
});

test('common pieces are split at once, precious ones after a confirmation', async () => {
  const view = ui.show(GodEquipSplitView);
  game.tap(view.btn_oneKey);
  game.tap(view.btn_split);
  // The one-key choice takes the pieces of quality 3 and 4 and leaves 51, the only one of quality
  // 5.
  expect([store(), itemModel.getCountById(ORE), itemModel.getCountById(DUST)]).toEqual([
    [51],
    24 + 30,
    30 + 15,
  ]);
  ui.getViewByName(AlertRwdGetView)!.close();
  game.tap(view.list_items.rowAt(0)!);
  game.tap(view.btn_split);
  // Refusing the confirmation must leave the piece in the store.
  await game.answer(false);
  expect(store()).toEqual([51]);
});

test('requests name pieces by their present places, and wait while an answer may change these', () => {
  // The answer to putting on a piece is held back, so the request stays pending until the test
  // itself sends a new store.
  game.withhold('c_1525');
  const { list_item } = ui.popup(GodEquipDressView, { params: [1, 2] });
  const tellStore = (items: typeof godEquipModel.items) => game.player.send(1526, { items: [...items] });
  // Without the first entry, piece 42 moves from place 2 to 1 while the list is open. The tap must
  // send 1.
  tellStore(godEquipModel.items.slice(1));
  game.tap(list_item.rowAt(0)!.btn_repleace);
  expect([store()[1], game.sent]).toEqual([42, [['c_1525', 1, 2, 1]]]);
  const { btn_oneKey, btn_split } = ui.show(GodEquipSplitView);
  game.tap(btn_oneKey);
  game.tap(btn_split);
  // Still one request: splitting waits, because the pending answer may shift the places.
  expect(game.sent.length).toBe(1);
  // Stands in for the answer: without 42 the store is 51, 35, 38, so the two common pieces are at
  // places 1 and 2.
  tellStore(godEquipModel.items.filter((_, place) => place !== 1));
  game.tap(btn_oneKey);
  game.tap(btn_split);
  expect(game.sent.at(-1)).toEqual(['c_1543', [1, 2]]);
});

test('the tip of a worn piece closes when another piece takes its slot', () => {
  const tip = ui.popup(GodEquipTipsView, { params: [gridModel.getGridVo(equipId(1, 4)), 1] });
  // Emptying slot 3 changes the goddess too, but slot 1 keeps its piece, so the tip has to stay.
  netSender.c_1545(1, 3);
  expect(tip.stage).not.toBeNull();
  netSender.c_1530(1, 1, 7, 1);
  expect(tip.stage).toBeNull();
});
