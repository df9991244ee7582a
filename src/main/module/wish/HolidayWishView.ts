import { type DisplayObject, Tween } from '#engine';
import { coloured, ColorUtil, lanTxt, markup } from '#pub';
import { ActivityBasePanel } from '#common/activity/ActivityBasePanel';
import { ActivityChecker } from '#common/activity/ActivityChecker';
import { countDown } from '#common/activity/timeLabel';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { svrTmModel } from '#core/time/SvrTmModel';
import { View } from '#core/views/View';
import { type DataHolidayWish, lookOfWish, openWish, type Wish, WishStage } from './HolidayWishModel.ts';

const PRICE_ICON = 20;
const BLINK = 200;

/** One wish: its item, and below it what the player has to do for it. */
export class HolidayWishItemView extends View('HolidayWishItemSkin') {
  override isSingle = false;
  private wish: Wish = [];

  override onOpen(): void {
    this.clk(() => openWish(this.wish), this);
  }
  override destroy(): void {
    Tween.removeTweens(this.img_selected);
    this.wish = [];
  }

  setData(wish: Wish): void {
    this.wish = wish;
    const { stage, shown, open } = lookOfWish(wish);
    const { img_selected, img_icon, lbl_recharge } = this;
    this.img_itemIcon.source = ResNameUtil.getItemIconByIcon(
      gridModel.getGridVo(shown?.cfg.itemKVData[0])?.cfg.icon,
    );
    Tween.removeTweens(img_selected);

    const [isOver, isSale, isReady] = [WishStage.over, WishStage.sale, WishStage.ready].map(
      (one) => one === stage,
    );
    this.img_hasGetAllMask.visible = this.img_hasGetaAll.visible = isOver!;
    this.group_goldShow.visible = isOver! || isSale!;
    img_icon.visible = isSale!;
    img_icon.width = isSale ? PRICE_ICON : 0;
    img_selected.visible = this.img_getGift.visible = isReady!;
    this.group_moneyShow.visible = stage === WishStage.short;

    if (isOver) lbl_recharge.textFlow = coloured(lanTxt.k_196, ColorUtil.GREEN_S);
    else lbl_recharge.text = '';
    if (isSale) {
      const price = (open!.parent as unknown as DataHolidayWish).priceOf(open!);
      img_icon.source = price ? ResNameUtil.getItemIconById(price.key) : null;
      lbl_recharge.text = String(price?.value ?? '');
    }
    if (isReady) {
      img_selected.alpha = 1;
      Tween.get<DisplayObject>(img_selected, { loop: true }).to({ alpha: 0 }, BLINK).to({ alpha: 1 }, BLINK);
    }
    this.currencyView.setRecharge(Number(wish[0]?.cfg.rechargeId ?? 0) / 100);
  }
}

/** The wishes at their places on a picture. */
export class HolidayWishView extends View('HolidayWishSkin', ActivityBasePanel<DataHolidayWish>) {
  /** Kept for the next drawing. */
  private readonly pool: HolidayWishItemView[] = [];

  protected override draw(activity: DataHolidayWish): void {
    const { group_items, pool } = this;
    const wishes = activity.dataList.filter((wish) => wish.length);
    while (pool.length < wishes.length) pool.push(new HolidayWishItemView());
    for (const [i, item] of pool.entries()) {
      const wish = wishes[i];
      if (!wish) {
        item.removeSelf();
        continue;
      }
      if (!item.parent) group_items.addChild(item);
      Object.assign(item, wish[0]!.cfg.pos ?? {}, { name: `wish${i}` });
      item.setData(wish);
    }
    this.lbl_des.textFlow = markup(activity.des);
    this.currencyView.setRecharge(activity.rechargeNum / 100);
    countDown(this.lbl_time, activity.endTime - svrTmModel.serverTime, '{0}', lanTxt.k_1393);
  }
}
ActivityChecker.addPanel('HolidayWish', HolidayWishView);
