import { Container, Ev, Img, Tween } from '#engine';
import { MovieClip } from '#pub';

const SWEEP = 700;
const RIDER = 'familyPk_eff_3';
/** Pixels behind the edge at which the rider is out of sight. */
const BEYOND = 64;
/** The marks below stay readable. */
const VEIL = 0.45;

/** The veil of the command mode: a light draws it over the small map from the left. Posts `Ev.COMPLETE` when it is there. */
export class SgzdCommandMc extends Container {
  running = false;
  private share = 0;
  private veil: Img | null = null;
  private rider: MovieClip | null = null;

  constructor(width: number, height: number) {
    super();
    Object.assign(this, { width, height });
    this.touchEnabled = this.touchChildren = false;
  }

  play(): void {
    if (this.running) return;
    this.reset(false);
    this.running = true;
    Tween.get<SgzdCommandMc>(this).to({ progress: 1 }, SWEEP);
  }

  /** From 0 to 1. */
  get progress(): number {
    return this.share;
  }
  set progress(share: number) {
    const { width, height } = this;
    this.share = share;
    this.veil ??= this.addChildAt(
      Object.assign(new Img('zlxq_bg_zz_png'), { width, height, alpha: VEIL }),
      0,
    );
    const edge = Math.round(share * width);
    this.veil.mask = { x: 0, y: 0, width: edge, height };
    this.rider ??= MovieClip.get(true).playAndAdd(RIDER, 0, null, this, [0, height / 2]);
    this.rider.x = edge;
    if (share >= 1 && this.running) this.rideOut(this.rider);
  }
  private rideOut(rider: MovieClip): void {
    const { width } = this;
    Tween.get(rider)
      .to({ x: width + BEYOND }, (BEYOND * SWEEP) / width)
      .call(this.reset, this);
  }

  reset(notify = true): void {
    this.running = false;
    this.share = 0;
    Tween.removeTweens(this);
    if (this.rider) Tween.removeTweens(this.rider);
    this.rider?.destroy();
    this.rider = null;
    if (notify) this.post(Ev.COMPLETE);
  }
  clear(): void {
    this.reset(false);
    this.veil?.removeSelf();
    this.veil = null;
  }
}
