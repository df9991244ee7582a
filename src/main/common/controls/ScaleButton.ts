import { Button, greyFilter, type Img, type Kind } from '#engine';
import { lanTxt } from '#pub';
import { ButtonGlow } from './ButtonGlow.ts';

declare module '#engine' {
  interface Kinds {
    ScaleButton: Kind<ScaleButton, 'bgIcon' | 'showEffect'>;
  }
}

/** Multiplies every colour of a button that is held down. */
const PRESSED_TINT = 0xb8b8b8;

/** Backgrounds of the usual buttons, and their replacements while the label says "not reached" or "not open". */
const QUIET: Readonly<Record<string, string>> = {
  qrhd_bg_an01_new_png: 'qrhd_bg_an02_new_png',
  js_btn_red01_new_png: 'js_btn_red02_new_png',
};
const saysNotYet = (label: string): boolean =>
  [lanTxt.k_198, lanTxt.k_1081, lanTxt.k_288].some((words) => words === label);

/**
 * The game's standard button. It shrinks and darkens while it is pressed, is grey while it is disabled, and can glow.
 */
export class ScaleButton extends Button {
  declare imgBg?: Img;
  /**
   * Tells buttons with the same handler apart. For a tab it is the index of its page, wherever the tab stands in the
   * bar.
   */
  tag = 0;
  private background = '';
  private isQuiet = false;
  /** The background that the layout brought along. */
  private ownBackground: Img['source'] = null;
  private glow: ButtonGlow | null = null;

  constructor(skin?: Button['skinName']) {
    super();
    // Not in `super(skin)`: the layout sets members of this class, which don't exist before.
    if (skin) this.skinName = skin;
  }

  /** Another picture in the layout's background part; empty brings the layout's own one back. */
  get bgIcon(): string {
    return this.background;
  }
  set bgIcon(v: string | null | undefined) {
    this.background = v ?? '';
    this.showBackground();
  }
  private showBackground(): void {
    if (!this.imgBg) return;
    const quiet = this.isQuiet ? QUIET[String(this.ownBackground)] : undefined;
    this.imgBg.source = this.background || (quiet ?? this.ownBackground);
  }

  override get label(): string {
    return super.label;
  }
  override set label(v: string | number) {
    super.label = v;
    const isQuiet = saysNotYet(this.label);
    if (isQuiet === this.isQuiet) return;
    this.isQuiet = isQuiet;
    this.showBackground();
  }

  /** Players claim one reward after the other. It does no harm that the next one has moved up. */
  override get purpose(): string {
    return this.label.includes(lanTxt.k_197) ? this.label : super.purpose;
  }

  /** A pulsing light that says: there is something to do here. */
  get showEffect(): boolean {
    return this.glow?.visible ?? false;
  }
  set showEffect(v: boolean) {
    if (!v === !this.showEffect) return;
    this.glow ??= this.addHelper(new ButtonGlow(this));
    this.glow.pulse(!!v);
  }

  protected override skinChanged(): void {
    this.ownBackground = this.imgBg?.source ?? null;
    super.skinChanged();
    if (this.background || this.isQuiet) this.showBackground();
  }

  override get enabled(): boolean {
    return super.enabled;
  }
  override set enabled(v: boolean) {
    if (v === super.enabled) return;
    super.enabled = v;
    this.filters = v ? null : [greyFilter()];
  }

  protected override pressed(down: boolean): void {
    super.pressed(down);
    this.node.tint = down ? PRESSED_TINT : 0xffffff;
  }
}
