import { wait } from '#pub';
import { ui } from '../views/UIMgr.ts';
import { whenIdle } from './whenIdle.ts';

/** A popup may close because the player enters a fight, which begins when the server has answered. */
const ENTERING_MS = 1000;

/**
 * Runs the callback once the player has left his fight and closed all popups: for news that would cover what a fight or
 * a draw has given him, and for invitations, of which several may come at once.
 */
export function afterPopups(run: () => void): void {
  whenIdle(() => {
    const [popup] = ui.popups;
    if (!popup) return run();
    void popup
      .waitClose()
      .then(() => wait(ENTERING_MS))
      .then(() => afterPopups(run));
  });
}
