import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** One star of the map; they are lit in the order of their ids, from 1. */
export interface StarMapRow extends Row {
  /** The constellation that the star belongs to. */
  readonly starId: number;
  /** The star's position in the picture of its constellation. */
  readonly x: number;
  readonly y: number;
  readonly prop: string;
  readonly cost: readonly Pair[];
}

/** A constellation, and its place in the saint cloth. */
export interface StarPalaceRow extends Row {
  readonly starId: number;
  readonly name: string;
  readonly icon: string;
  /** What each level of the place gives. */
  readonly prop: string;
}

/** The id is the level that the cost leads to. */
export interface StarPalaceLevelRow extends Row {
  readonly cost: readonly Pair[];
}

/** A level of a skill takes the places of `starId` ("1,2") at level `lv`, or else any `num` of them. */
export interface StarSkillRow extends Row {
  readonly skillId: number;
  readonly skillLv: number;
  readonly starId?: string;
  readonly num?: number;
  readonly lv: number;
}

/** The skills of these rows with the levels that the places' levels bring; 0 while a skill is locked. */
export function starSkills(
  rows: readonly StarSkillRow[],
  levels: ReadonlyMap<number, number>,
): { skillId: number; level: number }[] {
  const isReached = ({ starId, num = 0, lv }: StarSkillRow): boolean =>
    starId
      ? starId.split(',').every((id) => (levels.get(Number(id)) ?? 0) >= lv)
      : [...levels.values()].filter((level) => level >= lv).length >= num;
  return [...new Set(rows.map(({ skillId }) => skillId))].map((skillId) => {
    const reached = rows.filter((row) => row.skillId === skillId && isReached(row));
    return { skillId, level: Math.max(0, ...reached.map(({ skillLv }) => skillLv)) };
  });
}

declare module '#core/tables/config' {
  interface ConfigRows {
    starMap: StarMapRow;
    starPalace: StarPalaceRow;
    starPalaceLevel: StarPalaceLevelRow;
    starSkill: StarSkillRow;
  }
}
