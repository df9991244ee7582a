import type { TextRun } from '#engine';
import { ColorUtil, HtmlUtil, lanTxt } from '#pub';
import { costs, type KVData } from '#core/items/costs';
import type { GridVo } from '#core/items/GridModel';
import { rowOf, useOf } from '../item/itemTexts.ts';

/** One of the rewards, and for how many of the chests it is taken. */
export interface ChoiceRow {
  readonly item: KVData;
  count: number;
}

/** Chests in one use, where the table sets no limit. */
const USUAL = 99;

/** "3/20": what is chosen, and what there is. */
export const countLine = (chosen: number, owned: number): TextRun[] | string =>
  HtmlUtil.getHtmlStr(lanTxt.k_1620, ColorUtil.GREEN_S, chosen, ColorUtil.NORMAL_S, owned);

/** Spreads the player's chests over what they can hold. */
export class Choice {
  readonly rows: readonly ChoiceRow[];
  private readonly most: number;

  constructor(readonly chest: GridVo) {
    const use = useOf(rowOf(chest));
    this.rows = costs<KVData>(use?.getParam).map((item) => ({ item, count: 0 }));
    this.most = Math.min(chest.count, use?.useSingleNumber || USUAL);
  }

  get total(): number {
    return this.rows.reduce((sum, { count }) => sum + count, 0);
  }

  /** False when no chest is left for one more. */
  step(row: ChoiceRow, more: boolean): boolean {
    if (more && this.total >= this.most) return false;
    row.count = Math.max(0, row.count + (more ? 1 : -1));
    return true;
  }

  /** The places of the chosen rewards, and how many of each. */
  get chosen(): { indexes: number[]; counts: number[] } {
    const indexes = [...this.rows.keys()].filter((i) => this.rows[i]!.count > 0);
    return { indexes, counts: indexes.map((i) => this.rows[i]!.count) };
  }
}
