import type { Answers } from '#protocol/wire';
import { NetVO } from '../src/pub/net/NetVO.ts';

type AnswerId = keyof Answers extends `n_${infer Id extends number}` ? Id : never;

/** Where a player's messages go: the connection that the player has now. */
export interface Connection {
  send(messages: readonly NetVO[]): void;
  close(): void;
}

/**
 * One account on one server. It stays in memory when the connection ends, so that a reconnection finds everything
 * as it was.
 */
export class Player {
  connection: Connection | null = null;
  private readonly parts = new Map<string, unknown>();

  constructor(
    readonly account: string,
    /** The client's version, which the login reply has to name. */
    readonly clientVersion: string,
    /** What the features send after a login. */
    private readonly entered: readonly ((player: Player) => void)[] = [],
  ) {}

  /** Sends the whole state of the account. */
  sendState(): void {
    for (const send of this.entered) send(this);
    this.send(1007, {});
  }

  /** A feature's own state, made when it is first asked for. */
  part<T extends object>(name: string, make: () => T): T {
    let part = this.parts.get(name);
    if (!part) this.parts.set(name, (part = make()));
    return part as T;
  }

  /** Sends one message; without a connection it is lost, as on any server. */
  send<Id extends AnswerId>(id: Id, fields: Answers[`n_${Id}`]): void {
    this.connection?.send([Object.assign(new NetVO(id), fields)]);
  }
}
