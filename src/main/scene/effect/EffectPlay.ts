import { type FunctionVO, observer } from '#pub';
import { MAP_CHANGED } from '#core/events';
import type { Spot } from '../move/DirUtil.ts';
import type { Role } from '../unit/Role.ts';
import type { BaseEffectPlug } from './BaseEffectPlug.ts';
import { effectTable } from './effectTable.ts';
import { EffectRun } from './EffectRun.ts';
import { PlayType } from './placing.ts';
import type { PlayParams } from './PlayParams.ts';
import { plugs } from './plugs.ts';

/** Plays the effects of the effect table over units. */
export class EffectPlay {
  private static readonly runs = new Map<number, EffectRun>();
  private static lastId = 0;

  /**
   * Plays an effect from a caster on targets; `type` is 1 for battles, 0 for cut-scenes, 3 for units in screens. At its
   * end `endFun` runs once. Returns the id of the running effect.
   */
  static play(
    effectId: number,
    caster: Role,
    targets?: readonly Role[] | null,
    type: number = PlayType.battle,
    endFun?: FunctionVO | null,
    params?: PlayParams | readonly Spot[] | null,
  ): number {
    const id = ++this.lastId;
    const record = effectTable.get(effectId);
    if (!record) console.warn('特效播放 配置错误', effectId);
    const given = (params ?? null) as PlayParams | null;
    const forget = (): void => void this.runs.delete(id);
    const run = new EffectRun(record, caster, [...(targets ?? [])], type, endFun ?? null, given, forget);
    this.runs.set(id, run);
    run.start();
    return id;
  }

  /** Stops a running effect without calling its end function. */
  static destroy(playId: number): void {
    this.runs.get(playId)?.dispose();
  }
  static destroyByType(type: number): void {
    for (const run of this.runs.values()) if (run.type === type) run.dispose();
  }

  /** The number of running effects, for leak checks. */
  static get count(): number {
    return this.runs.size;
  }

  static registerPlug(id: number, cls: new () => BaseEffectPlug): void {
    plugs.add(id, cls);
  }
  static getPlug(id: number): (new () => BaseEffectPlug) | undefined {
    return plugs.get(id);
  }

  /** Ends all effects on the old map. Their end functions run, because callers wait for them. */
  static mapChanged(): void {
    // End functions may start further plays, which belong to the new map.
    const old = [...this.runs.values()];
    for (const run of old) if (run.type !== PlayType.screen) run.finish();
  }
}

observer.on(MAP_CHANGED, EffectPlay.mapChanged, EffectPlay);
