/*
 * Shows what cheering adds to the attack, how many cheers are left, and two ways to buy one. The
 * outer view takes the effect and the count from towerModel and hands each cell its kind; the cell
 * works out its cost from that kind. A tap sends c_2713 with the kind. The new numbers reach
 * towerModel in n_2749, which posts CHEERS_CHANGED, and that event redraws the texts and both
 * cells.
 */
import type { ComponentProps, KindOf } from '#engine';
import { ColorUtil, coloured, fill, lanTxt, observer, purchase } from '#pub';
import { ITEMS_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { CHEERS_CHANGED } from './events.ts';
import { ToCheerType, TowerCommon } from './tables.ts';
import { towerModel } from './TowerModel.ts';

declare module '#engine' {
  interface Kinds {
    TowerCheerItemView: KindOf<TowerCheerItemView, ComponentProps>;
  }
}

/** Each cheer raises the attack in the tower for the rest of the day. */
export class TowerCheerView extends View('TowerCheerSkin') {
  override onOpen(): void {
    this.bgView.title = lanTxt.k_1178;
    this.lblBuff.textFlow = fill(lanTxt.k_1453);
    observer.on(CHEERS_CHANGED, this.draw, this, true);
    // A change of items can only alter whether a cost is affordable, so the cells are redrawn
    // without the texts.
    observer.on(ITEMS_CHANGED, this.drawCells, this);
  }

  private draw(): void {
    this.txtEffect.textFlow = fill(lanTxt.k_1449, lanTxt.k_1450, towerModel.txtEffect());
    this.txtCount.textFlow = fill(lanTxt.k_1451, lanTxt.k_1452, towerModel.cheersLeft);
    this.drawCells();
  }
  private drawCells(): void {
    this.grp1.setData(ToCheerType.DURG);
    this.grp2.setData(ToCheerType.JEWEL);
  }
}

/** One of the two ways to cheer, with its cost. */
export class TowerCheerItemView extends View('TowerCheerItemSkin') {
  private kind: number = ToCheerType.DURG;

  override onOpen(): void {
    this.btn.clk(this.cheer, this);
  }
  override destroy(): void {
    this.equip.boxCount.visible = false;
  }

  private get cost() {
    const isPotion = this.kind === ToCheerType.DURG;
    return towerModel.getCheerCost(isPotion ? TowerCommon.potion : TowerCommon.jewel);
  }

  setData(kind: number): void {
    // The kind must be stored before the next line, because the cost getter reads it; in the other
    // order the cell would show the cost of its former kind.
    this.kind = kind;
    const { cost, equip, txtName } = this;
    this.img_title.source = kind === ToCheerType.DURG ? 'zw_txt_yszw_png' : 'zw_txt_zszw_png';
    // Without a cost, the item, its count and its name stay as they were; only the title picture
    // has changed.
    if (!cost) return;
    equip.setData(gridModel.getGridVo(cost, false, false));
    // Owning exactly the cost is enough: for a cost of 5, holding 5 gives green and holding 4
    // gives red.
    const hasEnough = itemModel.getCountById(cost.key) >= cost.value;
    equip.boxCount.visible = true;
    equip.lblCount.textFlow = coloured(cost.value, hasEnough ? ColorUtil.GREEN : ColorUtil.RED);
    const row = gridModel.getIdCfg(cost.key);
    txtName.text = row?.name ?? '';
    txtName.textColor = ColorUtil.COLOR_NUM[row?.quality ?? 1]!;
  }

  private cheer(): void {
    // The daily limit comes first, so the items are not checked once no cheer is left.
    if (towerModel.cheersLeft <= 0) ui.showMsg(lanTxt.towerNoCheer);
    else if (ComUtil.checkItemIsEnough(this.cost)) purchase(2749).c_2713(this.kind);
  }
}
