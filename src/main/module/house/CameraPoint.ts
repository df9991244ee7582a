import { type Point, Tween } from '#engine';
import { loopMgr } from '#pub';
import { map, myPlayer } from '#scene/world';
import { housePlan } from './housePlan.ts';

/** A point that moves over the map by itself, with the camera behind it. */
export class CameraPoint implements Point {
  x = 0;
  y = 0;

  /** Begins where the hero stands. */
  start(): Tween<CameraPoint> {
    const { x, y } = myPlayer ?? housePlan.myRolePoint;
    Object.assign(this, { x, y });
    return Tween.get<CameraPoint>(this);
  }
  follow(): void {
    map.scene.lookat(this);
    loopMgr.frameLoop(this.look, this);
  }
  private look(): void {
    map.scene.updateScreen();
  }
  /** The camera is the hero's again. */
  stop(): void {
    Tween.removeTweens(this);
    loopMgr.clearAll(this);
    if (map.scene.host === this) map.scene.lookat();
  }
}
