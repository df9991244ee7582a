/*
 * Plays the blessing page and its detail popup through a running game: controls are tapped, frames
 * pass, and then labels, models and the requests that went out are read. `open` unlocks the game
 * and shows the page, `press` taps its button, and `engravings` picks the engraving requests out
 * of all that were sent. The tests about timing withhold the answer to such a request and, where
 * one is needed, send it by hand.
 */
import { expect, test } from 'vitest';
import { netSender } from '#pub';
import { useGame } from '#test/game';
import { equipModel, EquipPosList } from '#core/items/EquipModel';
import { ui } from '#core/views/UIMgr';
import { BlessingDetailView } from './BlessingDetailView.ts';
import { BlessingView } from './BlessingView.ts';
import { blessModel } from './BlessModel.ts';

const game = useGame(import.meta.dirname);

function open(): BlessingView {
  game.unlock();
  const view = ui.show(BlessingView);
  game.frames(600);
  return view;
}
function press(view: BlessingView): void {
  game.tap(view.btnBless);
  // The button ignores taps while its animation runs, so these frames must pass before another
  // press counts.
  game.frames(800);
}
const engravings = () => game.sent.filter(([name]) => name === 'c_9514');

test('eight engravings lead to the break-through, which adds to all equipment and begins again at part 1', () => {
  const view = open();
  const score = () => equipModel.getMyEquipScoreByPos(equipModel.myEquips[1]);
  const before = score();
  expect(view.lstProp.rowAt(0)!.data).toMatchObject({ value: 0, nextValue: 54 });
  // Seven presses engrave parts 1 to 7. The eighth completes the set, and only then does the label
  // change.
  for (let i = 0; i < 7; i++) press(view);
  expect(view.btnBless.label).toBe('刻印');
  press(view);
  expect([view.btnBless.label, view.masterView.lblLevel.text]).toEqual(['突破', '(8/8)']);
  press(view);
  expect([blessModel.curLv, view.lblPart.text, score()]).toEqual([
    1,
    equipModel.equipPosStr[1],
    Math.round(before * 1.02),
  ]);
  expect(view.lstProp.rowAt(0)!.data).toMatchObject({ value: 54, nextValue: 108 });
});

test('a part stays engraved when it wears something else, and is not engraved twice', () => {
  const view = open();
  press(view);
  netSender.c_1113();
  game.tap(view.equip1);
  press(view);
  // The second press brings a toast and no request, so the list still holds only the one for part
  // 1.
  expect([engravings(), game.toasts]).toEqual([[['c_9514', 1]], [`${equipModel.equipPosStr[1]}已刻印`]]);
});

test('the button waits for its animation, and works again after a request without an answer', () => {
  const view = open();
  game.withhold('c_9514');
  game.tap(view.btnBless);
  press(view);
  expect(engravings()).toHaveLength(1);
  // No answer ever comes here, so the passing of time alone has to free the button.
  game.frames(3000);
  press(view);
  expect(engravings()).toHaveLength(2);
});

test('on a slow line a part is asked for once, and the next one as soon as the answer is there', () => {
  const view = open();
  game.withhold('c_9514');
  press(view);
  press(view);
  // Part 1 comes back engraved while the level stays 0, so the next press must ask for part 2.
  const equips = [{ ...equipModel.myEquips[1]!, isBless: 1 }];
  game.player.send(1103, { type: 0, equips, power: 0 });
  game.player.send(9515, { level: 0 });
  press(view);
  expect(engravings()).toEqual([
    ['c_9514', 1],
    ['c_9514', 2],
  ]);
});

test('at the highest level there is no break-through and no next column', () => {
  const equips = EquipPosList.map((pos) => ({ ...equipModel.myEquips[pos]!, isBless: 1 }));
  game.player.send(1103, { type: 0, equips, power: 0 });
  game.player.send(9515, { level: blessModel.maxLv });
  expect([open().btnBless.visible, blessModel.getSkillInfo().skillLv]).toEqual([false, 4]);
  const { lstProps, lstLvProps } = ui.popup(BlessingDetailView);
  expect(lstProps.rowAt(0)!.data.valueStr).toBe('24%');
  expect([lstProps, lstLvProps].map((list) => list.rowAt(0)!.data.nextValue)).toEqual([undefined, undefined]);
});
