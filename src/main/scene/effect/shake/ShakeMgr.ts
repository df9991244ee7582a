import type { DisplayObject } from '#engine';
import { objPool } from '#pub';
import { Switch } from '#core/player/switches';
import { MathUtil } from '#core/util/MathUtil';
import { asks } from '#scene/asks';
import { CircleShake } from './CircleShake.ts';
import { DirectionShake } from './DirectionShake.ts';
import type { ShakeTween } from './ShakeTween.ts';

/** Milliseconds of the three kinds of shakes. */
export const dShakeTm = 200;
export const zShakeTm = 300;
export const gShakeTm = 500;

/** Upwards, more or less. */
const upwards = (): number => MathUtil.randomFloat((-3 * Math.PI) / 4, -Math.PI / 4);

function make(type: number): ShakeTween | null {
  if (type === 3) {
    return Object.assign(objPool.pop<CircleShake>(CircleShake), { swing: 15, duration: gShakeTm, times: 5 });
  }
  if (type !== 1 && type !== 2) return null;
  const values =
    type === 1 ? { swing: 8, duration: dShakeTm, times: 2 } : { swing: 15, duration: zShakeTm, times: 4 };
  return Object.assign(objPool.pop<DirectionShake>(DirectionShake), values, { radians: upwards() });
}

/** Shakes the scene, once at a time. */
export class ShakeMgr {
  private static view: DisplayObject | null = null;
  private static running: ShakeTween | null = null;

  /** Chooses what shakes: the layer around the map, as the map itself follows the camera meanwhile. */
  static init(sceneView: DisplayObject): void {
    this.stopShakeScene();
    this.view = sceneView;
  }

  /** 1 is a jolt, 2 a strong one, 3 rumbles in all directions. A running shake goes on unless `force` is set. */
  static shakeScene(type: number, duration = 0, times = 0, force = false): void {
    if (this.running && !force) return;
    this.stopShakeScene();
    if (asks.setting(Switch.shakes)) return;
    const shake = this.view && make(type);
    if (!shake) return;
    this.running = shake;
    shake.target = this.view;
    if (duration) shake.duration = duration;
    if (times) shake.times = times;
    shake.start(this.stopShakeScene, this);
  }

  /** Ends the running shake, with the scene at rest. */
  static stopShakeScene(): void {
    const { running } = this;
    this.running = null;
    running?.dispose();
  }
}
