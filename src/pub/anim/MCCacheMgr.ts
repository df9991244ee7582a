import { getTimer, LAZY, RefusedError, resources, UnwantedError } from '#engine';
import { Observer } from '../event/Observer.ts';
import { ImageCache } from '../res/ImageCache.ts';
import { loadAtlas } from '../res/loadAtlas.ts';
import { resMgr } from '../res/ResMgr.ts';
import { loopMgr } from '../time/LoopMgr.ts';
import { ClipData, type ClipFile } from './ClipData.ts';

/** Posted with the key when an animation's data is there: without frames after a failed load, and again if they come. */
export const CLIP_LOADED = 10006;

/** A fight brings two megabytes of animations a second: more rarely, many would stay much longer than they may. */
const SWEEP_MS = 5000;
const IDLE_MS = 30_000;
/** While all pictures take more than this, the longest idle animations go sooner: phones have little memory. */
const MANY_MB = 80;
const SHORT_IDLE_MS = 10_000;
/**
 * Some are loaded ahead, without a user. After so long the moment that they were for is over: on a slow phone hundreds
 * of them would keep the figures waiting that are there now.
 */
const AHEAD_MS = 5000;

interface Entry {
  data: ClipData | null;
  loading: boolean;
  /** Nobody sees it yet. */
  ahead: boolean;
  /** How urgent it is once somebody sees it; by its address unless given. */
  priority?: number;
  /** What was loaded for it. */
  files: string[];
  readonly owners: Set<object>;
  /** Since when nobody has used it. */
  idleSince: number;
  /** The network failed; the next sweep asks again, or a figure would stay unseen for as long as it is used. */
  again: boolean;
}

const isWanted = ({ owners, idleSince }: Entry): boolean =>
  !!owners.size || getTimer() - idleSince < AHEAD_MS;

/** The file names, without their ends, that a key stands for. */
function pathOf(key: string): string {
  if (key.startsWith('avatarres/')) return key;
  if (key.includes('/')) return `avatarres/${key}`;
  // Skills have a folder each, with a sheet for every direction.
  const skill = /^(.+)_act_\d+$/.exec(key)?.[1];
  return skill ? `avatarres/skills/${skill}/${key}` : `avatarres/effect/${key}`;
}

/** The data of frame animations by key, shared by all displays that show them. */
export class MCCacheMgr extends Observer {
  static readonly ins = new MCCacheMgr();
  private readonly entries = new Map<string, Entry>();

  /** Counts the owner as a user of the data, once, and gives it when it is loaded. */
  addMcDataCount(key: string, owner: object): ClipData | null {
    let entry = this.entries.get(key);
    if (!entry) {
      entry = {
        data: null,
        loading: false,
        ahead: false,
        files: [],
        owners: new Set(),
        idleSince: 0,
        again: false,
      };
      this.entries.set(key, entry);
      if (this.entries.size === 1) loopMgr.loop(this.sweep, this, SWEEP_MS);
    }
    entry.owners.add(owner);
    return entry.data;
  }

  subMcDataCount(key: string, owner: object): void {
    const entry = this.entries.get(key);
    if (!entry?.owners.delete(owner) || entry.owners.size) return;
    entry.idleSince = getTimer();
  }

  getMcData(key: string): ClipData | null {
    return this.entries.get(key)?.data ?? null;
  }

  /** Loads the data of a key in use; with `defRes` from the package's own resources, where they have it. */
  load(key: string, defRes = false, priority?: number): void {
    const entry = this.entries.get(key);
    if (entry) entry.priority = priority ?? entry.priority;
    this.ask(key, defRes, false);
  }
  /** Loads the data of a key that will be in use: what is seen already comes first. */
  loadAhead(key: string): void {
    this.ask(key, false, true);
  }

  private ask(key: string, defRes: boolean, ahead: boolean): void {
    const entry = this.entries.get(key);
    if (!entry || entry.data) return;
    if (!entry.files.length) {
      const own = defRes && resources.hasRes(`${key}_json`);
      entry.files = own ? [`${key}_json`, `${key}_png`] : [`${pathOf(key)}.json`, `${pathOf(key)}.png`];
      entry.ahead = ahead;
      void this.fetch(key, entry);
    } else if (entry.ahead && !ahead) {
      // Its time has come sooner.
      entry.ahead = false;
      this.file(entry, entry.files[1]!).catch(() => {});
    }
  }

  private file<T>(entry: Entry, name: string): Promise<T> {
    return resources.load<T>(name, {
      priority: entry.ahead ? LAZY : entry.priority,
      isWanted: () => isWanted(entry),
    });
  }

  private async fetch(key: string, entry: Entry): Promise<void> {
    const [description, picture] = entry.files as [string, string];
    entry.again = false;
    entry.loading = true;
    let data: ClipData | undefined;
    let reason: unknown;
    try {
      const load = <T>(name: string): Promise<T> => this.file<T>(entry, name);
      data = new ClipData(...(await loadAtlas<ClipFile>(load, description, picture)));
    } catch (error) {
      reason = error;
    }
    entry.loading = false;
    // The frames hold all that the description said.
    resources.destroy(description);
    if (reason instanceof UnwantedError) {
      // Somebody may want it again by now.
      if (isWanted(entry)) void this.fetch(key, entry);
      else this.drop(key, entry);
      return;
    }
    const news = data || !entry.data;
    entry.again = !data && !(reason instanceof RefusedError);
    entry.data = data ?? new ClipData(null, null);
    if (news) this.post(CLIP_LOADED, key);
  }

  /** The number of animations in memory, for leak checks. */
  get count(): number {
    return this.entries.size;
  }

  private sweep(): void {
    const idle: [string, Entry][] = [];
    for (const [key, entry] of this.entries) {
      // What is on its way may be shared with the next user: it goes with a later sweep.
      if (entry.loading) continue;
      if (!entry.owners.size) idle.push([key, entry]);
      else if (entry.again) void this.fetch(key, entry);
    }
    if (resMgr.cacheRes) return;
    const now = getTimer();
    for (const [key, entry] of idle.sort(([, a], [, b]) => a.idleSince - b.idleSince)) {
      const least = ImageCache.ins.megabytes > MANY_MB ? SHORT_IDLE_MS : IDLE_MS;
      if (now - entry.idleSince < least) break;
      this.drop(key, entry);
    }
  }

  private drop(key: string, entry: Entry): void {
    this.entries.delete(key);
    if (!this.entries.size) loopMgr.clear(this.sweep, this);
    entry.data?.dispose();
    if (entry.files.length) resources.destroy(entry.files[1]!);
  }
}
