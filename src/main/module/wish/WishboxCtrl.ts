/*
 * Reads the price of a draw and the limits of the choice from the constants, and turns reward
 * records into ids or item pairs for the screens. The getters read the constants at each access
 * and keep no copy. Message 5871 opens the popup of a drawn reward.
 */
import type { Msg } from '#protocol/wire';
import { ActivityBaseCtrl } from '#activity/ActivityBaseCtrl';
import { activityModel } from '#activity/ActivityModel';
import { firstCost } from '#core/items/costs';
import { common, type Pair } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import type { DataWishPool, WishReward } from './DataWishPool.ts';
import { RwPoolLev, WishConst } from './tables.ts';
import { SHOWN_MS, WishGetAlertView } from './WishGetAlertView.ts';

const TITLES: Readonly<Record<number, string>> = {
  [RwPoolLev.NORMAL]: 'xyc_txt_01jpmb_png',
  [RwPoolLev.SPECIAL]: 'xyc_txt_02jpmb_png',
  [RwPoolLev.END]: 'xyc_txt_03gjmb_png',
};

/** The rules that the screens of the wish box share. It also shows each drawn reward. */
export class WishboxCtrl extends ActivityBaseCtrl {
  declare static readonly ins: WishboxCtrl;

  get costPrize(): Pair | undefined {
    return firstCost(common(WishConst.price) as string);
  }
  /**
   * One limit for each pool in order of level: "4,3,2" becomes [4, 3, 2].
   */
  get limitNum(): number[] {
    return String(common(WishConst.limits) ?? '')
      .split(',')
      .map(Number);
  }
  get totalLimit(): number {
    // An entry that isn't a number counts as 0 here; otherwise it would turn the whole sum into
    // NaN.
    return this.limitNum.reduce((sum, limit) => sum + (limit || 0), 0);
  }
  /**
   * Levels start at 1 and the array at 0, so level 3 reads entry 2. An unknown level allows
   * nothing.
   */
  getLimit(level: number): number {
    return this.limitNum[level - 1] ?? 0;
  }

  geTitleImage(level: number): string | undefined {
    return TITLES[level];
  }
  getSelectIndexList(records: readonly WishReward[]): number[] {
    return records.filter(({ selected }) => selected).map(({ cfg }) => cfg.id);
  }
  rewardList(records: readonly WishReward[]): Pair[] {
    return records.flatMap(({ cfg }) => cfg.rewardKv[0] ?? []);
  }

  n_5871({ activityId, id }: Msg<5871>): void {
    // An unknown activity or row leaves `cfg` undefined, and no popup opens.
    const cfg = activityModel
      .getActivityData<DataWishPool>(activityId)
      ?.activeNodeList.find(({ subId }) => subId === id)?.cfg;
    if (cfg) ui.popup(WishGetAlertView, { params: [cfg], hideCloseImg: true, closeDelay: SHOWN_MS });
  }
}
activityModel.startCtrl(WishboxCtrl.ins);
