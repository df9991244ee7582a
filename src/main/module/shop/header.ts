/*
 * Stateless helpers that turn item ids and costs into header texts and pictures, with isToken
 * deciding both the label here and, in ShopView, whether diamonds are needed.
 */
import { Currency } from '#core/items/currencies';
import type { Img, Label } from '#engine';
import { StringUtil } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import type { Pair } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';

// Shared by the headers of the shop window and of the play shops.

export const pictureOf = (type: number): string => `sd_bg_${type}_jpg`;

export const ownedText = (itemId: number): string =>
  StringUtil.getDigitString(itemModel.getCountById(itemId));

/**
 * A token of which none is held doesn't count.
 */
export const isToken = ({ key }: Pair): boolean =>
  key !== Currency.diamond && itemModel.getCountById(key) > 0;

export function showRefreshCost({ imgCost, lblCost }: { imgCost: Img; lblCost: Label }, cost: Pair): void {
  imgCost.source = ResNameUtil.getItemIconById(cost.key);
  // A token is written as needed against held, 1/2 with two in the bag, whatever cost.value says.
  lblCost.text = isToken(cost) ? `1/${itemModel.getCountById(cost.key)}` : cost.value;
}

export function showWaysTo(itemId: number): void {
  openNamed('ItemRoadTipsView', { params: [gridModel.getGridVo(itemId)] });
}
