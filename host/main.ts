import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import { hashOf } from '../tools/build/files.ts';
import type { Site } from '../tools/build/index.ts';
import { root } from '../tools/gen/files.ts';
import { findDrawing } from './draw/address.ts';
import { Painter } from './draw/Painter.ts';
import { Game } from './Game.ts';
import { pageScript, renderPage } from './page/page.ts';
import { Registry } from './Registry.ts';

/** Pictures keep the endings of their names, but are drawn as WebP. */
const types: Record<string, string> = {
  css: 'text/css',
  html: 'text/html; charset=utf-8',
  jpg: 'image/webp',
  js: 'text/javascript; charset=utf-8',
  json: 'application/json; charset=utf-8',
  map: 'application/json',
  mp3: 'audio/mpeg',
  png: 'image/webp',
};
const MOST_BODY = 1 << 20;
/** What is packed already, or too small to gain from it. */
const PACKED = /[._](png|jpg|mp3|zzp)$/;
const LEAST_TO_PACK = 512;
/** The next better one takes twenty times as long. */
const BROTLI = { params: { [constants.BROTLI_PARAM_QUALITY]: 9, [constants.BROTLI_PARAM_LGWIN]: 22 } };
const packers = {
  br: (content: string | Uint8Array) => promisify(brotliCompress)(content, BROTLI),
  gzip: (content: string | Uint8Array) => promisify(gzip)(content),
};
type Packing = keyof typeof packers;

/** The best that the browser takes. */
const packingFor = ({ headers }: IncomingMessage): Packing | undefined =>
  (['br', 'gzip'] as const).find((name) =>
    new RegExp(`\\b${name}\\b`).test(String(headers['accept-encoding'])),
  );

/** Frame animations. */
const CLIP = /^avatarres\/.+_\d\.png$/;

export interface Host {
  /** Address of the page. */
  address: string;
  registry: Registry;
  close(): Promise<void>;
}

/**
 * Everything around the client in one process on one port: page, content, pictures, the studio's services and a
 * small game server.
 */
export async function startHost(site: Site, port: number, hostname = '127.0.0.1'): Promise<Host> {
  const registry = await Registry.load();
  const painter = new Painter(join(root, 'dist/art'), site.artHash);
  const game = new Game(registry, site.version);
  const pages: Record<string, string> = { '': renderPage(site), 'page.js': pageScript() };

  async function find(path: string): Promise<string | Uint8Array | undefined> {
    if (Object.hasOwn(pages, path)) return pages[path];
    // Without a content server the login package's files lie beside the page.
    const place = path.replace(/^qufuResource\//, 'res/qufuResource/');
    const file = site.files.get(place);
    if (file !== undefined) return file;
    const wanted = findDrawing(place, site);
    return wanted && painter.draw(wanted);
  }

  const packed = new Map<string, Promise<Buffer>>();

  /** Each content is packed once, beside the main thread. */
  function pack(etag: string, content: string | Uint8Array, packing: Packing): Promise<Buffer> {
    const key = packing + etag;
    if (!packed.has(key)) packed.set(key, packers[packing](content));
    return packed.get(key)!;
  }

  /** The first address of each animation's picture: wings, say, look the same on men and women. */
  const clips = new Map<string, string>();

  async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    // Joined after the host, not resolved against it: a path may begin with two slashes.
    const url = new URL(`http://${request.headers.host ?? 'localhost'}${request.url}`);
    const path = decodeURIComponent(url.pathname.replace(/^\/+/, ''));
    const service = registry.services.get(path);
    if (service) {
      const body = await readBody(request);
      const query = url.searchParams;
      if (request.headers['content-type']?.startsWith('application/x-www-form-urlencoded')) {
        for (const [name, value] of new URLSearchParams(body)) query.append(name, value);
      }
      const result = await service({ query, body, root: `${url.origin}/` });
      if (typeof result === 'number') {
        response.writeHead(result).end();
        return;
      }
      const text = typeof result === 'string' ? result : JSON.stringify(result);
      response.writeHead(200, {
        'content-type': text.startsWith('<!doctype html>')
          ? types['html']
          : 'application/json; charset=utf-8',
        'cache-control': 'no-store',
      });
      response.end(text);
      return;
    }
    const content = await find(path);
    if (content === undefined) {
      response.writeHead(404).end();
      return;
    }
    const etag = `W/"${hashOf(content)}"`;
    if (CLIP.test(path)) {
      const first = clips.get(etag) ?? path;
      clips.set(etag, first);
      if (first !== path) {
        // Not kept: which one was the first changes with the host.
        response.writeHead(302, { location: `/${first}${url.search}`, 'cache-control': 'no-store' }).end();
        return;
      }
    }
    const hashed = /_[0-9a-f]{8}[./]/.test(path);
    const headers = {
      etag,
      vary: 'accept-encoding',
      'cache-control': hashed ? 'public, max-age=31536000, immutable' : 'no-cache',
      'content-type':
        types[path ? (/(?:\.|_)(\w+)$/.exec(path)?.[1] ?? '') : 'html'] ?? 'application/octet-stream',
    };
    const packing = packingFor(request);
    const worthPacking = !PACKED.test(path) && content.length >= LEAST_TO_PACK;
    if (request.headers['if-none-match'] === etag) response.writeHead(304, headers).end();
    else if (worthPacking && packing) {
      const body = await pack(etag, content, packing);
      response.writeHead(200, { ...headers, 'content-encoding': packing }).end(body);
    } else response.writeHead(200, headers).end(content);
  }

  const server = createServer((request, response) => {
    answer(request, response).catch((error: unknown) => {
      console.error(request.url, error);
      if (!response.headersSent) response.writeHead(500);
      response.end();
    });
  });
  server.on('upgrade', (request, socket, head) => game.connect(request, socket, head));
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, hostname, resolve);
  });
  return {
    address: `http://${hostname}:${(server.address() as AddressInfo).port}/`,
    registry,
    async close() {
      game.close();
      server.closeAllConnections();
      await Promise.all([painter.close(), new Promise((resolve) => server.close(resolve))]);
    },
  };
}

async function readBody(request: IncomingMessage): Promise<string> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length;
    if (size > MOST_BODY) throw new Error('The request is too large');
    chunks.push(chunk);
  }
  return Buffer.concat(chunks).toString();
}
