import { nextTask } from '../time/nextTask.ts';
import { NetRsp } from './NetRsp.ts';
import { NetWorkSystem } from './NetWorkSystem.ts';

/** Milliseconds for which kept messages are handed out at one go: a slow phone would stand still for a second. */
const PORTION_MS = 8;

/** Handles a packet as if it had just come from the server. */
interface Receiver {
  receive(packet: ArrayBuffer): void;
}

/** An unused int and the number of messages. */
const HEAD_SIZE = 6;

/**
 * Right after the login the server sends the whole state of the account, while the main package is still loading:
 * neither its models nor the layouts of its messages are there. What isn't the login package's own is kept as it came,
 * and handed out in order when the main package is ready for it.
 */
export class EarlyMessages {
  private kept: [Receiver, Uint8Array<ArrayBuffer>][] = [];
  private state: 'off' | 'holding' | 'released' = 'off';
  /** The ids of the login package, which handles its messages at once. */
  private loginIds?: ReadonlySet<string>;
  private isHandingOut = false;
  private work?: Promise<unknown>;

  /** A new connection has begun: the server sends everything again, so the kept messages are dropped. */
  hold(): void {
    if (this.state === 'released') return;
    this.loginIds ??= new Set(NetWorkSystem.ins.cmdDic.keys());
    this.state = 'holding';
    this.kept = [];
  }

  /** Whether the message was kept. `messages` starts with its length; there may be more behind it. */
  keep(id: string, messages: Uint8Array, count: number, receiver: Receiver): boolean {
    if (this.state !== 'holding' || this.isHandingOut) return false;
    // Only the login package handles messages at once. The main package's models register before they are ready for any.
    if (this.loginIds?.has(id) && NetRsp.ins.handles(id)) return false;
    const packet = new Uint8Array(HEAD_SIZE + messages.length);
    new DataView(packet.buffer).setInt16(HEAD_SIZE - 2, count);
    packet.set(messages, HEAD_SIZE);
    this.kept.push([receiver, packet]);
    return true;
  }

  /**
   * The models and the message layouts are there: hands out what was kept, a portion in each task, and what comes
   * meanwhile after it. From then on nothing is kept.
   */
  async release(): Promise<void> {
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
    this.state = 'released';
  }

  /** For a handler that needs several tasks: the messages after its own wait until the work is done. */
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
    this.loginIds = this.work = undefined;
  }
}

export const earlyMessages = new EarlyMessages();
