import { MAIN_VIEW_READY, NetRsp, observer, STATE_AGAIN } from '#pub';

interface LostConnection {
  readonly lostSince: number;
}

/**
 * After a reconnection the server sends the whole state of the account again. This class posts an event when it has
 * arrived, for code that does more than show the state.
 */
export class StateAgain {
  private due = false;

  private constructor(private readonly connection: LostConnection) {}

  /**
   * Registers after the models, when the main view is ready. So the models have the new state when the event is posted.
   */
  static follow(connection: LostConnection): void {
    observer.once(MAIN_VIEW_READY, () => NetRsp.ins.on(new StateAgain(connection)));
  }

  /** A login reply while the game runs. */
  n_1004(): void {
    this.due = true;
  }

  /** The end of what the server sends at the login. */
  n_1007(): void {
    if (!this.due) return;
    this.due = false;
    observer.post(STATE_AGAIN, this.connection.lostSince);
  }
}
