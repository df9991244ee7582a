import { Module } from '#core/jumps/modules';
import { Ev, type ItemTap } from '#engine';
import { ColorUtil, lanTxt, observer, purchase, StringUtil } from '#pub';
import { ComUtil } from '#core/util/ComUtil';
import type { Pair } from '#core/tables/config';
import { firstCost } from '#core/items/costs';
import { gridModel, GridType, type GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { rechargeModel } from '#core/pay/RechargeModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import type { ItemRow } from '#core/tables/rows';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { LIGHT_NUMBER } from '../controls/NumChooseView.ts';
import { COUNT_CHOSEN } from '../events.ts';
import { playShops } from '../tips/getWay/jumpForItem.ts';

const HEIGHT = 581;
/** The height of the stepper. The popup is this much lower if the player can't choose a number. */
const CHOICE_HEIGHT = 70;
/** The height of the list of other ways to get the item. The popup is this much lower without it. */
const WAYS_HEIGHT = 138;
const MAX_COUNT = 99;
/** Distance of the button from the lower edge, with a list of other ways below it and without. */
const BUTTON = { aboveWays: 179, alone: 45 };
/** Distance from the button up to the price. */
const PRICE_ABOVE_BUTTON = 73;

/**
 * Buys an item that has a price in another one, as many as are missing unless the player chooses otherwise:
 * `openNamed('QuickBuyTipsView', { params: [vo] })`.
 */
export class QuickBuyTipsView extends View('QuickBuyTipsSkin') {
  private _info!: GridVo;

  private get price(): Pair | undefined {
    return firstCost((this._info.cfg as Partial<ItemRow>).price);
  }
  private get count(): number {
    return this.grpChoose.visible ? this.numChoose.curVal : 1;
  }

  override onOpen(vo: GridVo, choosesCount = true): void {
    this._info = vo;
    this.height = HEIGHT;
    this.btnBuy.clk(this.buyItem, this);
    this.lstWays.on(Ev.ITEM_TAP, this.gotoLink, this);
    observer.on(COUNT_CHOSEN, this.updateCost, this);
    this.showItem();
    this.showChoice(choosesCount);
    this.updateAccess();
    this.updateCost();
  }

  private showItem(): void {
    const { itemView, lblName, _info: vo } = this;
    itemView.setData(vo);
    itemView.lblName.visible = itemView.boxCount.visible = false;
    lblName.text = vo.cfg.name;
    lblName.textColor = ColorUtil.COLOR_NUM[vo.cfg.quality ?? 1]!;
  }

  private showChoice(choosesCount: boolean): void {
    this.grpChoose.visible = choosesCount;
    this.btnBuy.label = choosesCount ? lanTxt.k_878 : lanTxt.k_879;
    if (!choosesCount) {
      this.height -= CHOICE_HEIGHT;
      return;
    }
    const { id, count } = this._info;
    this.numChoose.textColor = LIGHT_NUMBER;
    this.numChoose.maxVal = MAX_COUNT;
    this.numChoose.curVal = Math.max(1, count - itemModel.getCountById(id));
  }

  private updateAccess(): void {
    const ways = itemModel.getItemAccessRoadsById(this._info.cfg as ItemRow).map(({ link }) => link);
    const bottom = ways.length ? BUTTON.aboveWays : BUTTON.alone;
    this.lstWays.setDataArr(ways);
    this.getGrp.visible = ways.length > 0;
    if (!ways.length) this.height -= WAYS_HEIGHT;
    this.btnBuy.bottom = bottom;
    this.grpCost.bottom = bottom + PRICE_ABOVE_BUTTON;
  }

  private updateCost(): void {
    const { price } = this;
    this.grpCost.visible = !!price;
    if (!price) return;
    const { name = '', icon } = gridModel.getIdCfg(price.key) ?? {};
    this.lblCost.text = StringUtil.substitute(lanTxt.k_166, name);
    this.imgIcon.source = ResNameUtil.getItemIconByIcon(icon);
    this.lblCount.text = this.count * price.value;
  }

  private buyItem(): void {
    const { price, count, _info: vo } = this;
    if (!price) {
      ui.showMsg(lanTxt.k_165);
      return;
    }
    const isNew = rechargeModel.firstTime === 0;
    if (!ComUtil.checkItemIsEnough(price.key, count * price.value, true, isNew)) return;
    const request = vo.type === GridType.quickBuy ? 'c_1165' : 'c_1132';
    if (purchase(1026, 1112)[request](vo.id, count)) this.close();
  }

  private gotoLink({ data: { item: moduleId } }: { data: ItemTap<number> }): void {
    if (!playShops.open(moduleId, this._info.id))
      linkModel.doLinkTo(moduleId, false, moduleId === Module.holyLand ? [true] : []);
    this.close();
  }
}
