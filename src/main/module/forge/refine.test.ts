/*
 * Checks the refining page: what a roll costs, how it waits for a decision, how caps cut it, and
 * how a new stage raises those caps. A roll lies in `randAddition` beside the kept values until
 * the player discards or accepts it. Some tests roll through the page, others send message 9501 to
 * set exact values. `open` lets frames pass before the first tap.
 */
import { expect, test } from 'vitest';
import { give } from '#host/server/bag';
import { useGame } from '#test/game';
import { itemModel } from '#core/items/ItemModel';
import { ui } from '#core/views/UIMgr';
import { RefineEquipView } from './RefineEquipView.ts';
import { refineModel } from './RefineModel.ts';

const game = useGame(import.meta.dirname, { profile: 'late' });

const DUST = 1052;
const kept = () => refineModel.getAttributes(1).map((one) => one.kept);
/**
 * Pairs the numbers with attack, defence and health in that order, so all three have to be given.
 */
const values = (...numbers: number[]) => ['ATT', 'DEF', 'HP'].map((key, i) => ({ key, value: numbers[i]! }));
function open(): RefineEquipView {
  const view = ui.show(RefineEquipView);
  game.frames(1500);
  return view;
}

test('a roll waits until it is discarded or kept', () => {
  const view = open();
  const [before, dust] = [kept(), itemModel.getCountById(DUST)];
  game.tap(view.btnOne);
  expect([view.boxProp.visible, view.boxRefine.visible]).toEqual([true, false]);
  game.tap(view.btnCancle);
  expect(kept()).toEqual(before);
  game.tap(view.btnTen);
  // Read before the roll is accepted, since it is pending only until then.
  const rolled = refineModel.getRefineInfoByPos(1).randAddition!;
  game.tap(view.btnSure);
  const caps = refineModel.getAttributes(1).map(({ cap }) => cap);
  expect(kept()).toEqual(before.map((value, i) => Math.min(caps[i]!, value + rolled[i]!.value)));
  // Both rolls were paid, 3 for the single one and 30 for the ten; discarding the first gave
  // nothing back.
  expect(dust - itemModel.getCountById(DUST)).toBe(33);
});

test('ten rolls need ten times the price', () => {
  // Brings the bag to exactly 29, one short of the 30 that ten rolls cost.
  give(game.player, DUST, 29 - itemModel.getCountById(DUST));
  const view = open();
  expect([view.btnOne.showEffect, view.btnTen.showEffect]).toEqual([true, false]);
  game.tap(view.btnTen);
  expect(game.sent.filter(([name]) => name === 'c_9502')).toEqual([]);
});

test('a slow answer stays with its part: the one that was chosen meanwhile is still shown', () => {
  refineModel.setShowRed(false);
  const view = open();
  game.tap(view.equip1);
  game.withhold('c_9502');
  game.tap(view.btnOne);
  game.tap(view.equip3);
  // This is the late answer for part 1, sent while part 3 is the chosen one.
  const roll = { ...refineModel.getRefineInfoByPos(1), randAddition: values(9, 9, 9) };
  game.player.send(9501, { kind: 1, refines: [roll] });
  expect([view.equip3.imgSelect.visible, view.boxRefine.visible]).toEqual([true, true]);
});

test('a gain is cut at the cap, and a loss counts against the power', () => {
  const refine = { pos: 1, stage: 0, addition: values(120, 50, 1490), randAddition: values(9, -20, 40) };
  game.player.send(9501, { kind: 0, refines: [refine] });
  const view = open();
  const last = (text: string) => text.split(' ').at(-1);
  // Attack is already at its cap of 120, so +9 becomes +0. Health has 10 left from 1490 to its
  // cap, so +40 becomes +10. The loss of 20 is not cut.
  expect([view.lblProp0, view.lblProp1, view.lblProp2].map(({ text }) => last(text))).toEqual([
    '+0',
    '-20',
    '+10',
  ]);
  expect([view.imgProp0.visible, view.imgProp1.source]).toEqual([false, 'js_icn_xxjt_png']);
  expect(Number(last(view.lblAddProp.text))).toBeLessThan(0);
});

test('without reminders the page opens on the part that waits for its stage, whose caps then rise', () => {
  refineModel.setShowRed(false);
  const view = open();
  expect([view.equip2.imgSelect.visible, view.boxStage.visible, view.propItem0.progress]).toEqual([
    true,
    true,
    360,
  ]);
  game.tap(view.btnSatge);
  // With 240 of the new cap of 360 there is room again, so the page offers rolls instead of the
  // stage.
  expect([view.equip2.fntStage.text, view.propItem0.lblProp.text, view.boxRefine.visible]).toEqual([
    '2j',
    '240/360',
    true,
  ]);
});
