/*
 * Draws one attribute row of a forging page. Fresh data either jumps to the value or tweens shown,
 * whose setter repaints the label.
 */
import { Tween } from '#engine';
import type { PropVo } from '#core/player/PropUtil';
import { Row } from '#core/views/Row';

const COUNT_MS = 400;

/** An attribute that counts up to its new value, with what the next level adds. */
export class ForgePropRender extends Row('ForgePropRenderSkin')<PropVo> {
  private key = '';
  private number = 0;

  protected override dataChanged(): void {
    const { key, name, value, nextValue = value } = this.data;
    Tween.removeTweens(this);
    this.lblProp.text = name;
    this.grpAdd.visible = nextValue > value;
    this.lblAdd.text = nextValue - value;
    // Only a rise of the same attribute is animated: 120 to 150 counts up, while a reused row that
    // gets another key jumps.
    if (key === this.key && value > this.number && this.stage) {
      Tween.get<ForgePropRender>(this).to({ shown: value }, COUNT_MS);
    } else this.shown = value;
    this.key = key;
  }

  get shown(): number {
    return this.number;
  }
  set shown(v: number) {
    this.number = v;
    this.lblValue.text = `+${Math.round(v)}`;
  }

  override destroy(): void {
    Tween.removeTweens(this);
    // Without a key, the next data cannot match and is drawn at once.
    this.key = '';
  }
}
