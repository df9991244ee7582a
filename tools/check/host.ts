import { importsOf, isTest, type Tree } from './tree.ts';

/**
 * The host and the drawing program run in Node.js, where the renderer can't be loaded. `host/stand` and `host/page` run
 * in the page.
 */
const isHost = (file: string): boolean => /^(?:art|host)\/(?!stand\/|page\/)/.test(file) && !isTest(file);

/** Reports an import of the engine by the host, also through other files, because the host couldn't start any more. */
export function hostFaults(tree: Tree): string[] {
  const ways = new Map([...tree.keys()].filter(isHost).map((file) => [file, [file]]));
  for (const [file, way] of ways) {
    for (const { target, runs } of importsOf(file, tree.get(file) ?? '')) {
      if (runs && !ways.has(target)) ways.set(target, [...way, target]);
    }
  }
  const way = ways.get('src/engine/index.ts');
  return way
    ? [`${way[0]}: the host can't load what draws: ${way.join(' > ')}: take a type or a table only`]
    : [];
}
