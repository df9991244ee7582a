import { expect, test } from 'vitest';
import { ui } from '#core/views/UIMgr';
import { useGame } from '#test/game';
import { LotterySharpView } from './LotterySharpView.ts';

const game = useGame(import.meta.dirname, { also: ['chat'] });

test.each([
  [20_261, 'c_3808'],
  [20_262, 'c_9963'],
  [20_263, 'c_10708'],
])('sharing by notice %i sends %s and leads to the guild chat', (notice, request) => {
  const popup = ui.popup(LotterySharpView, { params: [notice] });
  game.tap(popup.btnSure);
  expect(game.sent.map(([name]) => name)).toContain(request);
  expect(popup.stage).toBeNull();
  expect(ui.getViewByName('ChatView')!.stage).not.toBeNull();
});
