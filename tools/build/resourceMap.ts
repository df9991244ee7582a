/** A resource map in the client's format. Names with the same beginning are stored with that beginning only once. */
export interface ResourceMap {
  groups: { name: string; keys: string }[];
  /** Name lists by folder and extension. */
  resources: Record<string, Record<string, string[]>>;
  /** Name lists by sheet and by the extension of the frames' names. */
  subkeyMap: Record<string, Record<string, string[]>>;
}

/**
 * Writes names as comma-separated lists. The first list has whole names. Each other list begins with a shared
 * beginning, up to a name's first underscore, followed by the names' endings.
 */
export function nameLists(names: Iterable<string>): string[] {
  const families = new Map<string, string[]>();
  for (const name of names) {
    if (name.includes(',')) throw new Error(`"${name}" can't be a resource name: a comma separates names`);
    const start = name.slice(0, name.indexOf('_') + 1);
    const family = families.get(start);
    if (family) family.push(name.slice(start.length));
    else families.set(start, [name.slice(start.length)]);
  }
  const whole: string[] = [];
  const lists: string[] = [];
  for (const [start, rests] of families) {
    // A name that equals the beginning would leave an empty part, which readers skip, so the family is written as whole
    // names.
    if (start && rests.length > 1 && rests.every(Boolean)) lists.push([start, ...rests].join(','));
    else whole.push(...rests.map((rest) => start + rest));
  }
  return [whole.join(','), ...lists];
}

type Entry = readonly [key: string, extension: string, name: string];

function table(entries: Entry[]): Record<string, Record<string, string[]>> {
  const names: Record<string, Record<string, string[]>> = {};
  for (const [key, extension, name] of entries) ((names[key] ??= {})[extension] ??= []).push(name);
  for (const lists of Object.values(names)) {
    for (const [extension, list] of Object.entries(lists)) lists[extension] = nameLists(list);
  }
  return names;
}

function fileEntry(path: string): Entry {
  const match = /^(.+)\/([^/]+_[0-9a-f]+)\.(\w+)$/.exec(path);
  if (!match) throw new Error(`${path}: a resource stands in a folder and has its hash in the name`);
  return [match[1]!, match[3]!, match[2]!];
}

function frameEntry(sheet: string, frame: string): Entry {
  const end = frame.lastIndexOf('_');
  return [sheet, frame.slice(end + 1), frame.slice(0, end)];
}

/**
 * The map of all files below one folder. The paths contain hashes (`assets/ui/bag_525b205a.json`). `sheets` has the
 * frame names (`icn_yd_png`) of each sheet by the sheet's name without its hash.
 */
export function resourceMap(
  paths: string[],
  sheets: Record<string, readonly string[]> = {},
  groups: Record<string, readonly string[]> = {},
): ResourceMap {
  return {
    groups: Object.entries(groups).map(([name, keys]) => ({ name, keys: keys.join(',') })),
    resources: table(paths.map(fileEntry)),
    subkeyMap: table(
      Object.entries(sheets).flatMap(([sheet, frames]) => frames.map((frame) => frameEntry(sheet, frame))),
    ),
  };
}
