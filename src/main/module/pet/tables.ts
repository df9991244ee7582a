import type { KVData } from '#core/items/costs';
import { config, type Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export type Props = readonly KVData<string, number>[];

export interface PetRow extends Row {
  readonly name: string;
  readonly quality: number;
  /** The pet's own item: one activates the pet, further ones pay for its levels. */
  readonly itemId: number;
  /** The ids of the skills that the pet casts in fights, joined by commas. */
  readonly skill: string;
  /** The pet's bodies: resource and the level from which it shows, the lowest level first. */
  readonly showRes: readonly Pair[];
  /** Base values of the attributes that the level gives (`addProp`) and that the grade gives (`growProp`). */
  readonly addProp: Props;
  readonly growProp: Props;
  readonly guardProp: Props;
  /** The positions of the pet's equipment, joined by commas. */
  readonly posId: string;
}
/** A level of the pets of one quality. */
export interface PetLevelRow extends Row {
  readonly quality: number;
  readonly level: number;
  /** How many of the pet's item it costs to reach this level. */
  readonly cost: number;
  /** A formula for each entry of `addProp`, joined by commas. */
  readonly addParam: string;
  readonly maxGrade: number;
  /** The level of the pet's own skill, 0 until it is activated. */
  readonly skillLevel: number;
}
/** The row's id is the grade. */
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
  /** By how much the wearer's grade attributes rise, in parts of 10,000. */
  readonly petLevelUp: Props;
}
export interface PetSkillRow extends Row {
  readonly petId: number;
  /** Joined by commas; the first is the pet's own skill. */
  readonly skillID: string;
  readonly subscriptIcon?: string;
}
export interface PetSlotRow extends Row {
  /** What opening the slot costs. */
  readonly cost: readonly Pair[];
}
export interface PetGuardRow extends Row {
  /** The total grade of all pets that opens the slot. */
  readonly lv: number;
}
export interface PetMasterRow extends Row {
  readonly exp: number;
  readonly reward: readonly Pair[];
}
/** The row's id is the egg's item. */
export interface PetAwakenRow extends Row {
  /** How long the egg hatches, in seconds. */
  readonly time: number;
  /** The experience that it gives the hatch master. */
  readonly exp: number;
  /** The items of the pets that may hatch, with their weights. */
  readonly pets?: readonly Pair[];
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
