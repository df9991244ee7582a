import type { Wish } from '#art/index';
import type { Content } from '#host/Content';
import { read, sources } from '../gen/files.ts';
import { isPattern } from './patterns.ts';
import { isDrawn, type Use } from './pictures.ts';
import type { Skins } from './skins.ts';

/**
 * The feature that a source file belongs to, by its folder; the common controls count as one for each of theirs, the
 * activities as one. The shared library's own pictures are those of the reconnect dialogs, which stay in memory when the
 * login package has gone.
 */
export const featureOf = (file: string): string =>
  /\/(?:module\/|common\/|(?=activity\/))([^/]+)\//.exec(file)?.[1] ??
  (file.startsWith('src/pub/') ? 'reconnect' : 'common');

const size = (value: unknown): number | undefined => (typeof value === 'number' ? value : undefined);

/** Pictures that layouts name, with the sizes and grids given beside them; a state inherits its part's. */
export function picturesInSkins(skins: Skins, fileOf: (skin: string) => string): Use[] {
  const uses: Use[] = [];
  const visit = (value: unknown, feature: string, around: Wish): void => {
    if (Array.isArray(value)) {
      for (const item of value) visit(item, feature, {});
      return;
    }
    if (!value || typeof value !== 'object') return;
    const record = value as Record<string, unknown>;
    const wish = { ...around };
    if (size(record['w'])) wish.w = size(record['w'])!;
    if (size(record['h'])) wish.h = size(record['h'])!;
    if (Array.isArray(record['grid'])) wish.grid = record['grid'] as unknown as NonNullable<Wish['grid']>;
    for (const [key, item] of Object.entries(record)) {
      if (isDrawn(item)) uses.push({ name: item, feature, wish: key === 'src' ? wish : {} });
      else visit(item, feature, key === 'kids' ? {} : wish);
    }
  };
  for (const [name, skin] of Object.entries(skins)) visit(skin, featureOf(fileOf(name)), {});
  return uses;
}

/** Names that the code writes out. Names that it puts together are drawn when they are asked for. */
export function picturesInCode(folders: string[]): Use[] {
  return folders.flatMap(sources).flatMap((file) =>
    [...read(file).matchAll(/'([\w+.%-]+_(?:png|jpg|fnt))'/g)].map(([, name]) => ({
      name: name!,
      feature: featureOf(file),
      wish: {},
    })),
  );
}

/** Names in table rows and texts, and what the content says about pictures. */
export function picturesInContent(modules: Record<string, Content>): Use[] {
  const uses: Use[] = [];
  for (const [feature, { pictures = {}, ...rest }] of Object.entries(modules)) {
    for (const [name, wish] of Object.entries(pictures)) {
      if (!isPattern(name)) uses.push({ name, feature, wish });
    }
    for (const [, name] of JSON.stringify(rest).matchAll(/"([\w+.%-]+_(?:png|jpg|fnt))"/g)) {
      uses.push({ name: name!, feature, wish: {} });
    }
  }
  return uses;
}
