import { nextTask } from '../time/nextTask.ts';
import { NetRsp } from './NetRsp.ts';
import { NetWorkSystem } from './NetWorkSystem.ts';

/** How long kept messages are handled without a pause. All at once would block a slow phone for a second. */
const PORTION_MS = 8;

/**
 * The id of the last message that the server sends after the login. The main package may listen for it before it
 * arrives, but must not get it before the kept messages.
 */
export const LOGIN_DATA_END = '1007';

/** Handles a packet as if it had just come from the server. */
interface Receiver {
  receive(packet: ArrayBuffer): void;
}

/** Bytes before the messages of a packet: an unused int and the number of messages. */
const HEAD_SIZE = 6;

/**
 * Right after the login the server sends the whole state of the account. The main package, with its models and message
 * layouts, is still loading then. So its messages are kept, and handled in order when it is ready. The login package
 * handles its own messages at once.
 */
export class EarlyMessages {
  private kept: [Receiver, Uint8Array<ArrayBuffer>][] = [];
  private state: 'off' | 'holding' | 'released' = 'off';
  /** The ids of the messages that the login package handles at once. */
  private loginIds?: ReadonlySet<string>;
  private isHandingOut = false;
  /** The main package is ready, and gets each message as soon as those before it are handled. */
  private isReady = false;
  /** The server's state is complete. Only then do messages arrive one by one, and need no portions. */
  private isComplete = false;
  private isReleasing = false;
  private work?: Promise<unknown>;

  /** A new connection has begun: the server sends everything again, so the kept messages are dropped. */
  hold(): void {
    if (this.state === 'released') return;
    this.loginIds ??= new Set([...NetWorkSystem.ins.cmdDic.keys()].filter((id) => id !== LOGIN_DATA_END));
    this.state = 'holding';
    this.kept = [];
    this.isComplete = false;
  }

  /**
   * Keeps a message for later; returns whether it did. `messages` starts with the length of this message, and may hold
   * more behind it.
   */
  keep(id: string, messages: Uint8Array, count: number, receiver: Receiver): boolean {
    if (this.state !== 'holding' || this.isHandingOut) return false;
    // The main package's models register before they are ready, so only the login package's ids count.
    if (this.loginIds?.has(id) && NetRsp.ins.handles(id)) return false;
    const packet = new Uint8Array(HEAD_SIZE + messages.length);
    new DataView(packet.buffer).setInt16(HEAD_SIZE - 2, count);
    packet.set(messages, HEAD_SIZE);
    this.kept.push([receiver, packet]);
    this.isComplete ||= id === LOGIN_DATA_END;
    if (this.isReady && !this.isReleasing) void nextTask().then(() => this.release());
    return true;
  }

  /**
   * Called when the models and the message layouts are ready. Handles the kept messages in short portions, and those
   * that arrive meanwhile after them. Once the server's state is complete, no message is kept.
   */
  async release(): Promise<void> {
    this.isReady = true;
    if (this.isReleasing) return;
    this.isReleasing = true;
    let start = performance.now();
    for (;;) {
      if (this.work) {
        await this.work;
        this.work = undefined;
        start = performance.now();
      }
      const next = this.kept.shift();
      if (!next) break;
      const [receiver, packet] = next;
      this.isHandingOut = true;
      receiver.receive(packet.buffer);
      this.isHandingOut = false;
      if (performance.now() - start < PORTION_MS) continue;
      await nextTask();
      start = performance.now();
    }
    this.isReleasing = false;
    if (this.isComplete || this.state === 'off') this.state = 'released';
  }

  /** Makes the next messages wait until `work` is done, for handlers that take longer than one task. */
  waitFor(work: Promise<unknown>): void {
    this.work = work;
    if (this.state === 'holding') return;
    this.state = 'holding';
    void this.release();
  }

  /** Back to the start, for tests. */
  reset(): void {
    this.kept = [];
    this.state = 'off';
    this.isReady = this.isComplete = this.isReleasing = false;
    this.loginIds = this.work = undefined;
  }
}

export const earlyMessages = new EarlyMessages();
