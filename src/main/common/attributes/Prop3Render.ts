/*
 * Rows that show an attribute's value together with its gain or its next value. Prop3Render sets
 * sizes, lets showValue fill the name and value, then places the gain; Prop13Render replaces just
 * that middle step. Prop7Render stands apart and switches between two pairs of labels.
 */
import type { PartsOf } from '#engine';
import { lanTxt, StringUtil } from '#pub';
import { BaseRender } from '#core/views/BaseRender';
import type { PropVo } from '#core/player/PropUtil';
import { follow, gainText, nameText, write } from './rowTexts.ts';

const NAME = 0xfce09d;
const VALUE = 0xfef3d2;
const SIZE = 20;

export interface Prop3Render extends PartsOf<'PropRender3Skin'> {}
/** A value and, behind an arrow, what the next upgrade adds to it. */
export class Prop3Render extends BaseRender<PropVo> {
  constructor() {
    super();
    this.skinName = 'PropRender3Skin';
  }

  protected override dataChanged(): void {
    const { lblOneStr, lblOneProp, lblAdd, grpAdd, data } = this;
    for (const label of [lblOneStr, lblOneProp, lblAdd]) label.size = data.worldSize ?? SIZE;
    // Has to come before the gain is placed, since the position below uses the width of the text
    // written here.
    this.showValue();
    // A missing next value counts as 0, so a value of 100 shows the gain for 120 but not for 100
    // or none.
    grpAdd.visible = (data.nextValue ?? 0) > data.value;
    lblAdd.text = gainText(data);
    if (data.nextValueLayout) Object.assign(grpAdd, data.nextValueLayout);
    else grpAdd.x = lblOneProp.x + lblOneProp.width + 20;
  }

  protected showValue(): void {
    const { nameColor, valueStr, valueColor = VALUE } = this.data;
    write(this.lblOneStr, nameText(this.data), nameColor, NAME);
    write(this.lblOneProp, StringUtil.substitute(lanTxt.k_380, `+${valueStr}`, valueColor));
  }
}

/** An attribute whose labels stand where the record puts them. */
export class Prop13Render extends Prop3Render {
  protected override showValue(): void {
    const { lblOneStr, lblOneProp, data } = this;
    lblOneStr.text = nameText(data);
    lblOneProp.text = `+${data.valueStr}`;
    // Without a layout in the record, Object.assign changes nothing and the label stays where it
    // was.
    Object.assign(lblOneStr, data.nameLayout);
    Object.assign(lblOneProp, data.valueLayout);
  }
}

export interface Prop7Render extends PartsOf<'PropRender7Skin'> {}
/** A value and the next one; a value that stays stands in the middle. */
export class Prop7Render extends BaseRender<PropVo> {
  constructor() {
    super();
    this.skinName = 'PropRender7Skin';
  }

  protected override dataChanged(): void {
    const { grpprv, grpAdd, oneBox, data } = this;
    const { nValueStr, valueStr } = data;
    // Only undefined means that there is no next value; an empty string still selects the
    // two-column form.
    const changes = nValueStr !== undefined;
    grpprv.visible = grpAdd.visible = changes;
    oneBox.visible = !changes;
    const [name, value] = changes ? [this.lblOneStr, this.lblOneProp] : [this.lblOneStr1, this.lblOneProp1];
    write(name, nameText(data));
    write(value, `+${valueStr}`);
    if (!changes) return follow(value, name, 15, 162);
    write(this.lblAdd, `+${nValueStr}`);
    // The next value starts at 180 or further right: a value at 100 that is 60 wide gives 172,
    // hence 180; one 90 wide gives 202.
    grpAdd.x = Math.max(180, value.x + value.width + 12);
  }
}
