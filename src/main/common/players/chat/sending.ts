import { getTimer } from '#engine';
import { lanTxt } from '#pub';
import { msgCheck, TextKind } from '#core/util/msgCheck';
import { ui } from '#core/views/UIMgr';

const PAUSE_MS = 3000;
/** A message older than this isn't sent again after a reconnection. */
const RESEND_LIMIT_MS = 60_000;

/** The time that has to pass between two messages of the player. */
export class SendPause {
  private startedAt = -Infinity;

  /** Whether the pause is over. If not, a message tells the player how long he has to wait. */
  isOver(): boolean {
    const wait = PAUSE_MS - (getTimer() - this.startedAt);
    if (wait > 0) ui.showMsg(lanTxt.k_872, Math.ceil(wait / 1000));
    return wait <= 0;
  }

  /** Starts the pause, and returns a function that cancels it. */
  begin(): () => void {
    const before = this.startedAt;
    const now = (this.startedAt = getTimer());
    return () => {
      if (this.startedAt === now) this.startedAt = before;
    };
  }
}

/** Sends the player's messages, and sends the last one again if it was lost with the connection. */
export class LastMessage {
  /** The last message, until the server has passed it on. */
  private pending: { readonly sentAt: number; readonly send: () => void } | null = null;

  send(send: () => void): void {
    this.pending = { sentAt: getTimer(), send };
    send();
  }
  arrived(): void {
    this.pending = null;
  }
  /** Call it after a reconnection, when the messages that did arrive are known. `STATE_AGAIN` gives `lostSince`. */
  resend(lostSince = 0): void {
    const { pending } = this;
    this.pending = null;
    if (pending && pending.sentAt >= Math.max(lostSince, getTimer() - RESEND_LIMIT_MS)) pending.send();
  }
}

/**
 * Asks the channel whether a message is allowed, and tells the player if it isn't. If the check fails, it is allowed.
 */
export async function isAllowed(text: string): Promise<boolean> {
  const verdict = await msgCheck(text, TextKind.chat).catch(() => 1);
  if (verdict !== 1) ui.showMsg(lanTxt.k_2036);
  return verdict === 1;
}
