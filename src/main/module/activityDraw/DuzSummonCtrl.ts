import { callPlt, ColorUtil, isWaiting, lanTxt } from '#pub';
import type { Msg } from '#protocol/wire';
import { ActivityBaseCtrl } from '#activity/ActivityBaseCtrl';
import { activityModel } from '#activity/ActivityModel';
import { firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { common, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import type { DataDUZSummon } from './DataDUZSummon.ts';

/** Rows of `common` with the cost of one summon and of ten. */
const COSTS = { one: 7031, ten: 7032 };
/** The channel's operation that counts the player's summons. */
const REPORT = 'onDUZCallTimesChange';

export class DuzSummonCtrl extends ActivityBaseCtrl {
  declare static readonly ins: DuzSummonCtrl;

  get costOne(): { readonly itemOne: Pair | undefined } {
    return { itemOne: firstCost(common(COSTS.one)) };
  }
  get costTen(): { readonly itemTen: Pair | undefined } {
    return { itemTen: firstCost(common(COSTS.ten)) };
  }
  costOf(kind: number): Pair | undefined {
    return kind === 1 ? this.costOne.itemOne : this.costTen.itemTen;
  }
  /** Whether the player can pay for one summon, and for ten. */
  get showMcOne(): boolean {
    return ComUtil.checkItemIsEnough(this.costOne.itemOne, false);
  }
  get showMcTen(): boolean {
    return ComUtil.checkItemIsEnough(this.costTen.itemTen, false);
  }
  redPoint(): boolean {
    return this.showMcOne || this.showMcTen;
  }

  /** Summons once or ten times (`kind` is 1 or 10). `beforeSend` runs just before the request. */
  btnclk(kind: number, activity: DataDUZSummon | undefined, beforeSend?: () => void): void {
    const [first] = activity?.children ?? [];
    if (!activity || !first) return;
    if (activity.leftToday <= 0) return ui.showMsg(lanTxt.k_59, lanTxt.k_2037);
    if (kind === 1 ? this.showMcOne : this.showMcTen) {
      if (isWaiting('c_5805')) return;
      beforeSend?.();
      first.parent.operate(kind);
      return;
    }
    const cost = this.costOf(kind);
    const item = cost && gridModel.getGridVo(cost);
    if (!item) return;
    const colour = ColorUtil.COLOR_STR[item.cfg.quality ?? 1]!;
    ui.showMsg(lanTxt.k_2539, [item.cfg.name, cost.value, colour]);
  }

  n_5830({ type, results, activityId, singleNum, tenNum }: Msg<5830>): void {
    openNamed('DuzLimitCallSureView', {
      params: [this.itemRwd(results, activityId), activityId],
      closeOnClick: false,
    });
    if (type === 1) callPlt(REPORT, 1, singleNum);
    else if (type === 10) callPlt(REPORT, 10, tenNum);
  }
  /** The first item of each of these activity rows, in the order of `ids`. */
  itemRwd(ids: readonly number[], activityId: number): Pair[] {
    const activity = activityModel.getActivityData<DataDUZSummon>(activityId);
    return ids.flatMap((id) => firstCost(activity?.getNode(id)?.cfg.item) ?? []);
  }
}
activityModel.startCtrl(DuzSummonCtrl.ins);
