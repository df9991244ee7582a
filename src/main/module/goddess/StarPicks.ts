import { itemModel } from '#core/items/ItemModel';
import { config } from '#core/tables/config';
import { type GoddessMaterialRow, type GoddessRow, type GoddessStarRow, MaterialType } from './tables.ts';

/** A kind of material that a star needs. */
export interface GodStarSlot {
  /** The id of an item; with `isItem` false the tag of suitable materials, which is also a quality. */
  readonly id: number;
  readonly isItem: boolean;
  /** 0 for the goddess's own material. */
  readonly index: number;
  readonly total: number;
  /** How many pieces are selected. */
  num: number;
  readonly order: number;
}
/** A universal material that can replace the slot's own. `num` pieces of it are selected for that slot. */
export interface GodStarUniversalEntry {
  readonly id: number;
  readonly quality: number;
  num: number;
}
export interface GodStarMaterialData {
  readonly cfg: GoddessStarRow;
  readonly showList: readonly GodStarSlot[];
  /** The universal materials, by the slot's index. */
  readonly wanNeng: Readonly<Record<string, readonly GodStarUniversalEntry[]>>;
}

/** An item of the bag that can be used for the star. */
export interface GodStarMaterialRow {
  readonly id: number;
  readonly total: number;
  /** How many pieces are selected, for all slots together. */
  num: number;
  /** The index of the slot, or `UNIVERSAL`. */
  readonly index: number;
  /** A whole card must be recycled before it can be used. */
  readonly isWholeCard: boolean;
  readonly order: number;
}
export interface ChosenMaterial {
  readonly id: number;
  readonly index: number;
  readonly num: number;
}
/** The selected items and their counts: `cost1` for the goddess's own slot, `cost2` for the others. */
export interface StarChoice {
  readonly godId: number;
  readonly cost1: number[];
  readonly num1: number[];
  readonly cost2: number[];
  readonly num2: number[];
  /** The number of selected pieces, by the slots' indexes. */
  readonly showDic: Readonly<Record<number, number>>;
}

interface MaterialRules {
  godMaterialTagInclude(row: GoddessMaterialRow, tag: number): boolean;
  checkCanUseWanNeng(quality: number, goddess: GoddessRow): boolean;
}

const UNIVERSAL = -1;
const OWN_CARD_ORDER = 100;
const UNIVERSAL_ORDER = 10;

/** The player's selection of materials for one star. */
export class StarPicks {
  rows: GodStarMaterialRow[] = [];

  constructor(
    readonly data: GodStarMaterialData,
    private readonly goddess: GoddessRow,
    private readonly rules: MaterialRules,
  ) {
    this.restore([]);
  }

  /** Whether a previous selection still fits: one for another star doesn't. */
  mayTakeOver(before?: StarPicks): boolean {
    return !before || before.data.cfg === this.data.cfg;
  }

  /** Reads the bag anew, and selects `chosen` again as far as the bag still has it. */
  restore(chosen: readonly ChosenMaterial[]): void {
    const { showList, wanNeng } = this.data;
    for (const counted of [...showList, ...Object.values(wanNeng).flat()]) counted.num = 0;
    // The bag may have several stacks of one item, which are one row here.
    const ids = new Set(itemModel.getItems().map(({ itemId }) => itemId));
    this.rows = [...ids]
      .flatMap((id) => this.rowOf(id, itemModel.getCountById(id)) ?? [])
      .sort((a, b) => b.order - a.order);
    for (const { id, index, num } of chosen) {
      const row = this.rows.find((one) => one.id === id && !one.isWholeCard);
      const slot = row && showList[row.index === UNIVERSAL ? index : row.index];
      if (slot && this.serves(row, slot)) this.add(row, slot, num);
    }
  }

  private rowOf(id: number, total: number): GodStarMaterialRow | undefined {
    const { cfg, showList, wanNeng } = this.data;
    const material = config.goddessMaterial.get(id);
    const row = { id, total, num: 0, isWholeCard: false };
    const slot = showList.find((one) =>
      one.isItem ? one.id === id : material && this.rules.godMaterialTagInclude(material, one.id),
    );
    if (slot) {
      const isWholeCard = slot.index > 0 && material?.type === MaterialType.card;
      return { ...row, index: slot.index, isWholeCard, order: slot.order + id };
    }
    if (id === cfg.itemId) return { ...row, index: 0, isWholeCard: true, order: OWN_CARD_ORDER };
    const entry =
      material &&
      Object.values(wanNeng)
        .flat()
        .find((one) => one.id === id);
    if (!entry || !this.rules.checkCanUseWanNeng(entry.quality, this.goddess)) return undefined;
    return { ...row, index: UNIVERSAL, order: UNIVERSAL_ORDER - entry.quality };
  }

  private entryOf({ id }: GodStarMaterialRow, { index }: GodStarSlot): GodStarUniversalEntry | undefined {
    return this.data.wanNeng[index]?.find((entry) => entry.id === id);
  }
  private serves(row: GodStarMaterialRow, slot: GodStarSlot): boolean {
    return row.index === slot.index || !!this.entryOf(row, slot);
  }
  rowsOf(slot: GodStarSlot): GodStarMaterialRow[] {
    return this.rows.filter((row) => this.serves(row, slot));
  }
  /** How many pieces of the row are selected for this slot. */
  countIn(row: GodStarMaterialRow, slot: GodStarSlot): number {
    return row.index === UNIVERSAL ? (this.entryOf(row, slot)?.num ?? 0) : row.num;
  }

  /** Selects more pieces (fewer with a negative count), within the limits of the slot and the bag. */
  add(row: GodStarMaterialRow, slot: GodStarSlot, count: number): void {
    const limited = Math.min(count, slot.total - slot.num, row.total - row.num);
    const change = Math.max(limited, -this.countIn(row, slot));
    const entry = row.index === UNIVERSAL ? this.entryOf(row, slot) : undefined;
    row.num += change;
    slot.num += change;
    if (entry) entry.num += change;
  }

  /** Fills all slots from the bag; universal materials come last, where others are missing. */
  fill(): void {
    for (const row of this.rows) {
      if (row.isWholeCard) continue;
      for (const slot of this.data.showList) if (this.serves(row, slot)) this.add(row, slot, Infinity);
    }
  }

  get isFull(): boolean {
    return this.data.showList.every(({ num, total }) => num >= total);
  }

  /** The selection: the slots' own items by id, then universal ones. */
  get chosen(): ChosenMaterial[] {
    const own = this.rows.filter(({ index }) => index !== UNIVERSAL).sort((a, b) => a.id - b.id);
    const universal = Object.entries(this.data.wanNeng).flatMap(([index, entries]) =>
      entries.map((entry) => ({ ...entry, index: Number(index) })),
    );
    return [...own, ...universal]
      .filter(({ num }) => num > 0)
      .map(({ id, index, num }) => ({ id, index, num }));
  }

  get choice(): StarChoice {
    const { chosen } = this;
    const first = chosen.filter(({ index }) => index === 0);
    const second = chosen.filter(({ index }) => index !== 0);
    return {
      godId: this.goddess.id,
      cost1: first.map(({ id }) => id),
      num1: first.map(({ num }) => num),
      cost2: second.map(({ id }) => id),
      num2: second.map(({ num }) => num),
      showDic: Object.fromEntries(this.data.showList.map(({ index, num }) => [index, num])),
    };
  }
}

/** Turns a `StarChoice` into a list. A star has at most one slot beside the goddess's own, so `cost2` is for slot 1. */
export const chosenOf = ({ cost1, num1, cost2, num2 }: StarChoice): ChosenMaterial[] => [
  ...cost1.map((id, i) => ({ id, index: 0, num: num1[i]! })),
  ...cost2.map((id, i) => ({ id, index: 1, num: num2[i]! })),
];
