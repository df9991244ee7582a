import { lanTxt, StringUtil } from '#pub';
import { wearing } from '../ActivityBaseRender.ts';
import { getRechargeStr } from '../amounts.ts';
import type { ActivityNode } from '../records/ActivityNode.ts';
import { ClaimRender } from './ClaimRender.ts';

export class ActivityList1Render extends wearing('ActivityList1RenderSkin', ClaimRender) {}
export class ActivityList3Render extends wearing('ActivityList3RenderSkin', ClaimRender) {}
export class ActivityList4Render extends wearing('ActivityList4RenderSkin', ClaimRender) {}
export class ActivityList5Render extends wearing('ActivityList5RenderSkin', ClaimRender) {}

/** A row whose goal is to spend a number of diamonds. */
export class ActivityConsumeRender extends ActivityList1Render {
  protected override setCustomInfo({ cfg }: ActivityNode): void {
    this.lblTitle.text = lanTxt.k_561;
    this.lblValue.text = String(cfg.diamondNumber ?? 0);
  }
}

/** A row whose goal is to recharge a total amount. */
export class ActivityTotalRechargeRender extends ActivityList3Render {
  protected override setCustomInfo({ targetValue }: ActivityNode): void {
    this.lblTitle.text = lanTxt.k_562;
    this.currencyView.setRecharge(targetValue);
  }
  protected override get refusal(): string {
    return lanTxt.k_563;
  }
}
export class ActivityManyRechargeRender extends ActivityTotalRechargeRender {}
export class MergeTotalRechargeRender extends wearing(
  'ActivityList6RenderSkin',
  ActivityTotalRechargeRender,
) {}

/** A row whose goal is to recharge on a number of days. */
export class ActivityDayFanliRender extends ActivityList4Render {
  protected override setCustomInfo({ cfg }: ActivityNode): void {
    this.fntDay.text = String(cfg.reachDay ?? 0);
  }
  protected override get refusal(): string {
    return lanTxt.k_564;
  }
}

/** A row whose goal is to recharge an amount on each of several days. */
export class ActivityLianChongRender extends ActivityList5Render {
  protected override setCustomInfo({ cfg }: ActivityNode): void {
    this.lblTitle.text = StringUtil.substitute(
      lanTxt.k_565,
      getRechargeStr(cfg.value ?? 0),
      cfg.reachDay ?? 0,
    );
  }
}
