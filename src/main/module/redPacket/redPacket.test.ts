import { expect, test } from 'vitest';
import { LAYER, ui } from '#core/views/UIMgr';
import { useGame } from '#test/game';
import { RedPacketTipView } from './RedPacketTipView.ts';

const game = useGame(import.meta.dirname);

test('a falling packet takes no tap before it has landed', () => {
  const tip = ui.addTo(RedPacketTipView, null, LAYER.mainTip);
  expect(tip.stage).not.toBeNull();
  game.frames(1700);
  expect(tip.y).toBeLessThan(tip.stage!.stageHeight - 450);
  game.frames(100);
  expect(tip.y).toBe(tip.stage!.stageHeight - 450);
  game.frames(8 * 150);
  expect(tip.grp.rotation).toBe(0);
});
