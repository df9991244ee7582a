import { Container, getTimer, Tween } from '#engine';
import { fightLoopMgr, loopMgr, type LoopMgr } from '#pub';
import { confMgr } from '../../core/config.ts';
import { RoleTitlePart } from '../head/RoleTitlePart.ts';
import { DirUtil } from '../move/DirUtil.ts';
import { Baby } from '../unit/Baby.ts';
import type { Role } from '../unit/Role.ts';
import type { RoleInfo } from '../unit/RoleInfo.ts';
import { map } from '../world.ts';
import { AvatarPart, PartType } from './AvatarPart.ts';
import { BuffPart } from './BuffPart.ts';
import { FRONT, type Stacking, stackingOf } from './stacking.ts';
import { updateStanding } from './standing.ts';

/** Posted on the figure when an action that plays once has ended. */
export const ACTION_ENDED = 51;

const {
  ACTION_TYPE_STAND: STAND,
  ACTION_TYPE_MOVE: MOVE,
  ACTION_TYPE_DIE: DIE,
  ACTION_TYPE_ACT: ACT,
} = DirUtil;
const FACING_PLAYER = 4;
const ALL_PARTS = 15;
/** Milliseconds and number of frames, until the sheet tells its own. */
const FRAME_TIME = 150;
const FRAMES = 8;

/** The parts of a figure, turned over as a whole when it looks to the left. */
class FigureParts extends Container {
  currentCaleX = 1;
}

/** A part of an action that plays several times more before the action goes on. */
interface Repeat {
  readonly act: string;
  readonly first: number;
  /** 0 for the last frame of the action. */
  readonly last: number;
  left: number;
}

/** The figure of a unit: its parts frame by frame, with effects over and under them. */
export class Avatar extends Container {
  /** How many figures were given back. */
  static destroyCnt = 0;

  override inLayout = false;
  readonly downLayer = new BuffPart();
  readonly upLayer = new BuffPart();
  /** The column over its head, which the map shows on a layer of its own. */
  readonly head = new RoleTitlePart();
  bodyPart: AvatarPart | null = null;
  weaponPart: AvatarPart | null = null;
  wingPart: AvatarPart | null = null;
  roleInfo: RoleInfo | null = null;
  /** Weapon and wings are shown; a dying figure sheds them. */
  complex = true;
  /** What lies over what; 0 until it is known. */
  layerTp: Stacking | 0 = 0;
  private readonly partGrp = new FigureParts();
  private partType = ALL_PARTS;
  private baby: Baby | null = null;
  private act: string = STAND;
  private dir = FACING_PLAYER;
  private curFrame = 1;
  private interval = FRAME_TIME;
  private clock: LoopMgr | null = null;
  /** The frame at which the action waits, 0 for none; and until when, 0 for until it is released. */
  private stopFrame = 0;
  private stopEnd = 0;
  private repeat: Repeat | null = null;

  constructor(readonly role: Role) {
    super();
    for (const layer of [this.downLayer, this.partGrp, this.upLayer]) this.addChild(layer);
  }

  get curAct(): string {
    return this.act;
  }
  private get isDying(): boolean {
    return this.act === DIE;
  }
  private get maxFrame(): number {
    return Math.max(0, this.bodyPart?.maxFrame ?? 0);
  }

  // ---- how it looks ----

  updateInfo(info: RoleInfo): void {
    const { act, dir } = info;
    info.act = info.dir = undefined;
    if (act) this.changeAct(act);
    if (dir !== undefined) this.changeDir(dir);
    this.roleInfo = info;
    const { weaponResId, wingResId } = info.avatarInfo;
    if ((weaponResId || wingResId) && !this.isDying) this.complex = true;
    if (this.complex) {
      this.weaponPart = this.refresh(this.weaponPart, PartType.weapon);
      this.wingPart = this.refresh(this.wingPart, PartType.wing);
    }
    this.bodyPart = this.refresh(this.bodyPart, PartType.body);
    this.setScale(this.partGrp.currentCaleX);
    this.updateDUZMc();
    this.adjustLayer(true);
    this.setBabyShow();
  }

  /** Shows or hides a part of the figure, by its type. */
  setPartShow(type: number, on: boolean): void {
    this.partType = on ? this.partType | type : this.partType & ~type;
    this.showParts();
    this.setBabyShow();
  }
  private showParts(): void {
    const { bodyPart, weaponPart, wingPart, partType, complex } = this;
    if (bodyPart) bodyPart.visible = (partType & PartType.body) > 0;
    if (weaponPart) weaponPart.visible = complex && (partType & PartType.weapon) > 0;
    if (wingPart) wingPart.visible = complex && (partType & PartType.wing) > 0;
  }
  /** The child beside a figure whose clothes bring one. */
  private setBabyShow(): void {
    const baby = this.partType & PartType.baby && this.roleInfo ? Baby.create(this.role, this.baby) : null;
    if (this.baby !== baby) this.baby?.destroy();
    this.baby = baby;
  }

  private refresh(part: AvatarPart | null, type: number): AvatarPart {
    const { avatarInfo, sex } = this.roleInfo!;
    if (!part) {
      part = this.partGrp.addChild(AvatarPart.createAvatarPart(type));
      part.changeAct(this.act);
      part.changeDir(this.dir);
    }
    part.updateInfo(avatarInfo, sex);
    part.setFrame(this.curFrame);
    return part;
  }

  setScale(scale: number): void {
    const { partGrp, roleInfo } = this;
    partGrp.scaleY = partGrp.currentCaleX = scale;
    DirUtil.getFiveDir(this.dir, partGrp);
    if (!roleInfo) return;
    roleInfo.avatarHeight = confMgr.getBodyHeight(roleInfo.avatarInfo.bodyResId ?? 0) * scale;
    this.head.updateInfo(roleInfo);
  }

  /** A colour over the whole figure; white for none. */
  setTint(color: number): void {
    for (const part of this.parts) part.tint = color;
  }

  private get parts(): readonly AvatarPart[] {
    return [this.bodyPart, this.weaponPart, this.wingPart].filter((part) => part !== null);
  }

  /** Brings the parts into the order that this moment of the action needs. */
  adjustLayer(force = false): void {
    const { bodyPart, weaponPart, wingPart, layerTp, partGrp } = this;
    if (!this.complex || !bodyPart || !weaponPart || !wingPart) return;
    const wanted = stackingOf(this.act, DirUtil.getFiveDir(this.dir), this.curFrame);
    const type = wanted ?? (layerTp || FRONT);
    if (type === layerTp && !force) return;
    this.layerTp = type;
    partGrp.setChildIndex(type === 1 ? weaponPart : type === 2 ? wingPart : bodyPart, 0);
    partGrp.setChildIndex(type === 2 ? weaponPart : wingPart, partGrp.numChildren - 1);
  }

  /** Effects that some goddesses always carry. */
  updateDUZMc(): void {
    const { role, roleInfo } = this;
    if (role.isGoddess && roleInfo)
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
    this.stopFrame = 0;
    this.syncCurFrame();
    this.adjustInterval();
    this.adjustLayer();
  }

  changeDir(dir: number): void {
    if (dir === this.dir) return;
    this.dir = dir;
    for (const part of this.parts) part.changeDir(dir);
    DirUtil.getFiveDir(dir, this.partGrp);
    this.adjustLayer();
  }

  /** Holds the action at a frame for so many milliseconds, or until it is released or changed. */
  pause(on: boolean, frame = 1, ms = 0): void {
    this.stopFrame = on ? frame : 0;
    this.stopEnd = on && ms > 0 ? getTimer() + ms : 0;
  }

  /** Plays the frames from one to another so many times more. */
  loopAct(act: string, first: number, times: number, last = 0): void {
    this.repeat = { act, first, last, left: times };
  }

  /** One frame further. */
  loop(): void {
    if (!this.roleInfo) return;
    this.adjustInterval();
    const { stopFrame, stopEnd, repeat, act, curFrame } = this;
    if (stopFrame > 0 && stopFrame <= curFrame && (!stopEnd || getTimer() < stopEnd)) return;
    const frames = this.maxFrame || FRAMES;
    if (repeat?.act === act && repeat.left > 0 && repeat.first > 0 && curFrame > (repeat.last || frames)) {
      repeat.left--;
      this.curFrame = repeat.first;
      return;
    }
    if (curFrame > frames) {
      // Whoever has fallen stays down.
      if (this.isDying) return;
      if (act.includes(ACT)) {
        this.changeAct(STAND);
        this.post(ACTION_ENDED);
        return;
      }
    }
    this.syncCurFrame();
    this.adjustLayer();
    this.curFrame = curFrame < frames || act.includes(ACT) || this.isDying ? curFrame + 1 : 1;
  }

  private syncCurFrame(): void {
    const { bodyPart, weaponPart, wingPart, curFrame } = this;
    bodyPart?.setFrame(curFrame);
    if (!this.complex) return;
    weaponPart?.setFrame(curFrame);
    wingPart?.setFrame(curFrame);
  }

  /** A sheet says how fast it plays; feet keep step with the ground, and a long death takes its time. */
  private adjustInterval(): void {
    const { role, maxFrame } = this;
    let time = maxFrame ? this.bodyPart!.frameTime : FRAME_TIME;
    if (this.act === MOVE) time /= role.speedScale || 1;
    if (this.isDying && role.playDieTime) time = role.playDieTime / (maxFrame || FRAMES);
    if (time === this.interval) return;
    this.interval = time;
    this.clock?.loop(this.loop, this, time);
  }

  /** Leaves the ground and comes back, while the unit stays where it is. */
  hop(height: number, ms: number): void {
    const { partGrp } = this;
    Tween.removeTweens(partGrp);
    Tween.getInfight(partGrp).to({ y: -height }, ms, 'quadOut').to({ y: 0 }, ms, 'quadIn');
  }

  // ---- on and off the stage ----

  protected override onAdded(): void {
    const onMap = this.parent === map.scene.avatarScene;
    // On the map it lives at the speed of the battle, in screens at that of the interface.
    this.clock = onMap ? fightLoopMgr : loopMgr;
    this.clock.loop(this.loop, this, this.interval);
    if (onMap) map.scene.unitJoins(this.role);
  }
  protected override onRemoved(): void {
    this.clock?.clear(this.loop, this);
    this.clock = null;
    map.scene.unitLeaves(this.role);
  }

  /** Gives the parts back; the next record makes them again. */
  destroy(): void {
    Avatar.destroyCnt++;
    this.removeSelf();
    Tween.removeTweens(this);
    Tween.removeTweens(this.partGrp);
    this.partGrp.y = 0;
    this.downLayer.destroy();
    this.upLayer.destroy();
    for (const part of this.parts) part.destroy();
    this.baby?.destroy();
    this.baby = null;
    this.partType = ALL_PARTS;
    this.bodyPart = this.weaponPart = this.wingPart = this.roleInfo = this.repeat = null;
    this.head.reset();
    this.layerTp = this.stopFrame = 0;
    this.alpha = this.scale = this.curFrame = 1;
    this.visible = this.complex = true;
    this.filters = null;
    this.act = STAND;
    this.dir = FACING_PLAYER;
    this.setScale(1);
  }
}
