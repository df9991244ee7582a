import { getTimer } from '#engine';
import { lanTxt } from '#pub';
import { msgCheck, TextKind } from '#core/util/msgCheck';
import { ui } from '#core/views/UIMgr';

const PAUSE = 3000;
/** What was said longer ago answers nobody any more. */
const STALE = 60_000;

/** The time that has to pass between two lines of the player. */
export class SendPause {
  private began = -Infinity;

  /** While it isn't, the player is told how long it lasts. */
  isOver(): boolean {
    const wait = PAUSE - (getTimer() - this.began);
    if (wait > 0) ui.showMsg(lanTxt.k_872, Math.ceil(wait / 1000));
    return wait <= 0;
  }

  /** Gives the way to take it back. */
  begin(): () => void {
    const before = this.began;
    const now = (this.began = getTimer());
    return () => {
      if (this.began === now) this.began = before;
    };
  }
}

/** What the player said last, until the server has passed it on: if it went down with the connection, it is sent again. */
export class LastWord {
  private waiting: { readonly at: number; readonly send: () => void } | null = null;

  say(send: () => void): void {
    this.waiting = { at: getTimer(), send };
    send();
  }
  arrived(): void {
    this.waiting = null;
  }
  /** After a reconnection, once it is known what has arrived. `lostSince` is that of `STATE_AGAIN`. */
  sayAgain(lostSince = 0): void {
    const { waiting } = this;
    this.waiting = null;
    if (waiting && waiting.at >= Math.max(lostSince, getTimer() - STALE)) waiting.send();
  }
}

/** Has the channel check a line, and tells the player of a refusal. A check that fails lets it pass. */
export async function mayBeSaid(text: string): Promise<boolean> {
  const verdict = await msgCheck(text, TextKind.chat).catch(() => 1);
  if (verdict !== 1) ui.showMsg(lanTxt.k_2036);
  return verdict === 1;
}
