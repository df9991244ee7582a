import { whenIdle } from '#core/play/whenIdle';
import { ui } from '#core/views/UIMgr';
import { BattleFailView } from './BattleFailView.ts';
import { BattleWinView } from './BattleWinView.ts';

/**
 * Runs it once the player is out of his fight and has closed its result: for news that a fight brings, which would cover
 * the rewards. The result of a skipped fight lies over the field, where the player counts as idle.
 */
export function afterResult(run: () => void): void {
  whenIdle(() => {
    const result = ui.popups.find((view) => view instanceof BattleWinView || view instanceof BattleFailView);
    if (result) void result.waitClose().then(() => afterResult(run));
    else run();
  });
}
