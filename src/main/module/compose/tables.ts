import type { CostSource } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A recipe; its id is that of the item that it makes. */
export interface ComposeRow extends Row {
  /** The recipe's kind, a `ComposeKind`. */
  readonly type: number;
  /** The recipe's group within its kind. A bonus to the chance applies to a whole group. */
  readonly tag: number;
  readonly tagName?: string;
  /** Recipes of a tag that share this are variants of one entry. */
  readonly tagSmall?: number;
  /** One to three materials; an item may stand twice. */
  readonly compose: readonly Pair[];
  /** The chance in percent. */
  readonly probability: number;
  /** Skill ids between commas; the recipe takes the first. */
  readonly skillId?: string;
}

export interface CombineRow extends Row {
  /** The type of the item, a `CombineType`. */
  readonly type: number;
  readonly itemId: number;
  readonly combine: readonly Pair[];
}

export interface TarotComposeRow extends Row {
  readonly quality: number;
  /** How many cards are fused, 1 to 5. */
  readonly number: number;
  /** The chances of failure and of success, in percent. */
  readonly weight: readonly number[];
  readonly cost: CostSource;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    compose: ComposeRow;
    goddessCombine: CombineRow;
    goddessTarotCompose: TarotComposeRow;
  }
}

export const ComposeKind = { jewelry: 1, item: 2, rune: 3, tarot: 4, inscription: 7 } as const;
export const CombineType = { blueprint: 1, material: 2 } as const;

export const ComposeRed = {
  all: 1175,
  /** The parameter is a `ComposeKind`. */
  kind: 179,
  /** `combine` and `combineQuality` take a `CombineType` as parameter, the second one also a quality. */
  combine: 234,
  combineQuality: 236,
  /** The parameter is a tag of recipes. */
  runeRecipes: 281,
  runeTask: 282,
  runes: 283,
} as const;

/** Numbers of the standard effects. */
export const OutcomeClip = { success: 3, failure: 7 } as const;
