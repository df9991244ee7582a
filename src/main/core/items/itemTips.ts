import { config } from '../tables/config.ts';
import { GridType, type GridVo } from './GridModel.ts';
import { Registry } from '../Registry.ts';
import { costs, type CostSource, type KVData } from './costs.ts';
import type { ItemRow, UseItemRow } from '../tables/rows.ts';

/**
 * Returns the name of the view that describes an item. `canUse` says whether the player can use the item from there.
 */
export type TipRule = (vo: GridVo, canUse: boolean) => string | undefined;

/** The tips of grid types, registered by the features that can describe them. */
export const tipsOfType = new Registry<number, string | TipRule>('Tip of grid type');

/** Rules for single items, registered by features. Each returns `undefined` for items that it doesn't know. */
export const tipsOfItems = new Registry<string, TipRule>('Tip of items');

const PIECES = 15;
const SELL = 8;
const CHOICE = 2;
const BOXES: readonly number[] = [8, 9, 18, 23];
/** Whether this is a single item and its count. */
function isPair(reward: CostSource): boolean {
  if (typeof reward === 'string') return /^\d+:\d+$/.test(reward);
  const [first, second] = costs<KVData>(reward);
  return typeof first?.key === 'number' && !second;
}

/** The popup in which the player chooses what a chest gives. */
export const choiceViewOf = ({ getParam }: UseItemRow): string =>
  costs<KVData>(getParam).some(({ key }) => key === 'FURNITURE') ? 'UseFurnitureView' : 'UserItemSelectView';

/** Chooses the tip of an item by its use row. */
function tipOfUse(row: ItemRow, use: UseItemRow, canUse: boolean): string | undefined {
  if (row.itemType === PIECES) return 'ItemCollectTipView';
  if (isPair(use.getParam) && isPair(use.getParam2)) return 'ItemCityTipsView';
  if (!canUse) return undefined;
  if (use.open === CHOICE) return choiceViewOf(use);
  const sells: readonly number[] = [GridType.dressUp, GridType.title];
  if (use.useType === SELL || sells.includes(row.itemType)) return 'ItemSellTipView';
  return BOXES.includes(row.itemType) ? 'ItemAllRwdTipsView' : 'ItemUseTips1View';
}

export function tipViewOf(vo: GridVo, canUse: boolean): string {
  const own = tipsOfType.get(vo.type);
  const named = typeof own === 'function' ? own(vo, canUse) : own;
  if (named) return named;
  for (const rule of tipsOfItems.values) {
    const view = rule(vo, canUse);
    if (view) return view;
  }
  const row = config.item.get(vo.id);
  if (row?.useMenu) return 'ItemLinkTipsView';
  const use = config.useItem.get(row?.useType);
  return (row && use && tipOfUse(row, use, canUse)) || 'ItemTipsView';
}
