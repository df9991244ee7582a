import { whenIdle } from '#core/play/whenIdle';
import { ui } from '#core/views/UIMgr';
import { BattleFailView } from './BattleFailView.ts';
import { BattleWinView } from './BattleWinView.ts';

/**
 * Runs the callback once the player has left his fight and closed its result: for popups that would cover the rewards.
 * The result of a skipped fight needs a check of its own, as it lies over the field, where the player counts as idle.
 */
export function afterResult(run: () => void): void {
  whenIdle(() => {
    const result = ui.popups.find((view) => view instanceof BattleWinView || view instanceof BattleFailView);
    if (result) void result.waitClose().then(() => afterResult(run));
    else run();
  });
}
