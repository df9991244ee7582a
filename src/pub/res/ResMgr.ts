import { guard, resources, type Fn } from '#engine';
import { AppConfig } from '../app/AppConfig.ts';
import { SkeletonSets, type SkeletonSet } from './SkeletonSets.ts';

/** The folder of figures, portraits and their still pictures. */
export const skeletonFolder = (): string => (AppConfig.lan ? 'avatarres/db_fanyi/' : 'avatarres/db/');

/** Loads files by name or address. Each callback is called once; after a failure without content. */
export class ResMgr {
  /** While this is true, unused pictures stay in memory. */
  cacheRes = false;
  readonly sets = new SkeletonSets();

  /**
   * Calls back with the content, the name and `args`; at once if the file is loaded already. Without a callback the
   * file is only loaded ahead.
   */
  getRes(name: string, callback?: Fn | null, owner?: unknown, ...args: unknown[]): void {
    const answer = (content: unknown): void => {
      if (callback) guard(callback, owner, [content, name, ...args], `loading ${name}`);
    };
    const loaded = resources.getRes(name);
    if (loaded) answer(loaded);
    else resources.load(name).then(answer, () => answer(null));
  }

  /** Calls back once, when all files are loaded or have failed. */
  getResArr(names: readonly string[], callback?: Fn | null, owner?: unknown): void {
    const wanted = names.filter((name) => !resources.getRes(name));
    const done = (): void => {
      if (callback) guard(callback, owner, [], 'loading a list');
    };
    if (wanted.length) void Promise.allSettled(wanted.map((name) => resources.load(name))).then(done);
    else done();
  }

  /** Frees what was loaded by this name or address. */
  destroyRes(name: string): boolean {
    return resources.destroy(name);
  }

  /** Loads a skeletal animation's files. They stay in memory until `destroyLoad` is called with the returned id. */
  loadDB(
    name: string,
    callback?: Fn | null,
    owner?: unknown,
    folder = skeletonFolder(),
    _flag = false,
    justUseImg = false,
    loadImgNameAppend?: string,
    extname?: string,
  ): number {
    const set = { name, folder, justUseImg, loadImgNameAppend, extname };
    return this.sets.hold(set, callback ? () => void callback.call(owner) : undefined);
  }

  /** The files once they are loaded. */
  getDBRes(
    name: string,
    folder = skeletonFolder(),
    justUseImg = false,
    loadImgNameAppend?: string,
    extname?: string,
  ): SkeletonSet | null {
    return this.sets.get({ name, folder, justUseImg, loadImgNameAppend, extname });
  }

  destroyLoad(loadId: number): void {
    if (loadId) this.sets.release(loadId);
  }
}

export const resMgr = new ResMgr();
