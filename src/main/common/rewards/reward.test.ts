/*
 * Taps reward cells and the popup of received rewards, and counts how often a figure is drawn.
 * Item tips and the figure painter are replaced by mocks, so the tests judge calls and states, not
 * pictures.
 */
import { expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { figures } from '../appearance/figures.ts';
import { AlertRwdGetView } from './AlertRwdGetView.ts';
import { RewardCell } from './RewardCell.ts';
import { RewardFigure } from './RewardFigure.ts';

const game = useGame(import.meta.dirname);

test.each([
  ['plain', 0, 1],
  ['locked', 0, 1],
  ['ready', 1, 0],
  ['claimed', 0, 1],
] as const)('a tap on a %s reward claims %i times and describes it %i times', (mark, claims, tips) => {
  const describe = vi.spyOn(linkModel, 'linkItemTips').mockReturnValue();
  const claim = vi.fn();
  const cell = ui.moduleLayer.addChild(new RewardCell());
  // The cell is `ready` first, so the next assignment must also undo that state: a cell that still
  // claimed after changing to `claimed` would fail here.
  cell.data = { item: '1001:5', mark: 'ready', claim };
  cell.data = { item: '1001:5', mark, claim };
  game.tap(cell);
  cell.removeSelf();
  expect([cell.currentState, claim.mock.calls.length, describe.mock.calls.length]).toEqual([
    mark,
    claims,
    tips,
  ]);
  describe.mockRestore();
});

test('received rewards are described by a tap on them, and closed by a tap on their ground', () => {
  const describe = vi.spyOn(linkModel, 'linkItemTips').mockReturnValue();
  const view = ui.popup(AlertRwdGetView, { params: [[{ key: 1001, value: 5 }]], hideCloseImg: true });
  game.tap(view.rewardList.rowAt(0)!);
  expect([describe.mock.calls.length, !!view.stage]).toEqual([1, true]);
  game.tap(view.imgClose);
  expect(view.stage).toBeNull();
});

test('a figure is only drawn again for another look, or when it comes back to the stage', () => {
  const drawn = vi.fn();
  figures.painter = { show: drawn, rmv() {} };
  const figure = ui.moduleLayer.addChild(new RewardFigure());
  // The second look equals the first and draws nothing, so three calls give two drawings: one for
  // 1 and one for 501.
  for (const bodyResId of [1, 1, 501]) figure.showLook({ bodyResId }, 0);
  expect(drawn).toHaveBeenCalledTimes(2);
  figure.removeSelf();
  // The look is still 501, so the third drawing is due to the return to the stage alone.
  ui.moduleLayer.addChild(figure).showLook({ bodyResId: 501 }, 0);
  expect(drawn).toHaveBeenCalledTimes(3);
  figure.removeSelf();
  figures.painter = null;
});
