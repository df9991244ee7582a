/*
 * Draws the small parts of the god book page: the items that a stage fills, the cost of an upgrade
 * and the rows of attributes. Their data is handed in from outside; the cost view also remembers
 * its cost, so that it can redraw by itself when the bag changes.
 */
import type { ComponentProps, KindOf } from '#engine';
import { ColorUtil, fill, lanTxt, observer, StringUtil } from '#pub';
import { gainText, nameText } from '#common/attributes/rowTexts';
import { ITEMS_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import type { PropVo } from '#core/player/PropUtil';
import type { Pair } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import type { SmallItem } from './GodBookModel.ts';

declare module '#engine' {
  interface Kinds {
    GodBookSmallItemView: KindOf<GodBookSmallItemView, ComponentProps>;
    GodBookCostView: KindOf<GodBookCostView, ComponentProps>;
  }
}

/**
 * Indexes count from 0 but the pictures from 1: book 2 with index 0 gives `mj_icn_2_1_png`.
 */
export const smallIconOf = (bookId: number, index: number): string => `mj_icn_${bookId}_${index + 1}_png`;

/** One of the small items that the upgrades of a stage fill. */
export class GodBookSmallItemView extends View('GodBookSmallItemSkin') {
  setData(icon: string, { count, need }: SmallItem): void {
    this.imgIcon.source = icon;
    // Grey until the first upgrade has gone into the item.
    this.imgIcon.filters = count ? null : ColorUtil.FILTER_GRAY;
    this.lblCounnt.textFlow = fill(lanTxt.k_4, count, need);
    this.lblCounnt.textColor = count >= need ? ColorUtil.GREEN : ColorUtil.ORANGE;
  }
}

/** The cost of an upgrade and the amount that the player has. */
export class GodBookCostView extends View('GodBookCostSkin') {
  /**
   * Undefined before the first `setData` and whenever there is nothing to pay; a change of the bag
   * then just keeps the box hidden.
   */
  private cost: Pair | undefined;

  override onOpen(): void {
    observer.on(ITEMS_CHANGED, () => this.setData(this.cost), this);
  }

  setData(cost: Pair | undefined): void {
    this.cost = cost;
    this.boxCost.visible = !!cost;
    if (!cost) return;
    const owned = itemModel.getCountById(cost.key);
    this.imgReplace.source = ResNameUtil.getItemIconById(cost.key);
    this.lblReplace.textFlow = fill(lanTxt.k_4, StringUtil.getDigitString(owned), cost.value);
    this.lblReplace.textColor = ColorUtil.compareBackNumColor(owned, cost.value);
  }
}

/** An attribute of a book, with the gain of the next stage. */
export class GodBookPowerRender extends Row('GodBookPowerSkin')<PropVo> {
  protected override dataChanged(): void {
    const { data } = this;
    // Without a next value the other text is used, though the gain is passed in both cases.
    const text = data.nextValue ? lanTxt.godbookPropNext : lanTxt.godbookProp;
    this.txtPro.textFlow = fill(text, nameText(data), data.valueStr, gainText(data));
  }
}
