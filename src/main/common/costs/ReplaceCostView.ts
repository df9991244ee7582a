/*
 * Draws a cost and, if there is one, the item that can replace it, then makes itself as wide as
 * the two. `setCostKVData` keeps both pairs and watches their items, so a changed count leads back
 * to `updateView`. Opening starts the listeners again and redraws, because counts may have changed
 * while the view was off the stage.
 */
import { type ComponentProps, type Img, type KindOf } from '#engine';
import { HtmlUtil, lanTxt, StringUtil } from '#pub';
import type { Pair } from '#core/tables/config';
import { type CostSource, firstCost } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { View } from '#core/views/View';
import { ItemWatch } from './ItemWatch.ts';

declare module '#engine' {
  interface Kinds {
    ReplaceCostView: KindOf<ReplaceCostView, ComponentProps>;
  }
}

const GAP = 6;

/** A cost and, in brackets, the item that can be spent in its place: diamonds or a ticket. */
export class ReplaceCostView extends View('ReplaceCostSkin') {
  private _cost: Pair | undefined;
  private _replace: Pair | undefined;
  private showsOwned = false;
  private _isWhole = false;
  /**
   * The method is handed over unbound; `ItemWatch` passes the view along with it when it adds and
   * removes listeners.
   */
  private readonly watch = new ItemWatch(this, this.updateView);

  override onOpen(): void {
    this.watch.start();
    // Before the first `setCostKVData` there is nothing to draw.
    if (this._cost || this._replace) this.updateView();
  }

  /** `showOwned` writes what the player has before the cost, too; `isWhole` makes enough of the other item green. */
  setCostKVData(
    cost: CostSource,
    replace?: CostSource,
    showOwned = false,
    brackets = true,
    isWhole = false,
  ): void {
    const pairs = [firstCost(cost), firstCost(replace)];
    // With neither cost, the call changes nothing: the earlier costs, brackets and watched items
    // stay.
    if (!pairs[0] && !pairs[1]) return;
    [this._cost, this._replace] = pairs;
    this.showsOwned = showOwned;
    this._isWhole = isWhole;
    this.lblTips0.visible = this.lblTips.visible = brackets;
    // An absent pair adds no id. `watch` drops the earlier ids first, and off the stage the
    // listeners wait for `onOpen`.
    this.watch.watch(...pairs.flatMap((pair) => pair?.key ?? []));
    this.updateView();
  }

  private updateView(): void {
    const { _cost: cost, _replace: other, lblCost, lblReplace, lblTips, boxCost } = this;
    showIcon(this.imgIcon, cost);
    if (cost && this.showsOwned) {
      lblCost.textFlow = HtmlUtil.getHtmlStr(lanTxt.k_171, itemModel.getCountById(cost.key), cost.value);
    } else lblCost.text = cost?.value;
    boxCost.visible = !!other;
    showIcon(this.imgReplace, other);
    if (!other) {
      // The width is read after the text is set, since it depends on it.
      this.width = lblCost.x + lblCost.width + GAP;
      return;
    }
    const owned = itemModel.getCountById(other.key);
    const enough = this._isWhole ? lanTxt.k_291 : lanTxt.k_171;
    // With 3 owned of 5 needed this takes `k_170`; from 5 on it takes `enough`, which `isWhole`
    // switches to `k_291`.
    const text = owned >= other.value ? enough : lanTxt.k_170;
    lblReplace.textFlow = HtmlUtil.getHtmlStr(StringUtil.substitute(text, owned, other.value));
    lblTips.x = lblReplace.x + lblReplace.width + GAP;
    // Without a first cost the replacement moves to the left edge.
    boxCost.x = cost ? lblCost.x + lblCost.width + GAP : 0;
    this.width = boxCost.x + boxCost.width;
  }
}

function showIcon(image: Img, cost: Pair | undefined): void {
  image.source = cost ? ResNameUtil.getItemIconById(cost.key) : null;
}
