/*
 * Keeps the box of pet equipment by slot index, and answers from it what a pet can wear or
 * compose. Both messages go through `store`, which drops the cached survey before it informs the
 * listeners. The next read then builds the sorted items, the counts and the best pieces together.
 * The red-dot checks set that survey against what the pets wear, or look for a recipe whose cost
 * is covered.
 */
import { Module } from '#core/jumps/modules';
import type { PetEquipVo } from '#protocol/pet';
import type { Msg } from '#protocol/wire';
import { observer } from '#pub';
import { itemModel } from '#core/items/ItemModel';
import { PropUtil } from '#core/player/PropUtil';
import { config, type Pair } from '#core/tables/config';

import { ComUtil } from '#core/util/ComUtil';
import { PET_EQUIPS_CHANGED } from './events.ts';
import { HeldPets, isOpen } from './HeldPets.ts';
import { type PetEquipRow, positionsOf, recipesOf } from './tables.ts';

/** A piece that a pet could wear, or wears. */
export interface EquipChoice {
  /** A slot of the box, or the worn piece where the box has no copy of it. */
  readonly info: PetEquipVo | Pair;
  readonly wearId: number | undefined;
  /**
   * True for each box slot that holds the same kind as the worn piece, not just for one.
   */
  readonly isWear: boolean;
  /** The pet's row. */
  readonly petId: number;
  /** The piece's power. */
  readonly order: number;
}
export const pieceOf = ({ info }: EquipChoice): number => ('equipId' in info ? info.equipId : info.key);

interface Box {
  /**
   * Sorted by slot index.
   */
  readonly items: readonly PetEquipVo[];
  /**
   * Pieces by equipment id, summed over the slots.
   */
  readonly counts: ReadonlyMap<number, number>;
  readonly best: Readonly<Record<number, { readonly source: number; readonly cfg: PetEquipRow }>>;
}

const powerOf = (row: PetEquipRow | undefined): number => PropUtil.getCombat(row?.addProp);

/**
 * Two slots with 2 and 3 of one piece give a count of 5. A piece without a row in the table is
 * counted, but can't become the best.
 */
function survey(slots: Iterable<PetEquipVo>): Box {
  const items = [...slots].sort((a, b) => a.index - b.index);
  const counts = new Map<number, number>();
  const best: Record<number, Box['best'][number]> = {};
  for (const { equipId, num } of items) {
    counts.set(equipId, (counts.get(equipId) ?? 0) + num);
    const cfg = config.petEquip.get(equipId);
    const source = powerOf(cfg);
    // Starting from -1 lets a piece of power 0 be the best one. At equal power the piece in the
    // lower slot stays, because the comparison is strict.
    if (cfg && source > (best[cfg.pos]?.source ?? -1)) best[cfg.pos] = { source, cfg };
  }
  return { items, counts, best };
}

/** The pets with the box of their equipment. */
export class EquippedPets extends HeldPets {
  private readonly slots = new Map<number, PetEquipVo>();
  private surveyed: Box | null = null;

  /**
   * Replaces the whole box. The old ids are collected before the clearing, so that pieces which
   * are gone get announced too.
   */
  n_10357({ equipBoxInfo }: Msg<10357>): void {
    const before = [...this.slots.values()].map(({ equipId }) => equipId);
    this.slots.clear();
    this.store(equipBoxInfo ?? [], before);
  }
  /**
   * Changes only the slots that it lists, and leaves the others as they are.
   */
  n_10381({ equipBoxInfo }: Msg<10381>): void {
    this.store(equipBoxInfo ?? [], []);
  }
  private store(slots: readonly PetEquipVo[], changed: number[]): void {
    for (const slot of slots) {
      // Both the new and the old piece of a slot change in number. If a slot goes from piece 7 to
      // 0, the slot is deleted and 7 is announced.
      changed.push(slot.equipId, this.slots.get(slot.index)?.equipId ?? 0);
      if (slot.equipId) this.slots.set(slot.index, slot);
      else this.slots.delete(slot.index);
    }
    // This has to come before the posts, or listeners would read the old survey.
    this.surveyed = null;
    observer.post(PET_EQUIPS_CHANGED);
    // The set announces each id once, and the 0 of an empty slot is left out.
    for (const id of new Set(changed)) if (id) itemModel.post(id);
  }

  /**
   * Built at the first read after a change and shared by the later ones, so callers mustn't alter
   * what they get from it.
   */
  private get box(): Box {
    return (this.surveyed ??= survey(this.slots.values()));
  }
  get items(): readonly PetEquipVo[] {
    return this.box.items;
  }
  getCountById(equipId: number): number {
    return this.box.counts.get(equipId) ?? 0;
  }
  /** The strongest piece in the box, by position. */
  getEquipBestDic(): Box['best'] {
    return this.box.best;
  }
  getEquipPosByName(pos: number): string {
    return config.petPos.get(pos)?.name ?? '';
  }

  wornAt(id: number, pos: number): PetEquipRow | undefined {
    return this.wornBy(id).find((row) => row.pos === pos);
  }
  /**
   * Lists the box's pieces for this position in slot order, with the worn one at the end if the
   * box has none of its kind. With 12 worn, a box of 11 and 12 gives two choices; a box of only 11
   * also gives two, the second being the pair with key 12 and value 0.
   */
  getShowEquips(petId: number, pos: number): EquipChoice[] {
    const wearId = this.wornAt(petId, pos)?.id;
    const choice = (info: EquipChoice['info'], id: number): EquipChoice => {
      return { info, wearId, isWear: id === wearId, petId, order: powerOf(config.petEquip.get(id)) };
    };
    const choices = this.items
      .filter(({ equipId }) => config.petEquip.get(equipId)?.pos === pos)
      .map((slot) => choice(slot, slot.equipId));
    if (wearId && !choices.some(({ isWear }) => isWear))
      choices.push(choice({ key: wearId, value: 0 }, wearId));
    return choices;
  }

  // ---- red dots ----

  checkPetEquipDressRed(only?: number, position?: number): boolean {
    // Strictly stronger: a best piece of 300 beats a worn one of 250, but not one of 300. Position
    // 0 or undefined stands for every position of the pet.
    const hasBetter = (id: number): boolean =>
      positionsOf(config.pet.get(id)).some(
        (pos) =>
          (!position || pos === position) &&
          (this.box.best[pos]?.source ?? 0) > powerOf(this.wornAt(id, pos)),
      );
    return isOpen(Module.petEquipment) && this.anyHeld(only, hasBetter);
  }
  /**
   * False for a pet that isn't held. One affordable recipe at the position, or at any of the pet's
   * positions if none is given, is enough. Whether the module is open is left to the caller, as
   * `checkPetEquipComposeRed` does it.
   */
  checkPetEqpComposeById(id: number, position?: number): boolean {
    if (!this.getPetInfoByCfgId(id)) return false;
    const positions = position ? [position] : positionsOf(config.pet.get(id));
    return positions.flatMap(recipesOf).some(({ compose }) => ComUtil.checkItemIsEnough(compose, false));
  }
  checkPetEquipComposeRed(only?: number, position?: number): boolean {
    return (
      isOpen(Module.petEquipment) && this.anyHeld(only, (id) => this.checkPetEqpComposeById(id, position))
    );
  }
}
