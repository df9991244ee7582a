import { newTable, type AliasTable, type FileTable, type ResourceItem } from './item.ts';

/** The content of a resource map, after a map reader has converted it. */
export interface MapData {
  resources: readonly ResourceItem[];
  groups?: readonly { name: string; keys: string }[];
}

/**
 * Converts a map's own format into the engine's. It may also fill the tables itself. Throws if the content isn't a
 * resource map.
 */
export type MapReader = (map: unknown, aliases: AliasTable, files: FileTable, root: string) => MapData;

export interface Found {
  item: ResourceItem;
  /** The frame of the sheet `item`. */
  frame?: string;
}

/** The files and groups that one map names, with the folder of these files. */
export class ResourceMap {
  readonly files = newTable<ResourceItem>();
  readonly aliases = newTable<string>();
  private readonly groups = newTable<string[]>();

  constructor(
    readonly root: string,
    data: unknown,
    read: MapReader,
  ) {
    const map = read(data, this.aliases, this.files, root);
    for (const { name, keys } of map.groups ?? []) this.groups[name] = keys.split(',').filter(Boolean);
  }

  find(name: string): Found | null {
    const file = this.files[name];
    if (file) return { item: file };
    const path = this.aliases[name] ?? name;
    const hash = path.indexOf('#');
    const item = hash > 0 && this.files[path.slice(0, hash)];
    return item ? { item, frame: path.slice(hash + 1) } : null;
  }

  group(name: string): readonly string[] | undefined {
    return this.groups[name];
  }
}

/** Reads maps in the engine's own format, which has a record for each file. */
export const readPlainMap: MapReader = (map, aliases, files, root) => {
  const data = map as MapData;
  for (const entry of data.resources) {
    const item = { ...entry, root };
    files[item.name] = item;
    for (const frame of item.subkeys?.split(',').filter(Boolean) ?? []) {
      aliases[frame] = aliases[`${item.name}.${frame}`] = `${item.name}#${frame}`;
    }
  }
  return data;
};
