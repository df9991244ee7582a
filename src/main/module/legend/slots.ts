import type { EquipBoxInfo } from '#protocol/equip';
import type { EquipRow } from '#core/items/EquipModel';
import { config, type Pair } from '#core/tables/config';
import { Part } from './tables.ts';

/** A piece that is worn, lies in the bag, or could be forged. */
export type Piece = Pick<EquipBoxInfo, 'equipId' | 'plus' | 'score'>;

/** What comes next for one part of the orange or of the red set. */
export interface Slot {
  readonly pos: number;
  /** The worn piece of the set's quality, or the one to forge or to put on. */
  readonly equip: Piece;
  /** The tier above the worn piece. */
  readonly nextEquip: Piece | undefined;
  /** A piece like `equip` in the bag. */
  readonly hasEeuip: EquipBoxInfo | undefined;
  /** Whether `equip` is the piece that the part wears. */
  readonly isWorn: boolean;
  readonly isMax: boolean;
  /** Whether the player has ever had a red piece of this part. */
  readonly alreadyGet: boolean;
  /** Whether something can be done for the part; written by `updateLegensRed`. */
  isRed: boolean;
}
export type Slots = Map<number, Slot>;

export const rowOf = ({ equipId }: Pick<Piece, 'equipId'>): EquipRow => config.equip.get(equipId)!;

/** The tier to upgrade to; none while a better piece waits in the bag. */
export const upgradeOf = (slot: Slot): Piece | undefined => (slot.isWorn ? slot.nextEquip : undefined);
/** The piece of the bag to put on; a copy of the worn one is none. */
export const pieceToWear = (slot: Slot): EquipBoxInfo | undefined =>
  slot.isWorn ? undefined : slot.hasEeuip;

/** Of the red set only weapon and body can be forged before a piece was found. */
export const isForgeableRed = ({ pos, alreadyGet }: Slot): boolean =>
  alreadyGet || pos === Part.weapon || pos === Part.body;

/** An upgrade costs the difference between the two tiers. */
export function costOf(slot: Slot): Pair {
  const { key, value } = rowOf(slot.equip).worth?.[0] ?? { key: 0, value: 0 };
  const next = upgradeOf(slot);
  return { key, value: next ? (rowOf(next).worth?.[0]?.value ?? 0) - value : value };
}
