import { glyphNames } from '../kit/glyph.ts';
import { hashText } from '../kit/random.ts';
import { byName, byWord, type Meaning } from './meanings.ts';
import { wordsOf } from './picture.ts';

export type { Meaning };

const HUES = ['red', 'blue', 'violet', 'green', 'amber', 'teal', 'rose'] as const;
const TINTS = ['ruby', 'azure', 'violet', 'green', 'amber', 'teal', 'rose'] as const;
/**
 * Glyphs for pictures whose names say nothing. Signs and arrows are left out, because they would seem to mean
 * something.
 */
const POOL = glyphNames.filter(
  (name) =>
    !/^(arrow|plus|sort|tick|cross|question|male|female|refresh|lock|nobody|letterOpen|token|melon|shell|dumpling)$/.test(
      name,
    ),
);

/**
 * What pictures show, by their names: `pictureMeanings.itemIcon_1203 = ['sword', 'blue', 'azure']`. Features add
 * entries before anything is drawn.
 */
export const pictureMeanings: Record<string, Meaning> = { ...byName };

/** What a picture shows. The last word of its name counts most. If no word is known, the letters of the name decide. */
export function meaningOf(name: string): Meaning {
  const exact = pictureMeanings[name];
  if (exact) return exact;
  if (/_box_\d+_1$/.test(name)) return ['chestOpen', 'amber', 'azure'];
  for (const word of wordsOf(name).reverse()) if (Object.hasOwn(byWord, word)) return byWord[word]!;
  const seed = hashText(name);
  const hue = seed % HUES.length;
  return [POOL[(seed >>> 4) % POOL.length]!, HUES[hue]!, TINTS[(seed >>> 12) % TINTS.length]!];
}
