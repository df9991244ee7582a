import { Group, Img, Label, Tween } from '#engine';
import { app, fill, objPool } from '#pub';

const WIDTH = 350;
const HEIGHT = 35;
const MARGIN = 100;
const BAND = { width: 250, height: 30 };
const STAY = 1500;
const FADE = 500;

/** One short text on a band that fades away by itself. Takes no touches. */
export abstract class MsgTips extends Group {
  protected readonly label = new Label();
  private readonly band = new Img('bg_zmd_png', [50, 5, 65, 20]);
  /** Called when the toast is gone. After that it goes back to the pool, for others to use. */
  onGone: ((tips: this) => void) | null = null;

  constructor(colour: number) {
    super();
    this.width = WIDTH;
    this.height = HEIGHT;
    this.touchEnabled = this.touchChildren = false;
    this.setAnchor(WIDTH / 2, HEIGHT / 2);
    const { band, label } = this;
    band.width = BAND.width;
    band.height = BAND.height;
    label.size = 20;
    label.stroke = 1;
    label.lineSpacing = 4;
    label.textColor = colour;
    label.textAlign = 'center';
    for (const part of [band, label]) {
      part.horizontalCenter = part.verticalCenter = 0;
      this.addChild(part);
    }
  }

  /** Shows a text with markup. The values replace its placeholders; tags in them are shown as text. */
  protected show(text: string, values: readonly unknown[]): void {
    this.label.textFlow = fill(text, ...values);
    const { textWidth, textHeight } = this.label;
    this.band.width = Math.min((textWidth || BAND.width) + MARGIN, app.stageWidth);
    this.band.height = Math.max(BAND.height, textHeight + 6);
    this.onStageResize();
  }
  get text(): string {
    return this.label.text;
  }
  /** The height of the visible band. */
  get bandHeight(): number {
    return this.band.height;
  }

  abstract onStageResize(): void;

  /** Shows the toast for two seconds, and then fades it. */
  startTween(): void {
    const { band, label } = this;
    Tween.removeTweens(band);
    Tween.removeTweens(label);
    band.alpha = label.alpha = 1;
    Tween.get(band).wait(STAY).to({ alpha: 0 }, FADE);
    Tween.get(label).wait(STAY).to({ alpha: 0 }, FADE).call(this.destroy, this);
  }

  destroy(): void {
    for (const part of [this, this.band, this.label]) Tween.removeTweens(part);
    this.removeSelf();
    const { onGone } = this;
    this.onGone = null;
    onGone?.(this);
    objPool.push(this);
  }
}
