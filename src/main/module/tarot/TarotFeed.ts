import type { ItemDataInfo } from '#protocol/item';
import { expOfItem, isExpItem, listsOf, needOf, strengthOf, yieldOf } from './cards.ts';
import type { KnownTarot } from './tables.ts';

/** The most entries that `addLevel` selects. */
export const MAX_SELECT_NUM = 200;
/** Ends the loop through the levels if a formula in the tables never grows. */
const MAX_STEPS = 1000;

/** An item or a card that can be fed: `num` pieces of `tatol` are selected. */
export type FeedEntry = { readonly tatol: number; num: number; readonly order: number } & (
  | { readonly isItem: true; readonly data: ItemDataInfo }
  | { readonly isItem: false; readonly data: KnownTarot }
);

export interface FeedPreview {
  /** The level that the card would reach. */
  readonly toLv: number;
  /** The level after that. */
  readonly nextLv: number;
  /** The experience that the card would then have towards `nextLv`. */
  readonly exp: number;
  /** The experience that `nextLv` needs. */
  readonly need: number;
  /** The card's present experience and that of the selection together. */
  readonly total: number;
  /** Whether the card would reach its top level. */
  readonly fullLevel: boolean;
}

const unitOf = (entry: FeedEntry): number =>
  entry.isItem ? expOfItem(entry.data.itemId) : yieldOf(entry.data);
const orderOf = ({ tarotCfg, level }: KnownTarot): number =>
  1_000_000 * tarotCfg.quality + 10_000 * tarotCfg.type + 1000 * level;

/** The items and cards that the player selects to feed to a card. */
export class TarotFeed {
  /** All that can be fed: items first, then cards, the cheapest first. */
  readonly items: readonly FeedEntry[];
  /** The selected entries, in the order in which the player selected them. */
  readonly selected = new Set<FeedEntry>();

  constructor(
    readonly card: KnownTarot,
    bag: readonly ItemDataInfo[],
    spare: readonly KnownTarot[],
  ) {
    const stacks = bag.filter(({ itemId }) => isExpItem(itemId));
    this.items = [
      ...stacks.map((data): FeedEntry => ({
        isItem: true,
        data,
        tatol: data.count,
        num: 0,
        order: data.count,
      })),
      ...spare.map((data): FeedEntry => ({ isItem: false, data, tatol: 1, num: 0, order: orderOf(data) })),
    ].sort((a, b) => a.order - b.order);
  }

  /**
   * The level that the selection would reach. A level needs more experience than `needOf` says: an equal amount isn't
   * enough.
   */
  getSelectAddExp(): FeedPreview {
    const { card } = this;
    const { maxLevel } = card.tarotCfg;
    const total = [...this.selected].reduce((sum, entry) => sum + entry.num * unitOf(entry), card.exp);
    let [toLv, exp] = [card.level, total];
    for (let step = 0; step < MAX_STEPS && toLv < maxLevel && exp > needOf(card, toLv + 1); step++) {
      exp -= needOf(card, ++toLv);
    }
    const fullLevel = toLv >= maxLevel;
    const need = needOf(card, fullLevel ? maxLevel - 1 : toLv + 1);
    return {
      toLv,
      nextLv: Math.min(toLv + 1, maxLevel),
      exp: fullLevel ? need : exp,
      need,
      total,
      fullLevel,
    };
  }

  add(entry: FeedEntry, count: number): void {
    entry.num = Math.min(Math.max(entry.num + count, 0), entry.tatol);
    if (entry.num) this.selected.add(entry);
    else this.selected.delete(entry);
  }

  /** Selects enough for one more level. Gives false if it had to stop at `MAX_SELECT_NUM` entries. */
  addLevel(): boolean {
    const { need, exp } = this.getSelectAddExp();
    let gap = need - exp + 1;
    for (const entry of this.items) {
      const unit = unitOf(entry);
      if (gap <= 0) break;
      if (entry.num === entry.tatol || unit <= 0) continue;
      const isFull = this.selected.size >= MAX_SELECT_NUM;
      if (isFull && !this.selected.has(entry)) return false;
      const count = Math.min(Math.ceil(gap / unit), entry.tatol - entry.num);
      this.add(entry, count);
      gap -= count * unit;
      if (isFull) return false;
    }
    return true;
  }

  /** Whether the selection has a better card than the one that it is fed to. */
  get hasBetterCard(): boolean {
    return [...this.selected].some(
      (entry) => !entry.isItem && strengthOf(entry.data) > strengthOf(this.card),
    );
  }

  /** The selection as arguments of the request: three lists for the cards, then the items and their counts. */
  get lists(): [number[], number[], number[], number[], number[]] {
    const entries = [...this.selected];
    const cards = entries.flatMap((entry) => (entry.isItem ? [] : entry.data));
    const items = entries.filter((entry) => entry.isItem);
    return [...listsOf(cards), items.map(({ data }) => data.itemId), items.map(({ num }) => num)];
  }
}
