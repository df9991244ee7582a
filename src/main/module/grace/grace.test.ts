/*
 * Runs the grace page against a simulated game: taps and server messages go in, and the tests
 * compare the labels, the selection and the messages sent. A state that differs from a new
 * player's is set by sending 3701 before the page opens. Message 3702 then plays the part of the
 * server's report on a single piece.
 */
import { expect, test } from 'vitest';
import { ESSENCE } from '#host/content/grace';
import { give } from '#host/server/bag';
import { attributesOf } from '#host/server/player';
import { useGame } from '#test/game';
import { app } from '#pub';
import { ItemActView } from '#common/tips/item/ItemActView';
import { gridModel } from '#core/items/GridModel';
import { tipViewOf } from '#core/items/itemTips';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import { ui } from '#core/views/UIMgr';
import { SEEquipTipView } from './SEEquipTipView.ts';
import { seModel } from './ShengEnModel.ts';
import { ShengEnView } from './ShengEnView.ts';

const game = useGame(import.meta.dirname);

/**
 * Clears the sent messages last, so that a test's expected list holds only what was sent after the
 * page had opened.
 */
function open(): ShengEnView {
  game.unlock();
  const view = ui.show(ShengEnView);
  game.frames(1000);
  game.sent.length = 0;
  return view;
}
/**
 * Gives the present and the next value of the first attribute row. The second one is undefined at
 * the cap.
 */
function firstProp({ lstProps }: ShengEnView): (number | undefined)[] {
  const { value, nextValue } = lstProps.dataProvider!.source[0] as PropVo;
  return [value, nextValue];
}
/**
 * Looked up anew at each call, since the window doesn't exist before the first activation.
 */
const activation = () => ui.getViewByName(ItemActView);

test('a piece is activated and raised, and with its last item the choice moves to the next one', () => {
  const view = open();
  expect([view.lblLevel.text, firstProp(view), view.lblNotActiveSkill.visible]).toEqual([
    '0阶',
    [0, 600],
    true,
  ]);
  game.tap(view.btnUp);
  activation()!.close();
  game.tap(view.btnUp);
  // Two taps have brought level 2: the first activates the piece, the second raises it. Each level
  // adds 600 to the first attribute, hence 1200 now and 1800 next.
  expect([view.lblLevel.text, firstProp(view), view.groupActiveSkill.visible]).toEqual([
    '2阶',
    [1200, 1800],
    true,
  ]);
  game.tap(view.btnUp);
  expect(game.sent).toEqual([
    ['c_3703', 1],
    ['c_3704', 1],
    ['c_3704', 1],
  ]);
  // The third tap used up the item for piece 1, so `changed` went on to the next piece that can be
  // raised, which is piece 3.
  expect([view.equip1.imgSelect.visible, view.equip3.imgSelect.visible]).toEqual([false, true]);
  expect(seModel.getFightTotal()).toBe(PropUtil.getCombat('ATT:3300,HIT:360,CRIT:360'));
  expect(activation()?.stage).toBeFalsy();
});

test('the first piece brings the skill that the page shows', () => {
  const view = open();
  const guard = () => attributesOf(game.player).pveres;
  const before = guard();
  game.tap(view.btnUp);
  expect(view.lblSkillDes.text).toBe('受到的伤害降低8%');
  // The attribute counts hundredths of a percent, so the 8% in the text are 800. The difference is
  // taken because the player may have some of it already.
  expect(guard() - before).toBe(800);
});

test('another tap on a piece that has just reached its cap raises no other one', () => {
  game.player.send(3701, {
    graceEquips: [9, 1, 1, 1, 1, 1, 1, 1].map((level, i) => ({ pos: i + 1, level })),
  });
  give(game.player, ESSENCE, 20);
  const { btnUp, equip1 } = open();
  game.tap(btnUp);
  // This report lifts piece 1 from 9 to its cap of 10, which makes the page select another piece
  // by itself.
  game.player.send(3702, { graceEquip: { pos: 1, level: 10 }, type: 1 });
  const { x, y } = btnUp.localToGlobal(btnUp.width / 2, btnUp.height / 2);
  // The second tap hits the same spot while the button is still blocked. Without the block a
  // second `c_3704` would go out for the newly selected piece.
  app.stage.touch.tap(x, y);
  expect([game.sent, equip1.imgSelect.visible]).toEqual([[['c_3704', 1]], false]);
});

test('an activation is celebrated only once the server reports the piece active', () => {
  const view = open();
  game.withhold('c_3703');
  game.tap(view.btnUp);
  // The report carries level 0, and as the button's label depends on the level, it still offers
  // the activation.
  game.player.send(3702, { graceEquip: { pos: 1, level: 0 }, type: 0 });
  expect([!!activation()?.stage, view.btnUp.label]).toEqual([false, '激活']);
});

test('nothing is sent at the cap, or without the item', () => {
  game.player.send(3701, { graceEquips: [{ pos: 2, level: 10 }] });
  const view = open();
  game.tap(view.equip2);
  game.tap(view.btnUp);
  expect([game.toasts, view.costItem.visible, firstProp(view)]).toEqual([
    ['升阶已达上限'],
    false,
    [3000, undefined],
  ]);
  game.tap(view.equip8);
  game.tap(view.btnUp);
  // Neither tap sent anything: piece 2 stopped at the cap and piece 8 at the item check. A piece
  // at its cap has no red mark either.
  expect([game.sent, seModel.updateShengEnsRed(2)]).toEqual([[], false]);
});

test("a piece's item has a tip of its own, with the part and one level's attributes", () => {
  const vo = gridModel.getGridVo(3702)!;
  expect(tipViewOf(vo, true)).toBe('SEEquipTipView');
  const { lblPos, lblLvl, imgName, lstProp } = ui.popup(SEEquipTipView, { params: [vo] });
  expect([lblPos.text, lblLvl.text, imgName.source, lstProp.itemCount]).toEqual([
    '铠甲',
    '1级',
    'se_txt_sekj_png',
    3,
  ]);
});

test('a late answer leaves the piece that was chosen meanwhile, and a lost one is made up for', () => {
  const told = (level: number) => ({ pos: 1, level });
  game.player.send(3701, { graceEquips: [told(1)] });
  const view = open();
  game.tap(view.equip8);
  // Piece 1 is reported while piece 8 is selected, so the page redraws without moving the
  // selection.
  game.player.send(3702, { graceEquip: told(2), type: 1 });
  expect(view.equip8.imgSelect.visible).toBe(true);
  game.tap(view.equip1);
  // Level 3 arrives only in the full list, with no 3702 for it. The page has to redraw on that
  // list alone.
  game.player.send(3701, { graceEquips: [told(3)] });
  expect(view.lblLevel.text).toBe('3阶');
});
