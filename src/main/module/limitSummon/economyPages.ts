/*
 * Fills three pages of the event: the shop for its points, the places where points drop, and the
 * packs. Each view hands entries from a model or a table to its lists, and each row then draws
 * itself in `dataChanged` from the entry it was given. The shop redraws its goods and its points
 * on separate events, and the packs page redraws as a whole. The drop page listens to nothing, so
 * it shows the state at the time it was opened.
 */
import type { Label, TileLayout } from '#engine';
import { coloured, ColorUtil, fill, lanTxt, markup, observer, request } from '#pub';
import { keepText } from '#common/controls/texts/keepText';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { ITEMS_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { buyOffer, priceText } from '#core/pay/offers';
import { config, type Pair, tableOf } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { SHOP_CHANGED } from '#module/shop/events';
import { Shop, shopModel } from '#module/shop/ShopModel';
import { ASSIST_PACKS_CHANGED, LIMIT_SUMMON_CHANGED } from './events.ts';
import { newLimitCallModel } from './NewLimitCallModel.ts';
import type { AssistPackRow, LimitDropRow } from './tables.ts';

function showTime(label: Label): void {
  // Hands over a function instead of a finished text, so the end time is read from the model
  // whenever that function runs.
  keepText(label, () => fill(lanTxt.k_1926, ColorUtil.GREEN_S, newLimitCallModel.getEndTimeStr()));
}

// ---- the shop ----

/** Sells goods for the event's points. */
export class LimitShopView extends View('LimitShopSkin') {
  override onOpen(): void {
    observer.on(SHOP_CHANGED, this.showGoods, this);
    observer.on(ITEMS_CHANGED, this.showPoints, this);
    this.imgPoints.clk(this.showWays, this);
    this.setData();
  }
  setData(): void {
    this.showGoods();
    this.showPoints();
    showTime(this.lblTime);
  }

  private showGoods(): void {
    this.listShop.setDataArr(shopModel.getShopDatas(Shop.limitSummon));
  }
  private showPoints(): void {
    const [points] = newLimitCallModel.getPoints();
    // Without a points item the icon and the count keep what they had.
    if (!points) return;
    this.imgPoints.source = ResNameUtil.getItemIconById(points.key);
    this.lblPoints.text = itemModel.getCountById(points.key);
  }
  private showWays(): void {
    openNamed('ItemRoadTipsView', { params: [gridModel.getGridVo(newLimitCallModel.getPoints()[0])] });
  }
}

// ---- where its points drop ----

const COLUMNS = 3;
/**
 * The row of `sysMSG` whose `des` is put into the page's description.
 */
const DESCRIPTION = 20_010;

export class LimitCallDropRender extends Row('LimitCallDropRenderSkin')<LimitDropRow> {
  override onToStage(): void {
    // `this.data` is read at the tap, not when the handler is set, so a row that has been given
    // another entry leads to that entry's place.
    this.btnGo.clk(() => linkModel.doLinkTo(this.data.typeId), this);
  }
  protected override dataChanged(): void {
    const { name, desc, icon } = this.data;
    this.imgIcon.source = `${icon}_png`;
    this.lblName.text = name;
    this.lblDes.textFlow = markup(desc);
  }
}

export class LimitCallRwdDropRender extends Row('LimitCallRwdDropRenderSkin')<Pair> {
  override onToStage(): void {
    this.clk(() => linkModel.linkItemTips(gridModel.getGridVo(this.data)), this);
  }
  protected override dataChanged(): void {
    // An item without a config row still gets drawn, with an empty name and the colour of quality
    // 1.
    const { name = '', quality = 1 } = gridModel.getIdCfg(this.data.key) ?? {};
    this.imgIcon.source = ResNameUtil.getItemIconById(this.data.key);
    this.lblName.text = name;
    this.lblName.textColor = ColorUtil.COLOR_NUM[quality]!;
  }
}

/** Lists the places where the points drop. */
export class LimitCallDropView extends View('LimitCallDropSkin') {
  override onOpen(): void {
    this.setData();
  }
  setData(): void {
    // A missing table gives an empty list.
    const sources = (config.LimitSummonDrop?.list ?? []).filter(
      ({ opentype, typeId }) => !opentype || ModuleOpenUtil.checkModuleOpenById(typeId),
    );
    const points = newLimitCallModel.getPoints();
    // Keeps the columns between 1 and 3, so that a short list gets no empty columns: 2 places make
    // 2 columns, 5 make 3, and an empty list still asks for 1.
    (this.listDrop.layout as TileLayout).requestedColumnCount = Math.max(
      1,
      Math.min(COLUMNS, sources.length),
    );
    this.listDrop.setDataArr(sources);
    this.listRwd.setDataArr(points);
    this.lblItems.textFlow = markup(points.map((point) => nameInBrackets(point)).join(''));
    this.lblDes.textFlow = fill(
      lanTxt.k_2588,
      markup(String(tableOf('sysMSG')?.get(DESCRIPTION)?.['des'] ?? '')),
    );
    showTime(this.lblTime);
  }
}
/**
 * Returns markup as a string, so that the caller can join several names and parse them in one go.
 */
function nameInBrackets({ key }: Pair): string {
  const { name = '', quality = 1 } = gridModel.getIdCfg(key) ?? {};
  return coloured(`[${name}]`, ColorUtil.COLOR_STR[quality]!).markup;
}

// ---- packs ----

const DAILY = 1;

/** A pack with items for the summons, free or for money. */
export class NewZhuLiRender extends Row('NewZhuLiRenderSkin')<AssistPackRow> {
  override onToStage(): void {
    this.btnBuy.clk(this.take, this);
  }

  protected override dataChanged(): void {
    const { data, btnBuy } = this;
    const { item, buyType, rechargeId } = data;
    const left = newLimitCallModel.getPackLeft(data);
    // A `rechargeId` of 0 marks a free pack, which has no limit line and no price.
    const isFree = !rechargeId;
    this.listRwd.setDataArr(item);
    this.grpLimit.visible = !isFree;
    this.lblLimit.textFlow = fill(
      lanTxt.k_2536,
      buyType === DAILY ? lanTxt.k_2534 : lanTxt.k_2535,
      left,
      left > 0 ? ColorUtil.ORANGE_S : ColorUtil.RED_S,
    );
    btnBuy.label = isFree ? lanTxt.k_312 : priceText(rechargeId);
    btnBuy.showEffect = isFree && left > 0;
    // A free pack that is used up swaps its button for `imgHas`. A paid pack keeps its button even
    // with 0 left, so `take` has to check the limit again.
    btnBuy.visible = !isFree || left > 0;
    this.imgHas.visible = !btnBuy.visible;
  }

  /**
   * Checks the event's time first, because the page can still be open after the end, and then the
   * limit. Only after both does it start a payment or claim the free pack.
   */
  private take(): void {
    const { id, rechargeId } = this.data;
    if (!newLimitCallModel.checkInTime()) return;
    if (newLimitCallModel.getPackLeft(this.data) <= 0) ui.showMsg(lanTxt.k_496);
    else if (rechargeId) buyOffer(rechargeId, id, newLimitCallModel.endTime);
    else request(10727).c_10728(id);
  }
}

export class NewLimitZhuLiView extends View('NewLimitZhuLiSkin') {
  override onOpen(): void {
    // Either event sets the whole list again, which makes the rows work out anew how many
    // purchases are left.
    for (const event of [ASSIST_PACKS_CHANGED, LIMIT_SUMMON_CHANGED]) observer.on(event, this.setData, this);
    this.setData();
  }
  setData(): void {
    showTime(this.lblTime);
    this.listPack.setDataArr(config.limitSummonPack?.list);
  }
}
