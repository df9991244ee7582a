import { type Container, Tween } from '#engine';
import { app, DbCreateItem, loopMgr } from '#pub';
import { ShakeMgr } from '#scene/effect/shake/ShakeMgr';
import { map } from '#scene/world';

const SKELETON = 'home_kaiqixiaowu';
/** The camera zooms in two steps to full size, each of `ms`. After `maxMs` the zoom ends in any case. */
const ZOOM = { from: 0.5, between: 0.7, ms: 500, maxMs: 1300 } as const;

/** The animation on entering a house: the door opens, and the camera zooms in. */
export class HouseEntry {
  isRunning = false;
  private door: DbCreateItem | null = null;

  constructor(
    private readonly box: Container,
    private readonly ended: () => void,
  ) {}

  play(): void {
    this.isRunning = true;
    if (DbCreateItem.isSupport) {
      this.box.visible = true;
      this.door = DbCreateItem.get(SKELETON);
      this.box.addChild(this.door);
      this.door.play('idle', 1);
    }
    ShakeMgr.stopShakeScene();
    const { scene, data } = map;
    // At a smaller scale the map would be lower than the screen.
    const least = Math.min(1, app.stageHeight / (data.curMapVO?.mapHeight ?? Infinity));
    scene.scale = Math.max(ZOOM.from, least);
    Tween.get(scene)
      .to({ scale: Math.max(ZOOM.between, least) }, ZOOM.ms)
      .to({ scale: 1 }, ZOOM.ms)
      .call(this.end, this);
    // On a slow phone the tween would take longer.
    loopMgr.once(this.end, this, ZOOM.maxMs);
  }
  /** Centres the door. */
  fit(): void {
    const { box, door } = this;
    if (door) Object.assign(door, { x: box.width / 2, y: box.height / 2 });
  }
  private end(): void {
    this.clear();
    this.ended();
  }

  clear(): void {
    this.isRunning = false;
    loopMgr.clearAll(this);
    Tween.removeTweens(map.scene);
    map.scene.scale = 1;
    this.box.visible = false;
    this.door?.dispose();
    this.door = null;
  }
}
