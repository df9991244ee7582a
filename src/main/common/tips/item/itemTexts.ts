import type { TextRun } from '#engine';
import { HtmlUtil, lanTxt, StringUtil } from '#pub';
import { config, type Pair } from '#core/tables/config';
import { type CostSource, costs } from '#core/items/costs';
import type { GridCfg, GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { MathUtil } from '#core/util/MathUtil';
import type { ItemRow, UseItemRow } from '#core/tables/rows';
import { tipFacts } from '../tipFacts.ts';

/** The row of any item. Rows of special kinds come from other tables, which only have some of these columns. */
export type TipRow = GridCfg & Partial<Omit<ItemRow, keyof GridCfg>> & { readonly split?: CostSource };

/** `open` of a use row: its contents are a secret. */
const SECRET = 8;

export const rowOf = (vo: GridVo): TipRow => vo.cfg as TipRow;
export const useOf = (row: TipRow): UseItemRow | undefined => config.useItem?.get(row.useType);
export const levelText = (level: number): string => StringUtil.substitute(lanTxt.k_81, level);

/** Kind of use that takes a level. Other kinds count days, pieces or the like in the same column. */
const TAKES_LEVEL = 1;
/** The level from which on the item can be used. */
export function levelOf(row: TipRow): number {
  const use = useOf(row);
  return (use?.useType === TAKES_LEVEL && use.useParam) || 1;
}

/** The value of items that are worth more the further the player is; `undefined` for all others. */
function worthOf({ formula }: TipRow): number | undefined {
  return formula === undefined
    ? undefined
    : MathUtil.getFormulaValue(formula, { CHAPTER_LEVEL: tipFacts.chapterLevel() });
}

/** The description of an item, followed by where the player gets it. */
export function describe(row: TipRow, text = row.describe): TextRun[] | string {
  const worth = worthOf(row);
  const said = worth === undefined ? text : StringUtil.substitute(text, worth);
  return HtmlUtil.getHtmlStr(
    StringUtil.getLineBreakStr(said) + itemModel.getItemAccessTipsById(row as ItemRow),
  );
}

export function contentsOf(row: TipRow, tellsSecrets = false): Pair[] {
  const use = useOf(row);
  if (!use || (use.open === SECRET && !tellsSecrets)) return [];
  const worth = worthOf(row);
  const pairs = costs(use.getParam);
  return worth === undefined ? pairs : pairs.map(({ key }) => ({ key, value: worth }));
}

/** How many of `count` items can be used at once. */
export const usableAtOnce = (row: TipRow, count: number): number =>
  Math.min(count, useOf(row)?.useSingleNumber || Infinity);
