import { Currency } from '#core/items/currencies';
import { Ev, type ItemTap } from '#engine';
import { ColorUtil, fill, lanTxt, loopMgr, netSender, observer, purchase } from '#pub';
import { ITEMS_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { config, type Pair } from '#core/tables/config';
import type { ItemRow } from '#core/tables/rows';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { COUNT_CHOSEN } from '#common/events';

const HEIGHT = 581;
/** The height of the list of other ways to the item. */
const WAYS_HEIGHT = 138;
/** The distance of the button from the lower edge, above the list of ways and without it. */
const BUTTON = { aboveWays: 179, alone: 45 };
/** The price stands this much above the button. */
const PRICE_ABOVE = 73;
const HOLY_LAND = 123;
/** When no items have arrived after this time, the server has refused the purchase. */
const ANSWER_MS = 5000;

/** Buys items for job points and uses them as soon as they arrive. */
export class LifetTreeQuickView extends View('LifetTreeQuickSkin') {
  private price!: Pair;
  private itemId = 0;
  /** The number of bought items that haven't arrived yet. */
  private bought = 0;

  override onOpen(price: Pair, used: number, limit: number, itemId: number): void {
    const row = config.item.get(itemId);
    if (!row) return this.close();
    Object.assign(this, { price, itemId, bought: 0 });
    this.btnBuy.clk(this.buy, this);
    this.lstWays.on(Ev.ITEM_TAP, this.goThere, this);
    observer.on(COUNT_CHOSEN, this.showCost, this);
    observer.on(ITEMS_CHANGED, this.useBought, this);
    this.showItem(row);
    this.showWays(row);
    this.numChoose.maxVal = Math.max(0, limit - used);
    this.numChoose.curVal = 1;
    this.showCost();
  }

  private showItem({ id, name, quality }: ItemRow): void {
    const { itemView, lblName } = this;
    itemView.setData(gridModel.getGridVo(id));
    itemView.lblName.visible = itemView.boxCount.visible = false;
    lblName.text = name;
    lblName.textColor = ColorUtil.COLOR_NUM[quality ?? 1]!;
    this.btnBuy.label = lanTxt.k_878;
  }

  private showWays(row: ItemRow): void {
    const ways = itemModel.getItemAccessRoadsById(row).map(({ link }) => link);
    this.lstWays.setDataArr(ways);
    this.getGrp.visible = ways.length > 0;
    this.height = ways.length ? HEIGHT : HEIGHT - WAYS_HEIGHT;
    this.btnBuy.bottom = ways.length ? BUTTON.aboveWays : BUTTON.alone;
    this.grpCost.bottom = this.btnBuy.bottom + PRICE_ABOVE;
  }

  private showCost(): void {
    const { name = '', icon } = gridModel.getIdCfg(this.price.key) ?? {};
    this.lblCost.textFlow = fill(lanTxt.k_166, name);
    this.imgIcon.source = ResNameUtil.getItemIconByIcon(icon);
    this.lblCount.text = this.numChoose.curVal * this.price.value;
  }

  private buy(): void {
    const count = this.numChoose.curVal;
    if (this.bought) return;
    if (!count) return ui.showMsg(lanTxt.k_1134);
    if (count * this.price.value > itemModel.getCountById(Currency.diamond)) return ui.showMsg(lanTxt.k_324);
    this.bought = count;
    loopMgr.once(() => (this.bought = 0), this, ANSWER_MS);
    if (!purchase(1112).c_5306(this.itemId, count)) this.bought = 0;
  }

  private useBought(): void {
    const { itemId, bought } = this;
    if (!bought || !itemModel.getCountById(itemId)) return;
    this.bought = 0;
    netSender.c_5307(itemId, bought);
    this.close();
  }

  private goThere({ data: { item: moduleId } }: { data: ItemTap<number> }): void {
    const went = linkModel.doLinkTo(moduleId, false, moduleId === HOLY_LAND ? [true] : []);
    this.close();
    // The screen of the points would cover the module.
    if (went) ui.closeByName('LifeLevelView');
  }
}
