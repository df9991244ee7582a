import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { networkInterfaces } from 'node:os';
import { join } from 'node:path';
import type { Site } from '../tools/build/index.ts';
import { root } from '../tools/gen/files.ts';
import { findDrawing } from '#art/draw/address';
import { Painter } from '#art/draw/Painter';
import { FileSender } from './FileSender.ts';
import { Game } from './Game.ts';
import { renderPage } from './page/page.ts';
import { Registry, type Service } from './Registry.ts';

const MAX_BODY_BYTES = 1 << 20;

export interface Host {
  /** Address of the page, for phones, too, if the host listens to the network. */
  address: string;
  registry: Registry;
  close(): Promise<void>;
}

/**
 * Starts everything that the client needs around it, in one process and on one port: the page, content, pictures, web
 * services and a game server.
 */
export async function startHost(site: Site, port: number, hostname = '127.0.0.1'): Promise<Host> {
  const registry = await Registry.load();
  const painter = new Painter(join(root, 'dist/art'), site.artHash);
  const game = new Game(registry, site.version);
  const page = renderPage(site);

  async function find(path: string): Promise<string | Uint8Array | undefined> {
    if (!path) return page;
    // A page that isn't a release (`?isFlag=0`) requests its files from folders beside itself.
    const place = path
      .replace(/^qufuResource\//, 'res/qufuResource/')
      .replace(/^resource\//, 'res/mainResource/');
    const file = site.files.get(place);
    if (file !== undefined) return file;
    const wanted = findDrawing(place, site);
    return wanted && painter.draw(wanted);
  }

  const files = new FileSender();

  async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    if (hasOtherOrigin(request)) return void response.writeHead(403).end();
    // The address is joined as a text, because a path that begins with two slashes would be taken for another host.
    const url = new URL(`http://${request.headers.host ?? 'localhost'}${request.url}`);
    const path = decodeURIComponent(url.pathname.replace(/^\/+/, ''));
    const service = registry.services.get(path);
    if (service && comesFromOtherSite(request)) return void response.writeHead(403).end();
    if (service) return serve(service, url, request, response);
    const content = await find(path);
    if (content !== undefined) await files.send(request, response, { path, search: url.search, content });
    else response.writeHead(404).end();
  }

  const server = createServer((request, response) => {
    answer(request, response).catch((error: unknown) => {
      const isBad = isUnreadable(error);
      if (!isBad) console.error(request.url, error);
      if (!response.headersSent) response.writeHead(isBad ? 400 : 500);
      response.end();
    });
  });
  server.on('upgrade', (request, socket, head) => {
    if (hasOtherOrigin(request) || comesFromOtherSite(request)) socket.destroy();
    else game.connect(request, socket, head);
  });
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, hostname, resolve);
  });
  return {
    address: `http://${reachableName(hostname)}:${(server.address() as AddressInfo).port}/`,
    registry,
    async close() {
      game.close();
      server.closeAllConnections();
      await Promise.all([painter.close(), new Promise((resolve) => server.close(resolve))]);
    },
  };
}

/** If the host listens on all addresses of this machine, one at which other devices reach it. */
function reachableName(hostname: string): string {
  if (hostname !== '0.0.0.0' && hostname !== '::') return hostname;
  const addresses = Object.values(networkInterfaces()).flatMap((own) => own ?? []);
  return addresses.find(({ family, internal }) => family === 'IPv4' && !internal)?.address ?? '127.0.0.1';
}

/**
 * Whether another web page has sent the request. Any page that is open in the same browser could play and pay for the
 * player. Programs other than browsers name no origin.
 */
const hasOtherOrigin = ({ headers: { origin, host } }: IncomingMessage): boolean =>
  origin !== undefined && /^https?:\/\/(.+)$/.exec(origin)?.[1] !== host;
/**
 * Whether a link or a picture on another web page has sent the request: these name no origin. "none" means that the
 * player has typed the address.
 */
const comesFromOtherSite = ({ headers }: IncomingMessage): boolean =>
  !['same-origin', 'none', undefined].includes(headers['sec-fetch-site'] as string | undefined);

/** Whether an error only says that a request's address or its JSON can't be read. */
const isUnreadable = (error: unknown): boolean =>
  error instanceof URIError ||
  error instanceof SyntaxError ||
  (error as { code?: string }).code === 'ERR_INVALID_URL';

/** Sends a service's answer: a status, a page or JSON. */
async function serve(
  service: Service,
  url: URL,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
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
  const type = text.startsWith('<!doctype html>') ? 'text/html' : 'application/json';
  response.writeHead(200, { 'content-type': `${type}; charset=utf-8`, 'cache-control': 'no-store' });
  response.end(text);
}

async function readBody(request: IncomingMessage): Promise<string> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length;
    if (size > MAX_BODY_BYTES) throw new Error('The request is too large');
    chunks.push(chunk);
  }
  return Buffer.concat(chunks).toString();
}
