import { ui } from '../views/UIMgr.ts';
import { whenIdle } from './whenIdle.ts';

/**
 * Runs the callback once the player has left his fight and closed all popups: for news that would cover what a fight or
 * a draw has given him.
 */
export function afterPopups(run: () => void): void {
  whenIdle(() => {
    const [popup] = ui.popups;
    if (popup) void popup.waitClose().then(() => afterPopups(run));
    else run();
  });
}
