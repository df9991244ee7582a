import type { PictureOptions } from '#art/index';
import type { Content } from '#host/Content';
import { read, sources } from '../gen/files.ts';
import { isPattern } from './patterns.ts';
import { isDrawn, type Use } from './pictures.ts';
import type { Skins } from './skins.ts';

/**
 * The feature to which a source file belongs, by its folder. Each folder of the common controls counts as a feature,
 * and `activity` as one. The shared library shows pictures only in its reconnect dialogs; they get sheets of their own,
 * which stay in memory when the login package is unloaded.
 */
export const featureOf = (file: string): string =>
  /\/(?:module\/|common\/|(?=activity\/))([^/]+)\//.exec(file)?.[1] ??
  (file.startsWith('src/pub/') ? 'reconnect' : 'common');

const size = (value: unknown): number | undefined => (typeof value === 'number' ? value : undefined);

/** Pictures in layouts, with the sizes and grids written beside them. A state has the values of its part. */
export function picturesInSkins(skins: Skins, fileOf: (skin: string) => string): Use[] {
  const uses: Use[] = [];
  const visit = (value: unknown, feature: string, around: PictureOptions): void => {
    if (Array.isArray(value)) {
      for (const item of value) visit(item, feature, {});
      return;
    }
    if (!value || typeof value !== 'object') return;
    const record = value as Record<string, unknown>;
    const options = { ...around };
    if (size(record['w'])) options.w = size(record['w'])!;
    if (size(record['h'])) options.h = size(record['h'])!;
    if (Array.isArray(record['grid']))
      options.grid = record['grid'] as unknown as NonNullable<PictureOptions['grid']>;
    for (const [key, item] of Object.entries(record)) {
      if (isDrawn(item)) uses.push({ name: item, feature, options: key === 'src' ? options : {} });
      else visit(item, feature, key === 'kids' ? {} : options);
    }
  };
  for (const [name, skin] of Object.entries(skins)) visit(skin, featureOf(fileOf(name)), {});
  return uses;
}

/** Pictures that the code names in full. Names that it puts together at run time are drawn when they are requested. */
export function picturesInCode(folders: string[]): Use[] {
  return folders.flatMap(sources).flatMap((file) =>
    [...read(file).matchAll(/'([\w+.%-]+_(?:png|jpg|fnt))'/g)].map(([, name]) => ({
      name: name!,
      feature: featureOf(file),
      options: {},
    })),
  );
}

/** Pictures in table rows and texts, and the descriptions in `pictures`. */
export function picturesInContent(modules: Record<string, Content>): Use[] {
  const uses: Use[] = [];
  for (const [feature, { pictures = {}, ...rest }] of Object.entries(modules)) {
    for (const [name, options] of Object.entries(pictures)) {
      if (!isPattern(name)) uses.push({ name, feature, options });
    }
    for (const [, name] of JSON.stringify(rest).matchAll(/"([\w+.%-]+_(?:png|jpg|fnt))"/g)) {
      uses.push({ name: name!, feature, options: {} });
    }
  }
  return uses;
}
