import { type ComponentProps, type Img, type KindOf, type Label } from '#engine';
import { StringUtil } from '#pub';
import { costs, type CostSource } from '#core/items/costs';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { View } from '#core/views/View';

declare module '#engine' {
  interface Kinds {
    TwoCostView: KindOf<TwoCostView, ComponentProps>;
  }
}

/** The second cost begins here, or behind a long first one. */
const SECOND = 85;

/** A price of one item or of two. */
export class TwoCostView extends View('TwoCostSkin') {
  setCostKVData(source: CostSource): void {
    const pairs = costs(source);
    [0, 1].forEach((i) => {
      const pair = pairs[i];
      this.part<Img>('imgIcon', i).source = pair ? ResNameUtil.getItemIconById(pair.key) : null;
      this.part<Label>('lblCost', i).text = pair && StringUtil.getDigitString(pair.value);
    });
    this.boxCost1.visible = pairs.length > 1;
    this.boxCost1.x = Math.max(SECOND, this.lblCost0.x + this.lblCost0.width + 20);
  }
}
