// The page's network, answered by the host within this process: no ports, and always in the same order.
import { EventEmitter } from 'node:events';
import { join } from 'node:path';
import type { PictureData } from '#engine';
import { findDrawing } from '#host/draw/address';
import { Painter } from '#host/draw/Painter';
import { Game } from '#host/Game';
import { Player, type Profile } from '#host/Player';
import { Registry } from '#host/Registry';
import { roleOf } from '#host/server/login';
import { MARKUP_NAME } from '#host/world/cast';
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

/** Where somebody looks at the game (`isSeen`), effects have their true frames, and skeletons their pictures. */
export async function standInForNetwork(site: Site, { isSeen = false } = {}): Promise<Network> {
  const registry = await Registry.load();
  const painter = new Painter(join(root, 'dist/art'), site.artHash);
  const game = new Game(registry, site.version);
  const pathOf = (url: string): string => decodeURIComponent(new URL(url, ROOT).pathname.slice(1));
  const drawingOf = (url: string) => findDrawing(pathOf(url), site);

  async function fetch(url: string, how?: RequestInit): Promise<Response> {
    const service = registry.services.get(pathOf(url));
    if (service) {
      const body = typeof how?.body === 'string' ? how.body : '';
      const result = await service({ query: new URL(url, ROOT).searchParams, body, root: ROOT });
      if (typeof result === 'number') return new Response(null, { status: result });
      return typeof result === 'string' ? new Response(result) : Response.json(result);
    }
    const file = site.files.get(pathOf(url));
    if (file !== undefined) return new Response(file as BodyInit);
    const wanted = drawingOf(url);
    if (!wanted) return new Response(null, { status: 404 });
    if (wanted.job.is === 'sound') return new Response('');
    let { job } = wanted;
    if (!isSeen) {
      if (job.is === 'clip') return new Response(CLIP);
      if (job.is === 'puppet') job = { ...job, withoutPages: true };
    }
    return new Response((await painter.draw({ ...wanted, job })) as BodyInit);
  }

  const onItsWay: (() => void)[] = [];
  let lines = {};
  class WebSocket extends EventTarget {
    private readonly line = lines;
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
      game.serve(this.far as never);
      this.arrives(new Event('open'));
    }
    send(packet: Uint8Array): void {
      const data = Buffer.from(packet);
      onItsWay.push(() => this.far.emit('message', data));
    }
    close(): void {}
    private arrives(event: Event): void {
      if (this.line === lines) onItsWay.push(() => this.dispatchEvent(event));
    }
  }

  Object.assign(globalThis, { fetch, WebSocket });
  return {
    registry,
    sizeOf(url) {
      const job = drawingOf(url)?.job;
      const { width, height } = job?.is === 'pictures' ? job.drawing : ATLAS;
      return { width, height };
    },
    addPlayer(account, profile = 'late') {
      const player = new Player(account, {
        profile,
        clientVersion: site.version,
        features: registry.features,
      });
      // Wherever his own name shows, it tries the screen too.
      roleOf(player).name = `${MARKUP_NAME}君`;
      return player;
    },
    deliver() {
      for (let next = onItsWay.shift(); next; next = onItsWay.shift()) next();
    },
    hangUp() {
      onItsWay.length = 0;
      lines = {};
    },
    close: () => painter.close(),
  };
}
