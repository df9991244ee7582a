import { guard, resources, type Texture } from '#engine';
import { loadAtlas } from './loadAtlas.ts';
import { verControl } from './VersionController.ts';

export interface SkeletonSet {
  /** The still picture, for devices that show no skeletons. */
  imgData?: Texture;
  dbData?: ArrayBuffer;
  texDatas?: { jsonRes: unknown; pngRes: Texture }[];
}

export interface SetFiles {
  name: string;
  folder: string;
  justUseImg?: boolean;
  loadImgNameAppend?: string;
  extname?: string;
}

interface Entry {
  readonly key: string;
  /** The requested files. They are freed when nobody holds them any more. */
  files: string[];
  priority: number;
  done: boolean;
  result: SkeletonSet | null;
  /** The callbacks of all holds, by their ids. */
  readonly holders: Map<number, (() => void) | undefined>;
}

const keyOf = (set: SetFiles): string =>
  [set.folder, set.name, set.justUseImg ? 'img' : '', set.loadImgNameAppend ?? '', set.extname ?? ''].join(
    '|',
  );

/** The files of skeletal animations (skeleton and atlases), shared by all who use them. */
export class SkeletonSets {
  private readonly entries = new Map<string, Entry>();
  private readonly held = new Map<number, Entry>();
  /** Sets whose files could not be read. */
  private readonly spoilt = new Set<string>();
  private lastId = 0;

  /**
   * Holds a set in memory until its id is released, and loads it if it isn't loaded yet. `callback` runs once, after a
   * failure too.
   */
  hold(set: SetFiles, callback?: () => void, priority = 0): number {
    const key = keyOf(set);
    let entry = this.entries.get(key);
    // After a failure the next hold loads it again.
    if (!entry || (entry.done && !entry.result)) {
      entry = { key, files: [], priority, done: false, result: null, holders: new Map() };
      this.entries.set(key, entry);
      void this.load(entry, set);
    } else if (priority > entry.priority) this.hurry(entry, priority);
    const id = ++this.lastId;
    this.held.set(id, entry);
    entry.holders.set(id, callback);
    if (entry.done) this.tell(entry, id);
    return id;
  }

  get(set: SetFiles): SkeletonSet | null {
    return this.entries.get(keyOf(set))?.result ?? null;
  }

  release(id: number): void {
    const entry = this.held.get(id);
    if (!entry) return;
    this.held.delete(id);
    entry.holders.delete(id);
    if (entry.holders.size) return;
    if (this.entries.get(entry.key) === entry) this.entries.delete(entry.key);
    // A set that is still loading is freed when loading ends.
    if (entry.done) this.free(entry);
  }

  /** Marks files that can't be read. The next hold downloads them again instead of taking them from a cache. */
  spoil(set: SetFiles): void {
    const entry = this.entries.get(keyOf(set));
    if (!entry?.result) return;
    entry.result = null;
    this.spoilt.add(entry.key);
  }

  /** The number of sets in memory, for leak checks. */
  get size(): number {
    return this.entries.size;
  }

  /** Raises the priority of files that are still loading. */
  private hurry(entry: Entry, priority: number): void {
    entry.priority = priority;
    for (const file of entry.files) {
      if (resources.isLoading(file)) resources.load(file, { priority }).catch(() => {});
    }
  }

  private tell(entry: Entry, id: number): void {
    const call = entry.holders.get(id);
    if (call) guard(call, undefined, [], `skeleton ${entry.key}`);
  }

  private async load(entry: Entry, set: SetFiles): Promise<void> {
    const fresh = this.spoilt.delete(entry.key);
    const take = <T>(file: string, type?: string): Promise<T> => {
      entry.files.push(file);
      return resources.load<T>(file, { type, priority: entry.priority, fresh });
    };
    try {
      entry.result = await loadSet(set, take);
    } catch {
      // The resource manager has reported the failure. The callbacks still run, and find no result.
    }
    entry.done = true;
    if (!entry.holders.size) this.free(entry);
    // A copy, because callbacks may release holds, or add new ones, which `hold` calls itself.
    const waiting = [...entry.holders.keys()];
    for (const id of waiting) this.tell(entry, id);
  }

  private free(entry: Entry): void {
    const others = new Set([...this.entries.values()].flatMap(({ files }) => files));
    for (const file of entry.files) if (!others.has(file)) resources.destroy(file);
    entry.result = null;
  }
}

type Take = <T>(file: string, type?: string) => Promise<T>;

async function loadSet(set: SetFiles, take: Take): Promise<SkeletonSet> {
  const { name, folder, justUseImg, loadImgNameAppend = '', extname = 'dbbin' } = set;
  // The login package's own animations stand in its resource map.
  const mapped = resources.hasRes(`${name}_ske_${extname}`);
  const file = (stem: string, extension: string): string =>
    mapped ? `${name}${stem}_${extension}` : `${folder}${name}${stem}.${extension}`;
  if (justUseImg) {
    return { imgData: await take<Texture>(`${folder}${name}_dbimg${loadImgNameAppend}.png`, 'image') };
  }
  const atlas = async (stem: string) => {
    const [jsonRes, pngRes] = await loadAtlas<{ pages?: number }>(
      take,
      file(stem, 'json'),
      file(stem, 'png'),
    );
    return { jsonRes, pngRes };
  };
  const known = (stem: string): boolean => {
    const path = file(stem, 'json');
    return mapped ? resources.hasRes(path) : verControl.hasFile(path);
  };
  const atlases = async () => {
    if (known('_tex_0')) {
      const stems = [];
      for (let i = 0; known(`_tex_${i}`); i++) stems.push(`_tex_${i}`);
      return Promise.all(stems.map(atlas));
    }
    // If no list names the files, the first atlas says how many there are.
    const first = await atlas('_tex');
    const more = Array.from({ length: (first.jsonRes.pages ?? 1) - 1 }, (_, i) => atlas(`_tex_${i + 1}`));
    return [first, ...(await Promise.all(more))];
  };
  const [dbData, texDatas] = await Promise.all([take<ArrayBuffer>(file('_ske', extname), 'bin'), atlases()]);
  return { dbData, texDatas };
}
