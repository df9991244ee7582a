import { lanTxt } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityChecker } from '#activity/ActivityChecker';
import { DataActivity } from '#activity/records/DataActivity';
import type { ActivityContent } from '#activity/records/rows';
import { toRecharge } from '#activity/parts/toRecharge';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';

interface ResetContent extends ActivityContent {
  readonly reset?: boolean;
  readonly used?: boolean;
}

/** The player can reset the double diamonds for the first purchase of each recharge, once. */
export class DataFirstChargeReset extends DataActivity {
  /** Only true for the message right after the reset: the hall then opens the recharge screen. */
  hasReset = false;
  isReset = false;
  /** Whether the player has used a first purchase. Before that, a reset would be wasted. */
  isUsed = false;
  private hasContent = false;

  override updatePromotionInfo({ reset = false, used = false }: ResetContent): void {
    this.hasReset = this.hasContent && reset && !this.isReset;
    this.isReset = reset;
    this.isUsed = used;
    this.hasContent = true;
  }
}

export class ActivityRechargeResetView extends View(
  'ActivityRechargeResetSkin',
  ActivityBasePanel<DataFirstChargeReset>,
) {
  override onOpen(): void {
    this.btnCharge.clk(this.go, this);
  }
  private go(): void {
    const { activity } = this;
    if (activity && !activity.isReset) ui.popup(ActivityResetFirstAlertView, { params: [activity] });
    else toRecharge();
  }
}

/** Asks before the reset, and shows the double diamonds of the largest recharges. */
export class ActivityResetFirstAlertView extends View('ActivityResetFirstAlertSkin') {
  override onOpen(activity?: DataFirstChargeReset): void {
    const goods = config.recharge.list.filter(({ type, gold }) => !type && gold);
    const golds = goods.map(({ gold = 0 }) => gold).sort((a, b) => b - a);
    for (const [i, label] of [this.txtGold1, this.txtGold2, this.txtGold3, this.txtGold4].entries())
      label.text = golds[i] ? `${golds[i]}\n+${golds[i]}` : '';
    this.btnReset.clk(() => {
      if (activity?.isUsed) activity.operate(0);
      else ui.showMsg(lanTxt.activityRechargeUnused);
    }, this);
    this.btnGo.clk(() => {
      this.close();
      toRecharge();
    }, this);
  }
}

ActivityChecker.addKind('FirstChargeReset', {
  data: DataFirstChargeReset,
  red: { check: ({ isReset, isUsed }: DataFirstChargeReset) => isUsed && !isReset },
  panel: ActivityRechargeResetView,
});
