// The end of the shared library's script: adds its exports to the page's global object.
import * as library from '../../.gen/shared.ts';

const page = window as unknown as { zev?: object };
const zev = (page.zev ??= {});
const current: Record<string, unknown> = library;

for (const [name, value] of Object.entries(library)) {
  // Functions and classes never change, so they are copied, which is faster to read. Other exports may change and get a
  // getter.
  const fixed = typeof value === 'function';
  Object.defineProperty(zev, name, {
    enumerable: true,
    configurable: true,
    ...(fixed ? { value } : { get: () => current[name] }),
  });
}
