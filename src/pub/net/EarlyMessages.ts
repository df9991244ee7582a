import { NetRsp } from './NetRsp.ts';
import { NetWorkSystem } from './NetWorkSystem.ts';

/** Handles a packet as if it had just come from the server. */
interface Receiver {
  receive(packet: ArrayBuffer): void;
}

/** Head of a packet with one message. */
const HEAD = Uint8Array.of(0, 0, 0, 0, 0, 1);

/**
 * Right after the login the server sends the whole state of the account, while the main package is still loading:
 * neither its models nor the layouts of its messages are there. What isn't the login package's own is kept as it came,
 * and handed out in order when the main package is ready for it.
 */
export class EarlyMessages {
  private kept: [Receiver, Uint8Array<ArrayBuffer>][] = [];
  private state: 'off' | 'holding' | 'released' = 'off';

  /** A new connection has begun: the server sends everything again, so the kept messages are dropped. */
  hold(): void {
    if (this.state === 'released') return;
    this.state = 'holding';
    this.kept = [];
  }

  /** Whether the message was kept. `message` starts with its length. */
  keep(id: string, message: Uint8Array, receiver: Receiver): boolean {
    if (this.state !== 'holding') return false;
    // Having a handler isn't enough: models register before the message layouts are loaded.
    if (NetWorkSystem.ins.cmdDic.has(id) && NetRsp.ins.handles(id)) return false;
    const packet = new Uint8Array(HEAD.length + message.length);
    packet.set(HEAD);
    packet.set(message, HEAD.length);
    this.kept.push([receiver, packet]);
    return true;
  }

  /** The models and the message layouts are there: from now on nothing is kept. */
  release(): void {
    const { kept } = this;
    this.kept = [];
    this.state = 'released';
    for (const [receiver, packet] of kept) receiver.receive(packet.buffer);
  }

  /** Back to the start, for tests. */
  reset(): void {
    this.kept = [];
    this.state = 'off';
  }
}

export const earlyMessages = new EarlyMessages();
