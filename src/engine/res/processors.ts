import type { Texture } from 'pixi.js';
import { BitmapFont, parseFont } from './BitmapFont.ts';
import type { ResourceItem } from './item.ts';
import { SpriteSheet, type SheetData } from './SpriteSheet.ts';
import { releaseTexture } from './textures.ts';

/** The functions that a processor can use. */
export interface LoadHost {
  /** Lets the processor of another kind load the item. */
  load(item: ResourceItem, type: string, fresh: boolean): Promise<unknown>;
  /** The address that the version controller gives for this one. */
  virtualUrl(url: string): string;
  /** Downloads from the virtual address; `fresh` passes all caches. */
  text(url: string, fresh: boolean): Promise<string>;
  bytes(url: string, fresh: boolean): Promise<ArrayBuffer>;
  texture(url: string, fresh: boolean): Promise<Texture>;
}

/** Turns the files of one kind into their content. */
export interface Processor<T = unknown> {
  /** `fresh` is set after a failure, because the cached file may be the reason for it. */
  load(host: LoadHost, item: ResourceItem, fresh: boolean): Promise<T>;
  /** Frees what the content holds beyond memory. */
  release?(content: T): unknown;
}

export const addressOf = (item: ResourceItem): string => item.root + item.url;

/** The address of a file that stands beside another one. */
export const beside = (item: ResourceItem, file: string): string =>
  addressOf(item).replace(/[^/]*(?:\?.*)?$/, '') + file;

const image: Processor<Texture> = {
  load: (host, item, fresh) => host.texture(addressOf(item), fresh),
  release: releaseTexture,
};

const sheet: Processor<SpriteSheet> = {
  async load(host, item, fresh) {
    const data = (await host.load(item, 'json', fresh)) as Partial<SheetData> | null;
    if (!data?.file || !data.frames) throw new Error(`${item.url} describes no sheet`);
    return new SpriteSheet(await host.texture(beside(item, data.file), fresh), data as SheetData);
  },
  release: (content) => content.dispose(),
};

const font: Processor<BitmapFont> = {
  async load(host, item, fresh) {
    const data = parseFont((await host.load(item, 'text', fresh)) as string);
    return new BitmapFont(await host.texture(beside(item, data.file), fresh), data);
  },
  release: (content) => content.dispose(),
};

const text: Processor<string> = { load: (host, item, fresh) => host.text(addressOf(item), fresh) };
const bin: Processor<ArrayBuffer> = { load: (host, item, fresh) => host.bytes(addressOf(item), fresh) };
const json: Processor = {
  load: async (host, item, fresh) => JSON.parse((await host.load(item, 'text', fresh)) as string),
};
const xml: Processor<Document> = {
  async load(host, item, fresh) {
    const page = new DOMParser().parseFromString(
      (await host.load(item, 'text', fresh)) as string,
      'text/xml',
    );
    if (page.querySelector('parsererror')) throw new Error(`${item.url} is no XML`);
    return page;
  },
};

/** The kinds that the engine knows by itself; files of any other kind are texts. */
export const defaultProcessors: Record<string, Processor<never>> = {
  image,
  sheet,
  font,
  text,
  bin,
  json,
  xml,
  // Sounds are decoded when they are played.
  sound: bin,
} as object as Record<string, Processor<never>>;
