import { findExports } from './exports.ts';

/**
 * In the page every class stands in the global namespace `zev`, where it is found by its name. For unit
 * tests this vite plugin lets each module enter its own exports there when it is loaded.
 */
export function registerExports() {
  return {
    name: 'register-exports',
    enforce: 'pre' as const,
    transform(code: string, id: string): string | undefined {
      if (!/\/src\/(engine|pub|qufu|main)\//.test(id) || id.endsWith('.test.ts')) return undefined;
      const names = findExports(code).map((found) => found.name);
      if (!names.length) return undefined;
      return `${code}\n;Object.assign(globalThis.zev ??= {}, { ${names.join(', ')} });`;
    },
  };
}
