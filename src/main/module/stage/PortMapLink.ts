import { Tween } from '#engine';
import { type EndFun, loopMgr, observer, runEnd } from '#pub';
import { PLAY_CHANGED } from '#core/events';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { DoorEff } from '#scene/map/DoorEff';
import { MapUtil } from '#scene/map/MapUtil';
import { DirUtil, type Spot } from '#scene/move/DirUtil';
import { map, myPlayer } from '#scene/world';

/** Milliseconds that the door takes to open. */
const OPENING = 330;
/** Pixels that the hero walks into the door, and milliseconds for which he is still seen there. */
const THROUGH = { pixels: 50, ms: 200 } as const;
const BEHIND = 100;

const doorAt = (pos: Spot): DoorEff => {
  const door = map.scene.downEffScene.addChild(new DoorEff({ pos, idx: 0, eff: 'us_top' }));
  door.touchEnabled = false;
  return door;
};

/** The hero leaves a stage through a door, and another one closes behind him on the next map. */
export class PortMapLink {
  private callBack: EndFun = null;
  /** The map on which the walk began; null without a walk. */
  private fromMap: number | null = null;
  private door: DoorEff | null = null;

  /** `waveCount` returns the index of the present wave, which is 0 at the start of a stage. */
  constructor(private readonly waveCount: () => number) {}

  /** Runs the callback once the hero has gone through the door; at once in the middle of a stage. */
  checkEnterNextMap(callBack: EndFun): void {
    this.clear();
    this.callBack = callBack;
    if (this.waveCount() || !myPlayer) return this.funExe();
    this.fromMap = map.data.mapId;
    const point = MapUtil.getAroundPoint(myPlayer, 3);
    const door = (this.door = doorAt(point));
    door.scale = 0;
    Tween.get(door).to({ scale: 1 }, OPENING);
    loopMgr.once(() => this.playerMove(point), this, OPENING);
    observer.once(PLAY_CHANGED, this.onPlaysChange, this);
  }

  private playerMove({ x, y }: Spot): void {
    const goal = { x, y: y + THROUGH.pixels };
    const time = myPlayer?.getMoveTime(DirUtil.getDistance(myPlayer, goal)) ?? 0;
    myPlayer?.moveTo([goal]);
    loopMgr.once(this.funExe, this, time + THROUGH.ms);
  }

  /** Call this when the hero has been placed on a stage's map. On a new map, a door closes behind him. */
  checkEnterIn(): void {
    if (this.fromMap === null) return;
    if (this.fromMap === map.data.mapId || !myPlayer) return this.clear();
    const { x, y, curDir } = myPlayer;
    this.dropDoor();
    const door = (this.door = doorAt(
      DirUtil.getPointByAngel(x, y, DirUtil.getDegrees(curDir) + 180, BEHIND),
    ));
    Tween.get(door)
      .wait(600)
      .to({ scale: 1.2 }, 170)
      .to({ scale: 0 }, 260)
      .call(() => this.clear());
  }

  /** On the same map the hero stays where he is, and no door closes behind him. */
  private onPlaysChange(): void {
    if (userModel.playsType !== Play.stage || this.fromMap === map.data.mapId) this.clear();
  }

  clear(): void {
    this.dropDoor();
    this.fromMap = this.callBack = null;
    loopMgr.clearAll(this);
    observer.off(PLAY_CHANGED, this.onPlaysChange, this);
  }
  private dropDoor(): void {
    const { door } = this;
    this.door = null;
    if (!door) return;
    Tween.removeTweens(door);
    door.removeSelf();
    door.destroy();
  }

  private funExe(): void {
    const { callBack } = this;
    this.callBack = null;
    runEnd(callBack);
  }
}
