import type { Label, PartsOf } from '#engine';
import { BaseRender } from '#core/views/BaseRender';
import type { PropVo } from '#core/player/PropUtil';
import { follow, nameText, signed, write } from './rowTexts.ts';

/** The gap between the value and a name that is longer than its column. */
const GAP = 12;
/** Font size, unless the attribute has its own. */
const SIZE = 20;

interface Columns<T> extends BaseRender<T>, PartsOf<'PropRender2Skin'> {}
/** Shows the current value at the left and the next one at the right. A value without a next one is in the middle. */
abstract class Columns<T> extends BaseRender<T> {
  private valueX = 0;
  private one = { name: 0, value: 0 };

  protected override skinChanged(): void {
    super.skinChanged();
    this.valueX = this.lblCurProp.x;
    this.one = { name: this.lblOneStr.x, value: this.lblOneProp.x };
  }

  protected show(vo: PropVo, changes = vo.nValueStr !== undefined): void {
    for (const label of [this.lblCurStr, this.lblCurProp, this.lblOneStr, this.lblOneProp, this.lblnextProp])
      label.size = vo.worldSize ?? SIZE;
    this.curBox.visible = this.nextBox.visible = changes;
    this.oneBox.visible = !changes;
    this.lblOneStr.x = vo.oneNameLayout?.x ?? this.one.name;
    if (changes) this.put(vo, this.lblCurStr, this.lblCurProp, this.valueX);
    else this.put(vo, this.lblOneStr, this.lblOneProp, vo.oneValueLayout?.x ?? this.one.value);
    write(this.lblnextProp, changes ? signed(vo, vo.nValueStr ?? '') : '');
  }
  private put(vo: PropVo, name: Label, value: Label, x: number): void {
    write(name, nameText(vo));
    write(value, signed(vo, vo.valueStr));
    follow(value, name, GAP, x);
  }
}

export class Prop2Render extends Columns<PropVo> {
  constructor() {
    super();
    this.skinName = 'PropRender2Skin';
  }
  protected override dataChanged(): void {
    this.show(this.data);
  }
}

export interface Prop11Render extends PartsOf<'PropRender11Skin'> {}
/** Writes the name before the next value, too. */
export class Prop11Render extends Columns<PropVo> {
  constructor() {
    super();
    this.skinName = 'PropRender11Skin';
  }
  protected override dataChanged(): void {
    this.show(this.data);
    write(this.lblNextStr, nameText(this.data));
    follow(this.lblnextProp, this.lblNextStr, GAP);
  }
}

/** An attribute before and after a promotion. */
export interface Promotion {
  readonly prop: PropVo;
  /** The attribute has reached its highest value. */
  readonly isMax?: boolean;
  readonly isChange?: boolean;
}
export class Prop4Render extends Columns<Promotion> {
  constructor() {
    super();
    this.skinName = 'PropRender4Skin';
  }
  protected override dataChanged(): void {
    const { prop, isMax } = this.data;
    this.show(prop, !isMax);
  }
}
