import { DisplayObject, Listeners } from '#engine';
import { fightLoopMgr, loopMgr, Observer } from '#pub';
import { ActivityBaseCtrl } from '#activity/ActivityBaseCtrl';
import { DataTable } from '#activity/records/DataTable';
import { BaseModel } from '#core/BaseModel';
import { Registry } from '#core/Registry';
import { Table } from '#core/tables/Table';
import { ui } from '#core/views/UIMgr';

/** What a model only points at, or what is filled as the code loads. */
const NOT_STATE = [DisplayObject, Listeners, Observer, Registry, Table, Promise];
/** Sources of events that are a model's state all the same. */
const KEPT_BY_MODELS = [DataTable, ActivityBaseCtrl];

const isState = (value: unknown): value is object =>
  typeof value === 'object' &&
  value !== null &&
  !Object.isFrozen(value) &&
  !ArrayBuffer.isView(value) &&
  (KEPT_BY_MODELS.some((kind) => value instanceof kind) || !NOT_STATE.some((kind) => value instanceof kind));

/** What an object holds, and how to make it hold just that again. */
function note(object: object): [held: unknown[], restore: () => void] {
  if (object instanceof Map) {
    const entries = [...object];
    const restore = (): void => {
      object.clear();
      for (const [key, value] of entries) object.set(key, value);
    };
    return [[...object.values()], restore];
  }
  if (object instanceof Set) {
    const values = [...object];
    const restore = (): void => {
      object.clear();
      for (const value of values) object.add(value);
    };
    return [values, restore];
  }
  const members = Object.getOwnPropertyDescriptors(object);
  const restore = (): void => {
    for (const key of Object.keys(object))
      if (!Object.hasOwn(members, key)) Reflect.deleteProperty(object, key);
    Object.defineProperties(object, members);
  };
  return [Object.values(members).map(({ value }) => value as unknown), restore];
}

/**
 * Notes what all models and the manager of the views hold now. What comes back puts them so again, and ends the
 * timers that a model has begun meanwhile.
 */
export function noteModels(): () => void {
  const { zev } = globalThis as unknown as { zev: object };
  const models = Object.values(zev).filter((value) => value instanceof BaseModel);
  const restores: (() => void)[] = [];
  const objects = new Set<object>([ui, ...models]);
  for (const object of objects) {
    const [held, restore] = note(object);
    restores.push(restore);
    for (const value of held) if (isState(value)) objects.add(value);
  }
  for (const clock of [loopMgr, fightLoopMgr]) {
    const early = new Set(clock['timers']);
    restores.push(() => clock['drop']((timer) => objects.has(timer.owner as object) && !early.has(timer)));
  }
  return () => restores.forEach((restore) => restore());
}
