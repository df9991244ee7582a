import { type DisplayObject, Ev, type Point, Tween } from '#engine';
import { fightLoopMgr, FunctionVO, MovieClip, objPool } from '#pub';
import type { Role } from '../unit/Role.ts';
import type { BaseEffectPlug } from './BaseEffectPlug.ts';
import { isDirected, keyOf } from './clipKey.ts';
import type { EffectItem } from './effectTable.ts';
import { destinationOf, flightTime, turnOf } from './flight.ts';
import { getEaseFunByType } from '#core/effect/easing';
import { offsetOf, PlayType, seatOf, Side } from './placing.ts';
import { plugs } from './plugs.ts';
import type { PlayParams } from './PlayParams.ts';
import { startTweens } from './tweens.ts';

const MAX_IDLE = 120;
/**
 * How long a part waits for its picture. In a battle it is better to leave an effect out than to show it long after the
 * hit. Screens and cut-scenes are there to show it, so they wait longer.
 */
const LONGEST_LOAD_MS = { battle: 1200, show: 6000 } as const;
const Delay = { random: 1, byIndex: 2 } as const;
const End = { arrival: 1, time: 2, plug: 3 } as const;

/** What a part can use of the running effect that it belongs to: the type, and `keep` to add further parts. */
export interface PartKeeper {
  readonly type: number;
  keep(part: EffectPlayItem): void;
}

/** One part of an effect while it plays: a display on a unit that is animated, flies, turns and ends. */
export class EffectPlayItem {
  _info!: EffectItem;
  _owner!: Role;
  _target: Role | null = null;
  /** Units come from a pool: with another id the object is another unit. */
  _targetId: number | null = null;
  _ownerId: number | null = null;
  _index = 0;
  _allTargets: readonly Role[] | null = null;
  _plugParams: PlayParams | null = null;
  _type: number = PlayType.battle;
  /** True from the start of the part until it goes back to the pool. */
  _isPlaying = false;
  _display: DisplayObject | null = null;
  readonly _targetPos: Point = { x: 0, y: 0 };
  /** Where the display was put; the table's x and y count from here. */
  readonly _effectOrginPos: Point = { x: 0, y: 0 };
  readonly _moveToPos: Point = { x: 0, y: 0 };
  /** Which way the part's own unit looked when it was set up. */
  _casterDir = 0;
  play: PartKeeper | null = null;
  private _onComplete: FunctionVO | null = null;
  private _plug: BaseEffectPlug | null = null;
  private _plugEndFun: FunctionVO | null = null;
  /** `show` is still setting the part up; an end that comes meanwhile waits in `over`. */
  private busy = false;
  private over = false;

  setData(
    info: EffectItem,
    caster: Role,
    target: Role | null,
    plugParams: PlayParams | null,
    type: number,
    index = 0,
    allTargets: readonly Role[] | null = null,
  ): void {
    this._info = info;
    this._owner = caster;
    this._ownerId = caster.onlyId;
    this._target = target;
    this._targetId = target?.onlyId ?? null;
    this._targetPos.x = target?.x ?? 0;
    this._targetPos.y = target?.y ?? 0;
    this._plugParams = plugParams;
    this._type = type;
    this._index = index;
    this._allTargets = allTargets;
    this._casterDir = this.unit?.curDir ?? 0;
  }

  /** The unit that the part belongs to. */
  get unit(): Role | null {
    const { effOwnerType } = this._info;
    return effOwnerType === Side.caster || effOwnerType === Side.view ? this._owner : this._target;
  }
  private get unitsAreThere(): boolean {
    const { _owner, _ownerId, _target, _targetId } = this;
    if (_ownerId === null || _owner.onlyId !== _ownerId) return false;
    return !_target || (_targetId !== null && _target.onlyId === _targetId);
  }

  /** Begins; `onComplete` gets this part when it has ended. */
  start(onComplete: FunctionVO): void {
    this._onComplete = onComplete;
    this._isPlaying = true;
    const { delay, delayType } = this._info;
    if (!this.unitsAreThere) this.end();
    else if (delay > 0) {
      const factor =
        delayType === Delay.random ? Math.random() : delayType === Delay.byIndex ? this._index : 1;
      fightLoopMgr.once(this.show, this, delay * factor);
    } else this.show();
  }

  private show(): void {
    // The units may have left during the delay.
    if (!this.unitsAreThere) return this.end();
    this.busy = true;
    if (this.createDisplay()) {
      this.checkEnd();
      if (!this.over) {
        this.doMove();
        this.doRotation();
        this.doTween();
      }
    } else this.over = true;
    this.busy = false;
    if (this.over) this.end();
  }

  /** Puts the animation on its unit. */
  createDisplay(): DisplayObject | null {
    const { _info, unit, _type, _targetPos, _casterDir } = this;
    const { id, disInfo, effOwnerType, scalex = 1, scaley = 1 } = _info;
    if (!unit) {
      console.error('EffectPlayItem 没有找到 对应的目标', id);
      return null;
    }
    if (!disInfo.data) {
      console.error('特效播放 配置错误', id, '没有对应的类型');
      return null;
    }
    const seat = seatOf(_info, unit, _type, effOwnerType === Side.ground ? _targetPos : null);
    if (!seat) return null;
    const { container, index, origin } = seat;
    const offset = offsetOf(_info, unit);
    const clip = (this._display = MovieClip.get(true));
    clip.x = this._effectOrginPos.x = origin.x + offset.x;
    clip.y = this._effectOrginPos.y = origin.y + offset.y;
    clip.scaleX = scalex * this.mirror;
    clip.scaleY = scaley;
    container.addChildAt(clip, index);
    clip.on(Ev.REMOVED, this.displayGone, this);
    clip.play(keyOf(disInfo.data, disInfo.dir, _casterDir), this.loops, () => this.played());
    const patience = _type === PlayType.battle ? LONGEST_LOAD_MS.battle : LONGEST_LOAD_MS.show;
    if (!clip.maxFrame && this.loops > 0) fightLoopMgr.once(this.checkLoad, this, patience);
    return clip;
  }
  private checkLoad(): void {
    const { _display } = this;
    if (_display instanceof MovieClip && !_display.maxFrame && !this.endsByRule) this.end();
  }
  /** Sheets only show the directions to the right. */
  private get mirror(): number {
    return isDirected(this._info.disInfo.dir) && this._casterDir > 4 ? -1 : 1;
  }

  // ---- its end ----

  /** A rule of the table ends the part, not the last frame of its animation. */
  private get endsByRule(): boolean {
    const { endType, move, disInfo } = this._info;
    if (endType === End.time || endType === End.plug) return true;
    return !!move && (endType === End.arrival || disInfo.loop === 0);
  }
  /** An endless animation that nothing would end plays once. */
  private get loops(): number {
    const { loop = 1 } = this._info.disInfo;
    return loop > 0 || this.endsByRule ? loop : 1;
  }
  private played(): void {
    if (!this.endsByRule) this.end();
  }

  /** Attaches what will end the part. */
  checkEnd(): void {
    const { endType, endParam, id } = this._info;
    if (endType === End.time) fightLoopMgr.once(this.end, this, endParam);
    if (endType !== End.plug) return;
    const cls = plugs.get(endParam);
    if (!cls) {
      console.warn('特效Item :', id, ' 没有找到对应的结束插件：', endParam);
      this.end();
      return;
    }
    const plug = (this._plug = objPool.pop<BaseEffectPlug>(cls));
    this._plugEndFun = FunctionVO.create(this.end, this);
    const { _info, _owner, _target, _display, _plugParams, _allTargets } = this;
    plug.play = this.play;
    plug.init(_info, this._plugEndFun, _owner, _target, _display!, _plugParams, _allTargets);
    plug.onStart?.();
  }

  /** Ends the part and calls `onComplete`, once. */
  end(): void {
    if (this.busy) {
      this.over = true;
      return;
    }
    const { _onComplete } = this;
    this._onComplete = null;
    _onComplete?.execParam(this);
    _onComplete?.recycle();
  }

  /** The map was cleared or the unit has fallen: whoever removed the display also returns it to the pool. */
  private displayGone(): void {
    this.freeDisplay();
    this.end();
  }
  private freeDisplay(): DisplayObject | null {
    const { _display } = this;
    this._display = null;
    if (!_display) return null;
    Tween.removeTweens(_display);
    _display.off(Ev.REMOVED, this.displayGone, this);
    if (_display instanceof MovieClip) _display.endFun = null;
    return _display;
  }

  // ---- how it moves ----

  doMove(): void {
    const { move } = this._info;
    const { _display, _moveToPos } = this;
    if (!move || !_display) return;
    Object.assign(_moveToPos, destinationOf(this, move, _display));
    const { x, y } = _moveToPos;
    Tween.getInfight(_display)
      .to({ x, y }, flightTime(move, _display, _moveToPos), getEaseFunByType(move.ease ?? 0))
      .call(this.arrived, this);
  }
  private arrived(): void {
    const { endType } = this._info;
    if (endType === End.plug) this._plug?.onMoveEnd?.();
    else if (endType !== End.time && this.endsByRule) this.end();
  }

  doRotation(): void {
    const { _display } = this;
    if (_display) _display.rotation = turnOf(this, _display) ?? _display.rotation;
  }

  doTween(): void {
    const { _display, _effectOrginPos } = this;
    const { tweenProps } = this._info;
    if (_display && tweenProps?.length) {
      startTweens(_display, tweenProps, _effectOrginPos, this.mirror, this);
    }
  }

  /** Ends the part without calling `onComplete`, and returns it to the pool. */
  dispose(): void {
    if (!this._info) return;
    this._isPlaying = this.over = false;
    fightLoopMgr.clearAll(this);
    this._onComplete?.recycle();
    this._onComplete = null;
    this._plug?.dispose();
    this._plug = null;
    this._plugEndFun?.recycle();
    this._plugEndFun = null;
    (this.freeDisplay() as MovieClip | null)?.recoverMc();
    for (const point of [this._targetPos, this._effectOrginPos, this._moveToPos]) point.x = point.y = 0;
    this._info = this._owner = null!;
    this._target = this._targetId = this._ownerId = this._allTargets = this._plugParams = this.play = null;
    this._index = this._type = this._casterDir = 0;
    objPool.push(this, MAX_IDLE);
  }
}
