import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocketServer, type WebSocket } from 'ws';
import { layoutFile } from '#protocol/layoutFile';
import type { Requests } from '#protocol/wire';
import { NetVO } from '../src/pub/net/NetVO.ts';
import { NetWorkSystem } from '../src/pub/net/NetWorkSystem.ts';
import { readClientPacket, writeServerPacket } from '../src/pub/net/packets.ts';
import { type Connection, Player, splitAccount } from './Player.ts';
import type { Registry } from './Registry.ts';
import { profileOf } from './server/studio/accounts.ts';
import { isTrusted, WRONG_TOKEN } from './server/login.ts';
import { worldOf } from './world/World.ts';

const LOGIN = '1003';
const MOST_BYTES = 1 << 20;

/** The small game server: connections, accounts in memory, and dispatch to what the features answer. */
export class Game {
  private readonly sockets = new WebSocketServer({ noServer: true, maxPayload: MOST_BYTES });

  constructor(
    private readonly registry: Registry,
    /** The client's version, which the login reply has to name. */
    readonly version: string,
  ) {
    NetWorkSystem.ins.initCmd(layoutFile());
  }

  connect(request: IncomingMessage, stream: Duplex, head: Buffer): void {
    this.sockets.handleUpgrade(request, stream, head, (socket) => this.serve(socket));
  }

  close(): void {
    for (const socket of this.sockets.clients) socket.terminate();
    this.sockets.close();
  }

  /** Answers what comes over one socket. */
  serve(socket: WebSocket): void {
    let player: Player | undefined;
    /** The player, as long as this connection is his. */
    const bound = (): Player | undefined => (player?.connection === connection ? player : undefined);
    const release = (): void => {
      if (!bound()) return;
      player!.connection = null;
      player!.tell('left');
    };
    const connection: Connection = {
      send: (messages) => socket.send(writeServerPacket(messages)),
      close: () => {
        release();
        socket.close();
      },
    };
    socket.on('message', (data) => {
      // What is still on its way when the connection closes counts for nothing.
      if (socket.readyState !== socket.OPEN) return;
      const message = read(data as Buffer);
      if (!message) return connection.close();
      const values = valuesOf(message);
      if (message.command === LOGIN) {
        release();
        player = this.enter(values, connection);
      }
      // Before the login there is nobody to answer.
      const fault = bound() && this.dispatch(player!, message.command, values);
      // The page shows a text as a toast; the client never gets it.
      if (fault) socket.send(fault);
    });
    socket.on('close', release);
    socket.on('error', () => socket.terminate());
  }

  /** The account's player, if the token is right; a connection that he had elsewhere ends. */
  private enter(values: unknown[], connection: Connection): Player | undefined {
    const [account, time, token] = values as Parameters<Requests['c_1003']>;
    const { uname, zone } = splitAccount(account);
    if (!isTrusted(uname, time, token)) {
      connection.send([Object.assign(new NetVO(1100), { codeId: WRONG_TOKEN })]);
      connection.close();
      return undefined;
    }
    const options = {
      profile: profileOf(uname),
      clientVersion: this.version,
      features: this.registry.features,
    };
    const player = worldOf(zone).players.get(account) ?? new Player(account, options);
    player.send(1008, {});
    player.connection?.close();
    player.connection = connection;
    return player;
  }

  /** Answers a request, or says what kept it from that. */
  private dispatch(player: Player, id: string, values: unknown[]): string | undefined {
    const answer = this.registry.answers.get(id);
    if (!answer) return logged(`Nobody answers message ${id}`);
    try {
      answer(player, ...values);
      return undefined;
    } catch (error) {
      return logged(`The answer to message ${id} failed`, error);
    }
  }
}

function logged(text: string, ...more: unknown[]): string {
  console.error(text, ...more);
  return text;
}

function read(packet: Buffer): NetVO | undefined {
  try {
    return readClientPacket(packet);
  } catch (error) {
    console.error('Connection closed:', error);
    return undefined;
  }
}

/** The fields in order, as the client's sender took them. */
function valuesOf(message: NetVO): unknown[] {
  const fields = NetWorkSystem.ins.getNetParmsByCmd(message.command) ?? [];
  return fields.map(([name]) => Reflect.get(message, name) as unknown);
}
