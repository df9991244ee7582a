import type { DisplayObject } from '../display/DisplayObject.ts';
import type { Img } from '../display/Img.ts';
import { noteMiss } from '../display/nearMiss.ts';
import type { Label } from '../text/Label.ts';
import { Tween } from '../tween/Tween.ts';
import { Press } from './Press.ts';
import { UIComponent } from './UIComponent.ts';

const PRESSED = 0.95;

/**
 * A button. Whatever its layout, it shows its `label` in the part `labelDisplay` and its `icon` in `iconDisplay`, has
 * the states up, down and disabled, and shrinks a little while it is pressed.
 */
export class Button extends UIComponent {
  declare labelDisplay?: Label;
  declare iconDisplay?: Img;
  /** Whether it shrinks while it is pressed. */
  pressEffect = true;
  protected readonly press = new Press(this, (down) => this.pressed(down));
  /** The text that was set; null if the layout's own text is shown. */
  protected caption: string | null = null;
  /** The picture that was set; undefined if the layout's own picture is shown. */
  private picture: Img['source'] | undefined;
  private letters = NaN;
  /** The scale of the pressed button. Only the drawing shrinks, so that nothing around the button moves. */
  private readonly give = { scale: 1 };

  constructor(skin?: UIComponent['skinName']) {
    super();
    // Touches on a button's children count for the button.
    this.touchChildren = false;
    if (skin) this.skinName = skin;
  }

  /** The layout's own text, until another one is set. */
  get label(): string {
    return this.caption ?? this.labelDisplay?.text ?? '';
  }
  set label(v: string | number) {
    this.caption = String(v);
    if (this.labelDisplay) this.labelDisplay.text = this.caption;
  }

  /**
   * The target or the cost of the next tap, if the button's text doesn't tell it. When it changes, the second tap of a
   * double tap doesn't count.
   */
  aim: number | string = '';
  /** Without numbers, because a countdown in the label doesn't change what the button does. */
  override get purpose(): string {
    return this.label.replace(/\d+/g, '') + this.aim + super.purpose;
  }

  get icon(): Img['source'] {
    return this.picture ?? null;
  }
  set icon(v: Img['source']) {
    this.picture = v;
    if (this.iconDisplay) this.iconDisplay.source = v;
  }

  get fontSize(): number {
    return this.labelDisplay?.size ?? this.letters;
  }
  set fontSize(v: number) {
    this.letters = v;
    if (this.labelDisplay) this.labelDisplay.size = v;
  }

  protected override skinChanged(): void {
    super.skinChanged();
    if (this.caption !== null) this.label = this.caption;
    if (this.picture !== undefined) this.icon = this.picture;
    if (this.letters === this.letters) this.fontSize = this.letters;
  }

  override getCurrentState(): string {
    if (!this.enabled) return 'disabled';
    return this.press?.down ? 'down' : 'up';
  }

  /** A finger came or went. */
  protected pressed(down: boolean): void {
    this.invalidateState();
    if (!this.pressEffect && this.give.scale === 1) return;
    Tween.removeTweens(this.give);
    if (!this.stage) {
      this.give.scale = 1;
      this.applyScale();
      return;
    }
    Tween.get(this.give, { onChange: this.applyScale, onChangeObj: this }).to(
      { scale: down ? PRESSED : 1 },
      down ? 60 : 140,
      down ? 'quadOut' : 'backOut',
    );
  }

  override hit(parentX: number, parentY: number): DisplayObject | null {
    const target = super.hit(parentX, parentY);
    if (!target) noteMiss(this, parentX, parentY);
    return target;
  }

  protected override applyScale(): void {
    super.applyScale();
    const scale = this.give?.scale ?? 1;
    if (scale === 1) return;
    // The middle of the box stays where it is.
    const { node } = this;
    const cx = this.width / 2;
    const cy = this.height / 2;
    node.pivot.set(cx - (cx - node.pivot.x) / scale, cy - (cy - node.pivot.y) / scale);
    node.scale.set(node.scale.x * scale, node.scale.y * scale);
  }
}
