import { findClass } from '#engine';

const names = new Map<unknown, string>();

/** The name under which a class stands in the namespace `zev`; builds rename classes, so it can't be asked itself. */
export function classNameOf(cls: unknown): string {
  let name = names.get(cls);
  if (name === undefined) {
    const { zev = {} } = globalThis as { zev?: Record<string, unknown> };
    for (const [key, value] of Object.entries(zev)) if (typeof value === 'function') names.set(value, key);
    name = names.get(cls) ?? (cls as { name: string }).name;
  }
  return name;
}

/** A class given as itself or by its name; throws for a name that no class has. */
export function resolveClass<C>(cls: C | string): C {
  if (typeof cls !== 'string') return cls;
  const found = findClass(cls);
  if (typeof found !== 'function') throw new Error(`There is no class "${cls}"`);
  return found as C;
}
