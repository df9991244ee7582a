import type { BonusData } from './item.ts';
import type { int, short } from './wire.ts';

/** The percentage points that are added to the chance of a tag's recipes. */
export interface ComposeBonusInfo {
  tag: int;
  rate: short;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for the bonuses. */
    c_7601(): void;
    /** Makes a recipe's item `count` times. */
    c_7603(recipeId: int, count: short): void;
    /** Combines blueprints or materials of the goddesses' equipment. */
    c_1520(itemId: int, count: short): void;
    /** Fuses two runes, which are named by the recipe and their levels. */
    c_2012(recipeId: int, levels: short[]): void;
  }
  interface Answers {
    n_7602: { bonuses: ComposeBonusInfo[] | null };
    n_7604: { success: byte };
    /** The item that combining has made. */
    n_7606: { itemId: int };
    /** Answers a fusion: the new rune, and the materials that were spent on the levels of the old ones. */
    n_2013: { bonus: BonusData[] | null };
  }
}
