import type { Tree } from './tree.ts';

const LIST = 'docs/features.md';

/** Features that are missing from the list of features, and listed features that don't exist. */
export function featureFaults(tree: Tree, list: string): string[] {
  const folders = new Set(
    [...tree.keys()].flatMap((file) => /^src\/main\/module\/(\w+)\//.exec(file)?.[1] ?? []),
  );
  const listed = new Set([...list.matchAll(/^\| `(\w+)` \|/gm)].map(([, name]) => name!));
  return [
    ...[...folders].filter((name) => !listed.has(name)).map((name) => `${LIST}: ${name} needs a line`),
    ...[...listed].filter((name) => !folders.has(name)).map((name) => `${LIST}: there is no feature ${name}`),
  ];
}
