import type { ItemDataInfo } from '#protocol/item';
import { expOfItem, isExpItem, listsOf, needOf, yieldOf } from './cards.ts';
import type { KnownTarot } from './tables.ts';

/** One key chooses no more entries than this. */
export const MAX_SELECT_NUM = 200;
/** Ends the walk through the levels where a formula never grows. */
const MOST_STEPS = 1000;

/** Something that can be fed: `num` of `tatol` are chosen. */
export type FeedEntry = { readonly tatol: number; num: number; readonly order: number } & (
  | { readonly isItem: true; readonly data: ItemDataInfo }
  | { readonly isItem: false; readonly data: KnownTarot }
);

export interface FeedPreview {
  /** The level that the card would reach, and the one that it would then work towards. */
  readonly toLv: number;
  readonly nextLv: number;
  /** What it would have gathered towards that, and of how much. */
  readonly exp: number;
  readonly need: number;
  readonly total: number;
  readonly fullLevel: boolean;
}

const unitOf = (entry: FeedEntry): number =>
  entry.isItem ? expOfItem(entry.data.itemId) : yieldOf(entry.data);
const orderOf = ({ tarotCfg, level }: KnownTarot): number =>
  1_000_000 * tarotCfg.quality + 10_000 * tarotCfg.type + 1000 * level;

/** What the player has chosen to feed to a card, and where that would take it. */
export class TarotFeed {
  /** Items before cards, and the cheapest first. */
  readonly items: readonly FeedEntry[];
  /** In the order in which they were chosen. */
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

  /** Experience that just equals a level's need doesn't complete it. */
  getSelectAddExp(): FeedPreview {
    const { card } = this;
    const { maxLevel } = card.tarotCfg;
    const total = [...this.selected].reduce((sum, entry) => sum + entry.num * unitOf(entry), card.exp);
    let [toLv, exp] = [card.level, total];
    for (let step = 0; step < MOST_STEPS && toLv < maxLevel && exp > needOf(card, toLv + 1); step++) {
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

  /** Chooses just enough for one more level. False when it had to stop at the most entries. */
  addLevel(): boolean {
    const { need, exp, nextLv } = this.getSelectAddExp();
    let gap = need > exp ? need - exp : needOf(this.card, nextLv + 1);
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

  /** The choice as the request has it: the cards, then the items and their counts. */
  get lists(): [number[], number[], number[], number[], number[]] {
    const chosen = [...this.selected];
    const cards = chosen.flatMap((entry) => (entry.isItem ? [] : entry.data));
    const items = chosen.filter((entry) => entry.isItem);
    return [...listsOf(cards), items.map(({ data }) => data.itemId), items.map(({ num }) => num)];
  }
}
