import type { WearableRow } from '#common/appearance/Wearable';
import type { KVData } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** `skin` and `skill` have an id as parameter. */
export const WingRed = { skin: 22, wing: 23, level: 24, devour: 25, skins: 54, skill: 198 } as const;
/** The global constants with the item that the wing devours, and with the attributes that each one gives. */
export const Devour = { item: 201, props: 202 } as const;

/** Successive levels of the wing with the same cost and the same attributes. */
export interface WingLevelRow extends Row {
  /** The first and the last of these levels, such as "10,19". */
  readonly level: string;
  /** By how much the first of these levels raises the limit of devoured items. */
  readonly addSwallowUp: number;
  readonly cost?: readonly Pair[];
  /** The attributes that each of these levels adds. */
  readonly prop: string;
}

export function levelsOf({ level }: WingLevelRow): { first: number; last: number } {
  const [first = 0, last = first] = level.split(',').map(Number);
  return { first, last };
}

interface Shown {
  /** The resource on the map. */
  readonly res: number;
  /** The resource in screens. */
  readonly showRes: number;
}

/** The look of the wing from the level `wingLv` on. */
export interface WingUpRow extends Row, Shown {
  readonly wingLv: number;
}

export interface WingRow extends WearableRow, Shown {
  /** The skin is only listed for players who have these items. */
  readonly openParam?: readonly Pair[];
}

/** `cost` and `param` may be formulas of `WING_STAR`. */
export interface WingStarRow extends Row {
  readonly wingId: number;
  readonly star: number;
  readonly maxStar: number;
  readonly cost: readonly KVData<number>[];
  readonly prop: string;
  readonly param?: string;
}

/** `cost` and `prop` may be formulas of `WING_SKILL`. */
export interface WingSkillRow extends Row {
  readonly name: string;
  readonly icon: string;
  readonly openLv: number;
  readonly maxLv: number;
  readonly cost: readonly KVData<number>[];
  readonly prop: string;
}

/** The levels that other skills need before a skill can be raised from `level` to the next one. */
export interface WingSkillLimitRow extends Row {
  readonly skillId: number;
  readonly level: number;
  readonly limit: readonly Pair[];
}

declare module '#core/tables/config' {
  interface ConfigRows {
    wing: WingRow;
    wingUp: WingUpRow;
    wingStar: WingStarRow;
    wingLevel: WingLevelRow;
    wingSkill: WingSkillRow;
    wingSkillLimit: WingSkillLimitRow;
  }
}
