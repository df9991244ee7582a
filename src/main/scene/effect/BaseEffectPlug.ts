import type { Container, DisplayObject } from '#engine';
import { fightLoopMgr, type FunctionVO, MovieClip, objPool } from '#pub';
import { isArpg } from '#core/play/currentPlay';
import type { Spot } from '../move/DirUtil.ts';
import type { Role } from '../unit/Role.ts';
import type { EffectItem } from './effectTable.ts';
import { keyOf } from './clipKey.ts';
import type { PartKeeper } from './EffectPlayItem.ts';
import type { PlayParams } from './PlayParams.ts';
import { map } from '../world.ts';

/** Behaviour that decides when a part of an effect ends. The part takes the plug from the pool and returns it there. */
export abstract class BaseEffectPlug {
  protected _data!: EffectItem;
  protected _display!: DisplayObject;
  protected _allTargets: readonly Role[] = [];
  /** The effect's play. The plug can add further parts to it. */
  play: PartKeeper | null = null;
  private allLives: readonly number[] = [];
  private _owner: Role | null = null;
  private _target: Role | null = null;
  private ownerLife = 0;
  private targetLife = 0;
  private endFun: FunctionVO | null = null;

  /** Takes over the parameters with which the effect is played. */
  init(
    info: EffectItem,
    endFun: FunctionVO | null,
    owner: Role,
    target: Role | null,
    display: DisplayObject,
    params?: PlayParams | null,
    allTargets?: readonly Role[] | null,
  ): void {
    this._data = info;
    this.endFun = endFun;
    this._owner = owner;
    this._target = target;
    this.ownerLife = owner.life;
    this.targetLife = target?.life ?? 0;
    this._display = display;
    this._allTargets = allTargets ?? [];
    this.allLives = this._allTargets.map(({ life }) => life);
    this.prepare(params ?? null);
  }
  /** Subclasses read here what they need of the parameters. Caster, target and display are already set. */
  protected prepare(_params: PlayParams | null): void {}

  onStart?(): void;
  /** The part has arrived where it was flying to. */
  onMoveEnd?(): void;

  /** The caster; null once it has gone, as the same object may then be another unit. */
  protected get owner(): Role | null {
    return this._owner?.life === this.ownerLife ? this._owner : null;
  }
  protected get target(): Role | null {
    return this._target?.life === this.targetLife ? this._target : null;
  }

  /** In a shared scene the server says where units are moved to; a screen shows the skill on units of its own. */
  protected get isLedByServer(): boolean {
    return isArpg() && !!map.units.getRole(this.owner?.onlyId);
  }

  /** The target with this index; null when there are fewer targets, or when this one has gone. */
  protected targetAt(index: number): Role | null {
    const target = this._allTargets[index];
    return target && target.life === this.allLives[index] ? target : null;
  }

  /** Tells the part that the work is done; only the first time counts. */
  protected toEnd(): void {
    const { endFun } = this;
    this.endFun = null;
    endFun?.exec();
  }

  /** Adds a copy of the part's display that plays once. */
  protected layMark(container: Container | null, at: Spot, facing = 0): void {
    if (!container?.stage) return;
    const { disInfo, scalex = 1, scaley = 1 } = this._data;
    const mark = MovieClip.get();
    mark.scaleX = scalex;
    mark.scaleY = scaley;
    mark.playAndAdd(keyOf(disInfo.data, disInfo.dir, facing), 1, null, container, at);
  }

  dispose(): void {
    fightLoopMgr.clearAll(this);
    this._allTargets = this.allLives = [];
    this._owner = this._target = this.endFun = this.play = null;
    objPool.push(this);
  }
}
