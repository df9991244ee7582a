import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocketServer, type WebSocket } from 'ws';
import { layoutFile } from '#protocol/layoutFile';
import type { NetVO } from '../src/pub/net/NetVO.ts';
import { NetWorkSystem } from '../src/pub/net/NetWorkSystem.ts';
import { readClientPacket, writeServerPacket } from '../src/pub/net/packets.ts';
import { Player, type Connection } from './Player.ts';
import type { Registry } from './Registry.ts';

const LOGIN = '1003';
const MOST_BYTES = 1 << 20;

/** The small game server: connections, accounts in memory, and dispatch to what the features answer. */
export class Game {
  private readonly sockets = new WebSocketServer({ noServer: true, maxPayload: MOST_BYTES });
  private readonly players = new Map<string, Player>();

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

  private serve(socket: WebSocket): void {
    const connection: Connection = {
      send: (messages) => socket.send(writeServerPacket(messages)),
      close: () => socket.close(),
    };
    let player: Player | undefined;
    socket.on('message', (data) => {
      try {
        const message = readClientPacket(data as Buffer);
        const values = valuesOf(message);
        if (message.command === LOGIN) player = this.enter(String(values[0]), connection);
        // Before the login there is nobody to answer.
        if (player) this.dispatch(player, message.command, values);
      } catch (error) {
        console.error('Connection closed:', error);
        socket.close();
      }
    });
    socket.on('close', () => {
      if (player?.connection === connection) player.connection = null;
    });
    socket.on('error', () => socket.terminate());
  }

  /** The account's player; a connection that it had elsewhere ends. */
  private enter(account: string, connection: Connection): Player {
    let player = this.players.get(account);
    if (!player)
      this.players.set(account, (player = new Player(account, this.version, this.registry.entered)));
    if (player.connection && player.connection !== connection) {
      player.send(1008, {});
      player.connection.close();
    }
    player.connection = connection;
    return player;
  }

  private dispatch(player: Player, id: string, values: unknown[]): void {
    const answer = this.registry.answers.get(id);
    if (answer) answer(player, ...values);
    else console.error(`Nobody answers message ${id}`);
  }
}

/** The fields in order, as the client's sender took them. */
function valuesOf(message: NetVO): unknown[] {
  const fields = NetWorkSystem.ins.getNetParmsByCmd(message.command) ?? [];
  return fields.map(([name]) => Reflect.get(message, name) as unknown);
}
