import { type Point, Tween } from '#engine';
import { loopMgr } from '#pub';
import { map, myPlayer } from '#scene/world';
import { housePlan } from './housePlan.ts';

/** A moving point on the map that the camera can follow. */
export class CameraPoint implements Point {
  x = 0;
  y = 0;

  /** Puts the point where the hero stands, and returns a tween to move it. */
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
  /** Lets the camera follow the hero again. */
  stop(): void {
    Tween.removeTweens(this);
    loopMgr.clearAll(this);
    if (map.scene.host === this) map.scene.lookat();
  }
}
