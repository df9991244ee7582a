import type { TextRun } from '#engine';
import { ColorUtil, HtmlUtil, lanTxt } from '#pub';
import { costs, type KVData } from '#core/items/costs';
import type { GridVo } from '#core/items/GridModel';
import { rowOf, useOf } from '../item/itemTexts.ts';

/** One of the rewards that the chests offer. `count` is the number of chests from which the player takes it. */
export interface ChoiceRow {
  readonly item: KVData;
  count: number;
}

/** Chests that can be opened at once, if the table sets no limit. */
const DEFAULT_LIMIT = 99;

/** The text "3/20": chests for which a reward is chosen, and chests that the player has. */
export const countLine = (chosen: number, owned: number): TextRun[] | string =>
  HtmlUtil.getHtmlStr(lanTxt.k_1620, ColorUtil.GREEN_S, chosen, ColorUtil.NORMAL_S, owned);

/** Each chest gives one of several rewards. This keeps how many chests the player opens for which reward. */
export class Choice {
  readonly rows: readonly ChoiceRow[];
  private readonly maxChests: number;

  constructor(readonly chest: GridVo) {
    const use = useOf(rowOf(chest));
    this.rows = costs<KVData>(use?.getParam).map((item) => ({ item, count: 0 }));
    this.maxChests = Math.min(chest.count, use?.useSingleNumber || DEFAULT_LIMIT);
  }

  get total(): number {
    return this.rows.reduce((sum, { count }) => sum + count, 0);
  }

  /** Adds or removes one chest for a reward. Returns false if no chest is left. */
  step(row: ChoiceRow, more: boolean): boolean {
    if (more && this.total >= this.maxChests) return false;
    row.count = Math.max(0, row.count + (more ? 1 : -1));
    return true;
  }

  /** The indexes of the chosen rewards, and the number of chests for each. */
  get chosen(): { indexes: number[]; counts: number[] } {
    const indexes = [...this.rows.keys()].filter((i) => this.rows[i]!.count > 0);
    return { indexes, counts: indexes.map((i) => this.rows[i]!.count) };
  }
}
