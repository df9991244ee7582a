import { loopMgr, observer, request } from '#pub';
import type { MazeBoxInfo, MazeDoorInfo } from '#protocol/maze';
import type { Msg } from '#protocol/wire';
import { runningPlay } from '#battle/play/runningPlay';
import { msgModel } from '#common/notices/MsgModel';
import { BaseModel } from '#core/BaseModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ArrowEff } from '#scene/map/ArrowEff';
import { map, myPlayer } from '#scene/world';
import { MAZE_BOX_OPENED, MAZE_FLOOR_CHANGED, MAZE_SPEED_CHANGED } from './events.ts';
import { BoxState, Compass, GREAT_BOX, type MazeBuffRow } from './tables.ts';

const USUAL_SPEED = 100;

/** The maze: floor above floor, each with portals, a guard and boxes. */
export class MazeModel extends BaseModel {
  readonly compassA = Compass.exit;
  readonly compassB = Compass.box;
  floor = 0;
  /** The highest floor of this run. */
  best = 0;
  /** Whether the player can leave this floor without losing anything. */
  isFloor = false;
  doors: readonly MazeDoorInfo[] = [];
  boxes: readonly MazeBoxInfo[] = [];
  speedEndTime = 0;
  private buffId = 0;

  reqEnter(): void {
    request(1060).c_7701();
  }

  // ---- boxes ----

  /** The floor's box that has this row of `mazeBox`. */
  getBoxById(id: number): MazeBoxInfo | undefined {
    return this.boxes.find((box) => box.id === id);
  }
  /** Whether the player has opened this floor's great box himself. */
  get isSelf(): boolean {
    return this.boxes.some(
      ({ id, state }) => config.mazeBox.get(id)?.type === GREAT_BOX && state === BoxState.opened,
    );
  }

  // ---- speed ----

  get speedBuffId(): number | undefined {
    return this.speedEndTime > svrTmModel.serverTime ? this.buffId : undefined;
  }
  getBuffInfo(id: number | undefined): MazeBuffRow | undefined {
    return config.mazeBuff.get(id);
  }
  /** The buff after the one that runs. */
  getNextBuffId(): number | undefined {
    const { speedBuffId = 0 } = this;
    return config.mazeBuff.list.find(({ id }) => id > speedBuffId)?.id;
  }
  /** Sets the hero's speed. Each floor needs it, as he arrives there at his usual speed. */
  applySpeed(): void {
    const { speedBuffId } = this;
    myPlayer?.changeSpeed(USUAL_SPEED + (this.getBuffInfo(speedBuffId)?.speedAdd ?? 0));
    loopMgr.clear(this.speedEnds, this);
    if (speedBuffId) loopMgr.once(this.speedEnds, this, this.speedEndTime - svrTmModel.serverTime + 1);
  }
  private speedEnds(): void {
    if (userModel.playsType === Play.maze) this.applySpeed();
    observer.post(MAZE_SPEED_CHANGED);
  }

  // ---- messages ----

  n_7702({ floor, isFloor, best, doors, boxes }: Msg<7702>): void {
    Object.assign(this, { floor, best, isFloor: isFloor === 1, doors: doors ?? [], boxes: boxes ?? [] });
    observer.post(MAZE_FLOOR_CHANGED);
  }
  n_7708({ index, pickNum, bonus }: Msg<7708>): void {
    this.boxes = this.boxes.map((box) => (box.index === index ? { ...box, pickNum } : box));
    observer.post(MAZE_BOX_OPENED, bonus ?? [], index);
  }
  n_7710({ idx, x, y }: Msg<7710>): void {
    if (userModel.playsType !== Play.maze) return;
    const arrow = map.scene.upEffScene.addChild(new ArrowEff({ idx, pos: { x, y } }));
    arrow.touchEnabled = arrow.touchChildren = false;
  }
  n_7712({ rewards }: Msg<7712>): void {
    // The rewards wait for the new floor, because its arrival closes what was open on the old one.
    loopMgr.once(() => msgModel.showModuleRwdTipsView(rewards), runningPlay, 500, false);
  }
  n_7714({ buffId, endTime }: Msg<7714>): void {
    Object.assign(this, { buffId, speedEndTime: endTime });
    if (userModel.playsType === Play.maze) this.applySpeed();
    observer.post(MAZE_SPEED_CHANGED);
  }
}

export const mazeModel = new MazeModel();
