import {
  addressOf,
  type LoadHost,
  type Processor,
  type ResourceItem,
  type SheetData,
  type SheetFrame,
} from '#engine';
import { DBUtils, type FileRecord } from './DBUtils.ts';
import { unpackJson } from './unpackJson.ts';

/** x, y, w, h, offX, offY, sourceW, sourceH */
type FrameNumbers = [number, number, number, number, number, number, number, number];

export interface MergedSheet extends Omit<SheetData, 'frames'> {
  frames: Record<string, FrameNumbers | SheetFrame>;
}

/**
 * Sheet descriptions that came with the resource map, by "$" and the name of the sheet. Each is removed when it is
 * used.
 */
export const __tempCache: Record<string, MergedSheet | undefined> = {};

/** Downloads a file unless the local database has it from the very same address. */
async function cached<T extends FileRecord['data']>(
  host: LoadHost,
  item: ResourceItem,
  fresh: boolean,
  download: (url: string, fresh: boolean) => Promise<T>,
): Promise<T> {
  const id = addressOf(item);
  await DBUtils.ready();
  // Only an address with a hash tells whether the content changed.
  if (!DBUtils.db || !/_[0-9a-f]{8}[./]/.test(id)) return download(id, fresh);
  const ver = host.virtualUrl(id);
  if (!fresh) {
    const record = await new Promise<FileRecord | undefined>((resolve) => {
      DBUtils.get(id, resolve);
    });
    if (record?.ver === ver) return record.data as T;
  }
  const data = await download(id, fresh);
  DBUtils.add({ id, data, ver });
  return data;
}

export class BinaryProcessor implements Processor<ArrayBuffer> {
  async load(host: LoadHost, item: ResourceItem, fresh: boolean): Promise<ArrayBuffer> {
    const isPacked = item.url.endsWith('.zzp');
    const file = await cached(host, item, fresh, async (url) => {
      const data = await host.bytes(url, fresh);
      // A packed file that is incomplete must fail here. If it got into the database, every later start would fail,
      // too.
      if (isPacked) await unpackJson(data);
      return data;
    });
    // A file from the database is unpacked here, too: often there is time for it while the player is on the login
    // screen.
    if (isPacked) await unpackJson(file);
    return file;
  }
}

export class TextProcessor implements Processor<string> {
  load(host: LoadHost, item: ResourceItem, fresh: boolean): Promise<string> {
    return cached(host, item, fresh, host.text);
  }
}

export class JsonProcessor implements Processor {
  async load(host: LoadHost, item: ResourceItem, fresh: boolean): Promise<unknown> {
    const merged = js_gameVars.mergeUIJson && item.type === 'sheet' && __tempCache[`$${item.name}`];
    // Both packages may have a sheet of this name, so the file name is compared, too.
    if (merged && item.url.endsWith(`/${merged.file.replace(/\.\w+$/, '.json')}`)) {
      delete __tempCache[`$${item.name}`];
      for (const [name, frame] of Object.entries(merged.frames)) {
        if (!Array.isArray(frame)) continue;
        const [x, y, w, h, offX, offY, sourceW, sourceH] = frame;
        merged.frames[name] = { x, y, w, h, offX, offY, sourceW, sourceH };
      }
      return merged;
    }
    // A broken text fails here, and the next attempt replaces its record in the database.
    return JSON.parse((await host.load(item, 'text', fresh)) as string);
  }
}
