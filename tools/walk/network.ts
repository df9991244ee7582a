// The page's network, answered by the host within this process: no ports, and always in the same order.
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

/** Nobody looks at an effect's frames here, and drawing them would take most of the time. */
const CLIP = JSON.stringify({ sub: Array.from({ length: 8 }, () => [6, 0, 0, 9, 9, 0, 0]).flat() });
/** Large enough for all pieces of a skeleton. */
const ATLAS = { width: 4096, height: 4096 };

export interface Network {
  readonly registry: Registry;
  /** The size of a picture that nobody draws. */
  sizeOf(url: string): PictureData;
  addPlayer(account: string, profile?: Profile): Player;
  /** Delivers the packets that are on their way, in both directions. */
  deliver(): void;
  /** Whatever is still on its way is lost, and those who are connected now get nothing more. */
  hangUp(): void;
  close(): Promise<void>;
}

const pathOf = (url: string): string => decodeURIComponent(new URL(url, ROOT).pathname.slice(1));

/** Answers what the page fetches. Where nobody looks at the game, effects and skeletons are hardly drawn. */
export class Web {
  private readonly painter: Painter;

  constructor(
    private readonly registry: Registry,
    private readonly site: Site,
    private readonly isSeen: boolean,
    /** Where the page has its sockets. */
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
  /** The host's ends of the open connections. */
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

/** The page's sockets, which all lead to this game server. */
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

/** Where somebody looks at the game (`isSeen`), effects have their true frames, and skeletons their pictures. */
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
      // Wherever his own name shows, it tries the screen too.
      roleOf(player).name = `${MARKUP_NAME}君`;
      return player;
    },
    deliver: wire.deliver,
    hangUp: wire.hangUp,
    close: () => web.close(),
  };
}
