import {
  Container,
  Ev,
  getTimer,
  Img,
  renderMode,
  report,
  skeletonRuntime,
  Tween,
  type Armature,
  type Point,
} from '#engine';
import { resMgr, skeletonFolder } from '../res/ResMgr.ts';
import type { SetFiles } from '../res/SkeletonSets.ts';
import { loopMgr } from '../time/LoopMgr.ts';
import { runEnd, type EndFun } from './MovieClip.ts';

/** Posted when an animation has begun, or when there is none to show. */
export const SKELETON_STARTED = 10002;
/** Posted when the attack has ended; at once if the skeleton has no attack. */
export const ATTACK_ENDED = 10003;

export interface DbOptions {
  /** Shows the still picture where skeletons are not shown. */
  notSupportUseImg?: boolean;
  /** Shows the still picture everywhere. */
  justUseImg?: boolean;
  imgPos?: Readonly<Point>;
  /** Slides in when it comes from the pool. */
  showTween?: boolean;
  loadImgNameAppend?: string;
  extname?: string;
  /** Keeps the files in memory for good. */
  notReleaseDBRes?: boolean;
  /** The loading priority of its files. */
  priority?: number;
}

const IMG_POS: Readonly<Point> = { x: -370, y: -500 };
const REST = 'idle';
const ATTACK = 'idle1';

let lastSubKey = 0;
/** Keys whose files stay in memory for good. */
const kept = new Set<string>();

/** Shows a skeletal animation: loads its files, builds it over the next few frames, and plays it. */
export abstract class SkeletonItem extends Container {
  private static support: boolean | null = null;
  /** Whether skeletons are shown; old devices that draw without WebGL get still pictures. */
  static get isSupport(): boolean {
    return SkeletonItem.support ?? renderMode !== 'canvas';
  }
  static set isSupport(on: boolean) {
    SkeletonItem.support = on;
  }

  protected override laidOut = false;
  /** When the item went into the pool; 0 while it is in use. */
  protected _disposeTime = 0;
  /** Null once it is destroyed. */
  protected _opt: DbOptions | null;
  private readonly files: SetFiles;
  /** The item's unique name for the skeleton runtime. */
  private readonly parseName: string;
  private _loadId = 0;
  private _movie: Armature | null = null;
  private readonly renderImg = this.addChild(new Img());
  private loaded = false;
  /** Shows a picture instead of the skeleton, which isn't wanted, isn't supported or couldn't be loaded. */
  private still: boolean;
  private _playAnimation = '';
  private _loop = 0;
  private _endFun: EndFun = null;
  private _timeScale = 1;
  private _stopFrame = -1;
  /** Whether `play` or `stop` was called. If not, the attack plays first. */
  private requested = false;

  constructor(
    readonly key: string,
    options: DbOptions,
  ) {
    super();
    this.touchEnabled = this.touchChildren = this.renderImg.touchEnabled = false;
    this._opt = options;
    this.parseName = `${key}#${++lastSubKey}`;
    this.placeImg();
    const { justUseImg, notSupportUseImg, loadImgNameAppend, extname, priority } = options;
    this.still = !!justUseImg || !SkeletonItem.isSupport;
    this.files = { name: key, folder: skeletonFolder(), justUseImg: this.still, loadImgNameAppend, extname };
    if (!this.still || justUseImg || notSupportUseImg) {
      this._loadId = resMgr.sets.hold(this.files, () => this.onLoaded(), priority);
    } else this.onLoaded();
  }

  /** The files could not be loaded, so the item isn't worth keeping in the pool. */
  protected get isEmpty(): boolean {
    return this.loaded && !resMgr.sets.get(this.files);
  }

  // Portraits must not change the size of the box that they are in.
  override get measuredWidth(): number {
    return 0;
  }
  override get measuredHeight(): number {
    return 0;
  }

  // ---- from the files to the display, one step a frame ----

  private onLoaded(): void {
    this.loaded = true;
    // An item in the pool starts again when it is taken out.
    if (this._opt && !this._disposeTime) this.resume();
  }

  private resume(): void {
    const set = resMgr.sets.get(this.files);
    if (set?.imgData) this.renderImg.source = set.imgData;
    this.still = !set?.dbData;
    loopMgr.doNextFrame(this.still ? this.begin : this.parse, this);
  }

  private parse(): void {
    const { parseName, files } = this;
    try {
      const { dbData, texDatas } = resMgr.sets.get(files)!;
      skeletonRuntime.addSkeleton(parseName, dbData!);
      for (const { jsonRes, pngRes } of texDatas!) skeletonRuntime.addAtlas(parseName, jsonRes, pngRes);
      loopMgr.doNextFrame(this.build, this);
    } catch (error) {
      report(error, `skeleton ${this.key}`);
      resMgr.sets.spoil(files);
      this.still = true;
      this.begin();
    }
  }

  private build(): void {
    const movie = skeletonRuntime.build(this.parseName)!;
    movie.on(Ev.LOOP_COMPLETE, this.onEnd, this);
    this._movie = this.addChild(movie);
    this.begin();
  }

  private begin(): void {
    if (this.requested) this.start();
    else this.playAttack();
  }

  /** Goes on after its time in the pool. */
  protected restart(options: DbOptions): void {
    this._opt = options;
    this._disposeTime = 0;
    this.placeImg();
    const { _movie } = this;
    if (!_movie) {
      // The item went into the pool before it was built.
      if (this.loaded) this.resume();
      return;
    }
    if (options.showTween) {
      _movie.x = -100;
      _movie.alpha = 0;
      Tween.get(_movie).to({ x: 0, alpha: 1 }, 200);
    }
    this.begin();
  }

  private placeImg(): void {
    const { x, y } = this._opt?.imgPos ?? IMG_POS;
    this.renderImg.x = x;
    this.renderImg.y = y;
  }

  // ---- playing ----

  /** Plays the named animation, or the first one if there is none of that name. A `loop` of 0 plays for ever. */
  play(animation = '', loop = 0, endFun: EndFun = null, timeScale = 1): void {
    if (!this._opt) return;
    this._playAnimation = animation;
    this._loop = loop;
    this._endFun = loop > 0 ? endFun : null;
    this._timeScale = timeScale;
    this._stopFrame = -1;
    this.requested = true;
    this.start();
  }

  /** Stops at a frame of an animation. */
  stop(animation: string, frame: number): void {
    if (!this._opt) return;
    this._playAnimation = animation;
    this._stopFrame = frame;
    this._endFun = null;
    this.requested = true;
    if (this._movie) this.start();
  }

  /** Plays the attack once. Returns whether the skeleton has one. */
  playAttack(): boolean {
    if (!this._opt) return false;
    const { _movie } = this;
    if (!this.still && !_movie) {
      // The skeleton isn't built yet. It will begin with the attack.
      this.requested = false;
      return false;
    }
    const own = !!_movie?.animationNames.includes(ATTACK);
    if (own && _movie!.isPlaying && _movie!.animationName === ATTACK) return false;
    this.play(own ? ATTACK : REST, 1, () => this.post(ATTACK_ENDED));
    return own;
  }

  private start(): void {
    const { _movie } = this;
    if (this.still) {
      loopMgr.clear(this.begin, this);
      this.post(SKELETON_STARTED);
      // An animation that isn't shown ends at once.
      this.onEnd();
    } else if (_movie && this._stopFrame >= 0) {
      _movie.gotoAndStop(this._playAnimation, this._stopFrame);
    } else if (_movie) {
      _movie.timeScale = this._timeScale;
      _movie.play(this._playAnimation, this._loop);
      this.post(SKELETON_STARTED);
    }
  }

  private onEnd(): void {
    const end = this._endFun;
    this._endFun = null;
    runEnd(end);
    // After the attack the figure stands and breathes, unless the callback has started something else.
    const { _movie } = this;
    const attacked = this._playAnimation === ATTACK || this._playAnimation === REST;
    if (!_movie || _movie.isPlaying || !attacked || this._stopFrame >= 0 || this._disposeTime) return;
    if (_movie.animationNames.includes(REST)) _movie.play(REST);
  }

  // ---- the pool and the end ----

  /** Resets the item for the pool. */
  protected rest(): void {
    const { _movie } = this;
    this.removeSelf();
    loopMgr.clearAll(this);
    Tween.removeTweens(this);
    if (_movie) {
      _movie.stop();
      Tween.removeTweens(_movie);
      _movie.x = 0;
      _movie.alpha = 1;
    }
    this.scale = this.alpha = 1;
    this.x = this.y = this.rotation = 0;
    this.filters = null;
    this.visible = true;
    this.touchEnabled = this.touchChildren = this.requested = false;
    this._endFun = null;
    this._stopFrame = -1;
    this._disposeTime = getTimer() || 1;
  }

  protected destroy(): void {
    loopMgr.clearAll(this);
    // This disposes the display, too.
    skeletonRuntime.remove(this.parseName);
    this._movie = null;
    this.renderImg.source = null;
    // The files are freed when their last item is destroyed.
    if (this._opt?.notReleaseDBRes && !kept.has(this.key)) kept.add(this.key);
    else resMgr.destroyLoad(this._loadId);
    this._loadId = 0;
    this._opt = null;
  }
}
