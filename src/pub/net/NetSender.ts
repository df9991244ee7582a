import type { Requests } from '#protocol/wire';
import { NetVO } from './NetVO.ts';
import { NetWorkSystem } from './NetWorkSystem.ts';

/** The part of the socket that senders need. */
export interface MessageSink {
  send(message: NetVO): void;
}

class SenderTable {
  /** The shared connection, set by the login. */
  socket?: MessageSink;
  /** Called with each message that is sent, while a tool records them. */
  note?: (message: NetVO) => void;

  send(message: NetVO): void {
    this.note?.(message);
    if (this.socket) this.socket.send(message);
    else console.warn(`no connection yet, message ${message.command} is lost`);
  }
}

/** `c_<id>(fields in order)` for every message that the client can send. */
export type NetSender = SenderTable & Requests;

/** The senders are made on first use from the message layouts; their types come from the declarations. */
export function createSender(): NetSender {
  const made = (table: SenderTable, key: string | symbol): boolean => {
    if (key in table) return true;
    const id = typeof key === 'string' && /^c_(\d+)$/.exec(key)?.[1];
    return !!id && Reflect.set(table, key, sender(table, id));
  };
  return new Proxy(new SenderTable(), {
    has: made,
    get: (table, key) => (made(table, key) ? (Reflect.get(table, key) as unknown) : undefined),
  }) as NetSender;
}

function sender(table: SenderTable, id: string): (...values: unknown[]) => void {
  return (...values) => {
    const message = new NetVO(id);
    // The server's layout file may lack the message's last fields, or the message.
    const fields = NetWorkSystem.ins.getNetParmsByCmd(id) ?? [];
    fields.forEach(([name], i) => Reflect.set(message, name, values[i]));
    table.send(message);
  };
}

/** The main package's senders. */
export const netSender = createSender();
/** The login package's senders. */
export const loginNetSender = createSender();
