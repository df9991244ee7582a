import { type KindOf, Label, type TextProps } from '#engine';
import { discountText } from '#activity/parts/goods';

declare module '#engine' {
  interface Kinds {
    DiscountNum: KindOf<DiscountNum, TextProps>;
  }
}

/** A discount as players of the channel write it. */
export class DiscountNum extends Label {
  private tenths = 0;

  /** Tenths of the price that are paid; 0 without a discount. */
  get relValue(): number {
    return this.tenths;
  }
  set relValue(v: number) {
    this.tenths = v;
    this.text = v ? discountText(v) : '';
  }
}
