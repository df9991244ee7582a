import type { WearableRow } from '#common/appearance/Wearable';
import type { KVData } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** `skin` and `skill` take an id. */
export const WingRed = { skin: 22, wing: 23, level: 24, devour: 25, skins: 54, skill: 198 } as const;
/** Global constants: the item that is devoured, and what each piece gives. */
export const Devour = { item: 201, props: 202 } as const;

/** A run of levels that cost and give the same. */
export interface WingLevelRow extends Row {
  /** The first and the last of them: "10,19". */
  readonly level: string;
  /** So many more items can be devoured from the first one on. */
  readonly addSwallowUp: number;
  readonly cost?: readonly Pair[];
  /** What each of the levels adds. */
  readonly prop: string;
}

export function levelsOf({ level }: WingLevelRow): { first: number; last: number } {
  const [first = 0, last = first] = level.split(',').map(Number);
  return { first, last };
}

/** Its resource on the map, and in screens. */
interface Shown {
  readonly res: number;
  readonly showRes: number;
}

/** How the wing looks from a level on. */
export interface WingUpRow extends Row, Shown {
  readonly wingLv: number;
}

export interface WingRow extends WearableRow, Shown {
  /** The skin is listed only for a player who has these. */
  readonly openParam?: readonly Pair[];
}

/** Costs and factors may be formulas of `WING_STAR`. */
export interface WingStarRow extends Row {
  readonly wingId: number;
  readonly star: number;
  readonly maxStar: number;
  readonly cost: readonly KVData<number>[];
  readonly prop: string;
  readonly param?: string;
}

/** Costs and attributes may be formulas of `WING_SKILL`. */
export interface WingSkillRow extends Row {
  readonly name: string;
  readonly icon: string;
  readonly openLv: number;
  readonly maxLv: number;
  readonly cost: readonly KVData<number>[];
  readonly prop: string;
}

/** The levels that other skills must have before a skill is raised from `level`. */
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
