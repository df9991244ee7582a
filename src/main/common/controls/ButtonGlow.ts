import { Ev, type Group, Img, Tween } from '#engine';

/** How far the light reaches beyond the button. */
const REACH = 12;
const LONG = { src: 'common_btn_glow_png', grid: [36, 28, 48, 4] } as const;
const ROUND = 'common_btn_glow_round_png';

/** The pulsing rim of light around a button that waits for its player. */
export class ButtonGlow extends Img {
  constructor(private readonly button: Group) {
    super();
    this.touchEnabled = false;
    button.on(Ev.RESIZE, this.fit, this);
  }

  private fit(): void {
    const { width, height } = this.button;
    const long = width > height * 1.3;
    this.grid = long ? LONG.grid : null;
    this.source = long ? LONG.src : ROUND;
    this.width = width + 2 * REACH;
    this.height = height + 2 * REACH;
    this.x = this.y = -REACH;
  }

  /** Pulses while it is seen; nothing runs for buttons that don't glow. */
  pulse(on: boolean): void {
    Tween.removeTweens(this);
    this.visible = on;
    if (!on || !this.stage) return;
    this.fit();
    this.alpha = 0.35;
    Tween.get<ButtonGlow>(this, { loop: true })
      .to({ alpha: 1 }, 700, 'sineInOut')
      .to({ alpha: 0.35 }, 700, 'sineInOut');
  }

  protected override onAdded(): void {
    super.onAdded();
    this.pulse(this.visible);
  }
  protected override onRemoved(): void {
    super.onRemoved();
    Tween.removeTweens(this);
  }
}
