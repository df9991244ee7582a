import { getTimer, resources, setTextureMeter } from '#engine';
import { loopMgr } from '../time/LoopMgr.ts';
import { resMgr } from './ResMgr.ts';

const SWEEP_MS = 60_000;
const GAP_MS = 5000;
const IDLE_MS = 30_000;
/** How long unused pictures stay after a memory warning, or while all pictures take more than `MANY_BYTES`. */
const SHORT_IDLE_MS = 10_000;
const MANY_BYTES = 100 * 1024 * 1024;

/** `imgUseMap` has a list for the time before the main quest, then one up to each of these quests. */
const QUESTS = [31, 270, 1010];

/** Frees pictures that no display has shown for a while. The next display that wants one loads it again. */
export class ImageCache {
  static readonly ins = new ImageCache();

  /** Which pictures were shown in each part of the main quest, for diagnosis. */
  readonly imgUseMap: readonly Set<string>[] = [new Set(), new Set(), new Set(), new Set()];
  /** The displays that show each picture. */
  private readonly _caches = new Map<string, Set<object>>();
  /** When the last user of a key left. */
  private readonly _noUseKeyDic = new Map<string, number>();
  private _totalImgSize = 0;
  private _lastTm = -Infinity;
  private _lastMemeryOutTime = -Infinity;

  constructor() {
    loopMgr.loop(this.refreshCheck, this, SWEEP_MS);
  }

  /** Notes that a display shows the picture (true), or no longer does. */
  signSource(key: unknown, target: object, operate: boolean): void {
    if (typeof key !== 'string' || !key) return;
    let targets = this._caches.get(key);
    if (!targets) this._caches.set(key, (targets = new Set()));
    if (operate) targets.add(target);
    else targets.delete(target);
    if (targets.size) this._noUseKeyDic.delete(key);
    else if (!this._noUseKeyDic.has(key)) this._noUseKeyDic.set(key, getTimer());
  }

  /** The graphics memory of all loaded pictures. */
  get megabytes(): number {
    return this._totalImgSize / 2 ** 20;
  }

  /** Counts the memory of a picture that was loaded (positive) or freed (negative). */
  tolSizeChange(bytes: number): void {
    this._totalImgSize += bytes;
  }

  /** The system runs out of memory. */
  onMemeryOut(): void {
    const now = getTimer();
    if (now - this._lastMemeryOutTime < GAP_MS) return;
    this._lastMemeryOutTime = now;
    this.refreshCheck(true);
  }

  refreshCheck(force = false): void {
    const now = getTimer();
    if (resMgr.cacheRes || (!force && now - this._lastTm < GAP_MS)) return;
    this._lastTm = now;
    const idle = force || this._totalImgSize > MANY_BYTES ? SHORT_IDLE_MS : IDLE_MS;
    // A sheet stays as long as one of its pictures is in use.
    const busy = new Set<string>();
    for (const key of this._caches.keys()) {
      const since = this._noUseKeyDic.get(key);
      if (since === undefined || now - since < idle) busy.add(resources.fileOf(key));
    }
    for (const key of this._noUseKeyDic.keys()) {
      const file = resources.fileOf(key);
      // A picture that is still loading is freed by a later sweep.
      if (busy.has(file) || resources.isLoading(file)) continue;
      this._noUseKeyDic.delete(key);
      this._caches.delete(key);
      resources.destroy(file);
    }
  }

  imgUseInfo(source: string): void {
    const { taskModel } = (globalThis as { zev?: { taskModel?: { taskId?: number } } }).zev ?? {};
    const stage = taskModel ? 1 + QUESTS.findIndex((end) => (taskModel.taskId ?? 0) < end) : 0;
    if (taskModel && !stage) return;
    const name = source.lastIndexOf('.') > 0 ? source.slice(source.lastIndexOf('.') + 1) : source;
    this.imgUseMap[stage]!.add(name);
  }
}

setTextureMeter((bytes) => ImageCache.ins.tolSizeChange(bytes));
