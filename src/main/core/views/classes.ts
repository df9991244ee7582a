import { findClass } from '#engine';

const names = new Map<unknown, string>();
/** The names in the namespace, cached because listing them takes longer than searching them. */
let listed: string[] = [];

/** The name of a class in the namespace `zev`. Its own `name` doesn't help, because builds change it. */
export function classNameOf(cls: unknown): string {
  let name = names.get(cls);
  if (name === undefined) {
    const { zev = {} } = globalThis as { zev?: Record<string, unknown> };
    // There are thousands of classes and only a few are asked for, so no table of all is made.
    const find = () => listed.find((key) => zev[key] === cls);
    name = find();
    if (name === undefined) {
      listed = Object.keys(zev);
      name = find();
    }
    if (name === undefined) return (cls as { name: string }).name;
    names.set(cls, name);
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

/** A class of a higher layer or of another feature, which can't be imported here. */
export const classNamed = <N extends keyof ZevClasses>(name: N): ZevClasses[N] =>
  // With `ZevClasses[N]` in place of `never` the compiler would work out every class there is.
  resolveClass<never>(name);
