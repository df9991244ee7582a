import { Container, Ev, Img, Tween } from '#engine';
import { MovieClip } from '#pub';

const SWEEP_MS = 700;
const LIGHT_CLIP = 'familyPk_eff_3';
/** How far behind the map's edge the light must move to be out of sight. */
const LIGHT_OVERRUN = 64;
/** Low enough for the marks below to stay readable. */
const VEIL_ALPHA = 0.45;

/**
 * Darkens the small map in the command mode: a light moves over it from the left and draws a veil behind it. Posts
 * `Ev.COMPLETE` when the veil covers the map.
 */
export class SgzdCommandMc extends Container {
  running = false;
  private share = 0;
  private veil: Img | null = null;
  private light: MovieClip | null = null;

  constructor(width: number, height: number) {
    super();
    Object.assign(this, { width, height });
    this.touchEnabled = this.touchChildren = false;
  }

  play(): void {
    if (this.running) return;
    this.reset(false);
    this.running = true;
    Tween.get<SgzdCommandMc>(this).to({ progress: 1 }, SWEEP_MS);
  }

  /** The covered share of the map, from 0 to 1. */
  get progress(): number {
    return this.share;
  }
  set progress(share: number) {
    const { width, height } = this;
    this.share = share;
    this.veil ??= this.addChildAt(
      Object.assign(new Img('zlxq_bg_zz_png'), { width, height, alpha: VEIL_ALPHA }),
      0,
    );
    const edge = Math.round(share * width);
    this.veil.mask = { x: 0, y: 0, width: edge, height };
    this.light ??= MovieClip.get(true).playAndAdd(LIGHT_CLIP, 0, null, this, [0, height / 2]);
    this.light.x = edge;
    if (share >= 1 && this.running) this.moveOut(this.light);
  }
  private moveOut(light: MovieClip): void {
    const { width } = this;
    Tween.get(light)
      .to({ x: width + LIGHT_OVERRUN }, (LIGHT_OVERRUN * SWEEP_MS) / width)
      .call(this.reset, this);
  }

  reset(notify = true): void {
    this.running = false;
    this.share = 0;
    Tween.removeTweens(this);
    if (this.light) Tween.removeTweens(this.light);
    this.light?.destroy();
    this.light = null;
    if (notify) this.post(Ev.COMPLETE);
  }
  clear(): void {
    this.reset(false);
    this.veil?.removeSelf();
    this.veil = null;
  }
}
