/*
 * Tests the goddess jewelry through the running client: attribute sums, the dots of the slots, the
 * replace popup, the one-tap button and the links to stages. Pieces are written as three-digit
 * codes, which `idOf` turns into table ids and `% 1000` turns back. `wear` sets what goddess 1 has
 * on with message 1412, and message 1413 puts spare pieces in the bag. Results are read from the
 * models, the views, the sent messages and the toasts.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { jewelryId } from '#host/content/goddessGear';
import { GodPropDetailView } from '#common/goddess/GodPropDetailView';
import { itemModel } from '#core/items/ItemModel';
import { redMgr } from '#core/red/RedMgr';
import { ui } from '#core/views/UIMgr';
import { goddessModel } from '#module/goddess/GoddessModel';
import { gearAsks } from './goddessGearAsks.ts';
import { godDessJewelryModel, JEWELRY_RED } from './GodDessJewelryModel.ts';
import { GodDessJewelryReplaceView } from './GodDessJewelryReplaceView.ts';
import { GodDessJewelryView } from './GodDessJewelryView.ts';
import { GodEquipLinkView } from './GodEquipLinkView.ts';

const game = useGame(import.meta.dirname, { also: ['goddess'] });
afterEach(() => void vi.restoreAllMocks());

/** 123 is set 1, slot 2, quality 3. */
const idOf = (code: number) => jewelryId(0, 0, code);
/**
 * The slot is the tens digit of the code: 123 / 10 is 12 after rounding down, and 12 % 10 is 2.
 */
const piecesOf = (codes: number[]) =>
  codes.map((code) => ({ pos: Math.floor(code / 10) % 10, id: idOf(code) }));
const wear = (...codes: number[]) => game.player.send(1412, { goddessId: 1, equipInfo: piecesOf(codes) });
/**
 * Sorted, so that the expected lists do not depend on the order of the slots.
 */
const wornBy = (id: number) =>
  goddessModel
    .getGoddessByID(id)!
    .equipInfo!.map((one) => one.id % 1000)
    .sort();

// In the second case the set's 600 parts of 10,000 are 60.3 of 1005; the rest of the 110 comes
// from the pieces' own rows. In the third case three pieces meet rows for two and four only, so
// nothing is added.
test.each([
  ['nothing worn', [], 1005],
  ['the bonuses of a piece and of a set of two add up, rounded down', [115, 123], 1005 + 110],
  ['only the row for the exact number of pieces applies', [113, 123, 133], 1005],
  ['a piece without a row is left out', [113, 999], 1005],
])('level boosts: %s', (_, codes, value) => {
  withTable(
    'goddessJewelrySet',
    [2, 4].map((number) => ({ id: number, type: 1, number, goddessLevelUp: 'ATT:600' })),
  );
  // DEF gets no boost from the set rows and has to come out unchanged.
  const props = [
    { key: 'ATT', value: 1005 },
    { key: 'DEF', value: 7 },
  ];
  expect(godDessJewelryModel.addEquipAddLvProp({ equipInfo: piecesOf(codes) }, props)).toEqual([
    { key: 'ATT', value },
    props[1],
  ]);
});

// The row gives 30 to the hero and 4 to the goddess, and the popup has to show both as one value
// of 34.
test("the sources of a goddess's attributes include what her jewelry gives herself", () => {
  withTable('goddessJewelry', [{ id: idOf(113), prop: 'ATT:30', goddessProp: 'ATT:4' }]);
  wear(113);
  const { lstProp2 } = ui.popup(GodPropDetailView, { params: [0, 1] });
  expect(lstProp2.dataProvider!.source.map(({ value }) => value)).toEqual([34]);
});

// The dot asked for is that of slot 1 of goddess 1, so the spare 126, a piece for slot 2, must not
// light it.
test.each([
  ['an empty slot takes anything', [], 113, true],
  ['an equal piece is no gain', [114], 114, false],
  ['a stronger one is', [114], 115, true],
  ['another slot does not count', [114], 126, false],
])('the dot of a slot: %s', (_, worn, spare, isRed) => {
  game.unlock(15);
  wear(...worn);
  game.player.send(1413, { items: [{ itemId: idOf(spare), itemNum: 1 }] });
  game.frames(300);
  expect(redMgr.getKeyState(JEWELRY_RED, 1, 1)).toBe(isRed);
});

test('the popup lists worn pieces first, then spare ones, and puts on the tapped one', () => {
  const view = ui.popup(GodDessJewelryReplaceView, { params: [1, 1] });
  expect(view.list_item.dataProvider!.source.map(({ equipId, godId }) => [equipId % 1000, godId])).toEqual([
    [215, 7],
    [215, undefined],
    [113, undefined],
    [113, undefined],
  ]);
  expect([view.wearEquip.lbl_curEquip.visible, view.wearEquip.btn_repleace.visible]).toEqual([true, false]);
  // The first row is the 215 that goddess 7 wears. It moves to goddess 1, whose 114 goes back to
  // the bag, and the popup leaves the stage.
  game.tap(view.list_item.rowAt(0)!.btn_repleace);
  game.frames(500);
  expect([wornBy(1), wornBy(7), itemModel.getCountById(idOf(114)), view.stage]).toEqual([
    [125, 215],
    [223, 244],
    1,
    null,
  ]);
});

// The first tap sends a single message for all slots; the second finds nothing better, so the
// count of sent messages stays at 1 and only the toast appears.
test('one tap puts on all better pieces; a second one says that there are none', () => {
  goddessModel.godSelectId = 1;
  const { btn_oneKey } = ui.show(GodDessJewelryView);
  game.tap(btn_oneKey);
  game.tap(btn_oneKey);
  expect([wornBy(1), game.sent.length, game.toasts]).toEqual([
    [125, 134, 144, 215],
    1,
    ['没有更好的首饰可以穿戴'],
  ]);
});

test.each([
  [{ isOpen: false, canShowSweep: false, points: true }, '未开启', false, 'nothing'],
  [{ isOpen: true, canShowSweep: true, points: false }, '前往', false, 'left'],
  [{ isOpen: true, canShowSweep: true, points: true }, '扫荡', true, 'swept'],
])(
  'a stage that drops the next better piece: %o',
  ({ isOpen, canShowSweep, points }, label, glows, outcome) => {
    // Records which way the tap went; it stays 'nothing' when the stage is closed.
    let done = 'nothing';
    const stage = {
      totalChallengeNum: 3,
      challengeTimes: 1,
      canShowSweep,
      getActive: () => isOpen,
      challenge: () => (done = 'swept'),
    };
    game.unlock(123);
    // The reward 214 is a piece for slot 1, the slot that the popup is opened for.
    withTable('zodiac' as never, [{ id: 5, pointName: '白羊宫', rewardShow: `${idOf(214)}:1` }] as never);
    vi.spyOn(gearAsks, 'holyLandStage').mockReturnValue(stage);
    vi.spyOn(gearAsks, 'hasChallengePoints').mockReturnValue(points);
    vi.spyOn(gearAsks, 'leavesFromSlot').mockImplementation(() => void (done = 'left'));
    const { btnLink } = ui.popup(GodEquipLinkView, { params: [1, 1] }).list_ways.rowAt(0)!;
    expect([btnLink.label, btnLink.showEffect]).toEqual([label, glows]);
    game.tap(btnLink);
    expect(done).toBe(outcome);
  },
);
