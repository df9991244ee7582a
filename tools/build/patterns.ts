import type { Wish } from '#art/index';
import type { Content } from '#host/Content';

/** What the content says of a picture by a pattern of names. */
export type Patterns = (name: string) => Wish;

export const isPattern = (name: string): boolean => name.includes('*');

/** Where several patterns fit a name, the longer one has the last word. */
export function patternsOf(modules: Record<string, Content>): Patterns {
  const patterns = Object.values(modules)
    .flatMap(({ pictures = {} }) => Object.entries(pictures))
    .filter(([name]) => isPattern(name))
    .sort(([a], [b]) => a.length - b.length)
    .map(([name, wish]) => ({
      fits: new RegExp(`^${name.replace(/[+.]/g, '\\$&').replaceAll('*', '.*')}$`),
      wish,
    }));
  return (name) =>
    Object.assign({}, ...patterns.filter(({ fits }) => fits.test(name)).map(({ wish }) => wish)) as Wish;
}
