// Replaces the page's network. The host in this process answers all requests, without ports and always in the same
// order.
import { EventEmitter } from 'node:events';
import { join } from 'node:path';
import type { PictureData } from '#engine';
import { findDrawing, type Wanted } from '#art/draw/address';
import { Painter } from '#art/draw/Painter';
import { Game } from '#host/Game';
import { Player, type Profile } from '#host/Player';
import { Registry } from '#host/Registry';
import type { WebAnswer } from '#host/Server';
import { roleOf } from '#host/server/login';
import { MARKUP_NAME } from '#host/world/robots';
import type { Site } from '../build/index.ts';
import { root } from '../gen/files.ts';

export const ROOT = 'http://localhost/';

/**
 * The description of an effect's frames in walks. No picture shows them, and drawing them would take most of the time.
 */
const CLIP = JSON.stringify({ sub: Array.from({ length: 8 }, () => [6, 0, 0, 9, 9, 0, 0]).flat() });
/** Large enough for all pictures of a skeleton. */
const ATLAS = { width: 4096, height: 4096 };

export interface Network {
  readonly registry: Registry;
  /** The size of a picture without drawing it. */
  sizeOf(url: string): PictureData;
  addPlayer(account: string, profile?: Profile): Player;
  /** Delivers the packets that are on their way, in both directions. */
  deliver(): void;
  /** Loses the packets that are on their way, and cuts all connections. */
  hangUp(): void;
  close(): Promise<void>;
}

const pathOf = (url: string): string => decodeURIComponent(new URL(url, ROOT).pathname.slice(1));

/**
 * Answers the page's requests for files and services. Unless `isSeen` is true, effects and skeletons are only
 * described, not drawn.
 */
export class Web {
  private readonly painter: Painter;

  constructor(
    private readonly registry: Registry,
    private readonly site: Site,
    private readonly isSeen: boolean,
    /** The address that services get as the host's own. */
    private readonly host = ROOT,
  ) {
    this.painter = new Painter(join(root, 'dist/art'), site.artHash);
  }

  readonly fetch = async (url: string, how?: RequestInit): Promise<Response> => {
    const path = pathOf(url);
    const service = this.registry.services.get(path);
    if (service) {
      const body = typeof how?.body === 'string' ? how.body : '';
      return responseOf(await service({ query: new URL(url, ROOT).searchParams, body, root: this.host }));
    }
    const file = this.site.files.get(path);
    if (file !== undefined) return new Response(file as BodyInit);
    const drawing = findDrawing(path, this.site);
    return drawing ? this.draw(drawing) : new Response(null, { status: 404 });
  };

  private async draw(wanted: Wanted): Promise<Response> {
    let { job } = wanted;
    if (job.is === 'sound') return new Response('');
    if (!this.isSeen) {
      if (job.is === 'clip') return new Response(CLIP);
      if (job.is === 'puppet') job = { ...job, withoutPages: true };
    }
    return new Response((await this.painter.draw({ ...wanted, job })) as BodyInit);
  }

  readonly sizeOf = (url: string): PictureData => {
    const job = findDrawing(pathOf(url), this.site)?.job;
    const { width, height } = job?.is === 'pictures' ? job.drawing : ATLAS;
    return { width, height };
  };

  close(): Promise<void> {
    return this.painter.close();
  }
}

/** A service answers with a status, a text or data. */
function responseOf(answer: WebAnswer): Response {
  if (typeof answer === 'number') return new Response(null, { status: answer });
  return typeof answer === 'string' ? new Response(answer) : Response.json(answer);
}

/** The packets that are on their way between the page and the game server. */
class Wire {
  private readonly packets: (() => void)[] = [];
  /** The host's sides of the open connections. */
  readonly open = new Set<EventEmitter>();

  add(arrive: () => void): void {
    this.packets.push(arrive);
  }

  readonly deliver = (): void => {
    for (let next = this.packets.shift(); next; next = this.packets.shift()) next();
  };

  readonly hangUp = (): void => {
    for (const far of this.open) far.emit('close');
    this.open.clear();
    this.packets.length = 0;
  };
}

/** A class of web sockets that all connect to this game server. */
const socketsTo = (game: Game, wire: Wire) =>
  class WebSocket extends EventTarget {
    private readonly far = Object.assign(new EventEmitter(), {
      OPEN: 1,
      readyState: 1,
      send: (packet: Uint8Array | string) => {
        const data = typeof packet === 'string' ? packet : new Uint8Array(packet).buffer;
        this.arrives(Object.assign(new Event('message'), { data }));
      },
      close: () => console.error('The host has closed the connection'),
    });
    constructor() {
      super();
      wire.open.add(this.far);
      game.serve(this.far as never);
      this.arrives(new Event('open'));
    }
    send(packet: Uint8Array): void {
      const data = Buffer.from(packet);
      wire.add(() => this.far.emit('message', data));
    }
    close(): void {}
    private arrives(event: Event): void {
      if (wire.open.has(this.far)) wire.add(() => this.dispatchEvent(event));
    }
  };

/** Replaces the page's network. With `isSeen`, effects and skeletons are drawn in full. */
export async function standInForNetwork(site: Site, { isSeen = false } = {}): Promise<Network> {
  const registry = await Registry.load();
  const web = new Web(registry, site, isSeen);
  const wire = new Wire();
  const game = new Game(registry, site.version);
  Object.assign(globalThis, { fetch: web.fetch, WebSocket: socketsTo(game, wire) });
  return {
    registry,
    sizeOf: web.sizeOf,
    addPlayer(account, profile = 'late') {
      const { features } = registry;
      const player = new Player(account, { profile, clientVersion: site.version, features });
      // Markup in the player's own name tests every screen that shows it.
      roleOf(player).name = `${MARKUP_NAME}君`;
      return player;
    },
    deliver: wire.deliver,
    hangUp: wire.hangUp,
    close: () => web.close(),
  };
}
