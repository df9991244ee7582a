import { config, type Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { IslandCommon } from './rules.ts';

/** What a boss of the island gives; the id is the monster's. */
export interface PetPlayRow extends Row {
  /** The reward of who has summoned it. */
  readonly reward1: readonly Pair[];
  /** To those who have hurt it: one for each of the first places, and the last for all behind. */
  readonly reward2: readonly Pair[];
}

declare module '#core/tables/config' {
  interface ConfigRows {
    petPlay: PetPlayRow;
  }
}

export const PET_ISLAND_RED = 426;

export const islandText = (name: keyof typeof IslandCommon): string =>
  config.crossCommon.get(IslandCommon[name])?.value ?? '';
export const islandNum = (name: keyof typeof IslandCommon): number => Number(islandText(name)) || 0;
