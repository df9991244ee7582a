import type { Label, TouchEvent } from '#engine';
import { ColorUtil, fill, lanTxt, type Markup } from '#pub';
import type { GridKey } from '#core/items/gridSource';
import { ResNameUtil } from '#core/items/ResNameUtil';
import type { Pair } from '#core/tables/config';
import { Row } from '#core/views/Row';
import type { GridTipsItemView } from '../cells/GridTipsItemView.ts';
import { fitText } from '../controls/texts/fitText.ts';

/** What a shop's row shows. */
export interface Goods {
  readonly item: GridKey;
  /** Without a price, its group is hidden. */
  readonly price?: Pair | undefined;
  /** The price before a discount, and the badge that tells of it. */
  readonly listed?: number | undefined;
  readonly badge?: { readonly picture: string; readonly text: string } | undefined;
  /** What is left to buy, or why it can't be bought. */
  readonly note?: Markup | undefined;
  readonly sold?: boolean;
  /** The player holds a voucher for it. */
  readonly hasVoucher?: boolean;
  /** A gift has a mark and a red dot instead of a price. */
  readonly marked?: boolean;
}

/** The text of each kind of limit, by the tables' `dealType`. */
const LIMITS = ['', 'k_117', 'k_175', 'k_116', 'k_148', 'k_186', 'k_2513'] as const;
const NAME = { room: 176, sizes: [22, 20, 18, 16] };

/** "每日限购:2/5", green while some are left. Nothing for goods without a limit. */
export function limitLine(dealType: number, left: number, limit: number): Markup | undefined {
  const key = LIMITS[dealType];
  return key ? fill(lanTxt[key], left, limit, left > 0 ? ColorUtil.GREEN_S : ColorUtil.RED_S) : undefined;
}

/** Shows the item in its cell, and its name beside the cell. */
export function showGoods(cell: GridTipsItemView, lblName: Label, item: GridKey): void {
  cell.setData(item);
  cell.lblName.visible = false;
  const { name = '', quality = 0 } = cell.info?.cfg ?? {};
  lblName.textColor = ColorUtil.COLOR_NUM[quality]!;
  fitText(lblName, name, NAME.room, NAME.sizes);
}

/** The row of any shop, two to a line. A feature says what its data shows, and how it is bought. */
export abstract class GoodsRow<T> extends Row('ShopRenderSkin')<T> {
  protected abstract describe(data: T): Goods;
  protected abstract buy(data: T): void;

  override onToStage(): void {
    this.clk(this.tapped, this);
  }
  /** Buys the goods. A tap on the cell describes the item instead. */
  private tapped({ target }: TouchEvent): void {
    if (target !== this.itemView) this.buy(this.data);
  }

  protected override dataChanged(): void {
    const {
      item,
      price,
      listed,
      badge,
      note,
      sold = false,
      hasVoucher = false,
      marked = false,
    } = this.describe(this.data);
    showGoods(this.itemView, this.lblName, item);
    this.lblLimit.textFlow = note ?? '';
    this.btnBuy.visible = true;
    this.grpPrice.visible = !!price && !marked;
    this.imgPrice.source = price ? ResNameUtil.getItemIconById(price.key) : null;
    this.lblPrice.text = price?.value ?? '';
    this.grpListed.visible = listed !== undefined && !marked;
    this.lblListed.text = listed ?? '';
    this.grpDiscount.visible = !!badge;
    this.imgDiscount.source = badge?.picture ?? null;
    this.lblDiscount.text = badge?.text ?? '';
    this.imgVolume.visible = hasVoucher;
    this.imgMark.visible = marked;
    this.imgRed.visible = marked && !sold;
    this.imgMask.visible = this.imgSold.visible = sold;
  }
}
