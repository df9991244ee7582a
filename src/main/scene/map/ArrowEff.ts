/*
 * Keeps a container at the hero's position and aims it at a fixed spot. The constructor aims once,
 * and each HERO_MOVED aims again. The timer or PLAY_CHANGED ends it through destroy, which also
 * stops the tween and both subscriptions.
 */
import { Container, Img, Tween } from '#engine';
import { loopMgr, observer } from '#pub';
import { PLAY_CHANGED } from '#core/events';
import { DirUtil, type Spot } from '../move/DirUtil.ts';
import { myPlayer } from '../world.ts';
import { HERO_MOVED } from '../events.ts';

const SIZE = { width: 320, height: 56 };
const LIFE = 3000;
/** The arrow's places, nearer to the hero and further away, and milliseconds between them. */
const [NEAR, FAR, SWING] = [160, 190, 300];

/** Turns around the hero and points to a place, for three seconds. */
export class ArrowEff extends Container {
  idx: number;
  private pos: Spot | null;
  private readonly arrow = this.addChild(new Img('hxmz_btn_jt_png'));

  constructor({ idx, pos }: { idx: number; pos: Spot }) {
    super();
    this.idx = idx;
    this.pos = pos;
    Object.assign(this, SIZE);
    // The pivot is at half the height, 28, so the arrow, 160 to 190 away along x, circles the hero
    // as the container rotates.
    this.anchorY = SIZE.height / 2;
    this.arrow.x = FAR;
    loopMgr.once(this.destroy, this, LIFE);
    observer.on(HERO_MOVED, this.correctRotation, this);
    observer.on(PLAY_CHANGED, this.destroy, this);
    this.correctRotation();
    // Starts and ends at FAR, so the loop doesn't jump; one swing takes 600 ms.
    Tween.get(this.arrow, { loop: true }).to({ x: NEAR }, SWING).to({ x: FAR }, SWING);
  }

  correctRotation(): void {
    if (!myPlayer || !this.pos) return;
    this.x = myPlayer.x;
    this.y = myPlayer.y;
    this.rotation = DirUtil.getAngle(myPlayer, this.pos);
  }

  destroy(): void {
    this.idx = 0;
    this.pos = null;
    this.removeSelf();
    loopMgr.clearAll(this);
    Tween.removeTweens(this.arrow);
    observer.off(HERO_MOVED, this.correctRotation, this);
    observer.off(PLAY_CHANGED, this.destroy, this);
  }
}
