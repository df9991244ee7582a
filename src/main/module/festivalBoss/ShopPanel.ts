/*
 * Lists the goods of a festival boss's shop with their limits and prices, and sends purchases.
 * Each row joins its table row with the bought count and the privilege card that
 * `festivalBossModel` holds. Buying changes nothing here directly: the answer updates the model,
 * whose event makes the panel set all rows again. The coin count follows ITEMS_CHANGED on its own.
 */
import { ColorUtil, fill, lanTxt, observer, purchase, StringUtil } from '#pub';
import { countDown } from '#activity/timeLabel';
import { showItemName } from '#activity/parts/goods';
import { ITEMS_CHANGED } from '#core/events';
import { firstCost } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { ActivityFestivalBossBaseView } from './BossPanel.ts';
import { FESTIVAL_BOSS_CHANGED, FESTIVAL_GOOD_BOUGHT } from './events.ts';
import { festivalBossModel } from './FestivalBossModel.ts';
import { type BossGoodsCfg, discounted } from './tables.ts';

const GREEN = '#6eb84a';

interface Goods {
  readonly activityId: number;
  readonly cfg: BossGoodsCfg;
}

/** Sells goods for the bosses' coins. */
export class ActivityFestivalBossShopView extends View(
  'ActivityFestivalBossShopSkin',
  ActivityFestivalBossBaseView,
) {
  override onOpen(): void {
    observer.on(ITEMS_CHANGED, this.showCoins, this);
    // With the privilege card, all goods are cheaper.
    for (const event of [FESTIVAL_GOOD_BOUGHT, FESTIVAL_BOSS_CHANGED])
      observer.on(event, this.showGoods, this);
  }
  protected override begin(): void {
    // Fills in the colour now and puts "{0}" back in, so that a placeholder is left in the text
    // given to `countDown`.
    const prefix = StringUtil.substitute(lanTxt.k_1926, GREEN, '{0}');
    countDown(this.lblTime, this.activity?.getLeastTime() ?? 0, prefix);
    this.showCoins();
    this.showGoods();
  }

  private showCoins(): void {
    // The price of the first good decides which coin is shown, so one count is enough only if all
    // goods cost the same coin. The model watches the coins for the shop's dot in the same way.
    const coin = firstCost(this.getCfgList('festivalBossShop')[0]?.price)?.key;
    this.imgIcon.source = coin ? ResNameUtil.getItemIconById(coin) : null;
    this.lblNum.text = coin ? itemModel.getCountById(coin) : '';
  }
  private showGoods(): void {
    const { activityId } = this;
    this.list.setDataArr(this.getCfgList('festivalBossShop').map((cfg) => ({ activityId, cfg })));
  }
}

export class ActivityFestivalShopRender extends Row('ActivityFestivalShopRenderSkin')<Goods> {
  override onToStage(): void {
    this.btnBuy.clk(this.buy, this);
  }
  /** The server checks limit and price. */
  private buy(): void {
    const { activityId, cfg } = this.data;
    purchase(5767).c_5766(activityId, cfg.id, 1);
  }

  protected override dataChanged(): void {
    const { activityId, cfg } = this.data;
    const { itemView } = this;
    itemView.setData(cfg.item);
    // The name has a label of its own in the row, so the one inside the item view is hidden.
    itemView.lblName.visible = false;
    showItemName(this.lblName, itemView.info ?? undefined);
    // With a limit of 5 and 2 bought, the label reads (3/5) in green; with 5 bought it reads (0/5)
    // in red.
    const left = cfg.limitBuy - festivalBossModel.getShopGoodsCount(activityId, cfg.id);
    const colour = left > 0 ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    this.lblTimes.textFlow = fill(lanTxt.k_2218, colour, `(${left}/${cfg.limitBuy})`);
    const price = firstCost(cfg.price);
    if (price) this.showPrice(price.key, price.value, left > 0);
  }
  private showPrice(coin: number, price: number, isLeft: boolean): void {
    const { activityId, cfg } = this.data;
    const hasCard = festivalBossModel.getFestivalBossInfoByActId(activityId)?.isOpenCard === 1;
    // The same rule as in `checkShopRed`, so that the button's effect and the tab's dot agree.
    // Keep both in step.
    const paid = hasCard ? discounted(price, cfg) : price;
    this.imgIcon1.source = this.imgIcon2.source = ResNameUtil.getItemIconById(coin);
    this.lbl1.text = hasCard ? lanTxt.k_2219 : lanTxt.k_2220;
    this.lblPrice1.text = price;
    this.lblPrice2.text = paid;
    this.disGrp.visible = this.imgLine.visible = hasCard;
    // Needs a piece that is left and enough coins for the reduced price: if `paid` is 80, exactly
    // 80 coins will do.
    this.btnBuy.showEffect = isLeft && itemModel.getCountById(coin) >= paid;
  }
}
