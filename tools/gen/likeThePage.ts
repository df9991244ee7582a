import { findExports } from './exports.ts';

/**
 * A vite plugin that gives unit tests the same globals as the page. There all packages add their exports to the
 * namespace `zev`, where classes are found by name, and all layouts are registered.
 */
export function likeThePage() {
  return {
    name: 'like-the-page',
    enforce: 'pre' as const,
    transform(code: string, id: string): string | undefined {
      if (!/\/src\/(engine|pub|qufu|main)\//.test(id) || id.endsWith('.test.ts')) return undefined;
      const names = findExports(code).map((found) => found.name);
      if (!names.length) return undefined;
      const whole = `${code}\n;Object.assign(globalThis.zev ??= {}, { ${names.join(', ')} });`;
      if (!id.endsWith('/engine/ui/skins.ts')) return whole;
      // The layouts are read as JSON. If they were imported, vite would convert megabytes of data to code after every
      // change.
      const layouts = "JSON.parse(readFileSync('.gen/skins.json', 'utf8'))";
      return `${whole}\nimport { readFileSync } from 'node:fs';\nregisterSkins(${layouts});`;
    },
  };
}
