// The last lines of the shared library's script: they enter its exports into the page's namespace.
import * as library from '../../.gen/shared.ts';

const page = window as unknown as { zev?: object };
const zev = (page.zev ??= {});
const current: Record<string, unknown> = library;

for (const [name, value] of Object.entries(library)) {
  // Functions and classes stay what they are and are found without a detour; other exports may change.
  const fixed = typeof value === 'function';
  Object.defineProperty(zev, name, {
    enumerable: true,
    configurable: true,
    ...(fixed ? { value } : { get: () => current[name] }),
  });
}
