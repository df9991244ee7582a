/*
 * Lists the league shop's goods with what is left of each limit, and sells them through a popup
 * with a count. The view redraws the list when the purchases change, and on a new day or
 * STATE_AGAIN it restarts the countdown and sends c_12518. A tapped row passes just its id to the
 * popup, which looks the goods up again. Both take what is left from leftOf, so the list and the
 * popup agree on it.
 */
import { ColorUtil, DateUtil, fill, lanTxt, netSender, observer, purchase } from '#pub';
import { COUNT_CHOSEN, LEAGUE_COINS } from '#common/events';
import { ItemRoadTipsView } from '#common/tips/getWay/ItemRoadTipsView';
import { limitLine } from '#common/costs/GoodsRow';
import { PurchaseView } from '#common/costs/PurchaseView';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { fitText } from '#common/controls/texts/fitText';
import { NEXT_DAY, STATE_AGAIN } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { firstCost } from '#core/items/costs';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { atClock, weekdayOf } from './calendar.ts';
import { LEAGUE_PURCHASES_CHANGED } from './events.ts';
import { godMatchModel } from './GodMatchModel.ts';
import { LEAGUE_COIN, type LeagueShopRow } from './tables.ts';

const NAME = { room: 176, sizes: [22, 20, 18, 16] };
const SUNDAY = 7;
/** From 23:59 to the last second of the day. */
const LAST_SECOND_MS = 59_000;
/** The kind of a limit that starts anew each week. */
const WEEKLY = 2;

/**
 * Goods without a purchase record count as not bought yet. With a limit of 5 and 2 bought, 3 are
 * left; with 6 bought the result is held at 0 instead of going to -1.
 */
const leftOf = ({ id, buyNum }: LeagueShopRow): number =>
  Math.max(0, buyNum - (godMatchModel.getShopInfo(id)?.value ?? 0));

/** The league's shop. Its limits start anew after Sunday. */
export class GodMatchShopView extends View('GodMatchShopSkin') {
  override onOpen(): void {
    this.imgIcon.source = ResNameUtil.getItemIconById(LEAGUE_COIN);
    const coin = gridModel.getGridVo(LEAGUE_COIN);
    this.btnJia.clk(() => ui.popup(ItemRoadTipsView, { params: [coin] }), this);
    observer.on(LEAGUE_COINS, this.updateCoin, this, true);
    observer.on(LEAGUE_PURCHASES_CHANGED, this.updateList, this, true);
    observer.on(NEXT_DAY, this.refresh, this, true);
    observer.on(STATE_AGAIN, this.refresh, this);
  }

  private refresh(): void {
    this.updateRemainTime();
    netSender.c_12518();
  }
  private updateRemainTime(): void {
    const now = svrTmModel.serverTime;
    // Gives 23:59:59 on the coming Sunday: on Wednesday, weekday 3, 7 - 3 = 4 days are added to
    // the end of today, and on Sunday none.
    const end = atClock(now, 23, 59) + LAST_SECOND_MS + (SUNDAY - weekdayOf(now)) * DateUtil.PerDay_MS;
    countDownTo(this.txtTime, end, lanTxt.k_1382, () => {});
  }
  private updateCoin(): void {
    this.txtCount.text = godMatchModel.coin;
  }
  private updateList(): void {
    this.shopList.setDataArr(config.leagueShop.list);
  }
}

export class GodMatchShopRender extends Row('GodMatchShopRenderSkin')<LeagueShopRow> {
  override onToStage(): void {
    // The handler reads this.data at the tap, so it follows the row's latest goods; with nothing
    // left the tap does nothing.
    this.btnBuy.clk(() => {
      if (leftOf(this.data)) ui.popup(GodMatchShopBuyView, { params: [{ id: this.data.id }] });
    }, this);
  }
  protected override dataChanged(): void {
    const { reward, cost, buyNum } = this.data;
    const left = leftOf(this.data);
    const price = cost[0];
    this.itemView.setData(reward[0]);
    this.itemView.lblName.visible = false;
    // The name is taken from itemView once setData has given it the reward. Its own name label is
    // hidden, as the row has one.
    showName(this.lbl_itemName, this.itemView.info?.cfg);
    this.lbl_times.textFlow = limitLine(WEEKLY, left, buyNum) ?? '';
    this.btnBuy.icon = price ? ResNameUtil.getItemIconById(price.key) : null;
    this.btnBuy.label = String(price?.value ?? '');
    this.rect_mask.visible = this.img_chushou.visible = !left;
  }
}

/**
 * Without an item record the defaults leave an empty name in the colour of quality 0.
 */
function showName(
  label: Parameters<typeof fitText>[0],
  { name = '', quality = 0 }: { readonly name?: string; readonly quality?: number } = {},
): void {
  label.textColor = ColorUtil.COLOR_NUM[quality]!;
  fitText(label, name, NAME.room, NAME.sizes);
}

/** The choice of how many pieces to buy. */
export class GodMatchShopBuyView extends View('GodMatchShopBuySkin', PurchaseView) {
  private row: LeagueShopRow | undefined;

  override onOpen({ id }: { readonly id: number }): void {
    const row = (this.row = config.leagueShop.get(id));
    const price = firstCost(row?.cost);
    // Without goods or a price nothing is set up, so btnBuy gets no handler here.
    if (!row || !price) return;
    this.btnBuy.clk(this.buy, this);
    this.bgView.title = 'kjgm_title_kjgm_png';
    this.itemView.setData(row.reward[0]);
    this.itemView.lblName.visible = this.itemView.lblCount.visible = false;
    showName(this.lblName, this.itemView.info?.cfg);
    this.lblCost.textFlow = fill(lanTxt.k_166, config.item.get(price.key)?.name ?? '');
    this.btnBuy.label = lanTxt.k_878;
    this.offer(price, leftOf(row), this.imgIcon, this.lblCount);
    const { numChoose } = this;
    numChoose.size = 24;
    numChoose.maxVal = leftOf(row);
    numChoose.curVal = 1;
    // The count is read from this view's own numChoose, not from the event.
    observer.on(COUNT_CHOSEN, () => this.choose(numChoose.curVal), this);
  }

  private buy(): void {
    const { row, price, total, count } = this;
    if (!row || count < 1 || !ComUtil.checkItemIsEnough({ key: price.key, value: total })) return;
    // The popup closes only if the call returns a truthy value; otherwise it stays open.
    if (purchase(12521).c_12520(row.id, count)) this.close();
  }
}
