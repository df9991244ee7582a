import type { KVData } from '#core/items/costs';
import { config, type Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export type Props = readonly KVData<string, number>[];

export interface PetRow extends Row {
  readonly name: string;
  readonly quality: number;
  /** One activates the pet; copies pay for its levels. */
  readonly itemId: number;
  /** What it casts in fights, joined by commas. */
  readonly skill: string;
  /** Its bodies, each with the level from which it shows; the lowest first. */
  readonly showRes: readonly Pair[];
  /** The bases of what its level and its grade give. */
  readonly addProp: Props;
  readonly growProp: Props;
  readonly guardProp: Props;
  /** The positions of its equipment, joined by commas. */
  readonly posId: string;
}
/** A level of the pets of one quality. */
export interface PetLevelRow extends Row {
  readonly quality: number;
  readonly level: number;
  /** Copies of the pet's item that it takes to get here. */
  readonly cost: number;
  /** A formula for each entry of `addProp`, joined by commas. */
  readonly addParam: string;
  readonly maxGrade: number;
  /** The level of the pet's own skill; 0 while that sleeps. */
  readonly skillLevel: number;
}
/** Its id is the grade. */
export interface PetGradeRow extends Row {
  readonly cost: string;
  /** A formula for each entry of `growProp`, joined by commas. */
  readonly addParam: string;
}
export interface PetEquipRow extends Row {
  readonly name: string;
  readonly quality: number;
  readonly pos: number;
  readonly stage: number;
  readonly icon: string;
  readonly addProp: Props;
  /** Parts of 10000 by which the wearer's grade attributes rise. */
  readonly petLevelUp: Props;
}
export interface PetSkillRow extends Row {
  readonly petId: number;
  /** Joined by commas; the first is the pet's own skill. */
  readonly skillID: string;
  readonly subscriptIcon?: string;
}
export interface PetSlotRow extends Row {
  /** What opens it. */
  readonly cost: readonly Pair[];
}
export interface PetGuardRow extends Row {
  /** The total grade that opens it. */
  readonly lv: number;
}
export interface PetMasterRow extends Row {
  readonly exp: number;
  readonly reward: readonly Pair[];
}
/** Its id is the egg's item. */
export interface PetAwakenRow extends Row {
  /** Seconds. */
  readonly time: number;
  /** The points that it gives the hatch master. */
  readonly exp: number;
  /** The items of the pets that may hatch, with their weights. */
  readonly pets: readonly Pair[];
}
export type PetRecipe = (typeof config.compose.list)[number];

declare module '#core/tables/config' {
  interface ConfigRows {
    pet: PetRow;
    petLevel: PetLevelRow;
    petGrade: PetGradeRow;
    petEquip: PetEquipRow;
    petPos: Row & { readonly name: string };
    petSkill: PetSkillRow;
    petSlot: PetSlotRow;
    petGuard: PetGuardRow;
    petMaster: PetMasterRow;
    petAwaken: PetAwakenRow;
  }
}

export const PetRed = {
  compose: 325,
  dress: 326,
  first: 330,
  grade: 331,
  activate: 332,
  star: 333,
  growth: 334,
  guard: 335,
  hatch: 336,
  equip: 337,
  onePet: 338,
  all: 339,
} as const;
/** The kind of `compose` that makes pet equipment. */
const PET_RECIPES = 6;

export const positionsOf = (pet: PetRow | undefined): number[] =>
  (pet?.posId ?? '').split(',').filter(Boolean).map(Number);

/** A recipe's id is the piece that it makes, and its `tag` the position. */
export const recipesOf = (pos: number): PetRecipe[] =>
  config.compose.list.filter(({ type, tag }) => type === PET_RECIPES && tag === pos);
