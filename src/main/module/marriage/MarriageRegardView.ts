/*
 * Draws the regard popup and the rows of its exchange shop. The popup keeps no state of its own:
 * one method fills the achievement bar, another the rose count and the daily gift, and both run on
 * opening and again on their events. Claiming only sends a request. Message 8574 then sets `rec`
 * in `marriageXYModel` and posts REGARD_CHANGED, which redraws the button. A shop row fills itself
 * from its `data` and reads `data` again on a tap, so the purchase is for the entry it holds then.
 */
import { ColorUtil, fill, lanTxt, observer, request } from '#pub';
import { limitLine } from '#common/costs/GoodsRow';
import { ITEMS_CHANGED } from '#core/events';
import { costs } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { common, commonNum, config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { type ShopEntry, shopModel } from '#module/shop/ShopModel';
import { ACHIEVEMENTS_CHANGED, REGARD_CHANGED } from './events.ts';
import { marriageActiveModel } from './MarriageActiveModel.ts';
import { MarriageRecordView } from './MarriageRecordView.ts';
import { MarriageSendChangeView } from './MarriageSendChangeView.ts';
import { marriageXYModel } from './MarriageXYModel.ts';
import { MarriageConst } from './tables.ts';

const BAR_WIDTH = 307;

/** The regard between partners: a gift each day, and roses for each other. */
export class MarriageRegardView extends View('MarriageRegardSkin') {
  override onOpen(): void {
    this.btnClose.clk(() => this.close(), this);
    this.btnGet.clk(() => request(8574).c_8573(), this);
    this.btn.clk(this.give, this);
    this.lblRecord.textFlow = lanTxt.k_2376;
    this.lblRecord.clk(() => ui.popup(MarriageRecordView), this);
    observer.on(REGARD_CHANGED, this.draw, this);
    observer.on(ITEMS_CHANGED, this.draw, this);
    observer.on(ACHIEVEMENTS_CHANGED, this.showAchievement, this);
    this.showAchievement();
    this.draw();
  }

  /**
   * With progress, the row comes from `marriageActiveModel`. Without it, the last configured row
   * of the type is used with a value of 0, so the bar is empty. If there is no row either, the
   * controls stay as they were.
   */
  private showAchievement(): void {
    const type = commonNum(MarriageConst.regardAchievement);
    const progress = marriageActiveModel.getAchieveInfoByType(type);
    const row = progress
      ? marriageActiveModel.findCfgByType(type)
      : config.marriageActive.getCfgListByProp('type', type)?.at(-1);
    if (!row) return;
    const value = progress?.value ?? 0;
    this.lblTitle.text = row.name;
    this.lblDes.text = row.desc;
    // The share is capped at 1: 50 of 200 gives a width of 76.75, while 300 of 200 stays at 307
    // although the label reads 300/200.
    this.imgBar.width = BAR_WIDTH * Math.min(1, value / row.need);
    this.lblCount.text = `${value}/${row.need}`;
  }

  private draw(): void {
    const rose = commonNum(MarriageConst.rose);
    const { rec } = marriageXYModel;
    this.itemView.setData(gridModel.getGridVo(rose));
    this.lblHas.textFlow = fill(lanTxt.k_2280, itemModel.getCountById(rose));
    this.itemViewGet.setData(gridModel.getGridVo(costs(common(MarriageConst.regardGift))[0]));
    // A `rec` of -1 matches neither check, so both the button and the claimed mark are hidden.
    this.btnGet.visible = this.btnGet.showEffect = rec === 0;
    this.imgGet.visible = rec === 1;
  }

  /**
   * The popup starts its number at 1, so it is opened only when at least one rose is held.
   */
  private give(): void {
    if (itemModel.getCountById(commonNum(MarriageConst.rose)) > 0) ui.popup(MarriageSendChangeView);
    else ui.showMsg(lanTxt.k_2340);
  }
}

/** A row of the regard shop: an item is exchanged for another. */
export class MarriageRegardRender extends Row('MarriageRegardRenderSkin')<ShopEntry> {
  override onToStage(): void {
    this.btn_goto.clk(() => shopModel.buyShop(this.data.shopCifg, this.data.shopData), this);
    for (const cell of [this.itemView, this.itemView1])
      cell.clk(() => linkModel.linkItemTips(cell.info), this);
  }

  protected override dataChanged(): void {
    const { shopCifg } = this.data;
    const [price] = shopCifg.price;
    const [goods] = costs(shopCifg.item);
    if (!price || !goods) return;
    const held = itemModel.getCountById(price.key);
    // Holding exactly the price is enough: for a price of 10, 10 held gives green and 9 gives red.
    const colour = held >= price.value ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    this.itemView.setData(gridModel.getGridVo(price.key));
    this.lblName.textFlow = fill(lanTxt.k_77, held, price.value, colour);
    this.itemView1.setData(gridModel.getGridVo(goods.key));
    this.lblName1.text = goods.value + lanTxt.k_2279 + (gridModel.getIdCfg(goods.key)?.name ?? '');
    this.showLimit();
  }
  /**
   * A lacking guild level takes precedence over the purchase limit. Otherwise the remainder is
   * passed on: a limit of 5 with 2 bought gives 3 of 5. An empty line hides the label.
   */
  private showLimit(): void {
    const { dealType, limit = -1, guildLevel } = this.data.shopCifg;
    const line = shopModel.lacksGuildLevel(this.data.shopCifg)
      ? fill(lanTxt.k_470, guildLevel)
      : limitLine(dealType, limit - shopModel.boughtOf(this.data), limit);
    this.lbl_times.visible = !!line;
    if (line) this.lbl_times.textFlow = line;
  }
}
