import { getResType, type AliasTable, type FileTable, type MapData, type ResourceItem } from '#engine';
import { __tempCache } from './processors.ts';

/**
 * Lists of names by file extension. The first list has whole names; each further list has a common beginning, followed
 * by the different ends.
 */
type NameTable = Record<string, string[]>;

/** A resource map as the build writes it. */
export interface CompactMap {
  /** By folder. Each name ends with an underscore and the content's hash. */
  resources: Record<string, NameTable>;
  /** By sheet: the names of its frames, without a hash. */
  subkeyMap?: Record<string, NameTable>;
  groups?: MapData['groups'];
  /** The descriptions of the sheets that are loaded first. Having them here saves a request for each. */
  mergedSheets?: typeof __tempCache;
}

/** Calls back with every name of a table. */
function eachName(table: NameTable, call: (name: string, extension: string) => void): void {
  for (const [extension, lists] of Object.entries(table)) {
    lists.forEach((list, index) => {
      if (!list) return;
      const parts = list.split(',');
      const start = index ? parts.shift()! : '';
      for (const part of parts) call(start + part, extension);
    });
  }
}

/**
 * With `entries`, adds the files of the folder `key` to them and to the file table. Without, enters the frames of
 * the sheet `key` into the alias table and returns their names, each with a comma before it.
 */
export function transExtMap(
  map: CompactMap,
  key: string,
  aliases: AliasTable,
  files: FileTable,
  root: string,
  entries?: ResourceItem[],
): string {
  let subkeys = '';
  if (!entries) {
    eachName(map.subkeyMap?.[key] ?? {}, (name, extension) => {
      const frame = `${name}_${extension}`;
      subkeys += `,${frame}`;
      aliases[frame] = aliases[`${key}_json.${frame}`] = `${key}_json#${frame}`;
    });
    return subkeys;
  }
  eachName(map.resources[key]!, (hashed, extension) => {
    const stem = hashed.slice(0, hashed.lastIndexOf('_'));
    const name = `${stem}_${extension}`;
    const url = `${key}/${hashed}.${extension}`;
    const entry: ResourceItem = { name, type: getResType(extension), url, root };
    const frames = extension === 'json' && transExtMap(map, stem, aliases, files, root);
    if (frames) Object.assign(entry, { type: 'sheet', subkeys: frames });
    files[name] = entry;
    entries.push(entry);
  });
  return subkeys;
}

/** Expands a compact map in place: its folders become a list of files. */
export function transResourceMap(
  data: unknown,
  aliases: AliasTable,
  files: FileTable,
  root: string,
): MapData {
  const map = data as CompactMap | null;
  if (typeof map?.resources !== 'object') throw new Error('This is no resource map');
  const entries: ResourceItem[] = [];
  for (const folder of Object.keys(map.resources)) {
    transExtMap(map, folder, aliases, files, root, entries);
  }
  Object.assign(__tempCache, map.mergedSheets);
  delete map.mergedSheets;
  delete map.subkeyMap;
  return Object.assign(map as object, { resources: entries });
}
