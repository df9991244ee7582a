import { config, type Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { IslandCommon } from './rules.ts';

/** The rewards of a boss of the island; the row's id is the monster. */
export interface PetPlayRow extends Row {
  /** The reward of the player who has summoned the boss. */
  readonly reward1: readonly Pair[];
  /** The rewards of the first places in the damage ranking; the last one is for all further places, too. */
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
