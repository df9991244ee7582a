import { fill, lanTxt, observer } from '#pub';
import type { TreasureLog } from '#protocol/activityDraw';
import type { Msg } from '#protocol/wire';
import { ActivityBaseCtrl } from '#activity/ActivityBaseCtrl';
import { activityModel } from '#activity/ActivityModel';
import { showActivityRewards } from '#activity/rewardPopups';
import { showWaysTo } from '#common/costs/CostItemView';
import { costs, firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import type { Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { TREASURE_DRAWN, TREASURE_LOG } from './events.ts';
import type { ThemeTreasure } from './ThemeTreasure.ts';

export const TEN = 10;
/** The key of the question's "don't ask again" box. */
const ASK_KEY = 34;

/** Sends the draws, and keeps the log of all players' draws. */
export class ThemeTresureCtrl extends ActivityBaseCtrl {
  declare static readonly ins: ThemeTresureCtrl;
  logs: readonly TreasureLog[] = [];
  limitPetCoin = 0;
  limitFaZhenCoin = 0;
  /** The activity whose board is open. That panel shows the results itself. */
  shownId = 0;

  n_5883({ logs }: Msg<5883>): void {
    this.logs = logs ?? [];
    observer.post(TREASURE_LOG, this.logs);
  }
  n_5881(message: Msg<5881>): void {
    observer.post(TREASURE_DRAWN, message);
    // The player may have left the panel before the answer.
    if (message.activityId !== this.shownId) showActivityRewards(this.prizesOf(message));
  }
  prizesOf({ activityId, ids }: Msg<5881>): Pair[] {
    const activity = activityModel.getActivityData<ThemeTreasure>(activityId);
    return ids.flatMap((id) => costs<Pair>(activity?.posCfgById(id)?.item));
  }

  costOf({ children: [first] }: ThemeTreasure, kind: number): Pair | undefined {
    return firstCost(kind === 1 ? first?.cfg.costDiamond1 : first?.cfg.costDiamond10);
  }
  isFree({ todaySingleNum }: ThemeTreasure, kind: number): boolean {
    return kind === 1 && !todaySingleNum;
  }

  /** Draws once if `kind` is 1, otherwise ten times. */
  async btnclk(kind: number, activity: ThemeTreasure | undefined): Promise<void> {
    const [first] = activity?.children ?? [];
    if (!activity || !first) return;
    const isFree = this.isFree(activity, kind);
    // A second tap would send a draw that costs something, without a question.
    if (isFree && activity.isFreeDrawAsked) return;
    if (!(await this.checkThemeTreaSure(kind, activity))) return;
    if (isFree) activity.isFreeDrawAsked = true;
    const isSent = first.reqGetReward(kind === 1 ? 1 : TEN);
    if (isFree && !isSent) activity.isFreeDrawAsked = false;
  }

  /**
   * True if the draw is free or the player has agreed to its cost. False, with a message, if his bag has no room for
   * the board's equipment or he can't pay. Undefined if he says no.
   */
  async checkThemeTreaSure(kind: number, activity: ThemeTreasure): Promise<boolean | undefined> {
    if (!ComUtil.hasRoomFor([...activity.hightList, ...activity.lowRwdList])) return false;
    if (this.isFree(activity, kind)) return true;
    const cost = this.costOf(activity, kind);
    const item = cost && gridModel.getGridVo(cost);
    if (!item) return false;
    if (!ComUtil.checkItemIsEnough(cost, false)) {
      showWaysTo(item);
      return false;
    }
    const question = fill(lanTxt.k_817, cost.value, item.cfg.name, kind === 1 ? 1 : TEN);
    return (await ui.ask(question, ASK_KEY)) || undefined;
  }
}

// Messages about draws may arrive before any view of the activity is open.
ThemeTresureCtrl.ins.start();
