import { type DisplayObject, getTimer } from '#engine';
import { fightLoopMgr, loopMgr, type LoopMgr, Priority } from '#pub';
import { confMgr } from '#core/tables/config';
import { RoleTitlePart } from '../head/RoleTitlePart.ts';
import { DirUtil } from '../move/DirUtil.ts';
import { Baby } from '../unit/Baby.ts';
import type { Role } from '../unit/Role.ts';
import type { RoleInfo } from '../unit/RoleInfo.ts';
import { map } from '../world.ts';
import { PartType } from './AvatarPart.ts';
import { Figure } from './Figure.ts';
import { updateStanding } from './standing.ts';

/** Posted on the figure when an action that plays once has ended. */
export const ACTION_ENDED = 51;

const {
  ACTION_TYPE_STAND: STAND,
  ACTION_TYPE_MOVE: MOVE,
  ACTION_TYPE_DIE: DIE,
  ACTION_TYPE_ACT: ACT,
} = DirUtil;
/** Milliseconds of a frame, until the sheet is loaded and says its own. */
const FRAME_TIME = 150;
/** Number of frames of an action, until the sheet is loaded. */
const FRAMES = 8;

/** A part of an action that plays several times more before the action goes on. */
interface Repeat {
  readonly act: string;
  readonly first: number;
  /** 0 for the last frame of the action. */
  readonly last: number;
  left: number;
}

/** The figure of a unit, which plays its actions frame by frame. */
export class Avatar extends Figure {
  /** How many figures were given back. */
  static destroyCnt = 0;

  /** The column over its head, which the map shows on a layer of its own. */
  readonly head = new RoleTitlePart();
  roleInfo: RoleInfo | null = null;
  private baby: Baby | null = null;
  private interval = FRAME_TIME;
  private clock: LoopMgr | null = null;
  /**
   * The frame at which the action waits until the engine time `stopEnd`. If that is 0, it waits until it is released.
   */
  private stopFrame = Infinity;
  private stopEnd = 0;
  private repeat: Repeat | null = null;

  constructor(readonly role: Role) {
    super();
  }

  private get isDying(): boolean {
    return this.act === DIE;
  }
  private get maxFrame(): number {
    return Math.max(0, this.bodyPart?.maxFrame ?? 0);
  }

  // ---- how it looks ----

  updateInfo(info: RoleInfo): void {
    const { act, dir, avatarInfo } = info;
    info.act = info.dir = undefined;
    if (act) this.changeAct(act);
    if (dir !== undefined) this.changeDir(dir);
    this.roleInfo = info;
    if ((avatarInfo.weaponResId || avatarInfo.wingResId) && !this.isDying) this.complex = true;
    this.priority = this.role.isMain ? Priority.hero : undefined;
    this.dress(info);
    this.setScale(this.partGrp.currentCaleX);
    this.updateDUZMc();
    this.setBabyShow();
  }

  override setScale(scale: number): void {
    super.setScale(scale);
    const { roleInfo } = this;
    if (!roleInfo) return;
    roleInfo.avatarHeight = confMgr.getBodyHeight(roleInfo.avatarInfo.bodyResId ?? 0) * scale;
    this.head.updateInfo(roleInfo);
  }

  override setPartShow(type: number, on: boolean): void {
    super.setPartShow(type, on);
    this.setBabyShow();
  }
  /** Shows or removes the child that floats beside a figure in certain clothes. */
  private setBabyShow(): void {
    const shown = this.roleInfo && this.partType & PartType.baby;
    const baby = shown ? Baby.create(this.role, this.baby) : null;
    if (this.baby !== baby) this.baby?.destroy();
    this.baby = baby;
  }

  /** Brings the effects that some goddesses always carry up to date with the present action. */
  updateDUZMc(): void {
    const { role, roleInfo } = this;
    if (!role.isGoddess || !roleInfo) return;
    updateStanding(roleInfo.basicInfo.id, this.act, this.downLayer, this.upLayer);
  }

  // ---- what it does ----

  /** Plays an action. One that plays once starts over when it is asked for again. */
  changeAct(action: string): void {
    if (action === this.act && !action.includes(ACT)) return;
    this.act = action;
    this.updateDUZMc();
    this.complex = !this.isDying;
    this.showParts();
    for (const part of this.parts) part.changeAct(action);
    this.curFrame = 1;
    this.stopFrame = Infinity;
    this.syncCurFrame();
    this.adjustInterval();
    this.adjustLayer();
  }

  /** Holds the action at a frame for a number of milliseconds, or until it is released or changed. */
  pause(on: boolean, frame = 1, ms = 0): void {
    this.stopFrame = on ? frame : Infinity;
    this.stopEnd = on && ms > 0 ? getTimer() + ms : 0;
  }

  /** Repeats the frames from one to another a number of times. */
  loopAct(act: string, first: number, times: number, last = 0): void {
    this.repeat = { act, first, last, left: times };
  }

  /** One frame further. */
  loop(): void {
    if (!this.roleInfo) return;
    this.adjustInterval();
    const { stopFrame, stopEnd, repeat, act, curFrame } = this;
    if (stopFrame <= curFrame && (!stopEnd || getTimer() < stopEnd)) return;
    const frames = this.maxFrame || FRAMES;
    if (repeat?.act === act && repeat.left > 0 && repeat.first > 0 && curFrame > (repeat.last || frames)) {
      repeat.left--;
      this.curFrame = repeat.first;
      return;
    }
    if (curFrame > frames) {
      if (act.includes(ACT)) {
        this.changeAct(STAND);
        this.post(ACTION_ENDED);
        return;
      }
      // A dead unit stays on the last frame; all other actions start again.
      if (this.isDying) return;
      this.curFrame = 1;
    }
    this.syncCurFrame();
    this.adjustLayer();
    this.curFrame++;
  }

  /** Sets the time of a frame: the sheet's own, adapted to the unit's pace or to how long it shall take to die. */
  private adjustInterval(): void {
    const { role, maxFrame } = this;
    let time = maxFrame ? this.bodyPart!.frameTime : FRAME_TIME;
    if (this.act === MOVE) time /= role.pace || 1;
    if (this.isDying && role.playDieTime) time = role.playDieTime / (maxFrame || FRAMES);
    if (time === this.interval) return;
    this.interval = time;
    this.clock?.loop(this.loop, this, time);
  }

  // ---- touches ----

  /** The hero and his companions let taps through: they often stand before the door or box that is meant. */
  override hit(parentX: number, parentY: number): DisplayObject | null {
    const { role } = this;
    return role.isMain || map.units.isOwn(role) ? null : super.hit(parentX, parentY);
  }

  // ---- on and off the stage ----

  protected override onAdded(): void {
    const onMap = this.parent === map.scene.avatarScene;
    // On the map it is animated at the speed of the battle, on screens at normal speed.
    this.clock = onMap ? fightLoopMgr : loopMgr;
    this.clock.loop(this.loop, this, this.interval);
    if (onMap) map.scene.unitJoins(this.role);
  }
  protected override onRemoved(): void {
    this.clock?.clear(this.loop, this);
    this.clock = null;
    map.scene.unitLeaves(this.role);
  }

  override destroy(): void {
    Avatar.destroyCnt++;
    this.baby?.destroy();
    this.baby = this.roleInfo = this.repeat = null;
    this.stopFrame = Infinity;
    super.destroy();
    this.head.reset();
  }
}
