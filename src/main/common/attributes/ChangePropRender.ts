import { Tween } from '#engine';
import type { PropVo } from '#core/player/PropUtil';
import { Row } from '#core/views/Row';
import { isPercent, nameText } from './rowTexts.ts';

/** An attribute whose row can count up to a new value. */
export interface DataPropChange {
  readonly isChange: boolean;
  readonly prop: PropVo;
  readonly isMax?: boolean;
}

const COUNT_MS = 500;
const GAIN_WAITS = 700;
const GAIN_MS = 750;
const GAP = 5;

/** An attribute that counts up to its new value, while what it would gain next floats away. */
export class ChangePropRender extends Row('ChangePropRenderSkin')<DataPropChange> {
  private number = 0;
  private percent = false;

  protected override dataChanged(): void {
    const { grpNext, lblNextValue, data } = this;
    const { prop, isChange } = data;
    this.stopTweens();
    this.lblProp.text = nameText(prop);
    this.percent = isPercent(prop.key);
    const unit = this.percent ? 100 : 1;
    const [value, next] = [prop.value / unit, (prop.nextValue ?? 0) / unit];
    if (!isChange || !next || next <= value) {
      this.shown = value;
      return;
    }
    Tween.get<ChangePropRender>(this).to({ shown: value }, COUNT_MS);
    lblNextValue.text = this.percent ? `${(next - value).toFixed(1)}%` : next - value;
    grpNext.visible = true;
    Tween.get(grpNext).wait(GAIN_WAITS).to({ y: -this.height, alpha: 0 }, GAIN_MS);
  }

  /** The value in the row. When new data comes, the row counts up from it. */
  get shown(): number {
    return this.number;
  }
  set shown(v: number) {
    this.number = v;
    const { lblProp, lblValue, grpNext } = this;
    const { symbol = '+' } = this.data.prop;
    lblValue.text = symbol + (this.percent ? `${v.toFixed(1)}%` : Math.trunc(v));
    lblValue.x = lblProp.width + (symbol === '+' ? GAP : 0);
    grpNext.x = lblValue.x + lblValue.width + GAP;
  }

  private stopTweens(): void {
    const { grpNext } = this;
    Tween.removeTweens(this);
    Tween.removeTweens(grpNext);
    grpNext.visible = false;
    grpNext.y = 0;
    grpNext.alpha = 1;
  }

  override destroy(): void {
    this.stopTweens();
    this.number = 0;
  }
}
