/*
 * Shows an amount beside a yuan or diamond picture, chosen once at creation. Both setters of
 * amounts pass their numbers through `convertRecharge`, so callers give unconverted recharge. Size
 * and colour are set apart from the amount and stay when it changes.
 */
import type { Kind } from '#engine';
import { markup, RechargeType, StringUtil } from '#pub';
import { View } from '#core/views/View';
import { convertRecharge } from '../amounts.ts';

declare module '#engine' {
  interface Kinds {
    ActivityCurrencyTypeView: Kind<ActivityCurrencyTypeView, 'imgScale' | 'labelSize'>;
  }
}

/** An amount of recharge: in yuan, or in diamonds in builds with prices in dollars. */
export class ActivityCurrencyTypeView extends View('ActivityCurrencyTypeSkin') {
  override onCreate(): void {
    this.imgDiamond.visible = RechargeType.isDollar;
    this.imgYuan.visible = !RechargeType.isDollar;
  }

  set imgScale(scale: string | number) {
    // An empty string must be skipped, because `Number('')` is 0 and would shrink the pictures to
    // nothing.
    if (scale !== '') this.grpImg.scaleX = this.grpImg.scaleY = Number(scale);
  }
  set labelSize(size: string | number) {
    if (Number(size) > 0) this.lblValue.size = Number(size);
  }
  /**
   * Overwrites `labelSize` even when only a colour is given, since the size then falls back to 22.
   */
  setLabelFormat(colour = 0xffd266, size = 22): void {
    this.lblValue.textColor = colour;
    this.lblValue.size = size;
  }

  setRecharge(amount: number): void {
    this.lblValue.text = String(convertRecharge(amount));
  }
  setRechargeProgress(
    current: number,
    target: number,
    whole?: boolean,
    reached?: string,
    short?: string,
  ): void {
    const text = StringUtil.getLimitNumStr(
      convertRecharge(current),
      convertRecharge(target),
      whole,
      reached,
      short,
    );
    this.lblValue.textFlow = markup(text);
  }
}
