import type { PetEquipVo } from '#protocol/pet';
import { observer } from '#pub';
import { itemModel } from '#core/items/ItemModel';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { PET_EQUIPS_CHANGED } from './events.ts';
import type { PetEquipRow } from './tables.ts';

/** What the slots of the box add up to. */
interface Summary {
  readonly items: readonly PetEquipVo[];
  readonly counts: ReadonlyMap<number, number>;
  /** The strongest piece by position, with its power as `source`. */
  readonly best: Readonly<Record<number, { readonly source: number; readonly cfg: PetEquipRow }>>;
}

export const powerOf = (row: PetEquipRow | undefined): number => PropUtil.getCombat(row?.addProp);

function summarize(slots: Iterable<PetEquipVo>): Summary {
  const items = [...slots].sort((a, b) => a.index - b.index);
  const counts = new Map<number, number>();
  const best: Record<number, Summary['best'][number]> = {};
  for (const { equipId, num } of items) {
    counts.set(equipId, (counts.get(equipId) ?? 0) + num);
    const cfg = config.petEquip.get(equipId);
    const source = powerOf(cfg);
    if (cfg && source > (best[cfg.pos]?.source ?? -1)) best[cfg.pos] = { source, cfg };
  }
  return { items, counts, best };
}

/** The box with the pet equipment that no pet wears. */
export class PetEquipBox {
  private readonly slots = new Map<number, PetEquipVo>();
  /** Worked out when it is first needed after a change. */
  private cachedSummary: Summary | null = null;

  /** Replaces the whole content of the box. */
  fill(slots: readonly PetEquipVo[]): void {
    const before = [...this.slots.values()].map(({ equipId }) => equipId);
    this.slots.clear();
    this.store(slots, before);
  }
  /** Updates only the given slots. */
  update(slots: readonly PetEquipVo[]): void {
    this.store(slots, []);
  }
  private store(slots: readonly PetEquipVo[], changedIds: number[]): void {
    for (const slot of slots) {
      changedIds.push(slot.equipId, this.slots.get(slot.index)?.equipId ?? 0);
      if (slot.equipId) this.slots.set(slot.index, slot);
      else this.slots.delete(slot.index);
    }
    this.cachedSummary = null;
    observer.post(PET_EQUIPS_CHANGED);
    for (const id of new Set(changedIds)) if (id) itemModel.post(id);
  }

  private get summary(): Summary {
    return (this.cachedSummary ??= summarize(this.slots.values()));
  }
  get items(): Summary['items'] {
    return this.summary.items;
  }
  get best(): Summary['best'] {
    return this.summary.best;
  }
  countOf(equipId: number): number {
    return this.summary.counts.get(equipId) ?? 0;
  }
}
