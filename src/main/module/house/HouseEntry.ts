import { type Container, Tween } from '#engine';
import { app, DbCreateItem, loopMgr } from '#pub';
import { ShakeMgr } from '#scene/effect/shake/ShakeMgr';
import { map } from '#scene/world';

const SKELETON = 'home_kaiqixiaowu';
const ZOOM = { from: 0.5, over: 0.7, ms: 500, most: 1300 } as const;

/** The way into a house: its door opens, and the camera comes near. */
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
    // Never so far away that the map ends within the screen.
    const least = Math.min(1, app.stageHeight / (data.curMapVO?.mapHeight ?? Infinity));
    scene.scale = Math.max(ZOOM.from, least);
    Tween.get(scene)
      .to({ scale: Math.max(ZOOM.over, least) }, ZOOM.ms)
      .to({ scale: 1 }, ZOOM.ms)
      .call(this.end, this);
    // On a slow phone the zoom is cut short.
    loopMgr.once(this.end, this, ZOOM.most);
  }
  /** Keeps the door in the middle. */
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
