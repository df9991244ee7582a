import { ColorUtil, coloured, fill, lanTxt, type Markup } from '#pub';
import { firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { sumRewards } from '#core/items/sumRewards';
import { config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { runeModel } from '#module/rune/RuneModel';

/** What the levels of the first `count` runes of this id have cost. Fresh runes and other items give nothing back. */
function returnOf(id: number, need: number): Pair[] {
  const cost = config.rune.get(id)?.cost;
  if (!cost) return [];
  const paid = runeModel
    .getRuneListById(id)
    .slice(0, need)
    .flatMap(({ runeLv }) => Array.from({ length: runeLv - 1 }, (_, i) => i + 2))
    .flatMap((RUNE_LV) => firstCost(ComUtil.convertFormulaKVData(cost, { RUNE_LV })) ?? []);
  const value = paid.reduce((sum, pair) => sum + pair.value, 0);
  return value > 0 ? [{ key: paid[0]!.key, value }] : [];
}

/** What comes back from the runes among these materials, an entry for each rune, even if it is named twice. */
export const runeReturns = (materials: readonly Pair[], count: number): Pair[] =>
  sumRewards([materials], count).flatMap(({ key, value }) => returnOf(key, value));

export function returnText(returns: readonly Pair[]): Markup {
  const entries = returns.map(({ key, value }) => {
    const { name = '', quality = 1 } = gridModel.getIdCfg(key) ?? {};
    const amount = coloured(fill(lanTxt.k_521, value), ColorUtil.GREEN);
    return fill('{0}{1}', coloured(name, ColorUtil.COLOR_NUM[quality]!), amount);
  });
  const list = entries.length ? entries.reduce((all, entry) => fill('{0}, {1}', all, entry)) : lanTxt.k_134;
  return fill('{0}{1}', lanTxt.k_520, list);
}
