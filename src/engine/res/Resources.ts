import { Dispatcher } from '../event/Dispatcher.ts';
import { report } from '../event/guard.ts';
import { RefusedError, webNet, type Net } from './download.ts';
import { newTable, typeOfUrl, type FileTable, type ResourceItem } from './item.ts';
import { LAZY, LoadQueue, type Ticket, UnwantedError } from './LoadQueue.ts';
import { addressOf, defaultProcessors, type LoadHost, type Processor } from './processors.ts';
import { readPlainMap, ResourceMap, type Found, type MapReader } from './ResourceMap.ts';
import { SpriteSheet } from './SpriteSheet.ts';
import { newTexture } from './textures.ts';

/** Decides which address is asked for a file. */
export interface Versions {
  init(): Promise<void>;
  getVirtualUrl(url: string): string;
}

/** Posted with the failed file's address as data once its last retry has failed. */
export const ITEM_LOAD_ERROR = 'itemLoadError';

export interface LoadOptions {
  /** The kind of something that no map names, when its address doesn't tell. */
  type?: string;
  priority?: number;
  /** Skips all caches, because the content that they have is broken. */
  fresh?: boolean;
  /**
   * Called right before the load begins: false ends it with an `UnwantedError`, unless somebody else waits for the
   * file.
   */
  isWanted?: () => boolean;
}

interface Loaded {
  item: ResourceItem;
  content: unknown;
}

const keyOf = ({ root, name }: ResourceItem): string => `${root}|${name}`;
const mapItem = (url: string): ResourceItem => ({ name: url, type: 'json', url, root: '' });

/**
 * Everything that the client loads, by the names in the resource maps or by address. The maps of several packages
 * stand side by side, each with its own root; for a name in more than one the newest map counts.
 */
export class Resources extends Dispatcher {
  readonly queue = new LoadQueue();
  /** The priority of a file that is asked for by itself; groups have their own. */
  priorityOf: (item: ResourceItem) => number = () => 0;
  /** Returns the address of a file that is in no map. */
  placeOf: (name: string) => string = (name) => name;
  /** Reads resource maps, which may have a format of their own. */
  readMap: MapReader = readPlainMap;
  private readonly kinds = { ...defaultProcessors };
  private versions: Versions = { init: async () => {}, getVirtualUrl: (url) => url };
  private maps: ResourceMap[] = [];
  /** Maps that were loaded ahead, by address. Their names can't be used yet. */
  private readonly mapsAhead = new Map<string, Ticket<ResourceMap>>();
  private readonly loaded = new Map<string, Loaded>();
  private readonly pending = new Map<string, Ticket>();
  private readonly reported = new Set<string>();

  constructor(private readonly net: Net) {
    super();
  }

  setProcessor<T>(type: string, processor: Processor<T>): void {
    this.kinds[type] = processor as Processor<never>;
  }

  setVersions(versions: Versions): Promise<void> {
    this.versions = versions;
    return versions.init();
  }

  /** Loads a map; its files lie below `root`. */
  async loadMap(url: string, root: string): Promise<void> {
    const { promise, join } = this.readMapOf(url, root, Infinity);
    join(Infinity);
    const map = await promise.catch((error: unknown) => this.fail(mapItem(url), error));
    this.mapsAhead.delete(url);
    this.maps = [map, ...this.maps.filter((other) => other.root !== map.root)];
  }

  /**
   * Loads a map and one of its groups while nothing else is being loaded. The map's names can only be used once
   * `loadMap` was called for it.
   */
  async loadAhead(url: string, root: string, group: string, priority = LAZY): Promise<void> {
    const map = await this.readMapOf(url, root, priority).promise;
    const items = (map.group(group) ?? []).map((name) => map.find(name)!.item);
    await Promise.all(items.map((item) => this.loadItem(item, { priority })));
  }

  private readMapOf(url: string, root: string, priority: number): Ticket<ResourceMap> {
    const known = this.mapsAhead.get(url);
    if (known) return known;
    if (root && !root.endsWith('/')) root += '/';
    const ticket = this.queue.add(async (attempt) => {
      const data = await this.host.load(mapItem(url), 'json', attempt > 0);
      return new ResourceMap(root, data, this.readMap);
    }, priority);
    this.mapsAhead.set(url, ticket);
    // After a failure the next call loads it again.
    ticket.promise.catch(() => this.mapsAhead.delete(url));
    return ticket;
  }

  /** Loads a group of a map. If a file fails, the promise only rejects after all others have arrived. */
  async loadGroup(
    name: string,
    priority = 0,
    onProgress?: (done: number, total: number) => void,
  ): Promise<void> {
    const keys = this.maps.map((map) => map.group(name)).find(Boolean);
    if (!keys) throw new Error(`There is no resource group ${name}`);
    let done = 0;
    const loads = keys.map((key) =>
      this.load(key, { priority }).finally(() => onProgress?.(++done, keys.length)),
    );
    const failed = (await Promise.allSettled(loads)).find((end) => end.status === 'rejected');
    if (failed) throw failed.reason;
  }

  /** Whether a map names it, or it was loaded by this address. */
  hasRes(name: string): boolean {
    return this.find(name) !== null || this.loaded.has(`|${name}`);
  }

  /** The content, when it is loaded; null otherwise. */
  getRes<T = unknown>(name: string): T | null {
    const { item, frame } = this.locate(name);
    const content = this.loaded.get(keyOf(item))?.content ?? null;
    if (frame === undefined) return content as T | null;
    return (content instanceof SpriteSheet ? content.get(frame) : null) as T | null;
  }

  /** Loads a file by its name in a map, or else by its address. Several requests for one file share one load. */
  async load<T = unknown>(name: string, options: LoadOptions = {}): Promise<T> {
    const { item, frame } = this.locate(name, options.type);
    const content = await this.loadItem(item, options);
    if (frame === undefined) return content as T;
    const part = content instanceof SpriteSheet ? content.get(frame) : null;
    if (part) return part as T;
    const error = new RefusedError(`The sheet ${item.name} has no picture ${frame}`);
    return this.fail({ ...item, url: `${item.url}#${frame}` }, error);
  }

  /** The name of the file that the content comes in: a sheet's for its frames. */
  fileOf(name: string): string {
    return this.locate(name).item.name;
  }

  /** Every file of the maps by name, as a copy. */
  copyFiles(): FileTable {
    return Object.assign(
      newTable<ResourceItem>(),
      ...this.maps.map((map) => map.files).reverse(),
    ) as FileTable;
  }

  /** Frees a loaded file. The next request loads it again. A sheet's frames go with the sheet only. */
  destroy(file: string | ResourceItem): boolean {
    const { item, frame } = typeof file === 'string' ? this.locate(file) : { item: file, frame: undefined };
    const key = keyOf(item);
    const entry = frame === undefined && this.loaded.get(key);
    if (!entry) return false;
    this.loaded.delete(key);
    this.release(entry.item, entry.content);
    return true;
  }

  private release({ type }: ResourceItem, content: unknown): void {
    this.kindOf(type).release?.(content as never);
  }

  /** Whether the file is still on its way. */
  isLoading(name: string): boolean {
    return this.pending.has(keyOf(this.locate(name).item));
  }

  /** The number of loaded files, for leak checks. */
  get count(): number {
    return this.loaded.size;
  }

  private find(name: string): Found | null {
    for (const map of this.maps) {
      const found = map.find(name);
      if (found) return found;
    }
    return null;
  }

  private locate(name: string, type?: string): Found {
    const found = this.find(name);
    if (found) return found;
    return { item: { name, url: this.placeOf(name), root: '', type: type ?? typeOfUrl(name) } };
  }

  private kindOf(type: string): Processor<never> {
    return this.kinds[type] ?? this.kinds['text']!;
  }

  private loadItem(item: ResourceItem, { priority, fresh = false, isWanted }: LoadOptions): Promise<unknown> {
    const key = keyOf(item);
    const entry = this.loaded.get(key);
    if (entry && !fresh) return Promise.resolve(entry.content);
    const wanted = priority ?? this.priorityOf(item);
    const running = this.pending.get(key);
    if (running) {
      running.join(wanted, isWanted);
      return running.promise;
    }
    const { promise, join } = this.queue.add(
      (attempt) => this.host.load(item, item.type, fresh || attempt > 0),
      wanted,
      (content) => this.release(item, content),
      isWanted,
    );
    const result = promise.then(
      (content) => {
        this.pending.delete(key);
        this.destroy(item);
        this.loaded.set(key, { item, content });
        return content;
      },
      (error: unknown) => {
        this.pending.delete(key);
        if (error instanceof UnwantedError) throw error;
        return this.fail(item, error);
      },
    );
    this.pending.set(key, { promise: result, join });
    return result;
  }

  private fail(item: ResourceItem, error: unknown): never {
    const address = addressOf(item);
    if (!this.reported.has(address)) report(error, `loading ${address}`);
    this.reported.add(address);
    this.post(ITEM_LOAD_ERROR, address);
    throw error;
  }

  private readonly host: LoadHost = {
    load: (item, type, fresh) => this.kindOf(type).load(this.host, item, fresh),
    virtualUrl: (url) => this.versions.getVirtualUrl(url),
    text: (url, fresh) => this.net.text(this.host.virtualUrl(url), fresh),
    bytes: (url, fresh) => this.net.bytes(this.host.virtualUrl(url), fresh),
    texture: async (url, fresh) => newTexture(await this.net.picture(this.host.virtualUrl(url), fresh)),
  };
}

export const resources = new Resources(webNet);
