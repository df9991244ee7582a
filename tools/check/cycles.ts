import { featureOf, importsOf, isTest, type Tree } from './tree.ts';

const isCore = (file: string): boolean => file.startsWith('src/main/core/');

/**
 * Reports files of the core, or of different features, that import each other, directly or through others. The one that
 * loads first finds the other's constants and classes undefined, and which one that is differs from test to test.
 */
export function cycleFaults(tree: Tree): string[] {
  const imports = new Map<string, string[]>();
  for (const [file, text] of tree) {
    if (!(isCore(file) || file.startsWith('src/main/module/')) || isTest(file)) continue;
    imports.set(
      file,
      importsOf(file, text).flatMap(({ target, runs }) => (runs ? [target] : [])),
    );
  }

  /** The shortest chain of imports from one file to another. */
  function way(from: string, to: string): string[] | undefined {
    const ways = new Map([[from, [from]]]);
    for (const [file, chain] of ways) {
      if (file === to) return chain;
      for (const next of imports.get(file) ?? []) {
        if (imports.has(next) && !ways.has(next)) ways.set(next, [...chain, next]);
      }
    }
    return undefined;
  }

  const cycles = new Map<string, string>();
  for (const [file, targets] of imports) {
    for (const target of targets) {
      const apart = isCore(file) || featureOf(target) !== featureOf(file);
      const back = imports.has(target) && apart && way(target, file);
      if (!back) continue;
      const chain = [file, ...back].map((one) => one.replace(/^src\/main\/\w+\//, '')).join(' > ');
      const cure = 'take only the type or the events, or let one side answer a question of the other';
      cycles.set(back.toSorted().join(), `${file}: files import each other: ${chain}: ${cure}`);
    }
  }
  return [...cycles.values()];
}
