import { guard } from '#engine';
import type { NetVO } from './NetVO.ts';
import { hear } from './request.ts';

/** An object with handlers: its members named `n_` and a message id. */
interface Target {
  /** True while the object is registered, false after it was taken out. */
  n_rspon?: boolean;
}

type Handler = (message: NetVO) => void;

/** Hands each decoded message to every registered object that has a handler for its id. */
export class NetRsp {
  private static _ins?: NetRsp;
  /** By message id, in the order of registration. A list is replaced, never changed: a delivery may walk it. */
  private readonly _targetDic = new Map<string, readonly Target[]>();

  static get ins(): NetRsp {
    return (this._ins ??= new NetRsp());
  }

  on(target: object): void {
    const object = target as Target;
    if (object.n_rspon) return;
    object.n_rspon = true;
    for (const id of handledIds(object)) {
      const list = this._targetDic.get(id) ?? [];
      if (!list.includes(object)) this._targetDic.set(id, [...list, object]);
    }
  }

  off(target: object): void {
    (target as Target).n_rspon = false;
    for (const id of this._targetDic.keys()) this.drop(target, id);
  }

  /** Adds an object to an id that others handle already. */
  onOne(target: object, id: number | string): void {
    const list = this._targetDic.get(String(id));
    if (list && !list.includes(target)) this._targetDic.set(String(id), [...list, target]);
  }

  offOne(target: object, id: number | string): void {
    this.drop(target, String(id));
  }

  post(message: NetVO): void {
    const id = message.command;
    // First frees the requests that wait for this message, so that a handler can send the next one.
    hear(message);
    for (const target of this._targetDic.get(id) ?? []) {
      if (!this._targetDic.get(id)!.includes(target)) continue;
      const handler = Reflect.get(target, `n_${id}`) as Handler | undefined;
      if (handler) guard(handler, target, [message], `message ${id}`);
    }
  }

  handles(id: string): boolean {
    return !!this._targetDic.get(id)?.length;
  }

  /** The number of registrations, for leak checks. */
  get count(): number {
    let count = 0;
    for (const list of this._targetDic.values()) count += list.length;
    return count;
  }

  private drop(target: Target, id: string): void {
    const list = this._targetDic.get(id);
    if (list?.includes(target))
      this._targetDic.set(
        id,
        list.filter((other) => other !== target),
      );
  }
}

/** The message ids that an object handles. Only names are read, so no getter runs. */
function handledIds(object: object): Set<string> {
  const ids = new Set<string>();
  for (
    let level: object | null = object;
    level && level !== Object.prototype;
    level = Object.getPrototypeOf(level)
  ) {
    for (const name of Object.getOwnPropertyNames(level)) {
      const id = /^n_(\d+)$/.exec(name)?.[1];
      if (id) ids.add(id);
    }
  }
  return ids;
}
