import { findExports } from './exports.ts';

/**
 * In the page the packages share the global namespace `zev`, where classes are found by name, and the layouts have
 * been loaded. This vite plugin gives unit tests the same: each module enters its exports when it is loaded, and
 * the registry of layouts begins with all of them.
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
      // Read, not imported: that would turn megabytes of data into code after every change of a layout.
      const layouts = "JSON.parse(readFileSync('.gen/skins.json', 'utf8'))";
      return `${whole}\nimport { readFileSync } from 'node:fs';\nregisterSkins(${layouts});`;
    },
  };
}
