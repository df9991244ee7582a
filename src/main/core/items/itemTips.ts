import { config } from '../tables/config.ts';
import { GridType, type GridVo } from './GridModel.ts';
import { Registry } from '../Registry.ts';
import type { ItemRow, UseItemRow } from '../tables/rows.ts';

/** Names the view that describes such an item; `canUse` when the player may use it from there. */
export type TipRule = (vo: GridVo, canUse: boolean) => string | undefined;

/** The tip of a grid type, from the features that know how to describe it. */
export const tipsOfType = new Registry<number, string | TipRule>('Tip of grid type');

/** Rules for plain items that a feature knows by their ids; each gives nothing for the others. */
export const tipsOfItems = new Registry<string, TipRule>('Tip of items');

const PIECES = 15;
const SELL = 8;
const CHOICE = 2;
const BOXES: readonly number[] = [8, 9, 18, 23];
const isPair = (text?: string): boolean => /^\d+:\d+$/.test(text ?? '');

/** Chests that let the player choose say so in their use row. */
export const choiceViewOf = ({ getParam }: UseItemRow): string =>
  getParam?.includes('FURNITURE') ? 'UseFurnitureView' : 'UserItemSelectView';

/** For items without a tip of their own: what their use looks like decides. */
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
  const row = config.item?.get(vo.id);
  if (row?.useMenu) return 'ItemLinkTipsView';
  const use = config.useItem?.get(row?.useType);
  return (row && use && tipOfUse(row, use, canUse)) || 'ItemTipsView';
}
