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
import { clock, MINUTE } from './world/clock.ts';
import { worldOf } from './world/World.ts';

const LOGIN = '1003';
const MAX_PACKET_BYTES = 1 << 20;

/** The local game server. It keeps the connections and the accounts, and passes requests to the features. */
export class Game {
  private readonly sockets = new WebSocketServer({ noServer: true, maxPayload: MAX_PACKET_BYTES });

  constructor(
    private readonly registry: Registry,
    /** The client's version, which the answer to the login contains. */
    readonly version: string,
  ) {
    NetWorkSystem.ins.initCmd(layoutFile());
  }

  connect(request: IncomingMessage, stream: Duplex, head: Buffer): void {
    this.sockets.handleUpgrade(request, stream, head, (socket) => {
      endWhenDead(socket);
      this.serve(socket);
    });
  }

  close(): void {
    for (const socket of this.sockets.clients) socket.terminate();
    this.sockets.close();
  }

  /** Handles the messages of one connection. */
  serve(socket: WebSocket): void {
    let player: Player | undefined;
    /** The player, unless he has connected again elsewhere. */
    const boundPlayer = (): Player | undefined => (player?.connection === connection ? player : undefined);
    const release = (): void => {
      if (!boundPlayer()) return;
      player!.connection = null;
      // Without a role there is no state yet. Features would begin it now, such as the days of an event.
      if (player!.hasEntered) player!.tell('left');
    };
    const connection: Connection = {
      send: (messages) => socket.send(writeServerPacket(messages)),
      close: () => {
        release();
        socket.close();
      },
    };
    socket.on('message', (data) => {
      // Messages that are still on their way when the connection closes are ignored.
      if (socket.readyState !== socket.OPEN) return;
      const message = read(data as Buffer);
      if (!message) return connection.close();
      const values = valuesOf(message);
      clock.catchUp();
      if (message.command === LOGIN) {
        release();
        player = this.enter(values, connection);
      }
      // Requests before the login are ignored.
      const fault = boundPlayer() && this.dispatch(player!, message.command, values);
      // The page shows a text as a toast and doesn't pass it to the client.
      if (fault) socket.send(fault);
    });
    socket.on('close', () => {
      clock.catchUp();
      release();
    });
    socket.on('error', () => socket.terminate());
  }

  /** Returns the account's player if the token is valid, and closes his previous connection. */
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

  /** Lets a feature answer a request. Returns a text if that fails. */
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

/**
 * Ends a connection that is dead without having been closed, as when a phone sleeps or loses its network. Otherwise the
 * player would count as in the game all night, and earn nothing for his absence. Browsers answer a ping by themselves.
 */
function endWhenDead(socket: WebSocket): void {
  let isAlive = true;
  const timer = setInterval(() => {
    if (!isAlive) return socket.terminate();
    isAlive = false;
    socket.ping();
  }, MINUTE);
  socket.on('pong', () => (isAlive = true));
  socket.on('close', () => clearInterval(timer));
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

/** The fields of a message in the order in which the client has sent them. */
function valuesOf(message: NetVO): unknown[] {
  const fields = NetWorkSystem.ins.getNetParmsByCmd(message.command) ?? [];
  return fields.map(([name]) => Reflect.get(message, name) as unknown);
}
