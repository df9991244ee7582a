import type { IncomingMessage, ServerResponse } from 'node:http';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import { hashOf } from '../tools/build/files.ts';

/** Pictures keep the endings of their names, but are WebP files. */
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
/** Files that are compressed already. Small files aren't worth it either. */
const PACKED = /[._](png|jpg|mp3|zzp)$/;
const MIN_BYTES_TO_PACK = 512;
/** The next better quality takes twenty times as long. */
const BROTLI = { params: { [constants.BROTLI_PARAM_QUALITY]: 9, [constants.BROTLI_PARAM_LGWIN]: 22 } };
const packers = {
  br: (content: string | Uint8Array) => promisify(brotliCompress)(content, BROTLI),
  gzip: (content: string | Uint8Array) => promisify(gzip)(content),
};
type Packing = keyof typeof packers;

/** The best compression that the browser supports. */
const packingFor = ({ headers }: IncomingMessage): Packing | undefined =>
  (['br', 'gzip'] as const).find((name) =>
    new RegExp(`\\b${name}\\b`).test(String(headers['accept-encoding'])),
  );

/** The pictures of frame animations. */
const ANIMATION = /^avatarres\/.+_\d\.png$/;

const typeOf = (path: string): string =>
  types[path ? (/(?:\.|_)(\w+)$/.exec(path)?.[1] ?? '') : 'html'] ?? 'application/octet-stream';

/**
 * Sends files, compressed as the browser supports it. A file whose name contains its hash is cached for good; the
 * browser asks for all others again each time.
 */
export class FileSender {
  private readonly packed = new Map<string, Promise<Buffer>>();
  /**
   * The first address of each picture, by its ETag. Some animations look the same, such as wings on men and women, so
   * other addresses redirect to the first one.
   */
  private readonly clips = new Map<string, string>();

  async send(
    request: IncomingMessage,
    response: ServerResponse,
    { path, search, content }: { path: string; search: string; content: string | Uint8Array },
  ): Promise<void> {
    const etag = `W/"${hashOf(content)}"`;
    const first = ANIMATION.test(path) ? this.firstWith(etag, path) : path;
    if (first !== path) {
      // Not cached, because after a restart of the host another address may be the first.
      response.writeHead(302, { location: `/${first}${search}`, 'cache-control': 'no-store' }).end();
      return;
    }
    const hashed = /_[0-9a-f]{8}[./]/.test(path);
    const headers = {
      etag,
      vary: 'accept-encoding',
      'cache-control': hashed ? 'public, max-age=31536000, immutable' : 'no-cache',
      'content-type': typeOf(path),
    };
    const packing = packingFor(request);
    const worthPacking = !PACKED.test(path) && content.length >= MIN_BYTES_TO_PACK;
    if (request.headers['if-none-match'] === etag) response.writeHead(304, headers).end();
    else if (worthPacking && packing) {
      const body = await this.pack(etag, content, packing);
      response.writeHead(200, { ...headers, 'content-encoding': packing }).end(body);
    } else response.writeHead(200, headers).end(content);
  }

  private firstWith(etag: string, path: string): string {
    const first = this.clips.get(etag) ?? path;
    this.clips.set(etag, first);
    return first;
  }

  /** Compresses each content once, outside the main thread. */
  private pack(etag: string, content: string | Uint8Array, packing: Packing): Promise<Buffer> {
    const key = packing + etag;
    if (!this.packed.has(key)) this.packed.set(key, packers[packing](content));
    return this.packed.get(key)!;
  }
}
