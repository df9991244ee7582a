import { type ComponentProps, type KindOf } from '#engine';
import { ColorUtil, lanTxt, MovieClip, StringUtil } from '#pub';
import { jewelry } from '#core/items/checkCost';
import { type CostSource, firstCost } from '#core/items/costs';
import { gridModel, GridType, type GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { MathUtil } from '#core/util/MathUtil';
import type { ItemRow } from '#core/tables/rows';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GodItemRoadTipsView } from '../tips/getWay/GodItemRoadTipsView.ts';
import { ItemRoadTipsView } from '../tips/getWay/ItemRoadTipsView.ts';
import { lookOf } from '../cells/cellLook.ts';
import { QuickBuyTipsView } from './QuickBuyTipsView.ts';
import { fitText } from '../controls/texts/fitText.ts';
import { ItemWatch } from './ItemWatch.ts';

declare module '#engine' {
  interface Kinds {
    CostItemView: KindOf<CostItemView, ComponentProps>;
  }
}

const COUNT = { room: 100 };
/** From this number on, the needed amount is shortened in the same way as the player's own. */
const SHORTENED_FROM = 100_000;
const CENTRE = { x: 0, y: 0 };
/** The animations of thunder equipment are made for larger places. */
const CLIP_SCALE = 0.2;

/** A material slot: how many the player has, and how many are needed. A tap shows how to get more. */
export class CostItemView extends View('CostItemSkin') {
  private vo: GridVo | undefined;
  private _itemId = 0;
  private _count = 0;
  private _isShowTips = true;
  private readonly watch = new ItemWatch(this, this.updateItem);

  override onOpen(): void {
    this.clk(this.showTips, this);
    // Draws everything again, because an animated icon was removed when the slot left the stage.
    if (this.vo) this.updateView();
  }
  override destroy(): void {
    this._isShowTips = true;
  }

  /** An item with the amount needed, a pair, or a cost list, of which the first counts. 0 shows only what there is. */
  setData(source: CostSource, count = 0): void {
    if (!source) return;
    const isId = typeof source !== 'object' && !Number.isNaN(Number(source));
    const cost = isId ? { key: Number(source), value: count } : firstCost(source);
    if (!cost) return;
    this._itemId = Number(cost.key);
    this._count = MathUtil.getFormulaValue(cost.value);
    this.updateView();
  }
  setCostInfo(cost: CostSource): void {
    this.setData(cost);
  }
  get itemId(): number {
    return this._itemId;
  }
  get count(): number {
    return this._count;
  }
  /** Switches the help after a tap off until the view closes. */
  hideshowTips(): void {
    this._isShowTips = false;
  }

  private updateView(): void {
    this.vo = gridModel.getGridVo({ key: this._itemId, value: this._count });
    const look = this.vo && lookOf(this.vo);
    if (!look) return;
    const { imgIcon, boxIcon, imgChip, imgrightChip } = this;
    imgIcon.source = look.icon;
    MovieClip.addDisplayMc(boxIcon, { url: look.clip ?? '', pos: CENTRE, scale: CLIP_SCALE }, !!look.clip);
    const isCard = this.vo!.type === GridType.card;
    imgChip.source = isCard ? null : look.chip;
    imgrightChip.source = isCard ? look.chip : null;
    this.watch.watch(this._itemId);
    this.updateItem();
  }

  private updateItem(): void {
    const { lblCost, _count: need } = this;
    const owned = itemModel.getCountById(this._itemId);
    const text = StringUtil.getDigitString(owned);
    const wanted = need < SHORTENED_FROM ? need : StringUtil.getDigitString(need);
    lblCost.textColor = ColorUtil.compareBackNumColor(owned, need);
    const whole = need > 0 ? StringUtil.substitute(lanTxt.k_4, text, wanted) : text;
    fitText(lblCost, whole, COUNT.room);
    this.grpHint.visible = false;
  }

  /** Shows how to get the item. No message says that it is missing, because the player may have enough. */
  private showTips(): void {
    if (this._isShowTips) showWaysTo(this.vo);
  }
}

/** Offers to buy the item, or else the ways to get it. */
export function showWaysTo(vo: GridVo | undefined): void {
  if (!vo) return;
  const opening = { params: [vo] as [GridVo] };
  if ((vo.cfg as Partial<ItemRow>).price?.length) ui.popup(QuickBuyTipsView, opening);
  else if (vo.type === GridType.jewelry && jewelry.accessStage(vo.id)) ui.popup(GodItemRoadTipsView, opening);
  else ui.popup(ItemRoadTipsView, opening);
}
