import type { PartsOf } from '#engine';
import { ColorUtil, lanTxt, StringUtil } from '#pub';
import { BaseRender } from '#core/views/BaseRender';
import type { PropVo } from '#core/player/PropUtil';
import { follow, nameText, signed, write } from './rowTexts.ts';

export interface PropRender extends PartsOf<'PropRenderSkin'> {}
/** An attribute and its value: the usual row of `PropUtil.getPropVos`. */
export class PropRender extends BaseRender<PropVo> {
  /** The colours of name and value in the layout that the row wears. */
  private colours = [0, 0];

  constructor() {
    super();
    this.skinName = 'PropRenderSkin';
  }
  protected override skinChanged(): void {
    super.skinChanged();
    this.colours = [this.lblProStr.textColor, this.lblProValue.textColor];
  }

  protected override dataChanged(): void {
    const { valueStr, nameColor, valueColor } = this.data;
    this.show(`${nameText(this.data)}:`, valueStr, 5, nameColor, valueColor);
  }

  protected show(
    name: string,
    value: string,
    gap: number,
    nameColour?: number | string,
    valueColour?: number | string,
  ): void {
    const { lblProStr, lblProValue, colours } = this;
    write(lblProStr, name, nameColour, colours[0]);
    write(lblProValue, value, valueColour, colours[1]);
    follow(lblProValue, lblProStr, gap);
  }
}

/** "Attack +120". */
export class Prop10Render extends PropRender {
  protected override dataChanged(): void {
    this.show(nameText(this.data), `+${this.data.valueStr}`, 15);
  }
}

/** An attribute in a narrow column. */
export class Prop5Render extends Prop10Render {
  constructor() {
    super();
    this.skinName = 'PropRender5Skin';
  }
}

/** An attribute whose name ends in the colon of Chinese texts. */
export class Prop12Render extends PropRender {
  protected override dataChanged(): void {
    this.show(`${nameText(this.data)}：`, this.data.valueStr, 5);
  }
}

/** A boost of an attribute that holds from a certain step on: grey until then. */
export class Prop14Render extends PropRender {
  protected override dataChanged(): void {
    const { name, value, enough } = this.data as PropVo & { enough?: boolean };
    const colour = enough ? undefined : ColorUtil.GRAY;
    this.show(StringUtil.substitute(lanTxt.k_2239, name), `+${value / 100}%`, 15, colour, colour);
  }
}

export interface Prop9Render extends PartsOf<'PropRender8Skin'> {}
/** A value with what is added to it. */
export class Prop9Render extends PropRender {
  constructor() {
    super();
    this.skinName = 'PropRender8Skin';
  }
  protected override dataChanged(): void {
    super.dataChanged();
    const { pValueStr } = this.data;
    write(this.lblAddValue, pValueStr ? signed(this.data, pValueStr) : '', ColorUtil.GREEN);
    follow(this.lblAddValue, this.lblProValue, 10);
  }
}
