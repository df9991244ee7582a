import { type ComponentProps, type KindOf } from '#engine';
import { ColorUtil, HtmlUtil, StringUtil } from '#pub';
import type { Pair } from '#core/tables/config';
import { type CostSource, firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { View } from '#core/views/View';
import { ItemWatch } from './ItemWatch.ts';

declare module '#engine' {
  interface Kinds {
    CostItem2View: KindOf<CostItem2View, ComponentProps>;
  }
}

/** Name, what the player has, what it takes, and the colour of the item's quality. */
const FORMAT = "<font color='{3}'>{0}</font>{1}/{2}";

/** A cost in one line: caption, item, and how many the player has of how many. */
export class CostItem2View extends View('CostItem2Skin') {
  private _cost: Pair | undefined;
  private _formatStr = FORMAT;
  private _autoRefush = true;
  private readonly watch = new ItemWatch(this, this.refush);

  override onOpen(): void {
    if (!this._autoRefush) return;
    this.watch.start();
    this.refush();
  }

  setData(cost: CostSource, format = FORMAT, caption = ''): void {
    this._cost = firstCost(cost);
    this._formatStr = format;
    this.lbl_des.text = caption;
    this.watch.watch(...(this._autoRefush && this._cost ? [this._cost.key] : []));
    this.refush();
  }
  setCostInfo(cost: CostSource): void {
    this.setData(cost);
  }

  /** Whether the line is updated when the player gets or spends the item. */
  get autoRefush(): boolean {
    return this._autoRefush;
  }
  set autoRefush(v: boolean) {
    this._autoRefush = v;
    this.watch.watch(...(v && this._cost ? [this._cost.key] : []));
  }

  refush(): void {
    const { _cost: cost, img_icon, lbl_num } = this;
    const row = cost && gridModel.getIdCfg(cost.key);
    img_icon.source = row ? ResNameUtil.getItemIconByIcon(row.icon) : null;
    if (!row) {
      lbl_num.text = '';
      return;
    }
    const owned = itemModel.getCountById(cost.key);
    const colour = ColorUtil.COLOR_STR[row.quality ?? 1];
    lbl_num.textColor = ColorUtil.compareBackNumColor(owned, cost.value);
    lbl_num.textFlow = HtmlUtil.getHtmlStr(
      StringUtil.substitute(this._formatStr, row.name, StringUtil.getDigitString(owned), cost.value, colour),
    );
  }
}
