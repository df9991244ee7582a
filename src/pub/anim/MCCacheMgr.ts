import { getTimer, LAZY, RefusedError, resources, UnwantedError } from '#engine';
import { Observer } from '../event/Observer.ts';
import { ImageCache } from '../res/ImageCache.ts';
import { loadAtlas } from '../res/loadAtlas.ts';
import { resMgr } from '../res/ResMgr.ts';
import { loopMgr } from '../time/LoopMgr.ts';
import { ClipData, type ClipFile } from './ClipData.ts';

/**
 * Posted with the key when an animation's data is loaded. After a failed load it has no frames; the event is posted
 * again if a later try succeeds.
 */
export const CLIP_LOADED = 10006;

/** How often idle animations are dropped. A fight loads two megabytes of them a second, so this must not be rare. */
const SWEEP_MS = 5000;
const IDLE_MS = 30_000;
/** While all pictures take more than this, animations may only stay idle for `SHORT_IDLE_MS`. */
const MANY_MB = 80;
const SHORT_IDLE_MS = 10_000;
/**
 * Animations that are loaded ahead have no user yet. After this time they aren't loaded any more: their moment is over,
 * and on a slow phone hundreds of them would delay the figures that are on the screen.
 */
const AHEAD_MS = 5000;

interface Entry {
  data: ClipData | null;
  loading: boolean;
  /** True for an animation that is loaded ahead, before any display shows it. */
  ahead: boolean;
  /** The loading priority once a display shows it; without one, the address decides. */
  priority?: number;
  /** The description and the picture. */
  files: string[];
  readonly owners: Set<object>;
  /** When the last user released the animation. */
  idleSince: number;
  /** The network failed: the next sweep loads it again, as a figure would stay invisible otherwise. */
  loadAgain: boolean;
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

  /** Registers the owner as a user of the data. Returns the data if it is loaded. */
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
        loadAgain: false,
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

  /** Loads the data of a registered key. With `defRes` it comes from the package's own resources, if they have it. */
  load(key: string, defRes = false, priority?: number): void {
    const entry = this.entries.get(key);
    if (entry) entry.priority = priority ?? entry.priority;
    this.ask(key, defRes, false);
  }
  /** Loads data that will be needed soon, after everything that is needed now. */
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
      // A display needs it now, so the load gets a higher priority.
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
    entry.loadAgain = false;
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
    // The description isn't needed any more: its contents are in the frames now.
    resources.destroy(description);
    if (reason instanceof UnwantedError) {
      // A display may need it again by now.
      if (isWanted(entry)) void this.fetch(key, entry);
      else this.drop(key, entry);
      return;
    }
    const news = data || !entry.data;
    entry.loadAgain = !data && !(reason instanceof RefusedError);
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
      // The next user may share a load that is under way: it is dropped by a later sweep.
      if (entry.loading) continue;
      if (!entry.owners.size) idle.push([key, entry]);
      else if (entry.loadAgain) void this.fetch(key, entry);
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
