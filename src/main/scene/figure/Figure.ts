import { Container, Tween } from '#engine';
import { DirUtil } from '../move/DirUtil.ts';
import type { RoleInfo } from '../unit/RoleInfo.ts';
import { AvatarPart, PartType } from './AvatarPart.ts';
import { BuffPart } from './BuffPart.ts';
import { FROM_BEFORE, ORDERS, type Stacking, stackingOf } from './stacking.ts';

const FACING_PLAYER = 4;
const ALL_PARTS = 15;
const SHOULDER = { x: -34, y: -26 };

/** The parts of a figure, mirrored as a whole when it looks to the left. */
class Parts extends Container {
  currentCaleX = 1;
}

/** A figure made of body, weapon, wings and relic, in one direction and at one frame of an action. */
export class Figure extends Container {
  protected override laidOut = false;
  readonly downLayer = new BuffPart();
  readonly upLayer = new BuffPart();
  bodyPart: AvatarPart | null = null;
  weaponPart: AvatarPart | null = null;
  wingPart: AvatarPart | null = null;
  /** The relic that floats at its shoulder. */
  fabaoPart: AvatarPart | null = null;
  /** Whether weapon and wings are shown. They disappear when the unit dies. */
  complex = true;
  /** The order in which the parts cover each other; 0 until it is known. */
  layerTp: Stacking | 0 = 0;
  protected readonly partGrp = new Parts();
  private readonly shoulder = new Container();
  protected partType = ALL_PARTS;
  /** The load priority of the first pictures; without one their address decides. */
  protected priority?: number;
  protected act: string = DirUtil.ACTION_TYPE_STAND;
  protected dir = FACING_PLAYER;
  /** The present frame of the action, counted from 1. */
  protected curFrame = 1;

  constructor() {
    super();
    for (const layer of [this.downLayer, this.partGrp, this.upLayer]) this.addChild(layer);
  }

  get curAct(): string {
    return this.act;
  }

  /** Shows the resources of a record. */
  protected dress(info: RoleInfo): void {
    const { bodyResId, weaponResId, wingResId } = info.avatarInfo;
    this.bodyPart = this.refresh(this.bodyPart, PartType.body, bodyResId, info);
    if (this.complex) {
      this.weaponPart = this.refresh(this.weaponPart, PartType.weapon, weaponResId, info);
      this.wingPart = this.refresh(this.wingPart, PartType.wing, wingResId, info);
    }
    this.showParts();
    this.adjustLayer(true);
    this.showRelic(info.basicInfo.fabaoId ?? 0);
  }
  private showRelic(id: number): void {
    if (!id) {
      this.fabaoPart?.destroy();
      this.fabaoPart = null;
      return;
    }
    if (!this.fabaoPart) {
      // The position is that of a container around the part, because each frame moves the part itself.
      Object.assign(this.shoulder, SHOULDER);
      this.partGrp.addChild(this.shoulder);
      this.fabaoPart = this.shoulder.addChild(AvatarPart.createAvatarPart(PartType.relic));
    }
    this.fabaoPart.updateInfo({}, 0, `fabao/${id}_{0}_{1}`);
  }
  private refresh(
    part: AvatarPart | null,
    type: number,
    resource: number | undefined,
    { avatarInfo, sex }: RoleInfo,
  ): AvatarPart | null {
    if (!part && !resource) return null;
    if (!part) {
      part = this.partGrp.addChild(AvatarPart.createAvatarPart(type));
      part.priority = this.priority;
      part.changeAct(this.act);
      part.changeDir(this.dir);
    }
    part.updateInfo(avatarInfo, sex);
    part.setFrame(this.curFrame);
    return part;
  }

  /** Shows or hides a part, by its type. */
  setPartShow(type: number, on: boolean): void {
    this.partType = on ? this.partType | type : this.partType & ~type;
    this.showParts();
  }
  protected showParts(): void {
    const { bodyPart, weaponPart, wingPart, partType, complex } = this;
    if (bodyPart) bodyPart.visible = (partType & PartType.body) > 0;
    if (weaponPart) weaponPart.visible = complex && (partType & PartType.weapon) > 0;
    if (wingPart) wingPart.visible = complex && (partType & PartType.wing) > 0;
  }

  protected get parts(): readonly AvatarPart[] {
    const { bodyPart, weaponPart, wingPart, fabaoPart } = this;
    return [bodyPart, weaponPart, wingPart, fabaoPart].filter((part) => part !== null);
  }

  setScale(scale: number): void {
    this.partGrp.scaleY = this.partGrp.currentCaleX = scale;
    DirUtil.getFiveDir(this.dir, this.partGrp);
  }

  /** A colour over the whole figure; white for none. */
  setTint(color: number): void {
    for (const part of this.parts) part.tint = color;
  }

  changeDir(dir: number): void {
    if (dir === this.dir) return;
    this.dir = dir;
    for (const part of this.parts) part.changeDir(dir);
    DirUtil.getFiveDir(dir, this.partGrp);
    this.adjustLayer();
  }

  /** Brings the parts into the order that this moment of the action needs. */
  adjustLayer(force = false): void {
    if (!this.complex) return;
    const { layerTp, partGrp } = this;
    const wanted = stackingOf(this.act, DirUtil.getFiveDir(this.dir), this.curFrame);
    const type = wanted ?? (layerTp || FROM_BEFORE);
    if (type === layerTp && !force) return;
    this.layerTp = type;
    let at = 0;
    for (const name of ORDERS[type]) {
      const part = this[name];
      if (part) partGrp.setChildIndex(part, at++);
    }
  }

  protected syncCurFrame(): void {
    const { bodyPart, weaponPart, wingPart, fabaoPart, curFrame } = this;
    bodyPart?.setFrame(curFrame);
    fabaoPart?.setFrame(curFrame);
    if (!this.complex) return;
    weaponPart?.setFrame(curFrame);
    wingPart?.setFrame(curFrame);
  }

  /** Leaves the ground and comes back, while the unit stays where it is. */
  hop(height: number, ms: number): void {
    const { partGrp } = this;
    Tween.removeTweens(partGrp);
    Tween.getInfight(partGrp).to({ y: -height }, ms, 'quadOut').to({ y: 0 }, ms, 'quadIn');
  }

  /** Returns the parts to the pool; the next record takes new ones. */
  destroy(): void {
    this.removeSelf();
    Tween.removeTweens(this);
    Tween.removeTweens(this.partGrp);
    this.partGrp.y = 0;
    this.downLayer.destroy();
    this.upLayer.destroy();
    for (const part of this.parts) part.destroy();
    this.bodyPart = this.weaponPart = this.wingPart = this.fabaoPart = null;
    this.partType = ALL_PARTS;
    this.layerTp = 0;
    this.alpha = this.scale = this.curFrame = 1;
    this.visible = this.complex = true;
    this.filters = null;
    this.act = DirUtil.ACTION_TYPE_STAND;
    this.dir = FACING_PLAYER;
    this.setScale(1);
  }
}
