import {
  Container,
  Ev,
  getTimer,
  guard,
  ticker,
  Tween,
  type DisplayObject,
  type Fn,
  type Point,
} from '#engine';
import type { FunctionVO } from '../event/FunctionVO.ts';
import { objPool } from '../time/ObjPool.ts';
import { FrameBitMap } from './FrameBitMap.ts';
import { McQueue } from './McQueue.ts';

/** The callback for the end of an animation. */
export type EndFun = FunctionVO | (() => unknown) | null | undefined;

export const runEnd = (end: EndFun): void => {
  if (end) guard(typeof end === 'function' ? end : (end.exec as Fn), end, [], 'end of an animation');
};

/**
 * With this render type every frame is shown, so slow devices play slower. The other types skip frames to stay on time.
 */
const BY_FRAME = 1;
/** A loop count below this is a negative duration in milliseconds. */
const TIMED = -5;
const MAX_IDLE = 60;

const EFFECTS = [
  'us_sj1',
  'us_up1',
  'us_hc1',
  'us_jh1',
  'us_qh1',
  'us_jl1',
  'bag_hclost',
  'us_shangjinup',
  'us_tp',
  'us_dazao',
  'cs_dltitle',
  'manor_open2_eff',
];

/** A clip that plays on a control until it is removed. */
export interface DisplayMc {
  url: string;
  /** 0 plays for ever. */
  loopCnt?: number;
  endFrame?: number;
  /** Where the animation plays; by default the middle of the control. */
  pos?: Readonly<Point> | null;
  scale?: number;
  rotation?: number;
  touchEnable?: boolean;
}

/** An effect that plays once in a container. */
export interface ViewMc {
  contianer: Container;
  /** The number of a standard effect or the key of an animation. */
  playTp: number | string;
  /** How many clips may play at the same time. After that the first one starts over. */
  mcCount?: number;
  loopCnt?: number;
  endFun?: EndFun;
  startFrame?: number;
  pos?: Readonly<Point> | null;
  rotation?: number;
}

/** Plays a frame animation. */
export class MovieClip extends Container {
  private static readonly kept = new WeakMap<Container, MovieClip>();
  private static readonly queues = new WeakMap<Container, McQueue>();

  protected override laidOut = false;
  isPlaying = false;
  /** Given back or released; it plays nothing more. */
  destroyed = false;
  /** Takes the animation from the package's own resources. */
  defRes = false;
  endFun: EndFun = null;
  private readonly picture = this.addChild(new FrameBitMap());
  private keep = false;
  /** Whether the clip returns to the pool when it has ended. */
  private passing = false;
  private _startFrame = 1;
  private _toFrame = 0;
  private _loopCnt = 1;
  private _playTm = 0;
  private _renderType = 0;
  private startAt = 0;
  private loopAt = 0;
  private stepAt = 0;

  /** A clip from the pool. With `keep` it stays with its owner when a play has ended. */
  static get(keep = false): MovieClip {
    const clip = objPool.pop<MovieClip>(MovieClip);
    clip.keep = keep;
    return clip;
  }

  /** The key of the animation. */
  get url(): string {
    return this.picture.url;
  }
  /** How many plays are left. */
  get loop(): number {
    return this._loopCnt;
  }
  get curFrame(): number {
    return this.picture.curFrame;
  }
  get maxFrame(): number {
    return this.picture.maxFrame;
  }

  /**
   * Plays `loopCnt` times. 0 or less plays for ever, and below -5 it is a duration in milliseconds. A `toFrame` of 0 is
   * the last frame.
   */
  play(
    key: string | number,
    loopCnt = 1,
    endFun: EndFun = null,
    startFrame = 1,
    toFrame = 0,
    renderType = BY_FRAME,
    delay = 0,
  ): this {
    if (this.destroyed) {
      console.warn('该MC控件已经释放，不能进行正常播放');
      return this;
    }
    this.passing = false;
    this.endFun = endFun;
    this._startFrame = startFrame;
    this._toFrame = toFrame;
    this._loopCnt = loopCnt > 0 ? loopCnt : Infinity;
    this._playTm = loopCnt < TIMED ? -loopCnt : 0;
    this._renderType = renderType;
    this.startAt = this.loopAt = this.stepAt = getTimer() + delay;
    this.isPlaying = true;
    this.picture.setSouce(String(key), this.defRes);
    this.picture.setFrame(startFrame);
    this.tick();
    return this;
  }

  /** Plays in a parent: at a place in it, or at the middle of one of its children. */
  playAndAdd(
    key: string | number,
    loopCnt = 1,
    endFun: EndFun = null,
    parent?: Container | null,
    position?: DisplayObject | readonly [number, number] | Readonly<Point> | null,
  ): this {
    this.play(key, loopCnt, endFun);
    if (this.destroyed) return this;
    this.passing = !this.keep && (loopCnt > 0 || loopCnt < TIMED);
    if (position && 'width' in position) {
      this.x = Math.round(position.x + position.width / 2);
      this.y = Math.round(position.y + position.height / 2);
    } else if (position) {
      [this.x, this.y] = 'x' in position ? [position.x, position.y] : position;
    }
    parent?.addChild(this);
    return this;
  }

  /** Stops the play, at `frame` if one is given. */
  stop(frame?: number): void {
    this.isPlaying = false;
    this.tick();
    if (frame) this.picture.setFrame(frame);
  }

  /** Returns the clip to the pool. Don't use it after that. */
  recoverMc(): void {
    if (!this.destroyed) objPool.push(this, MAX_IDLE);
  }

  /** Ends the clip for good. */
  destroy(): void {
    this.reset();
    this.destroyed = true;
  }

  /** Puts everything back to how a new clip has it. */
  reset(): void {
    this.stop();
    this.removeSelf();
    Tween.removeTweens(this);
    this.picture.reset();
    this.x = this.y = this.rotation = this._playTm = this._toFrame = this._renderType = 0;
    this.scale = this.alpha = this._loopCnt = this._startFrame = 1;
    this.endFun = null;
    this.filters = null;
    this.visible = this.touchChildren = true;
    this.defRes = this.touchEnabled = this.passing = false;
    this.blendMode = 'normal';
    this.name = '';
  }
  onRecycle(): void {
    this.reset();
    this.destroyed = true;
  }
  onReset(): void {
    this.destroyed = false;
  }

  // Effects are larger than the control that they play on, and must not make it larger.
  override get measuredWidth(): number {
    return 0;
  }
  override get measuredHeight(): number {
    return 0;
  }

  /** Runs while the clip is on the stage. A clip whose end is awaited also runs off the stage. */
  private tick(): void {
    const awaited = this._loopCnt < Infinity || this._playTm > 0;
    if (this.isPlaying && (this.stage || awaited)) ticker.add(this.frameDo, this);
    else ticker.remove(this.frameDo, this);
  }
  protected override onAdded(): void {
    this.tick();
  }
  protected override onRemoved(): void {
    this.tick();
  }

  private frameDo(): void {
    const now = getTimer();
    if (now < this.startAt) return;
    if (this._playTm && now - this.startAt > this._playTm) {
      this.complete();
      return;
    }
    const { picture } = this;
    if (!picture.maxFrame) {
      // The time starts when the data is loaded. Otherwise a short effect would be over before it is seen.
      this.loopAt = this.stepAt = now;
      return;
    }
    let next = picture.curFrame + 1;
    if (this._renderType !== BY_FRAME) {
      next = Math.ceil((now - this.loopAt) * picture.frameRate * 0.001) + this._startFrame;
    } else if (now - this.stepAt < picture.frameTime) return;
    this.stepAt = now;
    if (next <= (this._toFrame > 0 ? this._toFrame : picture.maxFrame)) picture.setFrame(next);
    else if (--this._loopCnt > 0) {
      this.loopAt = now;
      picture.setFrame(this._startFrame);
    } else this.complete();
  }

  private complete(): void {
    this.stop();
    const end = this.endFun;
    this.endFun = null;
    runEnd(end);
    // The callback may have started the clip again or returned it to the pool.
    if (this.passing && !this.isPlaying) this.recoverMc();
  }

  // ---- clips on controls and in views ----

  /** Keeps one clip on a control until the control leaves the stage; without `add` or `info` it goes at once. */
  static addDisplayMc(control: Container, info: DisplayMc | null | undefined, add: boolean): void {
    let clip = this.kept.get(control);
    if (!add || !info?.url) {
      control.off(Ev.REMOVED, this.dropClip, this);
      this.kept.delete(control);
      clip?.recoverMc();
      return;
    }
    if (!clip) {
      clip = this.get(true);
      this.kept.set(control, clip);
      control.on(Ev.REMOVED, this.dropClip, this);
    }
    const { url, loopCnt = 0, endFrame = 0, pos, scale = 1, rotation = 0, touchEnable = false } = info;
    clip.touchEnabled = clip.touchChildren = touchEnable;
    clip.scale = scale;
    clip.rotation = rotation;
    control.addChild(clip);
    clip.x = pos ? pos.x : control.width / 2;
    clip.y = pos ? pos.y : control.height / 2;
    // Rows are often drawn again. An endless animation in them should go on, not start over each time.
    if (!clip.isLooping(url, loopCnt, endFrame))
      clip.play(url, loopCnt, () => this.addDisplayMc(control, null, false), 1, endFrame);
  }
  /** Whether the clip already plays this animation in an endless loop. */
  isLooping(url: string, loopCnt: number, endFrame: number): boolean {
    const isEndless = loopCnt <= 0 && loopCnt >= TIMED && this._loopCnt === Infinity && !this._playTm;
    return isEndless && this.isPlaying && this.url === url && this._toFrame === endFrame;
  }
  private static dropClip(event: { currentTarget: Container }): void {
    this.addDisplayMc(event.currentTarget, null, false);
  }

  /** Plays an effect in a container, through a queue that goes when the container leaves the stage. */
  static playViewMc(view: ViewMc): void {
    const { contianer, playTp, mcCount, loopCnt, endFun, startFrame, pos, rotation } = view;
    const key = typeof playTp === 'number' ? this.getEffName(playTp) : playTp;
    if (!key || !contianer) return;
    let queue = this.queues.get(contianer);
    if (!queue) {
      queue = new McQueue(contianer, mcCount);
      this.queues.set(contianer, queue);
      contianer.on(Ev.REMOVED, this.dropQueue, this);
    }
    queue.play(key, loopCnt, endFun, startFrame, pos, rotation);
  }
  private static dropQueue(event: { currentTarget: Container }): void {
    const { currentTarget } = event;
    currentTarget.off(Ev.REMOVED, this.dropQueue, this);
    this.queues.get(currentTarget)?.destroy();
    this.queues.delete(currentTarget);
  }

  /** The animation of a standard effect, or nothing for an unknown number. */
  static getEffName(effect: number): string | undefined {
    return EFFECTS[effect - 1];
  }
}
