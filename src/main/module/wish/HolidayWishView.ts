/*
 * Draws each wish of the activity as an item view at the place given by its first row. The views
 * are pooled by index, so a redraw fills the existing ones again and takes those beyond the number
 * of wishes off the picture.
 */
import { lanTxt, markup } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityChecker } from '#activity/ActivityChecker';
import { countDown } from '#activity/timeLabel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { View } from '#core/views/View';
import type { DataHolidayWish } from './HolidayWishModel.ts';
import { HolidayWishItemView } from './wishItems.ts';

/** The wishes at their places on a picture. */
export class HolidayWishView extends View('HolidayWishSkin', ActivityBasePanel<DataHolidayWish>) {
  /** Item views, reused when the panel is drawn again. */
  private readonly pool: HolidayWishItemView[] = [];

  protected override draw(activity: DataHolidayWish): void {
    const { group_items, pool } = this;
    const wishes = activity.dataList.filter((wish) => wish.length);
    while (pool.length < wishes.length) pool.push(new HolidayWishItemView());
    // If five views exist and three wishes remain, views 3 and 4 are removed from the group but
    // stay in the pool.
    for (const [i, item] of pool.entries()) {
      const wish = wishes[i];
      if (!wish) {
        item.removeSelf();
        continue;
      }
      if (!item.parent) group_items.addChild(item);
      // The row's position properties are copied onto the view as they are; the first view is
      // named wish0.
      Object.assign(item, wish[0]!.cfg.pos ?? {}, { name: `wish${i}` });
      item.setData(wish);
    }
    this.lbl_des.textFlow = markup(activity.des);
    // The activity counts in cents: 1250 becomes 12.5.
    this.currencyView.setRecharge(activity.rechargeNum / 100);
    countDown(this.lbl_time, activity.endTime - svrTmModel.serverTime, '{0}', lanTxt.k_1393);
  }
}
ActivityChecker.addPanel('HolidayWish', HolidayWishView);
