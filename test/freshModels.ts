import { DisplayObject, Listeners } from '#engine';
import { fightLoopMgr, loopMgr, Observer } from '#pub';
import { ActivityBaseCtrl } from '#activity/ActivityBaseCtrl';
import { DataTable } from '#activity/records/DataTable';
import { BaseModel } from '#core/BaseModel';
import { Registry } from '#core/Registry';
import { Table } from '#core/tables/Table';
import { ui } from '#core/views/UIMgr';

/** Objects that a model only refers to, or that are filled while the code loads. */
const NOT_STATE = [DisplayObject, Listeners, Observer, Registry, Table, Promise];
/** These post events and would count as `Listeners`, but they are part of a model's state. */
const KEPT_BY_MODELS = [DataTable, ActivityBaseCtrl];

const isState = (value: unknown): value is object =>
  typeof value === 'object' &&
  value !== null &&
  !Object.isFrozen(value) &&
  !ArrayBuffer.isView(value) &&
  (KEPT_BY_MODELS.some((kind) => value instanceof kind) || !NOT_STATE.some((kind) => value instanceof kind));

/** The values in an object, and a function that restores them. */
function snapshot(object: object): [held: unknown[], restore: () => void] {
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
 * Notes the state of all models and of the UI manager. The returned function restores it and ends the timers that
 * models have started since.
 */
export function noteModels(): () => void {
  const { zev } = globalThis as unknown as { zev: object };
  const models = Object.values(zev).filter((value) => value instanceof BaseModel);
  const restores: (() => void)[] = [];
  const objects = new Set<object>([ui, ...models]);
  for (const object of objects) {
    const [held, restore] = snapshot(object);
    restores.push(restore);
    for (const value of held) if (isState(value)) objects.add(value);
  }
  for (const clock of [loopMgr, fightLoopMgr]) {
    const early = new Set(clock['timers']);
    restores.push(() => clock['drop']((timer) => objects.has(timer.owner as object) && !early.has(timer)));
  }
  return () => restores.forEach((restore) => restore());
}
