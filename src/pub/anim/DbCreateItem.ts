import { getTimer } from '#engine';
import { loopMgr } from '../time/LoopMgr.ts';
import { SkeletonItem, type DbOptions } from './SkeletonItem.ts';

const MAX_IDLE = 6;
const IDLE_MS = 30_000;

/**
 * A skeletal animation by its key. Items come from `get` and go back with `dispose`; for some time they can be reused.
 */
export class DbCreateItem extends SkeletonItem {
  private static readonly _used: DbCreateItem[] = [];
  private static readonly _pool: DbCreateItem[] = [];

  static get(key: string, options: DbOptions = {}): DbCreateItem {
    const at = this._pool.findIndex(
      (item) =>
        item.key === key &&
        !item.isEmpty &&
        !item._opt?.justUseImg === !options.justUseImg &&
        item._opt?.loadImgNameAppend === options.loadImgNameAppend,
    );
    const item = at < 0 ? new DbCreateItem(key, options) : this._pool.splice(at, 1)[0]!;
    if (this._used.includes(item)) {
      console.log(`错误： DbCreateItem.get 骨骼中已经存在使用列表中${key}`);
    } else this._used.push(item);
    if (at >= 0) item.restart(options);
    return item;
  }

  /** Returns the item to the pool. */
  dispose(): void {
    this.rest();
    DbCreateItem.pushPool(this);
  }

  /** How long an idle item stays in the pool. One whose files could not be loaded goes at once. */
  getCacheTime(): number {
    return this.isEmpty ? 0 : IDLE_MS;
  }

  static pushPool(item: DbCreateItem): void {
    const { _used, _pool } = this;
    const at = _used.indexOf(item);
    if (at >= 0) _used.splice(at, 1);
    else {
      console.log(
        `错误 DbCreateItem.pushPool 骨骼回收时发现不在使用列表中，请使用DbCreateItem.get获取骨骼${item.key}`,
      );
    }
    if (_pool.includes(item)) {
      console.log(`错误： DbCreateItem.pushPool 骨骼已经放到缓存池中了，重复放置${item.key}`);
    } else if (item._opt) _pool.push(item);
    this.checkPool();
    if (_pool.length) loopMgr.once(this.checkPool, this, IDLE_MS + 500);
  }

  /** Destroys the oldest items over the limit and those that have waited long enough. */
  static checkPool(): void {
    const { _pool } = this;
    const excess = _pool.length - MAX_IDLE;
    for (let i = _pool.length - 1; i >= 0; i--) {
      const item = _pool[i]!;
      if (i >= excess && getTimer() - item._disposeTime < item.getCacheTime()) continue;
      _pool.splice(i, 1);
      item.destroy();
    }
  }

  /** Writes the live and the idle items to the console. */
  static logInfo(): void {
    const lines = [
      '==========骨骼使用信息=========',
      `== 使用中骨骼：${this._used.length}`,
      ...this._used.map(({ key }) => `key :${key}`),
      `== 缓存中骨骼：${this._pool.length}`,
      ...this._pool.map((item) => {
        const left = (item._disposeTime + item.getCacheTime() - getTimer()) / 1000;
        return `key :${item.key} 剩余清除时间：${left}s`;
      }),
      '==========骨骼信息完毕=========',
    ];
    for (const line of lines) console.log(line);
  }
}
