import { type DisplayObject, Ev, getTimer, type TouchEvent } from '#engine';
import { FunctionVO, loopMgr, MovieClip, observer } from '#pub';
import { canMove } from '#core/play/currentPlay';
import { Avatar } from '../figure/Avatar.ts';
import { DirUtil, type Spot } from '../move/DirUtil.ts';
import { CollectItem } from '../unit/CollectItem.ts';
import { Npc } from '../unit/Npc.ts';
import { STEERING_ENDED } from '../unit/Pet.ts';
import { Player } from '../unit/Player.ts';
import { Role } from '../unit/Role.ts';
import { map, myPlayer } from '../world.ts';
import { playerMenu } from './PlayerMenu.ts';
import { RoleType } from '../unit/RoleInfo.ts';
import { GROUND_TAPPED, TARGET_CHANGED, UNIT_ADDED, UNIT_TAPPED } from '../events.ts';

/** A finger that stays down for this time begins to lead the hero. */
const HOLD_MS = 260;
/** Milliseconds between two updates of the hero's way to the finger that leads him. */
const FOLLOW_MS = 100;
/** A finger that moves more pixels than this leads the hero at once. */
const DRAG = 26;
/** Least room around a unit that a finger hits. */
const REACH = 30;
const USUAL_HEIGHT = 100;
/** The name and the sign over an NPC's head, which take taps for him: half their width, and their height. */
const SIGN = { reach: 60, height: 90 } as const;
const MARK = 'map_click_ring';
const MARK_SIZE = 0.35;

/** The unit whose drawn figure lies under a finger. */
function unitOf(target: DisplayObject): Role | null {
  for (let part = target.parent; part; part = part.parent) if (part instanceof Avatar) return part.role;
  return null;
}
/** Doors and the like have taps of their own; the ground and the figures on it are for the map to answer. */
const isField = (target: DisplayObject): boolean => target === map.scene || unitOf(target) !== null;

/** A tap on the hero or on a unit that goes with it counts for the ground. */
const isTappable = (unit: Role): boolean => !unit.isDead && !unit.isMain && !map.units.isOwn(unit);

/** Turns the fingers on the map into walks and targets. */
export class MapTouchModel {
  /** Cut-scenes switch the map off. */
  canTouch = true;
  private targetId = 0;
  /** The selected unit itself, as the server may give it another id. */
  private target: Role | CollectItem | undefined;
  /** The id of a unit that is selected as soon as it appears. */
  private awaitedId = 0;
  private lastTap = -Infinity;
  /** The finger on the map: where it is on the stage, and whether it leads the hero. */
  private finger: { id: number; x: number; y: number; leads: boolean } | null = null;
  private led = false;

  init(): void {
    const { scene } = map;
    scene.on(Ev.BEGIN, this.begin, this);
    scene.on(Ev.TAP, this.tap, this);
    observer.on(UNIT_ADDED, this.unitAdded, this);
  }

  // ---- the target ----

  get touchUnitId(): number {
    return this.targetId;
  }
  set touchUnitId(id: number) {
    this.awaitedId = 0;
    // A second tap on the same unit is posted again.
    if (!id && !this.targetId) return;
    this.targetId = id;
    this.target = this.touchUnit;
    observer.post(TARGET_CHANGED, id);
  }
  get touchUnit(): Role | CollectItem | undefined {
    return map.units.getRole<Role | CollectItem>(this.targetId || null);
  }
  touchUnitById(id: number): void {
    this.touchUnitId = id;
  }

  /** For a unit of which only the place is known: the hero goes there, and selects the unit once it appears. */
  setPositionUnit(x: number, y: number, id: number): void {
    const select = (): void => {
      if (map.units.getRole(id)) this.touchUnitId = id;
      else this.awaitedId = id;
    };
    this.moveRole({ x, y }, false, false, new FunctionVO(select));
  }
  private unitAdded(id: number): void {
    if (id === this.awaitedId) this.touchUnitId = id;
    else if (id === this.targetId) this.target = this.touchUnit;
    else if (this.target && this.target === map.units.getRole(id)) this.targetId = id;
  }
  /** Deselects a unit that has left the map. */
  unitLeft(id: number): void {
    if (id !== this.targetId) return;
    const { awaitedId } = this;
    this.touchUnitId = 0;
    this.awaitedId = awaitedId;
  }

  /** Leads the hero to a point of the map. */
  moveRole(point: Spot, force = false, _quiet = false, endFun?: FunctionVO | null): void {
    if (myPlayer) myPlayer.search(point, endFun, force);
    else endFun?.recycle();
  }

  // ---- the player's last touch ----

  /** Milliseconds since the player last tapped the map. */
  get clkGap(): number {
    return getTimer() - this.lastTap;
  }
  resetOpTime(): void {
    this.lastTap = getTimer();
  }

  // ---- taps ----

  private tap({ target, stageX, stageY }: TouchEvent): void {
    // A finger that has led the hero is no tap.
    if (!isField(target) || !this.canTouch || this.led) return;
    this.resetOpTime();
    const point = map.scene.toMap(stageX, stageY);
    const touched = unitOf(target);
    const unit = touched && isTappable(touched) ? touched : this.unitAt(point);
    if (unit) {
      observer.post(UNIT_TAPPED, unit);
      if (unit instanceof Player && unit.roleType === RoleType.player) return playerMenu.show(unit);
      playerMenu.hide();
      // Robots have no menu and can't be attacked.
      if (!(unit instanceof Player)) this.touchUnitId = unit.onlyId!;
      return;
    }
    observer.post(GROUND_TAPPED);
    if (!canMove() || !myPlayer) return;
    this.touchUnitId = 0;
    if (!myPlayer.search(point)) return;
    const mark = MovieClip.get();
    mark.scale = MARK_SIZE;
    mark.playAndAdd(MARK, 1, null, map.scene.downEffScene, point);
  }

  /** The foremost unit around a finger, which hardly ever hits a small figure itself. */
  private unitAt({ x, y }: Spot): Role | CollectItem | null {
    let found: Role | CollectItem | null = null;
    for (const unit of map.units.getAllMapObject()) {
      if (!(unit instanceof Role || unit instanceof CollectItem) || !unit.avatar.visible) continue;
      let [reach, height] = [REACH, USUAL_HEIGHT];
      if (unit instanceof Role) {
        if (!isTappable(unit)) continue;
        reach = Math.max(REACH, unit.margin);
        height = unit.roleInfo.avatarHeight || USUAL_HEIGHT;
        // Only over the head: a tap close beside an NPC still leads the hero past him.
        const isOverHead = unit instanceof Npc && unit.cfg?.tag && y < unit.y - height;
        if (isOverHead) [reach, height] = [SIGN.reach, height + SIGN.height];
      }
      const hit = Math.abs(x - unit.x) <= reach && y <= unit.y + REACH / 2 && y >= unit.y - height;
      if (hit && (!found || unit.y > found.y)) found = unit;
    }
    return found;
  }

  // ---- leading the hero ----

  private begin({ target, stageX: x, stageY: y, touchPointID: id }: TouchEvent): void {
    this.led = false;
    if (!isField(target) || this.finger || !this.canLead) return;
    this.finger = { id, x, y, leads: false };
    // Counted from the next frame: on a slow phone the present one alone may last as long as a hold.
    loopMgr.once(() => loopMgr.once(this.lead, this, HOLD_MS), this, 0);
    map.scene.stage!.onCapture(Ev.MOVE, this.move, this);
    map.scene.stage!.onCapture(Ev.END, this.end, this);
  }
  private move({ stageX, stageY, touchPointID }: TouchEvent): void {
    const { finger } = this;
    if (finger?.id !== touchPointID) return;
    const far = DirUtil.getDisByXY(finger.x, finger.y, stageX, stageY) > DRAG;
    if (!finger.leads && !far) return;
    finger.x = stageX;
    finger.y = stageY;
    if (!finger.leads) this.lead();
  }

  /** False once a cut-scene, or a play without walking, has begun under the finger. */
  private get canLead(): boolean {
    return this.canTouch && canMove();
  }

  private lead(): void {
    const { finger } = this;
    if (!finger || !myPlayer) return;
    if (!this.canLead) return this.letGo();
    finger.leads = this.led = myPlayer.keepMove = true;
    loopMgr.loop(this.follow, this, FOLLOW_MS, true);
  }
  /** The map moves under the finger, so its place there is always another one. */
  private follow(): void {
    const { finger } = this;
    if (!finger || !myPlayer) return;
    if (!this.canLead) return this.letGo();
    this.resetOpTime();
    myPlayer.search(map.scene.toMap(finger.x, finger.y), null, true);
  }

  private end({ touchPointID }: TouchEvent): void {
    if (this.finger?.id === touchPointID) this.letGo();
  }
  private letGo(): void {
    const { finger } = this;
    this.finger = null;
    loopMgr.clearAll(this);
    map.scene.stage?.offCapture(Ev.MOVE, this.move, this);
    map.scene.stage?.offCapture(Ev.END, this.end, this);
    if (!finger?.leads || !myPlayer) return;
    myPlayer.keepMove = false;
    myPlayer.stopMove();
    observer.post(STEERING_ENDED);
  }
}
