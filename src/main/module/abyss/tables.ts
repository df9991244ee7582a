import { config, type Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { ComUtil } from '#core/util/ComUtil';

export interface EquipHuntingRow extends Row {
  readonly pos: number;
  readonly stage: number;
  readonly quality: number;
  readonly name: string;
  readonly icon: string;
  /** The total level that the player needs to wear the piece. */
  readonly limit: number;
  readonly prop: string;
  /** Experience that the piece gives when it is fed to a star. */
  readonly expHunting: number;
}

export interface EquipHuntingStarRow extends Row {
  readonly pos: number;
  readonly star: number;
  /** All that a piece of this star has beyond its own attributes. */
  readonly prop: string;
  /** Experience from the star below to this one. */
  readonly cost?: number;
}

/** The id is the stage. */
export interface EquipHuntingStageRow extends Row {
  readonly maxStar: number;
  readonly maxHole: number;
}

/** The id is the number of the hole, from 1. */
export interface EquipHuntingHoleRow extends Row {
  readonly type: number;
  readonly cost: readonly Pair[];
}

/** Either an attribute or a passive skill. */
export interface EquipHuntingEntryRow extends Row {
  readonly prop?: string;
  readonly skill?: number;
  /** The highest value or level. */
  readonly toplimit: number;
}

export interface EquipHuntingInscriptionRow extends Row {
  /** The type of hole that the inscription fits. */
  readonly type: number;
  /** The kind of the inscription. A part can't have two inscriptions of one kind. */
  readonly type1: number;
  readonly quality: number;
  readonly name: string;
  readonly icon: string;
  /** The entries that it can carry: "11,12". */
  readonly entryId: string;
  /** The items for resolving the inscription. The counts can be formulas with `INS_COST`. */
  readonly recover: string;
}

/** An entry at its best, with the holes of each part that can carry it: "1,3". */
export interface EntryShowRow extends Row, Readonly<Partial<Record<`holePos${number}`, string>>> {
  readonly stage: number;
  readonly prop?: string;
  readonly toplimit: number;
  /** A skill and its level, as "skill:level". */
  readonly skill?: string;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    equipHunting: EquipHuntingRow;
    equipHuntingStar: EquipHuntingStarRow;
    equipHuntingStage: EquipHuntingStageRow;
    equipHuntingHole: EquipHuntingHoleRow;
    equipHuntingEntry: EquipHuntingEntryRow;
    equipHuntingInscription: EquipHuntingInscriptionRow;
    entryShow: EntryShowRow;
  }
}

/** Rows of the global constants. Lists go by quality or by part, from 1. */
export const AbyssConstant = {
  bagSize: 3330,
  starItems: 80_001,
  washCosts: 80_002,
  firstHoles: 80_003,
  secondPageLevel: 80_004,
} as const;

export const starRow = (pos: number, star: number): EquipHuntingStarRow | undefined =>
  star > 0 ? config.equipHuntingStar.getCfgByProp(['pos', 'star'], [pos, star]) : undefined;

export const inscriptionRow = ({ id }: { id: number }): EquipHuntingInscriptionRow | undefined =>
  config.equipHuntingInscription.get(id);

export const qualityOf = (inscription: { id: number }): number => inscriptionRow(inscription)?.quality ?? 0;

/** The items that a player gets for resolving an inscription. `costNum` is what he has spent on washing it. */
export const resolvedInto = ({ id, costNum = 0 }: { id: number; costNum?: number }): Pair[] =>
  ComUtil.convertFormulaKVData(inscriptionRow({ id })?.recover, { INS_COST: costNum });
