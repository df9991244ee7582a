import { ColorUtil, lanTxt } from '#pub';
import type { RobLog } from '#protocol/escort';
import { gridModel, type GridVo } from '#core/items/GridModel';
import type { Pair } from '#core/tables/config';
import type { DragonGameRow } from './tables.ts';

/** The name of a dragon, which begins with the colour of its quality. */
export const dragonName = ({ quality }: DragonGameRow): string =>
  `${ColorUtil.COLOR_NAME[quality]}${lanTxt.k_910}`;
export const dragonColour = (row: DragonGameRow | undefined): number =>
  ColorUtil.COLOR_NUM[row?.quality ?? 0]!;
export const dragonPicture = (row: DragonGameRow | undefined): string | null =>
  row ? `flds_panel_0${row.quality}_jpg` : null;

/** What of a dragon's reward the robbers have left. */
export function rewardLeft(row: DragonGameRow | undefined, robLogs: readonly RobLog[] | null): Pair[] {
  const times = robLogs?.length ?? 0;
  return (row?.reward ?? []).map(({ key, value }) => {
    const loot = row!.lootReward.find((pair) => pair.key === key)?.value ?? 0;
    return { key, value: Math.max(0, value - times * loot) };
  });
}

/** An item that a dragon carries. */
export interface DragonGood {
  readonly cell: GridVo;
  /** Robbers can't take any of it. */
  readonly isSafe: boolean;
}
/** The goods of a dragon as cells. Marks those that robbers can't take. */
export function dragonGoods(row: DragonGameRow | undefined, goods: readonly Pair[]): DragonGood[] {
  const cells = gridModel.getGridVoList(goods, false, false) ?? [];
  const loot = row?.lootReward ?? [];
  return cells.flatMap((cell) => (cell ? { cell, isSafe: !loot.some(({ key }) => key === cell.id) } : []));
}
