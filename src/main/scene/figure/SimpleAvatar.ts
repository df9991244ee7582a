import { Container } from '#engine';
import { loopMgr, objPool } from '#pub';
import { DirUtil } from '../move/DirUtil.ts';
import type { AvatarInfo } from '../unit/RoleInfo.ts';
import { AvatarPart, type IPart, PartType } from './AvatarPart.ts';
import { VPart } from './VPart.ts';

/** How a figure in a screen looks: resources, or the keys of ready sheets. */
export interface FigureInfo extends AvatarInfo {
  bodyUrl?: string;
  wingUrl?: string;
  sex?: number;
  dir?: number;
  scale?: number;
  /** Callers set it to get a figure that moves. All figures do, so nothing reads it. */
  showAct?: boolean;
}

const FRONT = 4;
const FRAME_TIME = 150;
const MAX_IDLE = 60;

/** A figure without a unit: it only stands there, as screens show it. */
export class SimpleAvatar extends Container {
  protected override laidOut = false;
  /** The scale without mirroring. */
  currentCaleX = 1;
  protected dir = FRONT;
  private parts: IPart[] = [];
  private figure: AvatarPart | null = null;
  private frame = 1;
  private frameTime = FRAME_TIME;

  setAvatarInfo(info: FigureInfo): void {
    const { bodyResId, weaponResId, wingResId, bodyUrl, wingUrl, sex = 0, dir = FRONT, scale = 1 } = info;
    this.clearParts();
    // The figure faces the player, so its wings lie behind it.
    if (wingResId || wingUrl) this.add(VPart.create(PartType.wing), info, sex, wingUrl);
    if (bodyResId || bodyUrl) {
      this.add((this.figure = AvatarPart.createAvatarPart(PartType.body)), info, sex, bodyUrl);
    }
    if (weaponResId) this.add(AvatarPart.createAvatarPart(PartType.weapon), info, sex);
    this.scaleY = this.currentCaleX = scale;
    this.changeDir(dir);
  }
  private add(
    part: IPart & Container['children'][number],
    info: FigureInfo,
    sex: number,
    url?: string,
  ): void {
    part.updateInfo(info, sex, url);
    this.parts.push(this.addChild(part));
  }

  changeDir(dir: number): void {
    this.dir = dir;
    for (const part of this.parts) part.changeDir(dir);
    DirUtil.getFiveDir(dir, this);
  }

  private nextFrame(): void {
    this.frame++;
    for (const part of this.parts) part.setFrame(this.frame);
    const { figure } = this;
    const time = figure && figure.maxFrame > 0 ? figure.frameTime : FRAME_TIME;
    if (time === this.frameTime) return;
    this.frameTime = time;
    this.run();
  }
  private run(): void {
    loopMgr.loop(this.nextFrame, this, this.frameTime);
  }

  protected override onAdded(): void {
    this.run();
  }
  protected override onRemoved(): void {
    loopMgr.clear(this.nextFrame, this);
  }

  private clearParts(): void {
    for (const part of this.parts) part.destroy();
    this.parts = [];
    this.figure = null;
  }

  destroy(): void {
    this.removeSelf();
    this.clearParts();
    // Screens move, hide and grey their figures.
    this.x = this.y = 0;
    this.frame = this.alpha = 1;
    this.visible = true;
    this.filters = null;
    objPool.push(this, MAX_IDLE);
  }
}
