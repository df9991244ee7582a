import type { PictureOptions } from '#art/index';
import type { Content } from '#host/Content';

/** Looks up what the content says about a picture by patterns of names. */
export type Patterns = (name: string) => PictureOptions;

export const isPattern = (name: string): boolean => name.includes('*');

/** If several patterns match a name, the longest one overrides the others. */
export function patternsOf(modules: Record<string, Content>): Patterns {
  const patterns = Object.values(modules)
    .flatMap(({ pictures = {} }) => Object.entries(pictures))
    .filter(([name]) => isPattern(name))
    .sort(([a], [b]) => a.length - b.length)
    .map(([name, options]) => ({
      fits: new RegExp(`^${name.replace(/[+.]/g, '\\$&').replaceAll('*', '.*')}$`),
      options,
    }));
  return (name) =>
    Object.assign(
      {},
      ...patterns.filter(({ fits }) => fits.test(name)).map(({ options }) => options),
    ) as PictureOptions;
}
