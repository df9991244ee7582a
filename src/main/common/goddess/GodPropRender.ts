import { Tween } from '#engine';
import { StringUtil } from '#pub';
import type { DataPropChange } from '../attributes/ChangePropRender.ts';
import { isPercent } from '../attributes/rowTexts.ts';
import { Row } from '#core/views/Row';

export interface GodPropData extends DataPropChange {
  readonly icon?: string;
}

const COUNT_MS = 500;
const [RISE_WAITS, RISE_MS] = [50, 450];
const ICON = 30;
/** Columns of gains stand here unless a long value pushes them on. */
const GAIN_X = 226;

/** An attribute with what the next level adds; after a level it counts up, and the gain floats away. */
export class GodPropRender extends Row('GodPropRenderSkin')<GodPropData> {
  private shown = 0;
  private percent = false;

  protected override dataChanged(): void {
    const { prop, icon, isChange } = this.data;
    this.stop();
    this.percent = isPercent(prop.key);
    this.img_icon.visible = !!icon;
    this.img_icon.source = icon ?? null;
    this.grpCur.x = icon ? ICON : 0;
    this.lblProp.text = StringUtil.getNameStr(prop.name);
    this.grpAdd.visible = false;
    if (!isChange) {
      this.shown = prop.value;
      this.lblValue.text = (prop.symbol ?? '+') + prop.valueStr;
      this.showAdd();
      return;
    }
    // A new row has shown nothing yet, so the old value comes with the data.
    this.value = prop.pValue ?? this.shown;
    const count = Tween.get<GodPropRender>(this).to({ value: prop.value }, COUNT_MS);
    if (prop.pValue === undefined) {
      count.call(() => this.showAdd());
      return;
    }
    const { grpNext } = this;
    this.lblNextValue.text = this.write(Math.abs(prop.pValue - prop.value), true);
    grpNext.visible = true;
    Tween.get(grpNext)
      .wait(RISE_WAITS)
      .to({ y: -this.height, alpha: 0 }, RISE_MS)
      .call(() => this.showAdd());
  }

  private write(value: number, fixed = false): string {
    if (!this.percent) return String(Math.round(value));
    const text = (value / 100).toFixed(2);
    return `${fixed ? text : Number(text)}%`;
  }

  /** The value that the row shows while it counts up. */
  get value(): number {
    return this.shown;
  }
  set value(v: number) {
    this.shown = v;
    this.lblValue.text = (this.data.prop.symbol ?? '+') + this.write(v, true);
  }

  showAdd(): void {
    if (this.data.isMax) return;
    const { value, nextValue = value } = this.data.prop;
    const { grpAdd, grpCur } = this;
    grpAdd.visible = nextValue !== value;
    grpAdd.x = Math.max(GAIN_X, grpCur.x + grpCur.width + 12);
    this.lblAdd.text = this.write(nextValue - value);
  }

  private stop(): void {
    Tween.removeTweens(this);
    Tween.removeTweens(this.grpNext);
    Object.assign(this.grpNext, { visible: false, y: 0, alpha: 1 });
  }
  override destroy(): void {
    this.stop();
    this.shown = 0;
    this.percent = false;
  }
}
